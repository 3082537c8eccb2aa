import { spawn } from 'node:child_process';
import { createHash } from 'node:crypto';
import { existsSync, globSync, readFileSync, rmSync, statSync, writeFileSync } from 'node:fs';

export interface Outcome {
  code: number;
  output: string;
}

/** Runs a program and keeps what it says. */
export function run(command: string, args: string[], env: Record<string, string> = {}): Promise<Outcome> {
  return new Promise((resolve) => {
    const child = spawn(command, args, { env: { ...process.env, FORCE_COLOR: '0', ...env } });
    let output = '';
    for (const stream of [child.stdout, child.stderr]) {
      stream.setEncoding('utf8').on('data', (text: string) => (output += text));
    }
    child.on('error', (error) => resolve({ code: 1, output: `${command}: ${error.message}` }));
    child.on('close', (code) => resolve({ code: code ?? 1, output }));
  });
}

export const runNode = (file: string, ...args: string[]) => run(process.execPath, [file, ...args]);
export const tool = (name: string) => `node_modules/.bin/${name}`;

const STAMP = 'dist/.built';
const INPUTS = [
  'src/**/*',
  'sandbox/schema/*',
  'locales/**/*',
  'public/**/*',
  'index.html',
  'vite.config.ts',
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

const isBuilt = () => existsSync(STAMP) && readFileSync(STAMP, 'utf8') === stateOfSources();

/** Builds the application into dist/, unless nothing has changed since the last time. */
export async function build(): Promise<Outcome> {
  if (isBuilt()) return { code: 0, output: '' };
  const documents = await runNode('scripts/graphql.ts');
  if (documents.code) return documents;
  const state = stateOfSources();
  rmSync(STAMP, { force: true });
  const outcome = await run(tool('vite'), ['build', '--logLevel', 'warn']);
  if (!outcome.code) writeFileSync(STAMP, state);
  return outcome;
}
