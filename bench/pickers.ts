/*
 * Opens each picker in the gallery twice, with its large counts and with 300 of each kind, and
 * runs the same actions in both dialogs. Ticks are compared before and after scrolling, because
 * scrolling may change how many rows are in the page. Typing comes last, as it filters the list
 * that the other steps count and tick.
 */
import { openStage, sideBySide } from '../scripts/stage.ts';

// The pickers of a salon with 2,000 services and 20,000 products, beside one with 300 of each.

const PICKERS = [
  {
    what: 'product picker',
    address: 'products?bare=1&state=Picker',
    opener: 'Select products',
    counts: { products: 20_000 },
  },
  {
    what: 'service picker',
    address: 'offers?bare=1&state=Field',
    opener: 'Edit',
    counts: { services: 2000 },
  },
  {
    what: 'services modal',
    address: 'offers?bare=1&state=Modal',
    opener: 'Select services',
    counts: { services: 2000 },
  },
];
const ROUNDS = 31;
const BOXES = '[role=dialog] input[type=checkbox]';

export default async function pickers() {
  await using stage = await openStage();
  const measurements = [];

  for (const { what, address, opener, counts } of PICKERS) {
    async function open(itsCounts: Record<string, number | undefined>) {
      const { page, world, time } = await stage.visit({
        salon: 'main',
        counts: itsCounts as Record<string, number>,
      });
      await page.goto(`/dev/gallery/${address}`);
      await page.getByRole('button', { name: opener }).click();
      await page.locator(BOXES).nth(5).waitFor();
      // The first box selects all.
      const rows = async () => (await page.locator(BOXES).count()) - 1;
      // Taken as soon as six boxes are there, before any action adds rows or requests.
      const opening = { rows: await rows(), requests: (await world.log('inventory/inventory')).length };
      const search = page.locator('[role=dialog] input:not([type=checkbox])');
      return {
        opening,
        rows,
        // Clicks inside the page, so that finding the box and moving a mouse to it don't add to
        // the time. Index 5 is the sixth box present, which after scrolling may be another record.
        tick: () =>
          time(() =>
            page.evaluate((boxes) => document.querySelectorAll<HTMLElement>(boxes)[5]!.click(), BOXES),
          ),
        // Clearing the search restores the full list and leaves the focus in the field, which the
        // key press needs. Neither the clearing nor the wait for the rows is in the returned time.
        async type() {
          await time(() => search.fill(''));
          await page.locator(BOXES).nth(5).waitFor();
          return time(() => page.keyboard.press('o'));
        },
        // 20 turns of the wheel by 600 pixels ask for 12,000 in total, with a pause after each for
        // rows to be drawn.
        async scroll() {
          await page.mouse.move(640, 400);
          for (let step = 0; step < 20; step++)
            await time(() => page.mouse.wheel(0, 600).then(() => page.waitForTimeout(60)));
        },
      };
    }

    const [large, small] = [await open(counts), await open({ products: 300, services: 300 })];
    const compare = async (action: string, run: 'tick' | 'type') => ({
      what: `${what}: ${action}`,
      ...(await sideBySide(large[run], small[run], ROUNDS)),
      limit: 1.5,
      unit: 'ms',
    });

    // True for the product picker alone, the one entry that sets a count of products.
    if (counts.products) {
      measurements.push(
        { what: `${what}: opening`, value: large.opening.requests, limit: 1, unit: 'requests' },
        { what: `${what}: rows at first`, value: large.opening.rows, limit: 20, unit: 'rows' },
      );
    }
    measurements.push(await compare('a tick', 'tick'));
    // Both dialogs scroll, so that the next comparison has a baseline in the same state.
    await Promise.all([large.scroll(), small.scroll()]);
    // The values are worked out in order: the rows are counted before typing filters them.
    measurements.push(
      { what: `${what}: rows after scrolling`, value: await large.rows(), limit: 100, unit: 'rows' },
      await compare('a tick after scrolling', 'tick'),
      await compare('a keystroke', 'type'),
    );
  }
  return measurements;
}
