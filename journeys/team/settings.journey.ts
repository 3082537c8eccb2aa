/*
 * Changes the team settings and checks that the rest of the program follows, and that a failed
 * save leaves the page truthful. The first test carries one time off type from its creation
 * through planned leave to its deletion and back to that leave. The others make a single write
 * fail through `world.rule`, repeat it, and then look at both the page and the log of writes.
 */
import { violations } from '#journeys/accessibility.ts';
import { expect, test } from '#journeys/harness.ts';
import { button, chooseAction, dialog, field, rows, save, writes } from '#journeys/settings/settingsPage.ts';
import { cellOf, choose, openRoster } from '#journeys/working-time/roster.ts';

const TYPES = 'Time off types';

test('a new reason for time off is offered at once, and planned leave keeps one that is gone', async ({
  page,
}) => {
  await page.goto('/setup/team/time-off-types');
  await button(page, 'Add').click();
  // Spaces alone count as no name.
  await field(page, 'Reason').fill('  ');
  await button(page, 'Save').click();
  await expect(dialog(page)).toContainText('Please enter a name');
  // Limited to the dialog, while it shows its error.
  expect(await violations(page, '[role="dialog"]')).toEqual([]);
  // Taken in spite of the small letter and the space at the end: it is compared with the existing
  // type "Training".
  await field(page, 'Reason').fill('training ');
  await button(page, 'Save').click();
  await expect(dialog(page)).toContainText('A type with this name already exists');
  await field(page, 'Reason').fill('Parental leave');
  await save(page);
  await expect(rows(page, TYPES).last()).toContainText('Parental leave');

  // The drawer is opened by its address with the day already filled in. No team member is picked
  // here; the leave turns up in Priya's row later on.
  await page.goto('/team/scheduled-shifts/drawer/time-off/new?appt_startDate=2026-04-23');
  await field(page, 'Type').selectOption('Parental leave');
  await button(page, 'Save').click();
  await expect(page.getByText('Time off saved')).toBeVisible();

  await page.goto('/setup/team/time-off-types');
  await chooseAction(page, 'Parental leave', 'Delete');
  await button(page, 'Delete').click();
  // Waits until the deletion shows in the list before moving on, so that the roster is opened when
  // the type is already gone.
  await expect(rows(page, TYPES).filter({ hasText: 'Parental leave' })).toHaveCount(0);
  await openRoster(page, '2026-04-23');
  await cellOf(page, 'Priya', 3)
    .getByRole('button', { name: /Parental leave/ })
    .click();
  await choose(page, 'Edit time off');
  // The select must still offer the deleted type for this entry. Without such an option it would
  // fall back to another, and saving would change the reason unnoticed.
  await expect(field(page, 'Type')).toHaveValue('Parental leave');
  // Something else is edited, to show that the entry can be saved while it keeps the deleted type.
  await field(page, 'Note').fill('Until the summer');
  await button(page, 'Save').click();
  await expect(page.getByText('Time off saved')).toBeVisible();
});

test.describe('with a service that fails', () => {
  test('a commission rule that can’t be saved goes back', async ({ page, world }) => {
    await page.goto('/setup/team/commissions');
    const taxes = page.getByRole('switch', { name: 'Taxes' });
    // Hits one write only: the first click fails and the second, with no further rule, succeeds.
    await world.rule({ operation: 'updateGlobalCommissionSettings', status: 500 });
    await taxes.click();
    await expect(page.getByText('Could not update commissions settings.')).toBeVisible();
    // After the error the switch shows what is stored again, not what was pressed. The second
    // click therefore turns it on, not off.
    await expect(taxes).not.toBeChecked();
    await taxes.click();
    await expect(taxes).toBeChecked();
    // Polled because the switch may already look checked while its request is still under way. The
    // failed attempt counts too, hence two.
    await expect.poll(() => writes(world, 'updateGlobalCommissionSettings')).toHaveLength(2);
    const [sent] = await writes(world, 'updateGlobalCommissionSettings');
    // Accepts the address with or without a query after it.
    expect(sent?.address).toMatch(/\/services\/commissions\/graphql(\?|$)/);
    await page.reload();
    await expect(taxes).toBeChecked();
    // The neighboring switch shows that the write changed no more than the one setting.
    await expect(page.getByRole('switch', { name: 'Discounts', exact: true })).not.toBeChecked();
  });

  test('timesheet settings that can’t be saved stay in the form', async ({ page, world }) => {
    await page.goto('/setup/team/timesheets');
    await page.getByRole('button', { name: 'Edit' }).click();
    await dialog(page).getByRole('switch', { name: 'Proximity control' }).click();
    await field(page, 'Maximum distance').selectOption('150 m');
    await world.rule({ operation: 'updateProviderSettings', status: 500 });
    await button(page, 'Save').click();
    await expect(page.getByText('Could not update timesheet settings')).toBeVisible();
    // Nothing is entered again before this second save. That "150 m" then appears on the page
    // proves that the failed attempt left the choices in the form.
    await save(page);
    await expect(page.getByRole('main')).toContainText('150 m');
    const [sent] = await writes(world, 'updateProviderSettings');
    expect(sent?.address).toMatch(/\/services\/timesheets\/graphql(\?|$)/);
  });
});
