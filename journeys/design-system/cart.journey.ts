/*
 * Tries the checkout parts in their gallery: tiles that add to a cart, cart lines, pictures,
 * prices and the bars for extra time. The first two tests press things and read the counts and
 * status texts that the page keeps; the rest measure what is drawn, by box, computed colour or
 * font size. Each test loads its own page, so none depends on another.
 */
import { expect, test } from '#journeys/harness.ts';
import { boxOf } from '#journeys/locators.ts';

test('tiles fill the cart, and a line and its button each run their own action', async ({ page }) => {
  await page.goto('/dev/gallery/checkout-item?bare=1');
  const tile = page.getByRole('group', { name: 'Services' }).getByRole('button', { name: 'Cut and finish' });
  const cart = page.getByRole('group', { name: 'Cart' });
  const line = cart.getByRole('button', { name: 'Cut and finish', exact: true });

  await tile.click();
  await expect(line).toHaveAccessibleDescription(/45 min\s· Priya Nair/);
  // One piece shows no count; after the two presses below, three in all, the line says 3x.
  await expect(cart.getByText(/^\dx$/)).toHaveCount(0);
  await tile.click();
  await tile.click();
  await expect(cart.getByText('3x')).toBeVisible();

  await cart.getByRole('button', { name: 'Remove Fringe trim' }).click();
  await expect(cart.getByText('Fringe trim')).toHaveCount(0);
  // Removing a line must not open it as well, so the status still says nothing.
  await expect(cart.getByRole('status')).toHaveText('Opened: nothing');
  await line.click();
  await expect(cart.getByRole('status')).toHaveText('Opened: Cut and finish');
  await expect(cart.getByText('3x')).toBeVisible();

  await page.keyboard.press('Tab');
  await expect(cart.getByRole('button', { name: 'Remove Cut and finish' })).toBeFocused();
  await page.keyboard.press('Shift+Tab');
  await expect(line).toBeFocused();
  await tile.focus();
  await expect(tile.locator('..')).toHaveCSS('outline-style', 'solid');
});

test('a slow tile runs once, a failed one runs again', async ({ page }) => {
  await page.goto('/dev/gallery/checkout-item?bare=1&state=Slow and failing');
  const slow = page.getByRole('button', { name: 'Takes three seconds' });
  // Both clicks come without a wait between them, so the second meets a tile that is already
  // running.
  await slow.dblclick();
  await expect(slow).toHaveAttribute('aria-busy', 'true');
  await expect(slow.locator('..')).toContainText('Runs: 1');

  const failing = page.getByRole('button', { name: 'Fails' });
  await failing.click();
  await failing.click();
  await expect(failing.locator('..')).toContainText('Runs: 2');
});

for (const [entry, name] of [
  ['checkout-item', 'bottle'],
  ['thumbnail', 'salon'],
] as const) {
  test(`a failed picture leaves a calm ground of the same size in ${entry}`, async ({ page }) => {
    await page.goto(`/dev/gallery/${entry}?bare=1`);
    const failed = page.getByRole('img', { name: `Lost ${name}` });
    await failed.scrollIntoViewIfNeeded();
    // An img that failed to load has a natural width of 0, so 1 means that a tiny picture has
    // taken its place.
    await expect(failed).toHaveJSProperty('naturalWidth', 1);
    await expect(failed).toHaveCSS('background-color', 'rgb(242, 242, 242)');
    // The anchors keep 'Lost bottle' out, so the intact picture gives the size to compare with.
    const { width, height } = await boxOf(page.getByRole('img', { name: new RegExp(`^${name}$`, 'i') }));
    expect(await boxOf(failed)).toMatchObject({ width, height });
  });
}

test("prices are written in the salon's money", async ({ page }) => {
  await page.goto('/dev/gallery/price?bare=1');
  // The anchors tell £25 from £25.00, which contains it.
  await expect(page.getByLabel('Amounts').locator('.c-pri')).toContainText([
    /^£25\.00$/,
    /^From £25\.00$/,
    /^£25$/,
    /^–$/,
  ]);
  await expect(page.getByText('£119.50')).toHaveCSS('font-size', '24px');
});

for (const direction of ['ltr', 'rtl']) {
  test(`on a narrow phone a long name is cut and its price stays whole, ${direction}`, async ({ page }) => {
    await page.setViewportSize({ width: 360, height: 700 });
    await page.goto(`/dev/gallery/cart-item?bare=1&dir=${direction}`);
    await expect(page.getByText('£1,185.00')).toBeInViewport({ ratio: 1 });
    const name = page.getByText('Full head');
    // Text wider than its box means that it is cut; the fixed height of 24 px shows that it didn't
    // wrap instead.
    expect(await name.evaluate(({ scrollWidth, clientWidth }) => scrollWidth > clientWidth)).toBe(true);
    expect((await boxOf(name)).height).toBe(24);
  });
}

test('extra time is drawn by its kind', async ({ page }) => {
  await page.goto('/dev/gallery/checkout-cart-item?bare=1');
  const segments = async (hasText: string) => {
    const row = page.locator('.mi-che__extra-time', { hasText });
    await expect(row).toBeVisible();
    // evaluateAll takes what is there at once, hence the wait for the row above. The computed
    // colour leaves opacity out, so both are compared.
    return row
      .locator('.mi-che__color-bar-item')
      .evaluateAll((items) =>
        items.map((item) => getComputedStyle(item)).map((look) => `${look.backgroundColor} ${look.opacity}`),
      );
  };
  expect(await segments('processing')).toEqual(Array(3).fill('rgb(31, 137, 0) 0.4'));
  expect(await segments('blocked')).toEqual(Array(3).fill('rgb(229, 229, 229) 1'));
});
