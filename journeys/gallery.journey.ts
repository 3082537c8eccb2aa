import { expect, test } from './harness.ts';

test('the address of the gallery holds part, theme and direction', async ({ page }) => {
  await page.goto('/dev/gallery/texts?theme=dark&dir=rtl');
  await expect(page.getByRole('main')).toContainText('Hi Ana');
  await expect(page.locator('html')).toHaveAttribute('data-theme', 'dark');
  await page.getByLabel('dir').selectOption('ltr');
  await expect(page).toHaveURL(/theme=dark&dir=ltr/);
  await expect(page.locator('html')).toHaveAttribute('dir', 'ltr');
});
