/*
 * Opens the wallet dialog in two salons by turns and times it until rows, balance and network are
 * done. The two pages keep separate records of requests and rows. Once the times are taken, the
 * large wallet alone is scrolled, which can raise its highest number of rows but leaves its
 * request count as it was.
 */
import type { Measurement } from '../scripts/bench.ts';
import { openStage, sideBySide } from '../scripts/stage.ts';

/** A wallet with 10,000 entries beside one with 100, opened from the payments page; then scrolled far down. */
export default async function wallet(): Promise<Measurement[]> {
  await using stage = await openStage();

  async function walletWith(walletEntries: number) {
    const { page, time } = await stage.visit({ salon: 'Sydney', counts: { walletEntries } });
    const asked: string[] = [];
    page.on('request', (request) => {
      const isData = ['fetch', 'xhr'].includes(request.resourceType()) && request.method() !== 'OPTIONS';
      // Texts and analytics are left out, since they say nothing about the number of entries.
      if (isData && !/locales|analytics/.test(request.url())) asked.push(request.url());
    });
    const rows = page.locator('[data-qa=wallet-entry]');
    await page.goto('/quorvel/card-processing');
    const link = page.getByRole('link', { name: 'Wallet' });
    await link.waitFor({ timeout: 120_000 });

    const seen = { requests: 0, rows: 0 };
    async function open() {
      asked.length = 0;
      const spent = await time(async () => {
        await link.click();
        // The twentieth entry has to be visible, which both sizes of wallet can offer.
        await rows.nth(19).waitFor();
        await page.locator('[data-qa=balance]').waitFor();
        await page.waitForLoadState('networkidle');
      });
      seen.requests = asked.length;
      seen.rows = Math.max(seen.rows, await rows.count());
      // Closing isn't timed, but the dialog must be gone before the next run clicks the link
      // behind it.
      await page.keyboard.press('Escape');
      await page.getByRole('dialog').waitFor({ state: 'detached' });
      return spent;
    }
    async function scroll() {
      await link.click();
      await rows.nth(19).waitFor();
      // The wheel acts on what lies under the pointer, so it is placed on the list first.
      await rows.first().hover();
      for (let turn = 0; turn < 15; turn++) {
        // Fifteen turns of 3000 make 45,000 pixels; after each, the rows are counted once loading
        // has ended.
        await page.mouse.wheel(0, 3000);
        await page.waitForLoadState('networkidle');
        seen.rows = Math.max(seen.rows, await rows.count());
      }
    }
    // The first opening loads the code.
    await open();
    return { open, scroll, seen };
  }

  const [many, few] = [await walletWith(10_000), await walletWith(100)];
  const times = await sideBySide(many.open, few.open, 15);
  const requests = { value: many.seen.requests, baseline: few.seen.requests };
  // Has to come before the results are put together, as they read the highest number of rows.
  await many.scroll();
  return [
    { what: 'Opening a wallet, 10,000 entries beside 100', unit: 'ms', limit: 1.2, ...times },
    { what: 'Requests of an opening, 10,000 entries beside 100', unit: 'requests', limit: 1, ...requests },
    { what: 'Entries in the page, scrolled far down', unit: 'rows', value: many.seen.rows, limit: 100 },
  ];
}
