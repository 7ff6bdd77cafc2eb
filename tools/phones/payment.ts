import { existsSync, rmSync, symlinkSync } from 'node:fs';
import { resolve } from 'node:path';
import { editionFolder, editionName, readJson } from '../edition/edition.ts';

const folder = `${editionFolder}payment`;

/** Under this name both projects find the brand's own plug-in for payment apps, if it has one. */
export const paymentPackages = existsSync(folder) ? [`${editionName}-payment`] : [];

/** Capacitor looks for plug-ins in node_modules only. */
export function linkPayment() {
  for (const name of paymentPackages) {
    rmSync(`node_modules/${name}`, { force: true });
    symlinkSync(resolve(folder), `node_modules/${name}`, 'junction');
  }
}

export function* paymentFaults() {
  const file = `${folder}/package.json`;
  if (existsSync(folder) && !(existsSync(file) && readJson(file).capacitor)) yield `${file} makes no Capacitor plug-in`;
}
