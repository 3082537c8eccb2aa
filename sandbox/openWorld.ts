// For tests of the sandbox's answers: importing this starts a sandbox for the test file.
import { spawn, type ChildProcess } from 'node:child_process';
import { once } from 'node:events';
import { afterAll, beforeAll } from 'vitest';
import { WebSocket } from 'ws';

export const APP = 'http://127.0.0.1:4300';

// A process of its own, as in real life; the test runner would also load GraphQL twice.
const START = `
  import { startSandbox } from './sandbox/server.ts';
  const { origin } = await startSandbox({ appOrigins: ['${APP}'] });
  process.stdout.write(origin);
`;

let sandbox: ChildProcess;
export let origin: string;
beforeAll(async () => {
  sandbox = spawn(process.execPath, ['--input-type=module', '-e', START], {
    stdio: ['ignore', 'pipe', 'inherit'],
  });
  const ended = once(sandbox, 'exit').then(() => '');
  origin = String(await Promise.race([once(sandbox.stdout!, 'data'), ended]));
  if (!origin) throw new Error('The sandbox didn’t start.');
});
afterAll(() => void sandbox.kill());

export type Init = Omit<RequestInit, 'body'> & { body?: unknown };

/** A fresh world at a fixed moment, a Thursday before noon. The name of an open one gives another browser in it. */
export async function openWorld(at = '2026-03-19T11:38:00Z', name: string = crypto.randomUUID()) {
  let cookie = `sandbox-world=${name}`;
  const ask = async (path: string, { headers, body, ...init }: Init = {}) => {
    const response = await fetch(origin + path, {
      ...init,
      headers: { Cookie: cookie, 'Content-Type': 'application/json', 'X-Requested-With': 'test', ...headers },
      ...(body !== undefined && { body: typeof body === 'string' ? body : JSON.stringify(body) }),
    });
    const session = response.headers.get('set-cookie')?.split(';')[0];
    if (session) cookie = `sandbox-world=${name}; ${session}`;
    return response;
  };
  const control = async (path: string, body?: unknown) => {
    const response = await ask(`/__sandbox/${path}`, body === undefined ? {} : { method: 'POST', body });
    return response.status === 204 ? undefined : response.json();
  };
  const query = async (text: string, path = '/graphql', variables?: object) =>
    (await ask(path, { method: 'POST', body: { query: text, variables } })).json();
  const connect = (path: string) =>
    new WebSocket(origin.replace('http', 'ws') + path, { headers: { Cookie: cookie } });
  await control('clock', { at });
  return { name, ask, control, query, connect };
}
