/*
 * Checks the activity list of an appointment: which entries it holds, in what order and at what
 * local time, and how a client's review in it is answered. The first journey makes its own history
 * by booking, dragging and changing the status, then compares the list with those steps. The
 * second opens a seeded review and makes loading and replying fail once each before they succeed.
 */
import type { Page } from '@playwright/test';
import { violations } from '#journeys/accessibility.ts';
import { bookings, boxOf, heads, HOUR, update } from '#journeys/calendar/grid.ts';
import { expect, test } from '#journeys/harness.ts';
import { chooseOption, chooseStatus, dialog, openCase, plan, status, toast } from './acting.ts';
import { press, save } from './booking.ts';
import { button } from '#journeys/locators.ts';

const entries = (page: Page) => page.locator('[data-qa="activity-item"]');
const titles = (page: Page) => page.locator('[data-qa="activity-title"]');

// Puts the browser far from the salon's time zone, so a list that used the browser's zone would
// show other hours than those expected below.
test.use({ timezoneId: 'Asia/Tokyo' });

test('booked, dragged, confirmed and started: all is told in the time of the business', async ({
  page,
  world,
}) => {
  world.expectFailure('422 PATCH /api/bookings/:id');
  await plan(page, world, 'Brow shape');
  await save(page);
  const box = bookings(page).filter({ hasText: 'Brow shape' });
  const { x, y, width } = await boxOf(box);
  // One column head is as wide as one team member's column. Moving by `step` to the right and by
  // HOUR upwards therefore changes both member and time: from Leila at 7:00 PM to Sofia at 6:00
  // PM.
  const step = (await boxOf(heads(page).first())).width;
  // Separates the booking from what follows, so the first entry reads 11 AM and the last 12 PM.
  await world.advance('PT1H');
  await page.mouse.move(x + width / 2, y + 6);
  await page.mouse.down();
  await page.mouse.move(x + width / 2 + step, y + 6 - HOUR, { steps: 4 });
  await page.mouse.up();
  await update(page);
  // The dragged copy stays until the booking appears in its new place.
  await expect(box).toHaveCount(1);
  await expect(box).toHaveAccessibleName(/6:00/);
  await box.click();
  for (const name of ['Confirmed', 'Started']) {
    await chooseStatus(page, name);
    await expect(status(page)).toContainText(name);
  }

  await chooseOption(page, 'View appointment activity');
  await expect(titles(page).last()).toHaveText('Appointment started by Priya');
  await page.reload();
  // Messages to the client are filtered out, and the rest must match exactly, oldest first. The
  // single drag accounts for two entries, one for the time and one for the team member.
  await expect(titles(page).filter({ hasNotText: 'sent to the client' })).toHaveText([
    'Appointment created',
    'Appointment rescheduled',
    'Team member changed',
    'Appointment confirmed by Priya',
    'Appointment started by Priya',
  ]);
  await expect(entries(page).first()).toContainText(/Mar 19, 2026.* 11:\d\d AM\s·\sPriya/);
  await expect(entries(page).last()).toContainText(/Mar 19, 2026.* 12:\d\d PM/);
  await expect(entries(page).filter({ hasText: 'rescheduled' })).toContainText(/7:00 PM to .*6:00 PM/);
  await expect(entries(page).filter({ hasText: 'Team member' })).toContainText('From Leila to Sofia');
  // The client hears once of the drag, although it made two entries.
  await expect(entries(page).filter({ hasText: 'Your appointment has been moved' })).toHaveCount(1);
  expect(await violations(page, '.drawer-subdrawer')).toEqual([]);

  await page.keyboard.press('Escape');
  await expect(page).not.toHaveURL(/activity-list/);
  await expect(status(page)).toBeVisible();
});

test('a review is answered where it stands, and a failed reply keeps its text', async ({ page, world }) => {
  await openCase(page, world, 'another review');
  await world.rule({ operation: 'appointments_appointmentActivity', status: 500 });
  await chooseOption(page, 'View appointment activity');
  await press(page, 'Retry');
  const review = entries(page).filter({ hasText: '4 star review posted online' });
  await expect(review).toContainText('we started ten minutes late');

  await review.getByLabel('Your reply').fill('Sorry for the wait!');
  await world.rule({ method: 'POST', address: 'appointment-review-reply', status: 500 });
  await press(page, 'Send reply');
  await expect(toast(page, 'The reply couldn’t be saved. Please try again.')).toBeVisible();
  await expect(review.getByLabel('Your reply')).toHaveValue('Sorry for the wait!');
  await press(page, 'Send reply');
  await expect(button(page, 'Send reply')).toBeHidden();
  // After a reload, the reply can only come from what was stored.
  await page.reload();
  await expect(review.locator('[data-qa="reply-text"]')).toHaveText('Sorry for the wait!');

  await review.getByRole('button', { name: 'Edit reply' }).click();
  await press(page, 'Delete');
  await dialog(page, 'Delete this reply?').getByRole('button', { name: 'Delete' }).click();
  // Deleting brings back the empty form, so the review can be answered anew.
  await expect(review.getByLabel('Your reply')).toHaveValue('');
});
