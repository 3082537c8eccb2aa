/*
 * Drives the calendar's blocked times in a browser: adding, retitling, moving, lengthening and
 * deleting them, by mouse and by keyboard. The tests act through the drawer or a drag, then look
 * at the boxes on the page, at the requests recorded by world.log, or at both: the log tells what
 * was sent or held back, the boxes what a person sees. Drags use viewport coordinates, so a test
 * scrolls to the hour before it measures a box. Failures are set with world.rule ahead of the step
 * that meets them.
 */
import type { Locator, Page } from '@playwright/test';
import { violations } from '#journeys/accessibility.ts';
import { boxOf, HOUR, outcome, pointAt, scrollToHour, update } from '#journeys/calendar/grid.ts';
import { expect, test } from '#journeys/harness.ts';
import { followLoadedCode } from '#journeys/loadedCode.ts';
import { button, dialog, field, save } from '#journeys/settings/settingsPage.ts';
import { blocked, choose, headOf, openCalendar, rowOf } from './roster.ts';

const FRIDAY = '2026-03-20';

test.use({ viewport: { width: 1600, height: 900 } });

/**
 * Takes hold 30 px in and 10 px down from the corner, away from the bottom edge, which resizes.
 * Negative hours drag upwards. The five steps send moves in between, so the page sees a drag and
 * not one jump.
 */
async function dragDown(page: Page, box: Locator, hours: number) {
  const { x, y } = await boxOf(box);
  await page.mouse.move(x + 30, y + 10);
  await page.mouse.down();
  await page.mouse.move(x + 30, y + 10 + hours * HOUR, { steps: 5 });
  await page.mouse.up();
}

async function addFor(page: Page, name: string, title: string) {
  await headOf(page, name).click();
  await choose(page, 'Add blocked time');
  await field(page, 'Title').fill(title);
}

test('one from 23:00 ends at 23:55, and closing with changes asks first', async ({ page, world }) => {
  await openCalendar(page, FRIDAY);
  await addFor(page, 'Priya', 'Late');
  // No end time is chosen. From 23:00 only one hour of the day is left, and the request has to end
  // at 23:55, still on the same day.
  await field(page, 'Start time').selectOption('23:00:00');
  await field(page, 'Repeats').selectOption('custom');
  expect(await violations(page, '[role="dialog"]')).toEqual([]);
  await button(page, 'Close').click();
  await expect(dialog(page)).toContainText('Unsaved changes');
  // The save goes on from this same form, so the start time and the repeat must have outlived the
  // question. No weekday is picked either: FRIDAY matches the day that was opened.
  await button(page, 'Keep editing').click();
  await save(page);
  const [sent] = await world.log('createBlockedTime');
  expect(sent!.body).toMatchObject({
    variables: { input: { endTime: '23:55:00', repeat: { weekDays: ['FRIDAY'] } } },
  });
});

test('a weekly one asks for its scope, and "future" leaves earlier weeks', async ({ page, world }) => {
  await openCalendar(page, '2026-03-27');
  await scrollToHour(page, 16);
  await blocked(page, 'Stock check').click();
  await field(page, 'Title').fill('Stocktake');
  await expect(blocked(page, 'Stock check')).toHaveCSS('outline-width', '2px');
  await button(page, 'Save').click();
  await page.getByRole('radio', { name: 'This and future blocked times' }).check();
  expect(await world.log('updateBlockedTime')).toEqual([]);
  await update(page);
  await expect(page.getByRole('dialog')).toHaveCount(0);

  // Measured between the rename and the drag, as the base for the positions below: top + HOUR in
  // the dragged week, plain top in the weeks before and after.
  const top = await blocked(page, 'Stocktake').evaluate((box) => parseFloat(box.style.top));
  await dragDown(page, blocked(page, 'Stocktake'), 1);
  await expect(dialog(page)).toContainText('Which blocked times?');
  // The one entry is the rename; the drag has sent nothing while the question is open.
  expect(await world.log('updateBlockedTime')).toHaveLength(1);
  // No scope is picked this time, and the loop below shows what the preset one does: only 27 March
  // moves. On 3 April the title is new but the place is old, on 20 March both are old.
  await update(page);
  await expect(blocked(page, 'Stocktake')).toHaveCount(1);
  await expect(blocked(page, 'Stocktake')).toHaveCSS('top', `${top + HOUR}px`);

  for (const [date, title] of [
    [FRIDAY, 'Stock check'],
    ['2026-04-03', 'Stocktake'],
  ] as const) {
    await openCalendar(page, date);
    await scrollToHour(page, 16);
    await expect(blocked(page, title)).toHaveCSS('top', `${top}px`);
  }
});

test('a shared one moves for one person and stays for the others', async ({ page }) => {
  await openCalendar(page, FRIDAY);
  await scrollToHour(page, 9);
  const boxes = blocked(page, 'Team meeting');
  await expect(boxes).toHaveCount(3);
  await dragDown(page, boxes.first(), -1);
  await page.getByRole('radio', { name: 'For Priya Nair only' }).check();
  await update(page);
  // evaluateAll reads once without waiting, hence the poll. At 96 px to an hour, a top of 768 px
  // gives 8 and one of 864 px gives 9.
  const hours = () =>
    boxes.evaluateAll((all) => all.map((box) => Math.round(parseFloat(box.style.top) / 96)));
  await expect.poll(hours).toEqual([8, 9, 9]);
});

test('that of a resource is made longer by its handle, and deleted', async ({ page }) => {
  await openCalendar(page, FRIDAY, 'r-all');
  await scrollToHour(page, 18);
  const box = blocked(page, 'Deep clean');
  await box.hover();
  await expect(page.locator('[data-qa="event-popover"]')).toContainText('Deep clean');
  const { x, y, height } = await boxOf(box);
  // Two pixels above the bottom edge is the handle. A grab near the top, as in dragDown, would
  // move the box instead.
  await page.mouse.move(x + 40, y + height - 2);
  await page.mouse.down();
  await page.mouse.move(x + 40, y + height - 2 + HOUR, { steps: 5 });
  await page.mouse.up();
  await outcome(page, 'Blocked time updated');
  await expect(box).toHaveCount(1);
  // After a reload, the 19:30 below comes from what was stored and not from what the drag left on
  // the page.
  await page.reload();
  await scrollToHour(page, 18);
  await box.click();
  await expect(field(page, 'End time')).toHaveValue('19:30:00');
  await button(page, 'Delete').click();
  await page
    .getByRole('dialog', { name: 'Delete blocked time' })
    .getByRole('button', { name: 'Delete' })
    .click();
  await expect(box).toHaveCount(0);
});

test.describe('with the right to her own only', () => {
  test.use({ person: 'stylist' });

  test('Amara blocks her column and nobody else, and only looks at her shifts', async ({ page, world }) => {
    await openCalendar(page, FRIDAY);
    await addFor(page, 'Amara', 'Errand');
    const priya = page.getByRole('checkbox', { name: /Priya/ });
    await dialog(page).getByRole('combobox', { name: 'Team members' }).click();
    await priya.check();
    await page.keyboard.press('Escape');
    await button(page, 'Save').click();
    await outcome(page, 'You don’t have permission to do this');
    expect(await world.log('createBlockedTime')).toEqual([]);
    await dialog(page).getByRole('combobox', { name: 'Team members' }).click();
    await priya.uncheck();
    await page.keyboard.press('Escape');
    await save(page);
    await expect(blocked(page, 'Errand')).toHaveCount(1);

    await headOf(page, 'Amara').click();
    await choose(page, 'View shift');
    // A visible tile means that the roster has loaded. Without this wait, the counts of zero below
    // would also pass on a page that is still empty.
    await expect(rowOf(page, 'Amara').locator('[data-qa="shift-tile"]').first()).toBeVisible();
    await expect(page.getByRole('table').getByRole('button')).toHaveCount(0);
    await expect(button(page, 'Options')).toHaveCount(0);
    await expect(page.getByRole('link', { name: 'click here' })).toHaveCount(0);
  });
});

test.describe('on a bad line', () => {
  test.use({ isFirstVisit: true });

  test('a failed save keeps the form, and trying again makes one', async ({ page, world }) => {
    await openCalendar(page, FRIDAY);
    await addFor(page, 'Priya', 'Once');
    // Each round sets one failure and saves the same form again, which must still be open with an
    // alert. Failed requests are logged too, so the count is 1 after the 500 and 2 after the lost
    // one.
    for (const failure of [{ status: 500 }, { lost: true }]) {
      await world.rule({ operation: 'createBlockedTime', ...failure });
      await button(page, 'Save').click();
      await button(page, 'Save anyway').click();
      await expect.poll(async () => (await world.log('createBlockedTime')).length).toBe(failure.lost ? 2 : 1);
      await expect(dialog(page).getByRole('alert')).toBeVisible();
    }
    await button(page, 'Save').click();
    // No failure is set for this third try. Neither the earlier tries nor the second click may
    // leave another box: the count below is one.
    await button(page, 'Save anyway').dblclick();
    await expect(page.getByRole('dialog')).toHaveCount(0);
    await expect(blocked(page, 'Once')).toHaveCount(1);

    await addFor(page, 'Priya', 'Twice');
    // Only reading the working days fails here, not the saving. The rule holds for 20 requests, so
    // that asking again does not hide the failure.
    await world.rule({ operation: 'employeeWorkingDays', status: 500, times: 20 });
    await button(page, 'Save').click();
    await button(page, 'Save anyway').click();
    await outcome(page, 'Failed to refresh blocked time data. Please try again.');
  });

  test('one that is moved stays there after a lost answer, and goes back when nothing was sent', async ({
    page,
    world,
  }) => {
    await openCalendar(page, FRIDAY);
    await scrollToHour(page, 15);
    const box = blocked(page, 'Training');
    const top = await box.evaluate(({ style }) => parseFloat(style.top));
    await world.rule({ operation: 'updateBlockedTime', lost: true });
    await dragDown(page, box, 1);
    await outcome(page, 'Blocked time updated');
    await expect(box).toHaveCount(1);
    await expect(box).toHaveCSS('top', `${top + HOUR}px`);

    await page.context().setOffline(true);
    await dragDown(page, box, 1);
    await outcome(page, 'The blocked time couldn’t be changed. Please try again.');
    await expect(box).toHaveCount(1);
    // Had the second drag stayed, the box would be at top + 2 * HOUR. It goes back to where the
    // first drag had put it.
    await expect(box).toHaveCSS('top', `${top + HOUR}px`);
  });
});

test('a slot and "Add" lead to the drawer, whose code comes only then, and a new type fills it in', async ({
  page,
}) => {
  // Has to start before the page is opened, or the code that comes with it would be missed.
  const readCode = followLoadedCode(page);
  await openCalendar(page, FRIDAY);
  const code = await readCode();
  for (const words of [
    'e.g. lunch meeting',
    'Copy to all available days?',
    'Shifts (most first)',
    'Time off saved',
  ])
    expect(code.includes(words), words).toBe(false);

  await scrollToHour(page, 7);
  // 7.1 hours is 07:06, but the blocked time starts at 07:00: the type's 900 seconds are 15
  // minutes, and the end time below reads 07:15.
  const { x, y } = await pointAt(page, 0, 7.1);
  await page.mouse.click(x, y);
  await page.getByText('Add blocked time').click();
  await button(page, 'New type').click();
  await field(page, 'Type').fill('Coffee');
  await field(page, 'Duration').selectOption('900');
  await button(page, 'Save').click();
  await expect(page.getByRole('radio', { name: /Coffee/ })).toBeChecked();
  await expect(page.getByRole('dialog')).toHaveCount(1);
  await expect(field(page, 'End time')).toHaveValue('07:15:00');
  await save(page);
  await expect(blocked(page, 'Coffee')).toHaveCount(1);

  await button(page, 'Add').click();
  await choose(page, 'Blocked time');
  await expect(page.getByRole('radio', { name: /Coffee/ })).not.toBeChecked();
});

test('the keyboard opens one from the time it stands on', async ({ page }) => {
  await openCalendar(page, '2026-03-19');
  await page
    .getByRole('link', { name: /Arjun Price/ })
    .first()
    .press('Shift+ArrowDown');
  // Enter goes to whatever has the focus after Shift+ArrowDown, so the title 'Lunch' shows that
  // the focus had left the booking.
  await page.keyboard.press('Enter');
  await expect(field(page, 'Title')).toHaveValue('Lunch');
});
