import { readFileSync } from 'node:fs';
import type { Edition } from '../../lib/global/config.ts';

/** The brand to build: `EDITION=name` takes editions/name, which stays out of this repository. */
export const editionFolder = `editions/${process.env.EDITION || 'demo'}/`;

export const readJson = (file: string) => JSON.parse(readFileSync(file, 'utf8'));

export const edition: Edition = readJson(`${editionFolder}settings.json`);
