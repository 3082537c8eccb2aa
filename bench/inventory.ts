/*
 * Compares opening the product list, searching it and saving a counted quantity in a large and a
 * small shop. `open` prepares a window and returns its actions, each of which does its preparation
 * untimed and passes only the last part to `wallTime`. The first two need the products page and
 * `count` needs a started stocktake, so `startCounting` comes between them.
 */
import { openStage, sideBySide } from '../scripts/stage.ts';

// 20,000 products beside 120. By the clock on the wall, so that the sandbox's share counts, too.

// One run may take twice as long as the next, at either size.
const ROUNDS = 81;

async function wallTime(work: () => Promise<unknown>) {
  const start = performance.now();
  await work();
  return performance.now() - start;
}

export default async function inventory() {
  await using stage = await openStage();

  async function open(products: number) {
    const { page, world } = await stage.visit({ counts: { products } });
    // Polls in the page until the first match contains the text. The default empty text is
    // contained in any, so then the element only has to exist.
    const shown = (selector: string, text = '') =>
      page.waitForFunction(([where, what]) => document.querySelector(where)?.textContent.includes(what), [
        selector,
        text,
      ] as const);
    // A dispatched click skips Playwright's checks and scrolling, which would otherwise be part of
    // the time.
    const goTo = (name: string) => page.getByRole('link', { name, exact: true }).dispatchEvent('click');
    const listRequests = async () =>
      (await world.log('inventory/inventory')).filter(({ method }) => method === 'GET');
    await page.goto('/catalogue/products');
    await shown('[role=table], table', 'ml');
    // Shared by `search` and `count`, and raised by each call, so that no round repeats the input
    // of the one before.
    let steps = 0;

    return {
      requests: await listRequests(),
      async openList() {
        // Leaves the list first, without timing it, so that there is something to open.
        await goTo('Stocktakes');
        await shown('main', 'No stocktakes yet');
        return wallTime(() => goTo('Products').then(() => shown('[data-qa=stock-level]')));
      },
      /** From the end of the pause after typing. At either size both fill more than a page, and so draw a pager. */
      async search() {
        // Alternates: step 0 searches for `shampoo`, step 1 for `cream`, so the table has to
        // change each time.
        const word = steps++ % 2 ? 'cream' : 'shampoo';
        const asked = page.waitForRequest(new RegExp(`search=${word}`));
        await page.getByPlaceholder('Name, SKU or barcode').fill(word);
        await asked;
        return wallTime(() => shown('[role=table], table', word));
      },
      async startCounting() {
        await page.goto('/catalogue/stocktakes/new');
        await page
          .getByRole('dialog')
          .getByRole('button', { name: /Marylebone/ })
          .click();
        await page.getByRole('button', { name: 'Start counting' }).last().click();
        await shown('[data-qa=count-row]');
      },
      async count() {
        const field = page.locator('[data-qa=count-row] input').first();
        // A new number every time: 181 when `steps` is 81.
        await field.fill(String(100 + steps++));
        const answered = page.waitForResponse(
          (response) => response.request().method() === 'POST' && response.url().includes('/items'),
        );
        // A saved mark may remain from the round before, so the answer must arrive before the mark
        // is looked for.
        return wallTime(() =>
          Promise.all([page.keyboard.press('Enter'), answered]).then(() => shown('[data-state=saved]')),
        );
      },
    };
  }

  const [large, small] = [await open(20_000), await open(120)];
  const compare = async (what: string, run: 'openList' | 'search' | 'count') => ({
    what,
    ...(await sideBySide(large[run], small[run], ROUNDS)),
    limit: 1.3,
    unit: 'ms',
  });
  // Adds up the page sizes asked for: two requests of 5 rows give 10. A request without `pageSize`
  // counts as `Infinity`, and so breaks the limit.
  const rowsAsked = large.requests.reduce(
    (sum, { address }) => sum + Number(/pageSize=(\d+)/.exec(address)?.[1] ?? Infinity),
    0,
  );

  const measurements = [
    { what: 'rows asked for on opening', value: rowsAsked, limit: 10, unit: 'rows' },
    await compare('opening the list', 'openList'),
    await compare('a search', 'search'),
  ];
  // Only now, because this takes both windows away from the products page.
  for (const salon of [large, small]) await salon.startCounting();
  return [...measurements, await compare('saving one count', 'count')];
}
