/*
 * Checks in a real browser what depends on computed styles or on the finished document: widths at
 * which a layout changes, whose css wins, and what is absent. Each journey opens the gallery
 * afresh and sets the state it needs through the address, the window's size or a click.
 */
import { expect, test } from './harness.ts';

const ENTRIES = [
  'text',
  'flex',
  'grid',
  'stack',
  'scroll-area',
  'skeleton',
  'spinner',
  'progress-bars',
  'pagination-indicator',
  'image',
  'collapsible',
  'animations',
];

test('a layout changes exactly at its widths', async ({ page }) => {
  await page.goto('/dev/gallery/flex?bare=1');
  const gap = page.getByLabel('Wider gap from laptops up').locator('.c-fle__wrapper').first();
  const column = page.getByLabel('Column on phones').locator('.c-fle__wrapper').first();

  // Each limit is tried on both sides: 1024 already has the wide gap and 1023 doesn't, just as 768
  // is a row and 767 a column.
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

test('parts without a test id carry none', async ({ page }) => {
  await page.goto('/dev/gallery');
  for (const entry of ENTRIES) {
    await page.getByRole('link', { name: entry, exact: true }).click();
    await expect(page.getByRole('region').first()).toBeVisible();
    // Looks at the whole page, so the gallery's own frame may not carry a test id either.
    await expect(page.locator('[data-qa]'), entry).toHaveCount(0);
  }
});

test('what a closed region holds is out of reach', async ({ page }) => {
  await page.goto('/dev/gallery/collapsible?bare=1&state=Closed');
  const notes = page.getByText('Level 6');
  // Closed content has to be out of the document, not merely invisible, both before the first
  // opening and after closing again.
  await expect(notes).toHaveCount(0);
  await page.getByRole('button', { name: 'Colour notes' }).click();
  await expect(notes).toBeVisible();
  await page.getByRole('button', { name: 'Colour notes' }).click();
  await expect(notes).toHaveCount(0);
});
