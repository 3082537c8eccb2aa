/*
 * Checks that the gallery's address and its controls agree, and that each part found on disk draws
 * itself. The list of parts comes from the file names, so a new gallery file gets its test without
 * being registered here.
 */
import { globSync } from 'node:fs';
import { basename } from 'node:path';
import { kebabCase } from '#src/core/json-api/keyCase.ts';
import { expect, test } from '#journeys/harness.ts';

test('the address of the gallery holds part, theme and direction', async ({ page }) => {
  await page.goto('/dev/gallery/texts?theme=dark&dir=rtl');
  await expect(page.getByRole('main')).toContainText('Hi Ana');
  await expect(page.locator('html')).toHaveAttribute('data-theme', 'dark');
  await page.getByLabel('dir').selectOption('ltr');
  await expect(page).toHaveURL(/theme=dark&dir=ltr/);
  await expect(page.locator('html')).toHaveAttribute('dir', 'ltr');
});

const designParts = globSync('src/design-*/**/*.gallery.tsx').map((file) =>
  kebabCase(basename(file, '.gallery.tsx')),
);

// The few test ids that belong to a part; all others come from the caller.
const FIXED_TEST_IDS = ['file-name', 'file-description', 'isVisible', 'reset-search'];
/**
 * Builds one selector that matches test ids inside `main`, apart from the fixed ones.
 */
const ownTestIds = `main [data-qa]${FIXED_TEST_IDS.map((id) => `:not([data-qa="${id}"])`).join('')}`;

for (const name of designParts) {
  test(`${name} draws itself, without a test id of its own`, async ({ page }) => {
    await page.goto(`/dev/gallery/${name}`);
    await expect(page.locator('main > section').first()).toBeVisible();
    // Meaningful only after a section is visible, since an empty page has no ids either.
    await expect(page.locator(ownTestIds)).toHaveCount(0);
  });
}
