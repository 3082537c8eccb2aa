import type { Page } from '@playwright/test';
import type { Measurement } from '../scripts/bench.ts';
import { openStage, sideBySide } from '../scripts/stage.ts';

// The drawers that people open all day: the first opening compared with the second, after the calendar has been open
// for a while, and what is requested if there was no time to load anything ahead. Times are real time, so they
// include the sandbox.

const LINE = { offline: false, latency: 40, downloadThroughput: 2_500_000, uploadThroughput: 2_500_000 };
const STANDS_FOR = 5000;
const ROUNDS = 5;

/**
 * Two addresses for each drawer, so that the second opening has the code but not the record; then a text that shows
 * it is open.
 */
const DRAWERS = {
  'an appointment': ['/appointments/5000001', '/appointments/5000006', 'Add service'],
  'a new appointment': ['/new-appointment', '/new-appointment', 'Select a client'],
  'the checkout': ['/new-sale', '/new-sale', 'Your cart is empty'],
  'a client': ['/clients/5000001', '/clients/5000003', 'No patch tests recorded'],
} as const;

/**
 * Opens a drawer as a link does and returns the milliseconds until it shows, checked in every frame. It uses the
 * page's own clock, because this process also runs the sandbox and can't react to the page while it works out an
 * answer.
 */
const timeUntilShown = (page: Page, path: string, text: string) =>
  page.evaluate(
    ([to, wanted]) => {
      const find = () =>
        document.evaluate(`//*[text()="${wanted}"]`, document).iterateNext() as Element | null;
      const start = performance.now();
      const { idx } = history.state as { idx: number };
      history.pushState({ idx: idx + 1 }, '', to);
      dispatchEvent(new PopStateEvent('popstate', { state: history.state }));
      return new Promise<number>((resolve) => {
        const look = () =>
          find()?.checkVisibility() ? resolve(performance.now() - start) : void requestAnimationFrame(look);
        look();
      });
    },
    [path, text] as const,
  );

export default async function firstOpening(): Promise<Measurement[]> {
  await using stage = await openStage();

  async function openWindow(address: string, isPrepared = false) {
    const { page } = await stage.visit();
    page.setDefaultTimeout(120_000);
    const devtools = await page.context().newCDPSession(page);
    await devtools.send('Network.enable');
    await devtools.send('Network.emulateNetworkConditions', LINE);
    // A browser that saves data fetches nothing ahead.
    await devtools.send('Emulation.setDataSaverOverride', { dataSaverEnabled: !isPrepared });
    const code = { requests: 0 };
    page.on('request', (request) => {
      if (request.url().endsWith('.js')) code.requests++;
    });
    await page.goto(address);
    return { page, code };
  }
  type Window = Awaited<ReturnType<typeof openWindow>>;
  async function openCalendar(isPrepared?: boolean) {
    const window = await openWindow('/calendar', isPrepared);
    await window.page.locator('.timeline-column > a').first().waitFor();
    return window;
  }

  async function open({ page, code }: Window, path: string, shows: string) {
    code.requests = 0;
    const time = await timeUntilShown(page, `/calendar/drawer${path}`, shows);
    return { time, requests: code.requests };
  }

  const rows: Measurement[] = [];
  for (const [name, [path, other, shows]] of Object.entries(DRAWERS)) {
    const direct = await openWindow(`/calendar/drawer${path}`);
    await direct.page.getByText(shows, { exact: true }).first().waitFor();
    const onArrival = direct.code.requests;
    const cold = await openCalendar();
    const atOnce = await open(cold, path, shows);
    await Promise.all([direct, cold].map(({ page }) => page.context().close()));

    let window: Window;
    let later = 0;
    const times = await sideBySide(
      async () => {
        window = await openCalendar(true);
        await window.page.waitForTimeout(STANDS_FOR);
        const { time, requests } = await open(window, path, shows);
        later = Math.max(later, requests);
        return time;
      },
      async () => {
        await window.page.keyboard.press('Escape');
        await window.page.getByRole('dialog').waitFor({ state: 'detached' });
        const { time } = await open(window, other, shows);
        await window.page.context().close();
        return time;
      },
      ROUNDS,
    );
    rows.push(
      { what: `First opening of ${name}`, unit: 'ms', limit: 1.5, ...times },
      { what: `Code for ${name}`, unit: 'requests', value: later, limit: 20 },
      {
        what: `Code for ${name}, at once`,
        unit: 'requests',
        value: Math.max(onArrival, atOnce.requests),
        limit: 30,
      },
    );
  }
  return rows;
}
