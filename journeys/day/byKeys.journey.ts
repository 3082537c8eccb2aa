// From the booking to the pay, without a mouse: each step begins where the one before has left the focus.
import type { Locator, Page } from '@playwright/test';
import { FREE_DAY, items, offers } from '#journeys/appointments/booking.ts';
import { SALON_IS_BUILT, waitForDay } from '#journeys/calendar/grid.ts';
import { test, type World } from '#journeys/harness.ts';
import { tabTo, typeAtCaret } from '#journeys/keys.ts';
import { button, heading, offeredLocation } from '#journeys/locators.ts';
import { box, expect, link } from './gettingAround.ts';

/** Tabs once round, and gives what took the focus although something lies over its beginning. */
async function stopsOutOfSight(page: Page, start: Locator) {
  const hidden: string[] = [];
  // One round may take 80 presses. Running out of them returns a sentence and not an empty list,
  // so a focus that is trapped elsewhere fails the caller's check.
  for (let stop = 0; stop < 80; stop++) {
    await page.keyboard.press('Tab');
    if (await start.evaluate((element) => element === document.activeElement)) return hidden;
    const name = await page.evaluate(() => {
      const focused = document.activeElement!;
      const { x, y, height } = focused.getBoundingClientRect();
      // Looks 4 pixels in from the left edge, at half the height. What lies on top there has to be
      // the focused element, something in it or something around it. Beyond the edge of the window
      // there is no element at all, and that counts as out of sight too. A focus on the body is
      // not reported.
      const top = document.elementFromPoint(x + 4, y + height / 2);
      const isSeen = focused === document.body || focused.contains(top) || top?.contains(focused);
      return isSeen ? undefined : focused.outerHTML.slice(0, 200);
    });
    if (name) hidden.push(name);
  }
  return [...hidden, 'The focus never came back.'];
}

async function book(page: Page) {
  const add = button(page, 'Add');
  await tabTo(add, 'Enter');
  await expect(page.getByRole('menuitem').first()).toBeFocused();
  await page.keyboard.press('Enter');
  await expect(page.getByRole('combobox', { name: /^Search client/ })).toBeFocused();
  await page.keyboard.type('Hannah Weiss');
  // Enter takes an entry of the list, so wait until the typed name has narrowed it.
  await expect(page.getByRole('option', { name: 'Walk-In' })).toBeHidden();
  await page.keyboard.press('Enter');
  await expect(page.getByLabel('Search by service name')).toBeFocused();
  await page.keyboard.type('fringe tr');
  await expect(offers(page)).toHaveCount(1);
  await page.keyboard.press('Enter');
  await expect(items(page)).toHaveCount(1);
  await tabTo(button(page, 'Save'));
  // The round ends where it began, on Save, so the Enter below still presses that button.
  expect(await stopsOutOfSight(page, button(page, 'Save'))).toEqual([]);
  await page.keyboard.press('Enter');
  await expect(page.getByRole('dialog')).toHaveCount(0);
  await expect(add).toBeFocused();
}

async function checkOut(page: Page, world: World) {
  await waitForDay(page, world, FREE_DAY);
  const visit = box(page, 'Hannah Weiss, Fringe trim');
  await expect(page.getByRole('region', { name: 'Bookings' })).toHaveAccessibleDescription(
    /Space to pick it up/,
  );
  await tabTo(visit, 'Enter');
  await tabTo(button(page, 'Checkout'), 'Enter');
  await tabTo(button(page, /^Continue to/).last(), 'Enter');
  const toPayment = button(page, 'Continue to payment').last();
  const cash = button(page, 'Cash');
  // isVisible answers at once, without waiting. One of the two buttons has to be there first, or
  // the branch would be chosen too early and a needed step left out.
  await expect(toPayment.or(cash).first()).toBeVisible();
  if (await toPayment.isVisible()) await tabTo(toPayment, 'Enter');
  await tabTo(cash, 'Enter');
  // There is no Tab before the digits: they go to wherever the opened dialog has put the focus.
  await typeAtCaret(page, '100');
  await page.keyboard.press('Enter');
  await expect(page.getByRole('dialog', { name: 'Add cash payment' })).toBeHidden();
  await expect(cash).toBeFocused();
  await tabTo(button(page, /^(Pay now|Complete sale)$/).last(), 'Enter');
  await tabTo(button(page, 'Done'), 'Enter');
  await expect(page.getByRole('dialog')).toHaveCount(0);
  await expect(visit).toBeFocused();
}

async function payTeam(page: Page) {
  await tabTo(
    page.getByRole('navigation', { name: 'Main navigation' }).getByRole('link', { name: 'Team' }),
    'Enter',
  );
  await tabTo(link(page, 'Pay runs'), 'Enter');
  const begin = button(page, 'New pay run');
  await tabTo(begin, 'Enter');
  await tabTo(offeredLocation(page, 'Marylebone'), 'Enter');
  for (const question of [
    'What do you want to pay out?',
    'Who do you want to pay?',
    'How do you want to pay your team?',
  ]) {
    // All three pages have a button of the same name. Waiting for the heading keeps Enter from
    // pressing the one on the page before.
    await expect(heading(page, question)).toBeVisible();
    await tabTo(button(page, 'Continue'), 'Enter');
  }
  await tabTo(button(page, 'Finalize pay run'), 'Enter');
  await expect(page.getByText('Pay run finalized')).toBeVisible();
  await expect(begin).toBeFocused();
}

test.use({ at: '2026-03-19T09:00:00Z' });

test('by keys alone, a client is booked and checked out and the team is paid', async ({ page, world }) => {
  test.setTimeout(600_000);
  // This limit holds for actions, not for what expect waits for, so the first wait below brings
  // its own.
  page.setDefaultTimeout(30_000);
  await page.goto(`/calendar?view=day&date=${FREE_DAY}&calendar_selected_resources=e-all`);
  await expect(page.locator('[data-column]').first()).toBeVisible({ timeout: SALON_IS_BUILT });
  // The steps share one page and their order matters: checkOut looks for the booking that book has
  // saved. Each function's name becomes the title of its step.
  for (const step of [book, checkOut, payTeam]) await test.step(step.name, () => step(page, world));
});
