// What the receptionist does all day, with no more rights than she has.
import type { Page } from '@playwright/test';
import { signInAs } from '#journeys/accounts/signInSteps.ts';
import { chooseStatus, status } from '#journeys/appointments/acting.ts';
import { drawer, items, pickService, press, pressSlot, save } from '#journeys/appointments/booking.ts';
import { bookings, SALON_IS_BUILT, scrollToHour, update } from '#journeys/calendar/grid.ts';
import { continueToPayment, enterAmount, payNow } from '#journeys/checkout/counter.ts';
import { test } from '#journeys/harness.ts';
import { button } from '#journeys/locators.ts';
import { box, drag, expect, isPhone, leave } from './gettingAround.ts';

/**
 * Looked up afresh at each use, so it still finds the appointment after the move has changed its
 * time.
 */
const trim = (page: Page) => box(page, 'Ines Duarte, Fringe trim');

// Nobody is signed in at the start, which is why the test goes through the sign-in screen.
test.use({ at: '2026-03-19T09:00:00Z', person: null });

const DEVICES = {
  desktop: {},
  phone: { viewport: { width: 390, height: 844 }, hasTouch: true, isMobile: true },
};

for (const [name, device] of Object.entries(DEVICES))
  test.describe(`on a ${name}`, () => {
    test.use(device);

    test('Nell books, moves, checks in and checks out a client', async ({ page, world }) => {
      test.setTimeout(300_000);
      // This limit holds for clicks and fills. The expectations have their own, from
      // gettingAround.
      page.setDefaultTimeout(30_000);
      await page.goto('/');
      await signInAs(page, 'nell');
      await expect(bookings(page).first()).toBeVisible({ timeout: SALON_IS_BUILT });

      // Hours are decimal: 16.5 is half past four, which the item below must show as 4:30.
      await pressSlot(page, 'Priya', 16.5);
      if (isPhone(page)) await press(page, /^Add client/);
      await page.getByRole('combobox', { name: /^Search client/ }).fill('Ines Duarte');
      await page.getByRole('option', { name: 'Ines Duarte' }).first().click();
      await pickService(page, 'Fringe trim');
      await expect(items(page)).toHaveText([/4:30.*with Priya Nair$/]);
      await save(page);

      // The toast from saving has to be gone, as it could lie over the place where the drag begins
      // or ends.
      await expect(page.getByRole('region', { name: 'Notifications' })).toBeEmpty();
      await scrollToHour(page, 15.5);
      // The server answers a first drop by asking whether the client should be told.
      world.expectFailure('422 PATCH /api/bookings/:id');
      // Half an hour further down, from 4:30 to 5:00. The label checked below also shows that the
      // quarter of an hour it takes has stayed the same.
      await drag(page, trim(page), 0.5);
      // On a phone, drag has already confirmed its own question. This answers the one that follows
      // from the server's 422.
      await update(page);
      await expect(page.getByRole('dialog')).toHaveCount(0);
      await expect(trim(page)).toHaveAccessibleName(/5:00 – 5:15/);

      await trim(page).click();
      await chooseStatus(page, 'Arrived');
      await expect(status(page)).toHaveText('Arrived');
      await press(page, 'Checkout');
      await continueToPayment(page);
      await button(page, 'Cash').click();
      // Twenty is handed over for a bill of twelve, and what counts as paid must still be £12.00,
      // not the amount received.
      await enterAmount(page, '20');
      await payNow(page);
      await expect(drawer(page)).toContainText(/Paid\s*£12.00/);
      await press(page, 'Done');
      await leave(page, 'Nell');
      // The email field belongs to the sign-in screen, so seeing it shows that Nell is really
      // signed out.
      await expect(page.getByRole('textbox', { name: 'Email' })).toBeVisible();
    });
  });
