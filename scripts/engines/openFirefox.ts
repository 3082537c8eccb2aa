/*
 * Starts a headless Firefox with a throwaway profile, reads the socket's address from its error
 * output, and returns a `Driver` that speaks over that socket. Each method sends a numbered
 * command and waits for the answer with the same number. A session must exist before the first
 * window can be looked up, and all later commands go to that window.
 */
import { spawn } from 'node:child_process';
import { mkdtempSync, rmSync, writeFileSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { createInterface } from 'node:readline';
import type { Driver } from './Driver.ts';

const PREFERENCES = {
  'app.update.enabled': false,
  'browser.shell.checkDefaultBrowser': false,
  'datareporting.policy.dataSubmissionEnabled': false,
  'intl.accept_languages': 'en-US',
};

interface Answer {
  id?: number;
  result?: unknown;
  error?: string;
  message?: string;
}

/** Firefox itself speaks the newer protocol: one socket, and a message for each command. */
export async function openFirefox(program: string): Promise<Driver> {
  const profile = mkdtempSync(join(tmpdir(), 'firefox-'));
  const lines = Object.entries(PREFERENCES).map(
    ([name, value]) => `user_pref(${JSON.stringify(name)}, ${JSON.stringify(value)});`,
  );
  writeFileSync(join(profile, 'user.js'), lines.join('\n'));
  const browser = spawn(
    program,
    ['--headless', '--no-remote', '--profile', profile, '--remote-debugging-port=0'],
    { stdio: ['ignore', 'ignore', 'pipe'] },
  );
  process.on('exit', () => browser.kill());
  // Port 0 lets Firefox pick a free port, so its address is known only from what it prints. If the
  // output ends without such a line, `address` is still undefined and the error below is thrown.
  let address: string | undefined;
  for await (const line of createInterface(browser.stderr)) {
    address = /listening on (ws:\S+)/.exec(line)?.[1];
    if (address) break;
  }
  if (!address) throw new Error('Firefox ended before it could be spoken to.');

  const socket = new WebSocket(`${address}/session`);
  await new Promise((resolve, reject) => {
    socket.addEventListener('open', resolve);
    socket.addEventListener('error', reject);
  });
  // Commands that have no answer yet, by their number. Answers may come in another order than the
  // commands, so the number alone decides which promise is settled.
  const waiting = new Map<number, PromiseWithResolvers<unknown>>();
  socket.addEventListener('message', ({ data }) => {
    const { id, result, error, message } = JSON.parse(String(data)) as Answer;
    // Events carry no `id` and answer nothing.
    if (id === undefined) return;
    if (error) waiting.get(id)?.reject(new Error(`${error}: ${message}`));
    else waiting.get(id)?.resolve(result);
    waiting.delete(id);
  });
  let commands = 0;
  function send<Result>(method: string, params: unknown): Promise<Result> {
    const answer = Promise.withResolvers<unknown>();
    // The number is raised before its use: the first command is 1, and the message below repeats
    // the same value. The entry is stored before sending, so that an answer always finds it.
    waiting.set(++commands, answer);
    socket.send(JSON.stringify({ id: commands, method, params }));
    return answer.promise as Promise<Result>;
  }

  await send('session.new', { capabilities: {} });
  const { contexts } = await send<{ contexts: [{ context: string }] }>('browsingContext.getTree', {});
  const [{ context }] = contexts;
  return {
    open: (url) => send('browsingContext.navigate', { context, url, wait: 'complete' }),
    async evaluate(expression) {
      const answer = await send<{ result?: { value: string }; exceptionDetails?: { text: string } }>(
        'script.evaluate',
        { expression, awaitPromise: true, target: { context } },
      );
      // A script that throws is still an answered command: it has `exceptionDetails` in place of
      // `result`.
      if (!answer.result) throw new Error(answer.exceptionDetails?.text);
      return answer.result.value;
    },
    act: (actions) => send('input.performActions', { context, actions }),
    resize: (width, height) => send('browsingContext.setViewport', { context, viewport: { width, height } }),
    screenshot: async () =>
      (await send<{ data: string }>('browsingContext.captureScreenshot', { context })).data,
    async close() {
      // Listens before the kill so that the exit can't be missed. The profile is removed only
      // after it, as a running browser still uses that folder.
      const end = new Promise((resolve) => browser.on('exit', resolve));
      browser.kill();
      await end;
      rmSync(profile, { recursive: true, force: true, maxRetries: 5 });
    },
  };
}
