/*
 * Prepares two salons that differ in their number of messages, and times the same page change in
 * both. Each salon keeps its own page, its list of requests and a record of what was seen, which
 * the timed functions update as they run. The results are therefore read after the runs they
 * belong to.
 */
import type { Measurement } from '../scripts/bench.ts';
import { openStage, sideBySide } from '../scripts/stage.ts';

const HISTORY = '/marketing/notifications';

/** The history of sent messages: its first and its tenth page, with 50,000 messages beside 500. */
export default async function sentMessages(): Promise<Measurement[]> {
  await using stage = await openStage();

  async function salonWith(clientMessages: number) {
    const { page, time } = await stage.visit({ counts: { clientMessages } });
    const asked: string[] = [];
    page.on('request', (request) => request.method() === 'GET' && asked.push(request.url()));
    const table = page.locator('[data-qa=messages-list-table]');
    const rows = table.locator('tbody tr');
    const seen = { requests: 0, rows: 0 };

    // Starts one page further on and times the way back, so the load of the whole app stays out.
    // For the tenth page the offset is 180: it opens at 200, and the click leads back past nine
    // pages of 20.
    const opening = (offset: number) => async () => {
      await page.goto(`${HISTORY}?messages-list-offset=${offset + 20}`);
      await rows.nth(9).waitFor();
      // Drops what the preparation asked for, so only requests of the click are counted.
      asked.length = 0;
      const spent = await time(async () => {
        const answer = page.waitForResponse(/client-notifications-messages/);
        await page.getByRole('button', { name: 'Go to previous page' }).click();
        await answer;
        await table.locator('[aria-busy=false]').waitFor();
      });
      seen.requests = asked.filter((address) => address.includes('client-notifications')).length;
      // Requests are those of the latest run, while rows keep the highest number of any run.
      seen.rows = Math.max(seen.rows, await rows.count());
      return spent;
    };
    return { seen, first: opening(0), tenth: opening(180) };
  }

  const [many, few] = [await salonWith(50_000), await salonWith(500)];
  const measurements: Measurement[] = [];
  for (const [name, page] of [
    ['First', 'first'],
    ['Tenth', 'tenth'],
  ] as const) {
    // The first page's requests must be read before the tenth page's runs overwrite them, hence
    // the push within the loop.
    const times = await sideBySide(many[page], few[page], 11);
    measurements.push(
      { what: `${name} page, 50,000 messages beside 500`, unit: 'ms', limit: 1.2, ...times },
      {
        what: `Requests of the ${page} page`,
        unit: 'requests',
        value: many.seen.requests,
        baseline: few.seen.requests,
        limit: 1,
      },
    );
  }
  return [
    ...measurements,
    { what: 'Message rows in the page', unit: 'rows', value: many.seen.rows, limit: 20 },
  ];
}
