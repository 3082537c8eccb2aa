/*
 * Skips Vite when the fingerprint of the inputs, made from paths, times and sizes instead of
 * contents, equals the one that the last successful build stored in dist/.built.
 */
import { createHash } from 'node:crypto';
import { existsSync, globSync, readFileSync, rmSync, statSync, writeFileSync } from 'node:fs';
import { run, runNode, tool, type Outcome } from './programs.ts';

const STAMP = 'dist/.built';
const INPUTS = [
  'src/**/*',
  'sandbox/**/*.graphql',
  'locales/**/*',
  'public/**/*',
  'index.html',
  'vite.config.ts',
  'scripts/chunks.ts',
  'scripts/firstFiles.ts',
  'scripts/texts/*',
  'package-lock.json',
];

function stateOfSources(): string {
  const hash = createHash('sha256');
  for (const file of globSync(INPUTS).toSorted()) {
    const { mtimeMs, size } = statSync(file);
    hash.update(`${file} ${mtimeMs} ${size}\n`);
  }
  return hash.digest('hex');
}

export const isBuilt = () => existsSync(STAMP) && readFileSync(STAMP, 'utf8') === stateOfSources();

/** Builds the application into dist/, unless nothing has changed since the last time. */
export async function build(): Promise<Outcome> {
  if (isBuilt()) return { code: 0, output: '' };
  const documents = await runNode('scripts/graphql.ts');
  if (documents.code) return documents;
  // Taken before Vite starts: a file edited during the build then no longer matches the stamp, so
  // the next call builds again.
  const state = stateOfSources();
  // Otherwise a failed build could leave a stamp that vouches for half-written output.
  rmSync(STAMP, { force: true });
  const outcome = await run(tool('vite'), ['build', '--logLevel', 'warn']);
  if (!outcome.code) writeFileSync(STAMP, state);
  return outcome;
}
