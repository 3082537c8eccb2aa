import { existsSync, globSync, readFileSync } from 'node:fs';
import { basename, dirname, join } from 'node:path';
import { expect, test } from 'vitest';

const CODE = '{src,sandbox,scripts,journeys}/**/*.{ts,tsx,graphql}';
const files = globSync(CODE);
const names = new Set(files.map((file) => basename(file)));
const words = new Set(files.flatMap((file) => readFileSync(file, 'utf8').match(/[\w$]+/g) ?? []));

/**
 * A README names a file by its path from the root, from its own folder or, for the sandbox, from there; or by the
 * name alone.
 */
const isThere = (path: string, folder: string) =>
  names.has(path) || ['', folder, 'sandbox'].some((start) => existsSync(join(start, path)));

const isKnown = (text: string, folder: string) =>
  /^[\w-]+(\/[\w-]*)*(\.(ts|tsx|graphql|md))?$/.test(text) && /\/|\.\w+$/.test(text)
    ? isThere(text, folder)
    : (text.match(/\w*[a-z][A-Z]\w*|\b[A-Z]+_\w+/g) ?? []).every((word) => words.has(word));

/** The names in backticks and the links that lead nowhere. */
function findUnknown(text: string, folder: string) {
  const prose = text.replaceAll(/```[^]*?```/g, '');
  const named = [...prose.matchAll(/`([^`]+)`/g)].map(([, name]) => name!);
  const linked = [...prose.matchAll(/\]\(([^)]+)\)/g)].map(([, path]) => path!);
  return [
    ...named.filter((name) => !isKnown(name, folder)),
    ...linked.filter((path) => !existsSync(join(folder, path))),
  ];
}

test.each(globSync(['docs/*.md', '{src,sandbox}/**/README.md']))('%s names only what exists', (file) => {
  expect(findUnknown(readFileSync(file, 'utf8'), dirname(file))).toEqual([]);
});

test('what is gone is found', () => {
  const text = '`borders.ts`, `gone.ts`, `src/gone/`, `useRecord`, `use' + 'Gone()`, [here](gone.md), `/a/b`';
  expect(findUnknown(text, 'scripts')).toEqual(['gone.ts', 'src/gone/', 'use' + 'Gone()', 'gone.md']);
});
