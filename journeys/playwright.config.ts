import { defineConfig } from '@playwright/test';
import { bringBrowser } from '../scripts/browser.ts';
import type { Options } from './harness.ts';

const launchOptions = {
  executablePath: bringBrowser(),
  args: [
    '--disable-quic',
    '--disable-background-networking',
    '--disable-component-update',
    '--disable-sync',
    // One page after the other in one process: it keeps the compiled code.
    '--process-per-site',
    // A journey is over before optimizing its scripts has paid off.
    '--js-flags=--no-maglev,--no-turbofan',
    '--in-process-gpu',
    // One tile for the whole window costs less than many small ones.
    '--default-tile-width=1472',
    '--default-tile-height=960',
    '--max-untiled-layer-width=1472',
    '--max-untiled-layer-height=960',
  ],
};

export default defineConfig<Options>({
  testDir: '.',
  testMatch: '**/*.journey.ts',
  outputDir: '../test-results',
  fullyParallel: true,
  workers: Number(process.env.JOURNEY_WORKERS ?? 2),
  // A shared machine sometimes stalls for many seconds. Only something that never appears takes this long.
  timeout: 180_000,
  expect: { timeout: 30_000 },
  // The report names what needed a second try.
  retries: process.env.CI ? 2 : 0,
  reporter: process.env.JOURNEY_REPORT
    ? [['line'], ['json', { outputFile: process.env.JOURNEY_REPORT }]]
    : [['line']],
  projects: [
    { name: '', testIgnore: 'design-system/scrollbars.journey.ts' },
    // Scrollbars that take up room, as on Windows and on a Mac with a mouse.
    {
      name: 'scrollbars',
      testMatch: 'design-system/scrollbars.journey.ts',
      use: { launchOptions: { ...launchOptions, ignoreDefaultArgs: ['--hide-scrollbars'] } },
    },
    // The calendar keeps its state in hook stores or, with the flag off, in the central store. Both must behave the
    // same.
    {
      name: 'central store',
      testMatch: 'calendar/**/*.journey.ts',
      testIgnore: 'calendar/twoWindows.journey.ts',
      use: { flags: { DOLWEN_CALENDAR_ZUSTAND_PRIMARY: false } },
    },
  ],
  use: {
    baseURL: process.env.APP_ORIGIN,
    viewport: { width: 1440, height: 900 },
    locale: 'en-US',
    // Far from the salon, so that nothing can mistake the device's clock for the salon's.
    timezoneId: 'Pacific/Auckland',
    actionTimeout: 30_000,
    // A page that reloads by itself can take the journey's own navigation with it, which would then never end.
    navigationTimeout: 60_000,
    // Recording costs a third of the time. By hand: npm test -- journeys NAME --trace on
    trace: 'on-first-retry',
    launchOptions,
  },
});
