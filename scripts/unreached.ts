// Finds files that neither a page, the gallery nor a unit test reaches.
//   node scripts/run.mjs unreached            those: use them, show them in the gallery or delete them
//   node scripts/run.mjs unreached --waiting  what stands ready and no page uses yet
import { readFileSync } from 'node:fs';
import { join } from 'node:path';
import { readImports } from './imports.ts';

const PAGES = /^src\/entry\.ts$/;
// The gallery of the icons takes the whole folder.
const GALLERY = /\.gallery\.tsx$|^src\/design-icons\//;
const TESTS = /\.test\.tsx?$/;
/** Adds to a type that the whole application uses. */
const WIDENS_TYPES = /^declare module /m;

export function findUnreached(root = '.', starts = [PAGES, GALLERY, TESTS]): string[] {
  const imports = readImports(root);
  const reached = new Set<string>();
  function walk(file: string) {
    if (reached.has(file)) return;
    reached.add(file);
    imports.get(file)?.forEach(walk);
  }
  const files = [...imports.keys()];
  files.filter((file) => starts.some((start) => start.test(file))).forEach(walk);
  return files.filter(
    (file) =>
      !reached.has(file) &&
      ![GALLERY, TESTS].some((kind) => kind.test(file)) &&
      !WIDENS_TYPES.test(readFileSync(join(root, file), 'utf8')),
  );
}

if (import.meta.main) {
  if (process.argv.includes('--waiting')) console.log(findUnreached('.', [PAGES]).join('\n'));
  else {
    const unreached = findUnreached();
    for (const file of unreached)
      console.error(`${file}: nothing uses it. Use it, show it in the gallery or delete it.`);
    process.exitCode = unreached.length ? 1 : 0;
  }
}
