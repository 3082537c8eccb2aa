/*
 * Follows recorded working hours from the manager's table to the drawer of a single day, and from
 * the employee's account to the same drawer. The tests enter clock times in the form and compare
 * the result in the table, the drawer and, for one correction, the request that was sent. They
 * rest on a fixed clock: today is March 19, 2026, unless a group sets another moment with `at`.
 * That decides which times lie in the future and which entries count as today's.
 */
import type { Page } from '@playwright/test';
import { violations } from '#journeys/accessibility.ts';
import { expect, test } from '#journeys/harness.ts';
import { tabTo } from '#journeys/keys.ts';
import { pickEntry, qa } from '#journeys/locators.ts';
import { button, dialog, field, writes } from '#journeys/settings/settingsPage.ts';

/**
 * The header is a row as well, so the first timesheet has index 1.
 */
const rowsOf = (page: Page) => page.getByRole('table', { name: 'Timesheets' }).getByRole('row');
/**
 * `day` is any further text of the row, not necessarily a date: "7:05 AM" picks one of several
 * entries of the same person.
 */
const rowOf = (page: Page, name: string, day: string) =>
  rowsOf(page).filter({ hasText: name }).filter({ hasText: day });
/**
 * Only the view of an existing timesheet has a name that ends like this. The form for adding one
 * is reached through `dialog` instead.
 */
const drawer = (page: Page) => page.getByRole('dialog', { name: /’s timesheet$/ });

test.describe('with a refusal', () => {
  test('the manager finds somebody’s day and corrects the clock-out; nobody gets a second open one', async ({
    page,
    world,
  }) => {
    await page.goto('/team/timesheets');
    await rowOf(page, 'Amara', 'Mar 18').click();
    await expect(drawer(page)).toContainText('Amara’s timesheet');
    await expect(drawer(page)).toContainText('March 18, 2026 at');
    await button(page, 'Edit').click();
    // Options are chosen by their value in 24 hours, while the page shows 12: "16:30:00" appears
    // as "4:30 PM".
    await field(page, 'Clock-out').selectOption('16:30:00');
    await button(page, 'Save').click();
    await expect(page.getByText('Timesheet saved')).toBeVisible();
    await expect(drawer(page)).toContainText('4:30 PM');
    const [sent] = await writes(world, 'updateTimesheet');
    expect(sent?.address).toMatch(/\/services\/timesheets\/graphql(\?|$)/);
    await qa(page, 'timesheet-tab-activity').click();
    await expect(drawer(page).getByRole('listitem').last()).toContainText('Timesheet edited');
    await page.reload();
    // The reload shows that the entry was stored, and also that the drawer and its activity tab
    // come back without a click.
    await expect(drawer(page).getByRole('listitem').last()).toContainText('Timesheet edited');
    await page.keyboard.press('Escape');
    await expect(rowOf(page, 'Amara', 'Mar 18')).toContainText('4:30 PM');

    // Leila is at work.
    await button(page, 'Add timesheet').click();
    await pickEntry(page, 'Team member', 'Leila Haddad');
    await field(page, 'Clock-in').selectOption('07:05:00');
    await field(page, 'Clock-out').selectOption('');
    await button(page, 'Save').click();
    await expect(dialog(page).getByRole('alert')).toContainText(
      'Leila already has an open timesheet from Thu, Mar 19.',
    );
    // The refusal leaves the form as it was, so that adding a clock-out is enough to go on.
    await expect(field(page, 'Clock-in')).toHaveValue('07:05:00');
    // A closed entry is allowed beside the open one. From 7:05 to 7:35 makes the "30min" expected
    // in the table.
    await field(page, 'Clock-out').selectOption('07:35:00');
    await button(page, 'Save').click();
    await expect(page.getByText('Timesheet added')).toBeVisible();
    await expect(rowOf(page, 'Leila', '7:05 AM')).toContainText('30min');

    await button(page, 'Add timesheet').click();
    await pickEntry(page, 'Team member', 'Leila Haddad');
    await field(page, 'Clock-in').selectOption('07:40:00');
    await field(page, 'Clock-out').selectOption('');
    await button(page, 'Save').click();
    await button(page, 'View the other timesheet').click();
    // Leaving for the other timesheet would drop what was entered, so the form asks first.
    await button(page, 'Discard changes').click();
    await expect(drawer(page)).toContainText('Leila’s timesheet');

    // The drawer has to be closed before a row of the table behind it can be clicked.
    await page.keyboard.press('Escape');
    await rowOf(page, 'Leila', '7:05 AM').click();
    await button(page, 'Edit').click();
    // The second way to the same conflict: an existing entry is reopened by taking away its
    // clock-out, where before a new one was added without any.
    await field(page, 'Clock-out').selectOption('');
    await button(page, 'Save').click();
    await button(page, 'View the other timesheet').click();
    await button(page, 'Discard changes').click();
    // Both entries belong to Leila, so her name alone wouldn't tell them apart. The missing 7:05
    // shows that the drawer has moved to the other one.
    await expect(drawer(page)).not.toContainText('7:05 AM');
    await expect(drawer(page)).toContainText('Leila’s timesheet');
  });
});

test('a timesheet says that its break types couldn’t be loaded', async ({ page, world }) => {
  await page.goto('/team/timesheets');
  // Set before the form opens, because the types of breaks are requested for it.
  await world.rule({ operation: 'breakTypes', status: 500 });
  await button(page, 'Add timesheet').click();
  await pickEntry(page, 'Team member', 'Leila Haddad');
  await expect(dialog(page).getByRole('alert')).toContainText('We couldn’t load the types of breaks');
  await expect(button(page, 'Add break')).toBeDisabled();
  // The rule has been used up by the first request, so this one succeeds and "Add break" can be
  // pressed.
  await button(page, 'Retry').click();
  await button(page, 'Add break').click();
  await expect(button(page, 'Remove break')).toBeVisible();
});

test('a time that is still to come today was there yesterday', async ({ page }) => {
  await page.goto('/team/timesheets/add');
  await pickEntry(page, 'Team member', 'Tomasz Lis');
  await field(page, 'Clock-in').selectOption('22:00:00');
  // A clock-out earlier than the clock-in belongs to the next day. With today's date the shift
  // would end tomorrow at 3:00, hence the complaint.
  await field(page, 'Clock-out').selectOption('03:00:00');
  const complaint = dialog(page).getByText('This time is in the future');
  await expect(complaint).toBeVisible();
  await dialog(page).getByRole('combobox', { name: 'Date' }).click();
  // From March 18 at 22:00 the shift ends on March 19 at 3:00, which makes five hours.
  await page.getByRole('button', { name: /March 18/ }).click();
  await expect(complaint).toBeHidden();
  await button(page, 'Save').click();
  await expect(rowOf(page, 'Tomasz', 'Mar 18').filter({ hasText: '10:00 PM' })).toContainText('5h');
});

test.describe('in the night in which summer time begins, on a device in Tokyo', () => {
  // The moment is 18:00 in Tokyo, where there is no summer time. Counted in the device's own zone,
  // the shift would come to eight hours.
  test.use({ at: '2026-03-29T09:00:00Z', timezoneId: 'Asia/Tokyo' });

  test('half past twelve to half past eight are seven hours', async ({ page }) => {
    await page.goto('/team/timesheets/add');
    await pickEntry(page, 'Team member', 'Amara Osei');
    await field(page, 'Clock-in').selectOption('00:30:00');
    // The clock shows eight hours from 0:30 to 8:30, but one of them is skipped that night, which
    // leaves seven.
    await field(page, 'Clock-out').selectOption('08:30:00');
    await expect(dialog(page)).toContainText('On shift for 7h');
    await button(page, 'Save').click();
    await rowOf(page, 'Amara', '12:30 AM').click();
    await expect(drawer(page)).toContainText('12:30 AM');
    // The last value in the drawer is the total, and it must agree with what the form announced
    // before saving.
    await expect(drawer(page).getByRole('definition').last()).toHaveText('7h');
  });
});

test.describe('as a stylist', () => {
  test.use({ person: 'stylist' });

  test('one’s own hours stand in the account, and a colleague’s are closed', async ({ page }) => {
    await page.goto('/user-account/workspaces/5/settings');
    await qa(page, 'own-timesheet').first().getByRole('link').click();
    await expect(drawer(page)).toContainText('March 18, 2026');
    await expect(drawer(page)).toContainText('Working time');
    // Goes straight to a colleague's day by its address, since no link leads there. The drawer
    // opens but shows a refusal in place of the hours.
    await page.goto('/team/scheduled-shifts/drawer/timesheet/5000001-5000001-20260318/5000001');
    await expect(page.getByRole('dialog')).toContainText('You can’t see this');
  });
});

test.describe('on a phone, by keyboard', () => {
  test.use({ viewport: { width: 360, height: 740 }, contextOptions: { reducedMotion: 'reduce' } });

  test('a break is added to a day', async ({ page }) => {
    await page.goto('/team/timesheets');
    // Waits for the first row below the header, so that the check that follows sees a filled
    // table.
    await expect(rowsOf(page).nth(1)).toBeVisible();
    expect(await violations(page)).toEqual([]);
    // The row must be reachable with Tab and open with Enter, as a click would do.
    await tabTo(rowOf(page, 'Amara', 'Mar 18'), 'Enter');
    await tabTo(drawer(page).getByRole('button', { name: 'Add break' }), 'Enter');
    // The type is only focused, not chosen: the break is saved with what the form suggests.
    await field(page, 'Break type').focus();
    expect(await violations(page, '[role="dialog"]')).toEqual([]);
    await tabTo(button(page, 'Save'), 'Enter');
    await expect(page.getByText('Break added')).toBeVisible();
    await expect(drawer(page).getByRole('listitem').filter({ hasText: 'Lunch' })).toHaveCount(4);
  });
});

test('whoever changes today’s shift of somebody who has clocked in is told what becomes of the hours', async ({
  page,
}) => {
  await page.goto('/team/scheduled-shifts/edit-shifts/5000001/5000001/2026-03-19');
  // Nothing is saved in this test; the warning reacts to the times as they are entered. With this
  // end alone, the recorded hours still fit the shift.
  await field(page, 'End time').selectOption('15:00:00');
  await expect(qa(page, 'non-bookable-team-member-warning')).toHaveText(
    'This team member has 1 timesheet for today. Recorded hours won’t change.',
  );
  // Now the shift begins after the recorded clock-in, so the warning has to say more than before.
  await field(page, 'Start time').selectOption('10:00:00');
  await expect(qa(page, 'non-bookable-team-member-warning')).toContainText('outside the new shifts');
});
