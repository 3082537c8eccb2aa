/*
 * Drives shifts, time off and the roster itself: repeating schedules and single days, questions
 * about bookings, the keyboard, small screens, a large team and a change of week. What is changed
 * in the roster is looked up in the calendar and the other way round, on dates chosen for their
 * place in the week. Locators kept in a variable still work after the page has been redrawn. Texts
 * and sizes read with await are snapshots, so they have to be taken at the right moment, before a
 * change or after it has arrived.
 */
import { violations } from '#journeys/accessibility.ts';
import { SALON_IS_BUILT } from '#journeys/calendar/grid.ts';
import { expect, test } from '#journeys/harness.ts';
import { tabTo } from '#journeys/keys.ts';
import { button, dialog, field, save } from '#journeys/settings/settingsPage.ts';
import {
  blocked,
  cellOf,
  choose,
  headOf,
  minutesIn,
  openCalendar,
  openRoster,
  pickDay,
  rowOf,
} from './roster.ts';

test('a schedule of two weeks, a changed day and a break show in roster and calendar', async ({ page }) => {
  // High enough for the whole editor: what is scrolled away counts as unlabelled.
  await page.setViewportSize({ width: 1280, height: 2400 });
  await openRoster(page, '2026-04-13');
  await cellOf(page, 'Jun', 0).getByRole('button').first().click();
  await choose(page, 'Set repeating shifts');
  await field(page, 'Repeats').selectOption({ label: 'Every 2 weeks' });
  // The schedule starts in the week of 13 April, so this second week first applies from 20 April.
  const second = dialog(page).getByRole('region', { name: 'Week 2 of 2' });
  await second.getByLabel('Start time').first().selectOption('07:00:00');
  // Only one start time was set. Copy takes it to the other days, which is why Thursday shows 7:00
  // further down.
  await button(page, 'Copy').click();
  expect(await violations(page, '[role="dialog"]')).toEqual([]);
  await save(page);
  // The dash makes it a start time, so a shift that ends at 7:00 would not match.
  await expect(rowOf(page, 'Jun')).not.toContainText('7:00 –');
  await button(page, 'Next week').click();
  await expect(cellOf(page, 'Jun', 3)).toContainText('7:00 –');

  await cellOf(page, 'Jun', 3).getByRole('button').click();
  await choose(page, 'Edit this day');
  await field(page, 'Start time').selectOption('10:00:00');
  await field(page, 'End time').selectOption('14:00:00');
  await save(page);
  await expect(cellOf(page, 'Jun', 3)).toHaveText('10:00 – 2:00');

  // Read as inner text, so the comparison below asks for inner text too; by default it would use
  // textContent, which can differ.
  const total = await rowOf(page, 'Jun').getByRole('rowheader').innerText();
  await cellOf(page, 'Jun', 3).getByRole('button').click();
  await choose(page, 'Add blocked time');
  await field(page, 'Title').fill('Dentist');
  await field(page, 'Start time').selectOption('10:30:00');
  await save(page);
  await expect(rowOf(page, 'Jun').getByRole('rowheader')).not.toHaveText(total, { useInnerText: true });
  // minutesIn does not wait, so it has to come after the row has shown its new hours. The sum over
  // people and the sum over days are the same hours counted in two ways, and a total above zero
  // rules out that both found nothing.
  const ofTheTeam = await minutesIn(page.getByRole('rowheader'));
  expect(ofTheTeam).toBeGreaterThan(0);
  expect(await minutesIn(page.getByRole('columnheader')), 'the hours of all days').toBe(ofTheTeam);

  await openCalendar(page, '2026-04-23');
  await expect(headOf(page, 'Jun')).toContainText('10:00 – 2:00');
  await expect(blocked(page, 'Dentist')).toHaveCount(1);
  await headOf(page, 'Jun').click();
  await choose(page, 'Edit shift');
  await field(page, 'End time').selectOption('15:00:00');
  await save(page);
  await expect(headOf(page, 'Jun')).toContainText('10:00 – 3:00');

  // The weeks alternate: 13 April is week 1, 20 April week 2, 27 April week 1 and 4 May week 2
  // again. Thursday is back at 7:00, so the 10:00 of 23 April was for that day alone.
  await openRoster(page, '2026-05-04');
  await expect(cellOf(page, 'Jun', 3)).toContainText('7:00 –');
  await rowOf(page, 'Jun').getByRole('rowheader').getByRole('button').click();
  await choose(page, 'Delete all shifts');
  await button(page, 'Delete').click();
  await expect(rowOf(page, 'Jun')).toContainText('No shifts');
  // The week of 27 April lies before the one in which the shifts were deleted, and it has to keep
  // its own.
  await button(page, 'Previous week').click();
  await expect(rowOf(page, 'Jun')).not.toContainText('No shifts');
});

test('a shorter shift, a deleted day and a blocked time say which bookings they would cover', async ({
  page,
}) => {
  // The optional letters allow for both '1 booking falls' and '3 bookings fall'.
  const question = page.getByRole('heading', { name: /^\d+ bookings? falls? within this time$/ });
  const goBack = () => button(page, 'Cancel').last().click();
  await openCalendar(page, '2026-03-20');
  await headOf(page, 'Priya').click();
  await choose(page, 'Edit shift');
  await field(page, 'End time').selectOption('10:00:00');
  await button(page, 'Save').click();
  await expect(question).toBeVisible();
  await goBack();
  await expect(field(page, 'End time')).toHaveValue('10:00:00');
  await button(page, 'Delete').click();
  // This sentence ends in a full stop and the heading above does not, so neither pattern matches
  // the other's text.
  await expect(page.getByText(/\d+ bookings? falls? within this time\.$/)).toBeVisible();
  await goBack();
  await field(page, 'End time').selectOption('23:00:00');
  await save(page);

  await headOf(page, 'Priya').click();
  await choose(page, 'Add blocked time');
  await field(page, 'Title').fill('Course');
  await field(page, 'Start time').selectOption('09:00:00');
  await field(page, 'End time').selectOption('17:00:00');
  await button(page, 'Save').click();
  await expect(question).toBeVisible();
  await button(page, 'Save anyway').click();
  await expect(blocked(page, 'Course')).toHaveCount(1);
});

test('time off from Saturday to Tuesday is a tile of two columns, and deleting it brings the shifts back', async ({
  page,
}) => {
  await openRoster(page, '2026-04-20');
  const before = await rowOf(page, 'Jun').innerText();
  await openCalendar(page, '2026-04-18');
  await headOf(page, 'Jun').click();
  await choose(page, 'Add time off');
  // 18 April is a Saturday, so the time off covers four days. Only Monday and Tuesday of them lie
  // in the week of 20 April, hence the two columns.
  await pickDay(page, 'End date', 'April 21');
  await save(page);
  await expect(headOf(page, 'Jun')).toContainText('Annual leave');

  await openRoster(page, '2026-04-20');
  const tile = cellOf(page, 'Jun', 0).getByRole('button', { name: /Annual leave/ });
  const [box, cell] = [(await tile.boundingBox())!, (await cellOf(page, 'Jun', 0).boundingBox())!];
  // Rounded, because borders and gaps can keep the ratio from being exactly 2.
  expect(Math.round(box.width / cell.width)).toBe(2);
  expect(await violations(page, 'main')).toEqual([]);
  await tile.click();
  await choose(page, 'Delete time off');
  await expect(dialog(page)).toContainText('Previously scheduled shifts will be restored.');
  await button(page, 'Delete').click();
  await expect(rowOf(page, 'Jun')).toHaveText(before, { useInnerText: true });
});

test.describe('with a lost answer', () => {
  test('time off that is gone already can be deleted', async ({ page, world }) => {
    await openCalendar(page, '2026-04-18');
    await headOf(page, 'Jun').click();
    await choose(page, 'Add time off');
    await save(page);
    await headOf(page, 'Jun').click();
    await choose(page, 'Edit time off');
    await button(page, 'Delete').click();
    await world.rule({ operation: 'deleteTimeOff', lost: true });
    const question = page.getByRole('dialog', { name: 'Delete time off?' });
    const confirm = question.getByRole('button', { name: 'Delete', exact: true });
    // The first click deletes the time off but its answer is lost, so the question stays open with
    // an error. The second finds it gone and still reports it as deleted.
    await confirm.click();
    await expect(page.getByText('The time off couldn’t be deleted. Please try again.')).toBeVisible();
    await confirm.click();
    await expect(page.getByText('Time off deleted')).toBeVisible();
  });
});

test('at 360 px and by keyboard, shifts that touch are refused', async ({ page, world }) => {
  await page.setViewportSize({ width: 360, height: 740 });
  await openRoster(page);
  // The page is no wider than the window, so it does not scroll sideways as a whole.
  expect(await page.evaluate(() => document.documentElement.scrollWidth)).toBe(360);
  await cellOf(page, 'Priya', 3).getByRole('button').press('Enter');
  await page.getByRole('menuitem', { name: 'Edit this day' }).press('Enter');
  await field(page, 'Start time').selectOption('09:00:00');
  await field(page, 'End time').selectOption('12:00:00');
  await button(page, 'Add a shift').press('Enter');
  // 9:00 to 12:00 and 12:00 to 15:00 only touch, and that already counts as overlapping. With a
  // start at 13:00 they are accepted.
  await field(page, 'Start time').nth(1).selectOption('12:00:00');
  await field(page, 'End time').nth(1).selectOption('15:00:00');
  await expect(dialog(page)).toContainText('Shifts are in incorrect order');
  await expect(field(page, 'Start time').nth(1)).toHaveAccessibleDescription('Shift is overlapping');
  await button(page, 'Save').press('Enter');
  await field(page, 'Start time').nth(1).selectOption('13:00:00');
  await button(page, 'Save').press('Enter');
  await button(page, 'Save anyway').press('Enter');
  await expect(cellOf(page, 'Priya', 3).getByRole('button')).toHaveCount(2);
  // Save was pressed twice, and the refused attempt must not have sent anything.
  expect(await world.log('setScheduleDayV2')).toHaveLength(1);

  await page.locator('main [data-qa="add-button"]').press('Enter');
  await button(page, 'Time off').press('Enter');
  await dialog(page).getByRole('checkbox', { name: 'All day' }).press('Space');
  await field(page, 'End time').selectOption('10:00:00');
  await button(page, 'Save').press('Enter');
  // Time off until 10:00 takes the first hour from the shift of 9:00 to 12:00 and leaves the other
  // as it is. The list also fixes the number of buttons and their order.
  await expect(cellOf(page, 'Priya', 3).getByRole('button')).toHaveText([
    /Annual leave/,
    '10:00 – 12:00',
    '1:00 – 3:00',
  ]);

  await cellOf(page, 'Priya', 1).getByRole('button').press('Enter');
  await page.getByRole('menuitem', { name: 'Set repeating shifts' }).press('Enter');
  await dialog(page).getByRole('checkbox', { name: 'Tuesday' }).press('Space');
  await button(page, 'Save').press('Enter');
  await expect(cellOf(page, 'Priya', 1)).toHaveText('9:00 – 8:00');
});

test('the roster is one stop, and the focus stays in a day whose shifts go and come', async ({ page }) => {
  const { keyboard } = page;
  await openRoster(page);
  // Found by its cell and not by its text, so the locator holds when the shift's button gives way
  // to an 'Add' button and comes back.
  const day = cellOf(page, 'Jun', 3).getByRole('button');
  await expect(day).toHaveText(/–/);
  await tabTo(page.getByRole('grid').getByRole('button').first());
  // The focus is looked up before each press, and after 40 presses the search for the row gives
  // up.
  for (let step = 0; step < 40 && !(await rowOf(page, 'Jun').locator(':focus').count()); step++)
    await keyboard.press('ArrowDown');
  while ((await day.and(page.locator(':focus')).count()) === 0) await keyboard.press('ArrowRight');
  // One Tab has to leave the whole grid, however many days it has, and Shift+Tab has to return to
  // this day and not to the first.
  await keyboard.press('Tab');
  await expect(page.getByRole('grid').locator(':focus')).toHaveCount(0);
  await keyboard.press('Shift+Tab');
  await expect(day).toBeFocused();

  await keyboard.press('Enter');
  await expect(page.getByRole('menuitem', { name: 'Edit this day' })).toBeFocused();
  // From the first entry of the menu, ArrowUp goes round to the last.
  await keyboard.press('ArrowUp');
  await keyboard.press('Enter');
  await tabTo(button(page, 'Delete'), 'Enter');
  await expect(day).toHaveAccessibleName(/^Add, Jun/);
  await expect(day).toBeFocused();
  await keyboard.press('Enter');
  await expect(page.getByRole('menuitem', { name: 'Add shift' })).toBeFocused();
  await keyboard.press('Enter');
  await tabTo(button(page, 'Save'), 'Enter');
  await expect(day).toHaveText(/–/);
  await expect(day).toBeFocused();
});

test('people are assigned to a location, and shown by team member', async ({ page, world }) => {
  // The first save is expected to be refused with a 422 because of the appointments; 'Save anyway'
  // then gets through.
  world.expectFailure('422 PATCH /api/locations/:id/employee_assignments');
  await openRoster(page);
  await button(page, 'Add').click();
  await choose(page, 'Assign team members');
  await dialog(page).getByRole('checkbox', { name: /Jun/ }).uncheck();
  await button(page, 'Save').click();
  await expect(page.getByText(/^\d+ upcoming appointments$/)).toBeVisible();
  await button(page, 'Save anyway').click();
  // Priya's row shows that the roster is there, so that the count of zero for Jun means something.
  await expect(rowOf(page, 'Priya')).toBeVisible();
  await expect(rowOf(page, 'Jun')).toHaveCount(0);
  await button(page, 'By location').click();
  await page.getByRole('menuitemradio', { name: 'By team member' }).click();
  await expect(rowOf(page, 'Marylebone')).toBeVisible();
});

test('a team of 120 is asked for once, and few of its rows are in the page', async ({ page, world }) => {
  await world.seed({ salon: 'big team' });
  await openRoster(page);
  // The 120 people and two more rows.
  await expect(page.getByRole('grid')).toHaveAttribute('aria-rowcount', '122');
  // The start, a place in between and a number far beyond the end, where scrolling stops at the
  // last row. They must bring up rows 2, 50 and 122.
  for (const top of [0, 3000, 99_999]) {
    await page.locator('.roster').evaluate((roster, to) => {
      // Scrolls the roster and each element around it, so the test does not depend on which of
      // them has the scrollbar.
      for (let place: Element | null = roster; place; place = place.parentElement)
        place.scrollTo({ top: to });
    }, top);
    await expect(page.locator(`[aria-rowindex="${{ 0: 2, 3000: 50 }[top] ?? 122}"]`)).toBeAttached();
    expect(await page.locator('[aria-rowindex]').count()).toBeLessThanOrEqual(40);
  }
  expect(await world.log('workingHours')).toHaveLength(1);
});

test('on a phone, a small team is still there after the keyboard has covered it', async ({ page }) => {
  await page.setViewportSize({ width: 390, height: 844 });
  await page.goto('/team/scheduled-shifts?locationId=5000002');
  const names = page.getByRole('rowheader');
  await expect(names).toHaveCount(5, { timeout: SALON_IS_BUILT });
  // A height of 60 px leaves no room for rows, so none are drawn. They have to come back once
  // there is room again.
  await page.setViewportSize({ width: 390, height: 60 });
  await expect(names).toHaveCount(0);
  await page.setViewportSize({ width: 390, height: 844 });
  await expect(names).toHaveCount(5);
});

test('a roster left open over the weekend shows the new week', async ({ page, world }) => {
  // Without a date in the address, the week shown follows the clock.
  await page.goto('/team/scheduled-shifts');
  const week = page.getByRole('heading', { name: /^Mar / });
  await expect(week).toContainText('Mar 16', { timeout: SALON_IS_BUILT });
  // The world's clock and the browser's go forward by the same four days, once as a duration and
  // once in milliseconds. That passes Monday, 23 March, where the new week begins.
  await world.advance('PT96H');
  await page.clock.fastForward(96 * 3_600_000);
  await expect(week).toContainText('Mar 23');
});
