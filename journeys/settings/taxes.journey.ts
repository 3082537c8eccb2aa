/*
 * Drives the page for taxes: single rates, groups of rates, the default taxes of each location and
 * the switch for prices that include tax. Rates come first, since a group is put together from
 * them and a location's default picks from both. The tests change these through dialogs, then
 * compare the lists on the page with the writes in the log, where the number of writes shows
 * whether something was sent twice or needlessly. Several tests use a second window, opened before
 * the other one saves, to see that neither person overwrites the other.
 */
import type { Page } from '@playwright/test';
import { violations } from '#journeys/accessibility.ts';
import { expect, test } from '#journeys/harness.ts';
import { button, chooseAction, dialog, field, rows, save, writes } from './settingsPage.ts';

const defaultsOf = (page: Page, location: string) => rows(page, 'Tax defaults').filter({ hasText: location });
/**
 * A field of the bulk edit, where the same column label occurs once for each location. The group
 * narrows it down to one.
 */
const cell = (page: Page, location: string, column: string) =>
  dialog(page).getByRole('group', { name: location }).getByLabel(column);

/**
 * Leaves the dialog open and unsaved, so a caller can go on to save it or to have it refused.
 */
async function fillRate(page: Page, name: string, rate: string) {
  await button(page, 'Add tax').click();
  await field(page, 'Tax name').fill(name);
  await field(page, 'Tax rate').fill(rate);
}

test("two rates become a group, and the group a location's default", async ({ page, world }) => {
  // The refusal comes from deleting `City` while the group `Local` still contains it.
  world.expectFailure('422 DELETE /api/tax-rates/:id');
  await page.goto('/user-account/workspaces');
  await page
    .getByRole('navigation', { name: 'Main navigation' })
    .getByRole('link', { name: 'Settings' })
    .click();
  await page
    .getByRole('main')
    .getByRole('link', { name: 'Sales', exact: true })
    .click({ position: { x: 20, y: 20 } });
  await page.getByRole('navigation', { name: 'Sales' }).getByRole('link', { name: 'Taxes' }).click();
  for (const name of ['City', 'State']) {
    await fillRate(page, name, '10');
    await save(page);
  }
  await button(page, 'Add group').click();
  await field(page, 'Tax group name').fill('Local');
  await field(page, 'Tax 1').selectOption('City (10%)');
  // Only `Tax 1` is chosen at this point, one short of the two that a group needs.
  await button(page, 'Save').click();
  await expect(page.getByText('A group needs at least two taxes')).toBeVisible();
  await field(page, 'Tax 2').selectOption('State (10%)');
  await save(page);
  // The rate of a group is the sum of its members: 10% and 10% give 20%.
  await expect(rows(page, 'Tax rates').filter({ hasText: 'Local' })).toContainText('20%');

  await button(page, 'Bulk edit').click();
  await cell(page, 'Marylebone', 'Products default tax').selectOption('Local (10%)');
  expect(await violations(page, '[role=dialog]')).toEqual([]);
  await save(page);
  const shown = 'Services: VAT (20%) · Products: Local (10%)';
  await expect(defaultsOf(page, 'Marylebone')).toContainText(shown);
  // Shown once more after a reload, the defaults come from the server and not from what the page
  // remembered.
  await page.reload();
  await expect(defaultsOf(page, 'Marylebone')).toContainText(shown);
  // Just one location was changed, so the bulk edit must send a single request. The pattern wants
  // a numeric id and allows nothing but a query after the last slash.
  expect(await writes(world, 'default-tax-rates')).toMatchObject([
    { method: 'PATCH', address: expect.stringMatching(/\/locations\/\d+\/default-tax-rates\/(\?|$)/) },
  ]);

  await chooseAction(page, 'City', 'Delete');
  await button(page, 'Delete').click();
  await expect(page.getByText('This tax rate is part of a group.')).toBeVisible();
  await chooseAction(page, 'Local', 'Edit');
  // The new name is never saved. Deleting from here must go ahead without a stop for unsaved
  // changes, and the question still has to name the group as it is stored, `Local`.
  await field(page, 'Tax group name').fill('Changed, then deleted');
  await button(page, 'Delete').click();
  await expect(page.getByText('Delete Local?').first()).toBeVisible();
  await button(page, 'Delete').click();
  await expect(page.getByRole('dialog')).toHaveCount(0);
  // The deleted group was the default for products, which falls back to no tax and doesn't keep
  // pointing at it.
  await expect(defaultsOf(page, 'Marylebone')).toContainText('Products: No tax');
});

test('a refused tax keeps its form, leaving asks, and a double press adds one row', async ({
  page,
  world,
}) => {
  world.expectFailure('422 POST /api/tax-rates');
  await page.goto('/setup/sales/taxes');
  // `vat` differs from the existing `VAT` in case alone and still counts as taken. The rate has a
  // decimal comma, and must end up as 8.875%.
  await fillRate(page, 'vat', '8,875');
  await button(page, 'Save').click();
  await expect(page.getByText('This is already in use')).toBeVisible();

  await button(page, 'Cancel').click();
  await expect(page.getByText('You have unsaved changes.').first()).toBeVisible();
  // Escape closes the question, not the form behind it. The rate isn't typed again below, so the
  // form must still hold it.
  await page.keyboard.press('Escape');
  await expect(page.getByText('You have unsaved changes.')).toHaveCount(0);

  await field(page, 'Tax name').fill('City');
  // The delay holds the request open, so the second press of the double click falls into the time
  // when the first is still being saved.
  await world.rule({ method: 'POST', address: '/tax-rates', delay: 400 });
  await button(page, 'Save').dblclick();
  await expect(page.getByRole('dialog')).toHaveCount(0);
  await expect(rows(page, 'Tax rates').filter({ hasText: 'City' })).toContainText('8.875%');
  // One write is the refused `vat`, the other is `City`. A third would be the second press getting
  // through.
  expect(await writes(world, '/tax-rates')).toHaveLength(2);
});

test('at 360 px, a bulk edit that fails in part stays, and a retry sends only the rest', async ({
  page,
  world,
}) => {
  await page.setViewportSize({ width: 360, height: 740 });
  await page.goto('/setup/sales/taxes/bulk-edit');
  await cell(page, 'Marylebone', 'Services default tax').selectOption('No tax');
  await cell(page, 'Shoreditch', 'Services default tax').selectOption('Zero (0%)');
  // Fails the request for Marylebone alone, so the change to Shoreditch is stored by the same
  // Save.
  await world.rule({ method: 'PATCH', address: 'locations/5000001/default-tax-rates', status: 500 });
  await button(page, 'Save').click();
  await expect(dialog(page).getByRole('alert')).toContainText('We couldn’t save the changes to Marylebone.');
  await expect(cell(page, 'Marylebone', 'Services default tax')).toHaveValue('no-tax');
  await save(page);
  // Two requests from the first Save and one from the retry. If the retry sent Shoreditch again,
  // there would be four.
  expect(await writes(world, 'default-tax-rates')).toHaveLength(3);
  await expect(defaultsOf(page, 'Marylebone')).toContainText('Services: No tax · Products: VAT');
  await expect(defaultsOf(page, 'Shoreditch')).toContainText('Services: Zero (0%) · Products: VAT');
});

test('the defaults reach the items without a tax, and quick presses on the switch keep their order', async ({
  page,
  world,
}) => {
  await page.goto('/setup/sales/taxes');
  await expect(page.getByText('2 items are sold without tax.')).toBeVisible();
  await button(page, 'Apply defaults').click();
  // `button` matches the exact name, so this is the button that confirms, not `Apply defaults`
  // behind it.
  await button(page, 'Apply').click();
  await expect(page.getByText('Tax defaults applied')).toBeVisible();
  await expect(button(page, 'Apply defaults')).toHaveCount(0);

  await world.rule({ address: 'prices-include-tax', delay: 600 });
  const included = page.getByRole('switch', { name: 'Prices include tax' });
  // Three presses in a row, each within the delay of the one before. The switch starts on and goes
  // off, on, off; if the requests overtook each other, the stored state could end up as on.
  await included.click({ clickCount: 3 });
  await expect
    .poll(async () => (await writes(world, 'prices-include-tax')).map(({ status }) => status))
    .toEqual([200, 200, 200]);
  // Reloads only after three answers, so the switch shows what the server was told last.
  await page.reload();
  await expect(included).not.toBeChecked();
});

test('two who set the default taxes of one location at once both keep their choice', async ({
  page,
  openAs,
}) => {
  const colleague = await openAs('owner');
  // Both dialogs are open before the first save, so each window starts from the same two defaults.
  for (const window of [page, colleague]) {
    await window.goto('/setup/sales/taxes');
    await chooseAction(window, 'Marylebone', 'Edit');
  }
  await field(colleague, 'Services').selectOption('No tax');
  await save(colleague);
  await field(page, 'Products').selectOption('No tax');
  await save(page);
  await expect(defaultsOf(page, 'Marylebone')).toContainText('Services: No tax · Products: No tax');
});

test('the page that is opened again shows what a colleague has chosen about prices meanwhile', async ({
  page,
  openAs,
}) => {
  const included = (window: Page) => window.getByRole('switch', { name: 'Prices include tax' });
  const taxes = page.getByRole('navigation', { name: 'Sales' }).getByRole('link', { name: 'Taxes' });
  // This window is loaded before the colleague changes the switch. It later reaches the taxes
  // through the link, because a fresh `goto` would load everything anew and prove less.
  await page.goto('/setup/sales/receipts');
  const colleague = await openAs('owner');
  await colleague.goto('/setup/sales/taxes');
  await included(colleague).click();
  // The message means that the change has been stored. Without this wait the other window could
  // open the page too early.
  await expect(colleague.getByText('Tax calculation updated')).toBeVisible();
  await taxes.click();
  await expect(included(page)).not.toBeChecked();
});

test('two who change one tax at once both keep their change, and so it is with a group', async ({
  page,
  openAs,
}) => {
  const colleague = await openAs('owner');
  // Brings both windows to the same editor before either types, which is what makes the later save
  // work from old values.
  const bothEdit = async (name: string) => {
    for (const window of [page, colleague]) {
      await window.goto('/setup/sales/taxes');
      await chooseAction(window, name, 'Edit');
    }
  };
  await bothEdit('VAT');
  await field(colleague, 'Tax rate').fill('21');
  await save(colleague);
  await field(page, 'Tax name').fill('Sales tax');
  await save(page);
  await expect(rows(page, 'Tax rates').filter({ hasText: 'Sales tax' })).toContainText('21%');

  await fillRate(page, 'City', '10');
  await save(page);
  await button(page, 'Add group').click();
  await field(page, 'Tax group name').fill('Local');
  await field(page, 'Tax 1').selectOption('Sales tax (21%)');
  await field(page, 'Tax 2').selectOption('City (10%)');
  await save(page);
  await bothEdit('Local');
  // The group starts with 21% and 10%. The colleague swaps the 10% for zero, which leaves 21%; had
  // the rename below sent back the old members, the row would show 31%.
  await field(colleague, 'Tax 2').selectOption('Zero (0%)');
  await save(colleague);
  await field(page, 'Tax group name').fill('Everywhere');
  await save(page);
  await expect(rows(page, 'Tax rates').filter({ hasText: 'Everywhere' })).toContainText('21%');
});
