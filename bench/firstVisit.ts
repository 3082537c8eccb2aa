import { mkdtempDisposableSync, renameSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { build } from 'vite';
import { serveApp } from '../scripts/appServer.ts';
import type { Measurement } from '../scripts/bench.ts';
import { openStage, sideBySide, type Stage } from '../scripts/stage.ts';

// From the typed address to the first booking on the screen, with nothing cached, on a slow connection and a slow
// processor. For comparison, the least that any application needs: React and a form with two fields.

/** As the browser's developer tools define it. */
const FAST_4G = { offline: false, latency: 165, downloadThroughput: 1_012_500, uploadThroughput: 168_750 };

/** One visit in ten takes a quarter longer than the others. */
const ROUNDS = 15;

/** Milliseconds from the start of the navigation to the frame that shows `selector`. */
async function timeUntil(stage: Stage, address: string, selector: string): Promise<number> {
  const { page } = await stage.visit({ hasOwnTimers: true });
  const devtools = await page.context().newCDPSession(page);
  await devtools.send('Network.enable');
  await devtools.send('Network.emulateNetworkConditions', FAST_4G);
  await devtools.send('Emulation.setCPUThrottlingRate', { rate: 4 });
  await page.addInitScript((wanted) => {
    const look = () => {
      if (document.querySelector(wanted)) console.info('shown');
      else requestAnimationFrame(look);
    };
    look();
  }, selector);
  const shown = page.waitForEvent('console', (message) => message.text() === 'shown');
  const start = performance.now();
  await page.goto(address, { waitUntil: 'commit' });
  await shown;
  const time = performance.now() - start;
  await page.context().close();
  return time;
}

export default async function firstVisit(): Promise<Measurement[]> {
  await using stage = await openStage();
  using folder = mkdtempDisposableSync(join(tmpdir(), 'plain-sign-in-'));
  await build({
    configFile: false,
    root: import.meta.dirname,
    logLevel: 'warn',
    build: {
      outDir: folder.path,
      emptyOutDir: true,
      rolldownOptions: { input: join(import.meta.dirname, 'plainSignIn.html') },
    },
  });
  renameSync(join(folder.path, 'plainSignIn.html'), join(folder.path, 'index.html'));
  const plain = await serveApp({ folder: folder.path, settings: () => ({}) });

  const times = await sideBySide(
    async () => timeUntil(stage, '/calendar', '.timeline-column > a'),
    async () => timeUntil(stage, plain.origin, 'form button'),
    ROUNDS,
  );
  plain.close();
  return [{ what: 'First visit, until a booking shows', unit: 'ms', ...times, limit: 2.8 }];
}
