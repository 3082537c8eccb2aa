import { globSync } from 'node:fs';
import { join } from 'node:path';

const folder = join(import.meta.dirname, '..');

/** The sandbox's files that match, in the order of their paths. */
export const findFiles = (pattern: string) =>
  globSync(pattern, { cwd: folder, exclude: ['**/*.test.ts'] })
    .toSorted()
    .map((file) => join(folder, file));

export const importAll = <Module>(pattern: string) =>
  Promise.all(findFiles(pattern).map((file) => import(file) as Promise<Module>));
