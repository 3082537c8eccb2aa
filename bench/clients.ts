/*
 * Times four steps of finding a client in a large and a small salon, and counts requests and rows
 * along the way. `salonOf` returns one function for each name in `STEPS`; the three that concern
 * the list run through `listing`, which times the work until the answer is drawn. The loop at the
 * end hands the same step of both salons to `sideBySide`.
 */
import type { Measurement } from '../scripts/bench.ts';
import { openStage, sideBySide } from '../scripts/stage.ts';

// A salon with 50,000 clients beside one with 300.

const STEPS = ['Opening the list', 'The next page', 'A search', 'A keystroke in the picker'] as const;

export default async function clients(): Promise<Measurement[]> {
  await using stage = await openStage();
  // Shared by both salons and raised with `Math.max`, so each figure is the worst of all runs at
  // either size.
  const counted = { requests: 0, rows: 0, typing: 0, pictures: 0 };

  async function salonOf(count: number): Promise<Record<(typeof STEPS)[number], () => Promise<number>>> {
    const { page, time } = await stage.visit({ counts: { clients: count } });
    const asked: string[] = [];
    page.on('request', (request) => request.method() === 'GET' && asked.push(request.url()));
    const askedFor = (part: string) => asked.filter((address) => address.includes(part)).length;
    const rows = page.locator('tbody').getByRole('row');
    const open = () => page.goto('/clients/list').then(() => rows.first().waitFor());

    // `work` must cause a `customer-search` request by GET, or the wait for its answer times out.
    async function listing(work: () => Promise<unknown>) {
      asked.length = 0;
      // The wait begins before the work does, because an answer that came earlier than the wait
      // would be missed.
      const answered = page.waitForResponse(
        (answer) => answer.request().method() === 'GET' && answer.url().includes('customer-search'),
      );
      const spent = await time(async () => {
        await work();
        // Rows of the previous page may still be on the screen, so a visible row proves nothing
        // until the new answer has arrived in full.
        await (await answered).finished();
        await rows.first().waitFor();
      });
      counted.requests = Math.max(counted.requests, askedFor('customer-search'));
      counted.pictures = Math.max(counted.pictures, askedFor('customer-avatars'));
      counted.rows = Math.max(counted.rows, await rows.count());
      return spent;
    }

    return {
      async 'Opening the list'() {
        // Starts from another page, so that the list is opened by a link within the application.
        await page.goto('/setup/clients/client-tags');
        const link = page.getByRole('link', { name: 'Clients list' });
        await link.waitFor();
        return listing(() => link.click());
      },
      'The next page': () =>
        open().then(() => listing(() => page.getByRole('button', { name: 'Next' }).click())),
      'A search': () =>
        open().then(() => listing(() => page.getByPlaceholder('Name, email or phone').fill('an'))),
      async 'A keystroke in the picker'() {
        await page.goto('/dev/gallery/customer-picker');
        const field = page.getByRole('combobox', { name: /Search client/ });
        // The picker's first options must be there before the log is emptied, or the request that
        // fetched them could count as typing.
        await page.getByRole('option', { name: /Aisha/ }).first().waitFor();
        await field.focus();
        asked.length = 0;
        const spent = await time(() => page.keyboard.type('hanna'));
        // The result has to show before requests are counted, since a search may start only after
        // the last key.
        await page
          .getByRole('option', { name: /Hannah/ })
          .first()
          .waitFor();
        counted.typing = Math.max(counted.typing, askedFor('customer-search'));
        // The time for one of the five letters: 50 ms for `hanna` gives 10.
        return spent / 5;
      },
    };
  }

  const [large, small] = [await salonOf(50_000), await salonOf(300)];
  const times: Measurement[] = [];
  // Each step goes to its own starting page, so none depends on where the one before ended.
  for (const step of STEPS)
    times.push({
      what: `${step}, 50,000 clients beside 300`,
      unit: 'ms',
      limit: 1.2,
      ...(await sideBySide(large[step], small[step], 21)),
    });
  return [
    ...times,
    { what: 'List requests of one step', unit: 'requests', value: counted.requests, limit: 1 },
    { what: 'Rows in the page', unit: 'rows', value: counted.rows, limit: 30 },
    { what: 'Picture requests of one page', unit: 'requests', value: counted.pictures, limit: 1 },
    { what: 'Requests of five quick letters', unit: 'requests', value: counted.typing, limit: 1 },
  ];
}
