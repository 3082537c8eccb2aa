/*
 * Lists the imports of the TypeScript files under src by pattern instead of parsing, with comment
 * lines removed first.
 */
import { globSync, readFileSync } from 'node:fs';
import { join, posix } from 'node:path';

const COMMENT = /^\s*(?:\/\/|\/?\*).*$/gm;
/**
 * Matches single-quoted paths that begin with #src/ or ./ and passes over packages and parent
 * folders.
 */
const IMPORT = /\b(?:from|import)\s*\(?\s*'(#src\/|\.\/)([^']+)'/g;

/** What each file of the application imports, types and loading on demand included. */
export function readImports(root = '.'): Map<string, string[]> {
  const files = globSync('src/**/*.{ts,tsx}', { cwd: root });
  return new Map(
    files.map((file) => {
      const code = readFileSync(join(root, file), 'utf8').replaceAll(COMMENT, '');
      const found = [...code.matchAll(IMPORT)].map(([, from, path]) =>
        posix.join(from === './' ? posix.dirname(file) : 'src', path!),
      );
      return [file, found];
    }),
  );
}
