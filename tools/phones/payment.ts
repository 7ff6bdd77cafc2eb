import { existsSync, lstatSync, mkdirSync, rmSync, symlinkSync } from 'node:fs';
import { dirname, resolve } from 'node:path';
import { editionFolder, readJson } from '../edition/edition.ts';

const folder = `${editionFolder}payment`;

const plugIn = () => readJson(`${folder}/package.json`);

/** The brand's own plug-in for payment apps, if it has one, by the name that its parts for both phones go by, too. */
export const paymentPackages = (): string[] => (existsSync(folder) ? [plugIn().name] : []);

const linkOf = (name: string) => `node_modules/${name}`;

/** Capacitor looks for plug-ins in node_modules only. */
export function linkPayment() {
  for (const link of paymentPackages().map(linkOf)) {
    rmSync(link, { force: true });
    mkdirSync(dirname(link), { recursive: true });
    symlinkSync(resolve(folder), link, 'junction');
  }
}

export function* paymentFaults() {
  if (!existsSync(folder)) return;
  const file = `${folder}/package.json`;
  const { name, capacitor } = existsSync(file) ? plugIn() : {};
  if (!name || !capacitor) yield `${file} makes no Capacitor plug-in`;
  else if (capacitor.ios && !existsSync(`${folder}/Package.swift`))
    yield `${folder} lacks its Package.swift, without which iPhones get no part of it`;
  else if (lstatSync(linkOf(name), { throwIfNoEntry: false })?.isSymbolicLink() === false)
    yield `${file} has the name of another package, ${name}`;
}
