/*
 * Edits the rebooking times of several services in one dialog and checks that no edit is lost on
 * the way. The changes pile up unsaved through a search, a bulk disable, an attempt to close and a
 * failed save, and the second save stores them. The last steps open the dialog by its own address
 * to read back what was kept, so they depend on all the edits before.
 */
import type { Page } from '@playwright/test';
import { violations } from '#journeys/accessibility.ts';
import { expect, test } from '#journeys/harness.ts';
import { button, heading } from '#journeys/locators.ts';

const MESSAGE = '/marketing/automated-messages/configure/reminder-to-rebook';

/**
 * Names match by substring unless exact is set, so a service whose name contains another's would
 * be found as well.
 */
const service = (page: Page, name: string) => page.getByRole('group', { name, exact: true });
const time = (page: Page, name: string) => service(page, name).getByRole('textbox');
const status = (page: Page, name: string) => service(page, name).getByRole('switch');

test('each service has a time of its own, which nobody loses by accident', async ({ page, world }) => {
  await page.goto(MESSAGE);
  await button(page, 'Choose a time for each service').click();
  await expect(heading(page, 'Cut and style')).toBeVisible();
  expect(await violations(page)).toEqual([]);

  // A fraction is cut off, not rounded: 2.9 becomes 2 weeks, where rounding would give 3.
  await time(page, 'Cut and finish').fill('2.9');
  await time(page, 'Cut and finish').press('Enter');
  await expect(service(page, 'Cut and finish')).toContainText('2 weeks after');
  await time(page, 'Fringe trim').fill('3');
  // The first press switches the reminder off and the second switches it on again. The 3 typed
  // before must survive both.
  await status(page, 'Fringe trim').press('Space');
  await status(page, 'Fringe trim').press('Space');
  await expect(time(page, 'Fringe trim')).toHaveValue('3');

  // Restyle is ticked before the search for "cut" hides it. The selection outlives the filter, so
  // Disable still applies to it and the warning counts one timeframe.
  await service(page, 'Restyle').getByRole('checkbox').press('Space');
  await page.getByRole('searchbox').fill('cut');
  await expect(service(page, 'Restyle')).toBeHidden();
  await button(page, 'Disable').click();
  await expect(page.getByText('You will remove one configured rebooking timeframe.')).toBeVisible();
  // The confirmation opens over the dialog with the times, which has a Disable button too. The
  // last dialog is the one on top.
  await button(page.getByRole('dialog').last(), 'Disable').click();
  await page.getByRole('searchbox').fill('');
  await expect(service(page, 'Restyle')).toContainText('No reminder');

  const times = page.getByRole('dialog', { name: 'Rebooking times' });
  await button(times, 'Close').click();
  await expect(page.getByText('You have unsaved changes. Are you sure you want to leave?')).toBeVisible();
  await button(page, 'Keep editing').click();
  // The rule names no number of times and the second Save succeeds, so it fails a single request.
  await world.rule({ operation: 'automatedMessages_setServiceDelays', status: 500 });
  await button(times, 'Save').click();
  await expect(
    page.getByText('The times couldn’t be saved. Your changes are still here. Please try again.'),
  ).toBeVisible();
  // The field still holds the cut-off 2 after the failure, so the same edits can be sent again
  // without retyping.
  await expect(time(page, 'Cut and finish')).toHaveValue('2');
  await button(times, 'Save').click();
  await expect(times).toBeHidden();
  await expect(heading(page, 'Reminder to rebook')).toBeVisible();
  await page.goto(`${MESSAGE}/service-delays`);
  await expect(time(page, 'Cut and finish')).toHaveValue('2');
  await expect(service(page, 'Restyle')).toContainText('No reminder');
});
