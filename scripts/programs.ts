import { spawn, type ChildProcess } from 'node:child_process';

export interface Outcome {
  code: number;
  output: string;
}

const running = new Set<ChildProcess>();

/** Runs a program and returns its output; `follow` gets each piece at once. */
export function run(
  command: string,
  args: string[],
  env: Record<string, string> = {},
  follow?: (text: string) => void,
): Promise<Outcome> {
  return new Promise((resolve) => {
    const child = spawn(command, args, {
      env: { ...process.env, FORCE_COLOR: '0', ...env },
    });
    running.add(child);
    let output = '';
    for (const stream of [child.stdout, child.stderr]) {
      stream.setEncoding('utf8').on('data', (text: string) => {
        output += text;
        follow?.(text);
      });
    }
    child.on('error', (error) => resolve({ code: 1, output: `${command}: ${error.message}` }));
    child.on('close', (code) => {
      running.delete(child);
      resolve({ code: code ?? 1, output });
    });
  });
}

export const runNode = (file: string, ...args: string[]) => run(process.execPath, [file, ...args]);
export const tool = (name: string) => `node_modules/.bin/${name}`;

/** Ctrl-C and its kin end this process with a code, and with it all that it has started. */
export function endOnSignal(code: number) {
  process.on('exit', () => running.forEach((child) => child.kill()));
  for (const signal of ['SIGINT', 'SIGTERM', 'SIGHUP'] as const) process.on(signal, () => process.exit(code));
}
