// Finds files that import each other in a ring. The linter doesn't see one that an import() closes.
//   node scripts/run.mjs rings
import { readImports } from './imports.ts';

/** One ring for each file at which the walk comes back to itself. */
export function findRings(root?: string): string[][] {
  const imports = readImports(root);
  const rings: string[][] = [];
  const done = new Set<string>();
  const way: string[] = [];
  function walk(file: string) {
    if (way.includes(file)) rings.push([...way.slice(way.indexOf(file)), file]);
    else if (!done.has(file)) {
      way.push(file);
      imports.get(file)?.forEach(walk);
      way.pop();
      done.add(file);
    }
  }
  [...imports.keys()].forEach(walk);
  return rings;
}

if (import.meta.main) {
  const rings = findRings();
  for (const ring of rings)
    console.error(`A ring of files. Give what they share a file of its own:\n  ${ring.join('\n  ')}`);
  process.exitCode = rings.length ? 1 : 0;
}
