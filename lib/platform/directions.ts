import { Capacitor } from '@capacitor/core';
import { Config } from '#global/config.ts';
import { launcher } from './launcher.ts';

/** A value within a link's query; "+" stands for a blank, and maps write commas plainly. */
const inQuery = (point: string) => encodeURIComponent(point).replaceAll('%2C', ',').replaceAll('%2B', '+');

/** An iPhone has the maps app by its own scheme; elsewhere the app takes the web link. */
function linksTo(origin: string, destination: string) {
  const [from, to] = [inQuery(origin), inQuery(destination)];
  const web = `${Config.directionsUrl}/maps/`;
  if (Capacitor.getPlatform() !== 'ios')
    return [`${web}dir/?api=1&origin=${from}&destination=${to}&travelmode=driving&dir_action=navigate`];
  const way = `saddr=${from}&daddr=${to}&directionsmode=driving`;
  return [`comgooglemaps://?${way}`, `${web}?${way}`];
}

/** Shows the way in the phone's maps app or on the web. Gives the link when nothing could open it. */
export async function openDirections(origin: string, destination: string): Promise<string | undefined> {
  const links = linksTo(origin, destination);
  for (const link of links) if (await launcher.open(link)) return undefined;
  return links.at(-1);
}
