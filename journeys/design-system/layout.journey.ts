/*
 * Checks computed styles and geometry that depend on the width, the theme or the language of the
 * page. The tests open a gallery state, change one condition, and read the result from the
 * browser.
 */
import { expect, test } from '#journeys/harness.ts';

test('a layout changes exactly at its widths', async ({ page }) => {
  await page.goto('/dev/gallery/flex?bare=1');
  const gap = page.getByLabel('Wider gap from laptops up').locator('.c-fle__wrapper').first();
  const column = page.getByLabel('Column on phones').locator('.c-fle__wrapper').first();

  // Each pair of widths differs by one pixel, 1024 and 1023, then 768 and 767, so the change is
  // pinned to the exact limit.
  await page.setViewportSize({ width: 1024, height: 800 });
  await expect(gap).toHaveCSS('column-gap', '24px');
  await page.setViewportSize({ width: 1023, height: 800 });
  await expect(gap).toHaveCSS('column-gap', '8px');
  await page.setViewportSize({ width: 768, height: 800 });
  await expect(column).toHaveCSS('flex-direction', 'row');
  await page.setViewportSize({ width: 767, height: 800 });
  await expect(column).toHaveCSS('flex-direction', 'column');
});

test("a caller's css wins over the part's own look, through two wrappers", async ({ page }) => {
  await page.goto('/dev/gallery/flex?bare=1');
  const box = page.getByLabel('A caller’s css').locator('.c-fle__wrapper').first();
  await expect(box).toHaveCSS('padding', '16px');
});

test('a part of the page keeps its own theme', async ({ page }) => {
  await page.goto('/dev/gallery/colors?bare=1&theme=dark&state=Nested themes');
  const [ink, chalk] = ['rgb(13, 13, 13)', 'rgb(245, 245, 245)'];
  await expect(page.getByText('A dark part of the page')).toHaveCSS('color', chalk);
  await expect(page.getByText('A light island in it')).toHaveCSS('color', ink);
  // The page itself is dark, yet this part follows the system, which is light until the next step
  // emulates a dark one.
  await expect(page.getByText('As the system prefers')).toHaveCSS('color', ink);
  await page.emulateMedia({ colorScheme: 'dark' });
  await expect(page.getByText('As the system prefers')).toHaveCSS('color', chalk);
});

test('what a closed region holds is out of reach', async ({ page }) => {
  await page.goto('/dev/gallery/collapsible?bare=1&state=Closed');
  const notes = page.getByText('Level 6');
  // Closed content is absent from the document, not merely hidden, so neither the keyboard nor a
  // search in the page can reach it.
  await expect(notes).toHaveCount(0);
  await page.getByRole('button', { name: 'Colour notes' }).click();
  await expect(notes).toBeVisible();
  await page.getByRole('button', { name: 'Colour notes' }).click();
  await expect(notes).toHaveCount(0);
});

test('a line that is too long for a card still shows its last digits', async ({ page }) => {
  // One language runs from left to right, the other from right to left, so both ends of a line are
  // tried as the place where it is cut.
  for (const language of ['en-US', 'ar-SA']) {
    await page.goto(`/dev/gallery/text?bare=1&state=Cards+in+little+room&lang=${language}`);
    const lines = page.getByText('4242');
    await expect(lines).toHaveCount(3);
    // Measures the digits themselves with a range, then compares them with the nearest ancestor
    // that sets a text direction. Both edges must lie within it.
    const isInView = (digits: Element) => {
      const text = document.createRange();
      text.selectNodeContents(digits);
      const { left, right } = text.getBoundingClientRect();
      const place = digits.closest('[dir=auto], bdi')!.getBoundingClientRect();
      return place.left <= left && right <= place.right;
    };
    for (const line of await lines.all()) expect(await line.evaluate(isInView)).toBe(true);
  }
});
