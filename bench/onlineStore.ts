/*
 * Opens the product selection of one category in a large and a small salon, counts the inventory
 * requests made until then, and scrolls to see how many rows stay in the page.
 */
import { openStage } from '../scripts/stage.ts';

// What the online store offers is chosen as easily with 20,000 products as with 120.

export default async function onlineStore() {
  await using stage = await openStage();

  async function open(products: number) {
    const { page, world } = await stage.visit({ counts: { products } });
    await page.goto('/quorvel/online-booking/store/products');
    await page.getByRole('button', { name: 'Choose products from Hair care' }).click();
    const rows = page.getByRole('dialog', { name: 'Hair care' }).getByRole('checkbox');
    await rows.nth(5).waitFor();
    await page.getByRole('list', { name: 'Products' }).getByRole('listitem').first().waitFor();
    // Read before scrolling, so that rows loaded later don't count as part of opening.
    const asked = (await world.log()).filter(({ address }) => /inventory|pannock/.test(address));

    await page.mouse.move(720, 450);
    for (let step = 0; step < 20; step++) {
      await page.mouse.wheel(0, 600);
      await page.waitForTimeout(60);
    }
    return { requests: asked.length, rows: await rows.count() };
  }

  const [large, small] = [await open(20_000), await open(120)];
  // The small salon sets the limit: if it needs 3 requests, 20,000 products may not need more than
  // 3.
  return [
    {
      what: 'online store: opening the selection',
      value: large.requests,
      limit: small.requests,
      unit: 'requests',
    },
    { what: 'online store: rows after scrolling', value: large.rows, limit: 100, unit: 'rows' },
  ];
}
