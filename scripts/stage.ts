// What a measurement of a real page needs: the built application over a sandbox, and a clock.
import { chromium, type Page } from '@playwright/test';
import { World } from '#journeys/harness.ts';
import { haveReadHints } from '#journeys/haveReadHints.ts';
import { bringBrowser } from './browser.ts';
import { startDemo } from './demo.ts';

interface Drawn {
  commits: number;
  last: number;
  now: number;
}

const PAUSE = 2000;
const AT = '2026-03-19T11:38:00Z';

/**
 * Sets a page's date but leaves its timers alone. Playwright's clock replaces the timers, too, which takes a
 * twentieth of a whole start.
 */
function startAt(time: number) {
  const RealDate = Date;
  const shift = time - RealDate.now();
  const now = () => RealDate.now() + shift;
  class ShiftedDate extends RealDate {
    constructor(...parts: [] | [number]) {
      super(...(parts.length ? parts : ([now()] as const)));
    }
    static override now = now;
  }
  globalThis.Date = ShiftedDate as DateConstructor;
  const instant = () => Temporal.Instant.fromEpochMilliseconds(now());
  const zonedDateTimeISO = (zone = Temporal.Now.timeZoneId()) => instant().toZonedDateTimeISO(zone);
  const plainDateISO = (zone?: string) => zonedDateTimeISO(zone).toPlainDate();
  Object.assign(Temporal.Now, { instant, zonedDateTimeISO, plainDateISO });
}

/** `await using stage = await openStage(); const { page } = await stage.visit({ counts: { clients: 50_000 } });` */
export async function openStage() {
  const demo = await startDemo();
  const browser = await chromium.launch({
    executablePath: bringBrowser(),
    // The tools that watch the page want to know where each request comes from. For that the engine would read every
    // script a second time, which it does for nobody else.
    args: ['--js-flags=--no-enable-lazy-source-positions'],
  });
  return {
    /** An empty window on a world of its own. */
    async visit({
      salon = 'main',
      counts,
      hasOwnTimers = false,
    }: { salon?: string; counts?: Record<string, number>; hasOwnTimers?: boolean } = {}) {
      const world = new World(demo.sandboxOrigin);
      await world.control('clock', { at: AT });
      await world.seed({ salon, counts });
      const context = await browser.newContext({
        baseURL: demo.origin,
        viewport: { width: 1440, height: 900 },
      });
      await context.addCookies([{ name: 'sandbox-world', value: world.name, url: demo.sandboxOrigin }]);
      await context.addInitScript(haveReadHints);
      if (hasOwnTimers) await context.addInitScript(startAt, Date.parse(AT));
      else await context.clock.setSystemTime(new Date(AT));
      const page = await context.newPage();
      return { page, world, time: await createClock(page) };
    },
    async [Symbol.asyncDispose]() {
      await browser.close();
      await demo.close();
    },
  };
}

export type Stage = Awaited<ReturnType<typeof openStage>>;

/** Milliseconds of the main thread's own time, up to the second frame after the work. */
export async function createClock(page: Page) {
  const devtools = await page.context().newCDPSession(page);
  await devtools.send('Performance.enable', { timeDomain: 'threadTicks' });
  const read = async () => {
    const { metrics } = await devtools.send('Performance.getMetrics');
    return metrics.find(({ name }) => name === 'TaskDuration')!.value * 1000;
  };
  return async (work: () => Promise<unknown>) => {
    const before = await read();
    await work();
    await page.evaluate(
      () => new Promise((resolve) => requestAnimationFrame(() => requestAnimationFrame(resolve))),
    );
    return (await read()) - before;
  };
}

export const median = (values: number[]) => values.toSorted((a, b) => a - b)[Math.floor(values.length / 2)]!;

/** Ours and the plain form take turns, so that both meet the same machine. Gives the middle value of each. */
export async function sideBySide(ours: () => Promise<number>, plain: () => Promise<number>, rounds = 7) {
  const [values, baselines]: [number[], number[]] = [[], []];
  for (let round = 0; round < rounds; round++) {
    values.push(await ours());
    baselines.push(await plain());
  }
  return { value: median(values), baseline: median(baselines) };
}

/** Counts what React draws, as it tells its developer tools. To be called before the page opens. */
export async function countCommits(page: Page) {
  await page.addInitScript(() => {
    const drawn = { commits: 0, last: 0 };
    const onCommitFiberRoot = () =>
      Object.assign(drawn, { commits: drawn.commits + 1, last: performance.now() });
    Object.assign(window, {
      drawn,
      __REACT_DEVTOOLS_GLOBAL_HOOK__: { supportsFiber: true, inject: () => 1, onCommitFiberRoot },
    });
  });
  const drawn = () => page.evaluate('({ ...drawn, now: performance.now() })') as Promise<Drawn>;
  return {
    count: async () => (await drawn()).commits,
    /** Waits until everything that the start has put off has been drawn, too. */
    async rest() {
      for (let seen = await drawn(); seen.now - seen.last < PAUSE; seen = await drawn())
        await page.waitForTimeout(PAUSE);
    },
  };
}

/** From now on counts an event that a gallery's entry sends whenever it draws something. */
export async function countEvents(page: Page, name: string): Promise<() => Promise<number>> {
  const counter = await page.evaluateHandle((event) => {
    const heard = { times: 0 };
    window.addEventListener(event, () => heard.times++);
    return heard;
  }, name);
  return () => counter.evaluate(({ times }) => times);
}
