/*
 * Checks that the gallery's address and its controls agree, and that each design part found on
 * disk can be opened there.
 */
import { globSync } from 'node:fs';
import { basename } from 'node:path';
import { kebabCase } from '../src/core/json-api/keyCase.ts';
import { expect, test } from './harness.ts';

test('the address of the gallery holds part, theme and direction', async ({ page }) => {
  await page.goto('/dev/gallery/texts?theme=dark&dir=rtl');
  await expect(page.getByRole('main')).toContainText('Hi Ana');
  await expect(page.locator('html')).toHaveAttribute('data-theme', 'dark');
  await page.getByLabel('dir').selectOption('ltr');
  await expect(page).toHaveURL(/theme=dark&dir=ltr/);
  await expect(page.locator('html')).toHaveAttribute('dir', 'ltr');
});

/**
 * Read once while the tests are being collected, so a new gallery file is covered without a change
 * here. `PriceTag.gallery.tsx` becomes `price-tag`, the name of its link.
 */
const designParts = globSync('src/design-*/**/*.gallery.tsx').map((file) =>
  kebabCase(basename(file, '.gallery.tsx')),
);

test('every part of the design system draws itself, without a test id of its own', async ({ page }) => {
  test.slow();
  await page.goto('/dev/gallery');
  for (const name of designParts) {
    const entry = page.getByRole('link', { name, exact: true });
    await entry.click();
    // Makes sure that the checks below don't judge the part shown before.
    await expect(entry).toHaveAttribute('aria-current', 'page');
    await expect(page.locator('main > section').first()).toBeVisible();
    await expect(page.locator('main [data-qa]'), name).toHaveCount(0);
  }
});
