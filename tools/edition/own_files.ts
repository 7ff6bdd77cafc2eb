import { existsSync, globSync } from 'node:fs';
import { editionFolder } from './edition.ts';

const shared = 'lib/special/';

/** The edition's own file in place of the one that all editions share, if it has one. */
export function ownFile(name: string) {
  const own = name.startsWith(shared) ? name.replace(shared, editionFolder) : name;
  return existsSync(own) ? own : name;
}

const find = (...patterns: string[]) => globSync(patterns).map((file) => file.replaceAll('\\', '/'));

/** What the edition brings, by the names that the code has for it. */
const ownNames = () => find(`${editionFolder}**/*.*`).map((file) => file.replace(editionFolder, shared));

/** All pictures and texts by the names that the code has for them, whoever brings them. */
export const assetNames = () =>
  [...new Set([...find('lib/**/asset/**/*.*', 'flags/*.*'), ...ownNames().filter(isAsset)])].sort();

const isAsset = (name: string) => name.includes('/asset/');

/** The modules and styles that the edition has in place of shared ones. */
export const ownModules = () => ownNames().filter((name) => !isAsset(name) && existsSync(name));
