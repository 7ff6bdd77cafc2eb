import { existsSync, globSync } from 'node:fs';
import { drawnFolder } from './drawn_pictures.ts';
import { editionFolder } from './edition.ts';

const shared = 'lib/special/';

/** The file that this edition has under a name: its own, one that is drawn for it, or what all editions share. */
export function ownFile(name: string) {
  if (!name.startsWith(shared)) return name;
  return [editionFolder, drawnFolder].map((folder) => name.replace(shared, folder)).find(existsSync) ?? name;
}

export const find = (...patterns: string[]) => globSync(patterns).map((file) => file.replaceAll('\\', '/'));

const isAsset = (name: string) => name.includes('/asset/');

/** What is only this edition's, by the names that the code has for it. */
const ownNames = () =>
  [editionFolder, drawnFolder].flatMap((folder) => find(`${folder}**/*.*`).map((file) => file.replace(folder, shared)));

/** All pictures and texts by the names that the code has for them, whoever brings them. */
export const assetNames = () =>
  [...new Set([...find('lib/**/asset/**/*.*', 'flags/*.*'), ...ownNames().filter(isAsset)])].sort();

/** The modules and styles that the edition has in place of shared ones. */
export const ownModules = () => ownNames().filter((name) => !isAsset(name) && existsSync(name));
