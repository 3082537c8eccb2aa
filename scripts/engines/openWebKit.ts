/*
 * Starts WebKit's driver inside a virtual screen, then asks it over HTTP for a session with the
 * given browser. Every `Driver` method is one request under that session's path. Closing ends the
 * session first and then the whole group of processes.
 */
import { spawn } from 'node:child_process';
import { once } from 'node:events';
import { setTimeout as sleep } from 'node:timers/promises';
import { freePort } from '../appServer.ts';
import type { Driver } from './Driver.ts';

/** WebKit's own driver speaks the older protocol, one request for each command, and needs a screen to draw on. */
export async function openWebKit(driverProgram: string, browserProgram: string): Promise<Driver> {
  const port = await freePort(0);
  const driver = spawn(
    'xvfb-run',
    ['--auto-servernum', '--server-args=-screen 0 1500x1000x24', driverProgram, `--port=${port}`],
    {
      stdio: 'ignore',
      // Ended together with all that it has started.
      detached: true,
      // Its own sandbox can't be had inside of another one.
      env: {
        ...process.env,
        WEBKIT_DISABLE_SANDBOX_THIS_IS_DANGEROUS: '1',
        TZ: 'Europe/London',
        LANG: 'en_US.UTF-8',
      },
    },
  );
  // A negative number addresses a process group. `detached` made the spawned program the leader of
  // its own group, so this also reaches the driver and the browser below it.
  const end = () => {
    try {
      process.kill(-driver.pid!);
    } catch {
      // The process has already ended.
    }
  };
  process.on('exit', end);

  // Empty until the session exists, so the first request goes to `/session`. With an id of `abc`
  // it becomes `/abc`, and `open` posts to `/session/abc/url`.
  let session = '';
  async function call<Result>(method: string, path: string, body?: unknown): Promise<Result> {
    const response = await fetch(`http://127.0.0.1:${port}/session${session}${path}`, {
      method,
      body: body === undefined ? undefined : JSON.stringify(body),
    });
    const { value } = (await response.json()) as { value: Result & { error?: string; message?: string } };
    if (value?.error) throw new Error(`${value.error}: ${value.message}`);
    return value;
  }

  const options = { binary: browserProgram, args: ['--automation'] };
  // The driver needs a moment before it accepts requests. Failed attempts 0 to 39 are each
  // followed by 250 ms of waiting, about ten seconds in all; the next failure is thrown.
  for (let attempt = 0; !session; attempt++) {
    try {
      const { sessionId } = await call<{ sessionId: string }>('POST', '', {
        capabilities: { alwaysMatch: { 'webkitgtk:browserOptions': options } },
      });
      session = `/${sessionId}`;
    } catch (error) {
      if (attempt === 40) throw error;
      await sleep(250);
    }
  }
  return {
    open: (url) => call('POST', '/url', { url }),
    // This protocol runs the script as the body of a function, so without `return` the value would
    // be lost.
    evaluate: (script) => call('POST', '/execute/sync', { script: `return ${script}`, args: [] }),
    act: (actions) => call('POST', '/actions', { actions }),
    resize: (width, height) => call('POST', '/window/rect', { width, height, x: 0, y: 0 }),
    screenshot: () => call('GET', '/screenshot'),
    async close() {
      // A session that can't be ended must not keep the processes below from being stopped.
      await call('DELETE', '').catch(() => {});
      const ended = once(driver, 'exit');
      end();
      await ended;
    },
  };
}
