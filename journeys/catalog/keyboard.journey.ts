/*
 * Works the package editor and the service pickers with the keyboard alone, so a control that Tab
 * can't reach, or a lost focus, fails the journey. The helpers go to a control with `tabTo` and
 * press a key there, so they depend on where the focus was left by the step before. After dialogs
 * close, the tests check that the focus is back on the opener or still inside the topmost dialog.
 */
import type { Page } from '@playwright/test';
import { expect, test } from '#journeys/harness.ts';
import { tabTo } from '#journeys/keys.ts';
import { preview } from './menuPage.ts';

const button = (page: Page, name: string | RegExp) => page.getByRole('button', { name, exact: true }).last();
const enter = (page: Page, name: string | RegExp) => tabTo(button(page, name), 'Enter');
/** When the focus has left the topmost dialog, the next Tab starts at the top of the page. */
const staysInDialog = (page: Page) =>
  expect
    .poll(() =>
      page
        .getByRole('dialog')
        .last()
        .evaluate((dialog) => dialog.contains(document.activeElement)),
    )
    .toBe(true);

/** The list is one stop: arrows lead to the box, and "Apply" is a few presses of Tab away. */
async function tick(page: Page, name: string) {
  const box = page.getByRole('checkbox', { name, exact: true });
  await tabTo(page.getByRole('dialog').last().getByRole('checkbox').first());
  // Goes on until the wanted box has the focus. A box that the arrows can't reach keeps the loop
  // running until the test times out.
  while (!(await box.evaluate((element) => element === document.activeElement)))
    await page.keyboard.press('ArrowDown');
  await page.keyboard.press('Space');
  await page.keyboard.press('Tab');
  await expect(page.locator(':focus')).toHaveText(/^(Apply|Cancel)$/);
}

async function type(page: Page, label: string | RegExp, text: string) {
  // Selecting what is in the field first makes the typed text replace it instead of being added to
  // it.
  await tabTo(page.getByLabel(label, { exact: true }).last(), 'ControlOrMeta+a');
  await page.keyboard.type(text);
}

test('a package is put together and saved by keys alone', async ({ page }) => {
  await page.goto('/dev/gallery/package-editor?bare=1');
  await enter(page, 'add');
  await type(page, 'Package name', 'Spring care');
  await tabTo(preview(page, 'Theme'), 'Enter');
  await enter(page, 'Pink Rich color');
  await enter(page, 'Apply');
  await expect(preview(page, 'Theme')).toBeFocused();

  await enter(page, 'Add benefit');
  await tabTo(page.getByRole('radio', { name: 'Services' }), 'Space');
  await enter(page, 'Continue');
  await staysInDialog(page);
  await tabTo(preview(page, 'Included services'), 'Enter');
  // The focus is checked only after the list has arrived, since its arrival could move it.
  await expect(page.getByRole('checkbox', { name: 'Restyle', exact: true })).toBeAttached();
  await staysInDialog(page);
  await tick(page, 'Restyle');
  await enter(page, 'Apply');
  await staysInDialog(page);
  await type(page, /^Number of/, '3');
  await enter(page, 'Apply');
  await expect(page.getByRole('dialog', { name: 'Add benefit' })).toBeHidden();
  await staysInDialog(page);

  await type(page, 'Price', '180');
  await tabTo(
    page.getByRole('navigation', { name: 'Sections' }).getByRole('button', { name: 'Settings' }),
    'Enter',
  );
  await tabTo(page.getByLabel('Tax rate'));
  await enter(page, 'Save');
  await expect(page.locator('output')).toContainText('"mode":"add"');

  await enter(page, 'edit');
  await enter(page, 'Remove benefit');
  // The pressed button vanishes together with its benefit, which would drop the focus to the page
  // if nothing took it over.
  await staysInDialog(page);
});

test('the three service pickers work by keys alone', async ({ page }) => {
  // Each state is a page load of its own, so no choice is carried from one picker to the next.
  const open = (state: string) => page.goto(`/dev/gallery/offers?bare=1&state=${state}`);
  const output = page.locator('main output');

  await open('Field');
  await tabTo(preview(page, 'Services'), 'Enter');
  await tick(page, 'Restyle');
  await enter(page, 'Apply');
  await expect(output).toContainText('"serviceIds":["5000002"]');
  await expect(preview(page, 'Services')).toBeFocused();

  await open('Modal');
  await enter(page, 'Select services');
  await tick(page, 'Keratin smoothing');
  await enter(page, 'Apply');
  await expect(output).toContainText('"selectedServices":["spl');
  await expect(button(page, 'Select services')).toBeFocused();

  await open('List');
  await type(page, 'Search services', 'restyle');
  await enter(page, /^Restyle/);
  await expect(output.first()).toHaveText('Restyle');
});
