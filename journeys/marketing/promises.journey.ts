// What a client has been told applies on every page and at the desk.
import type { Page } from '@playwright/test';
import {
  chooseStatus,
  confirmByLink,
  DEPOSIT_POLICY,
  plan,
  policyCard,
  setPolicy,
} from '#journeys/appointments/acting.ts';
import { drawer, openFreeDay, press, save } from '#journeys/appointments/booking.ts';
import { bookings } from '#journeys/calendar/grid.ts';
import { HANNAH } from '#journeys/clients/clientDrawer.ts';
import { expect, SANDBOX, test, type World } from '#journeys/harness.ts';
import { button, field, heading } from '#journeys/locators.ts';
import { saveAtEnd } from './twoWindows.ts';

const choose = (page: Page, name: string | RegExp) => page.getByRole('link', { name }).first().click();

/** Books for 16 April, on which nobody else comes. */
async function bookOnline(client: Page, people = 1) {
  // The booking runs as a client would make it, up to the confirmation, so callers can rely on its
  // being stored when this returns.
  await client.goto(`${SANDBOX}/a/fern-and-fold-marylebone-5000001`);
  await choose(client, 'Book Fringe trim');
  await choose(client, 'Choose Priya');
  // After Priya is chosen the address already has a query, so the day and the number of people are
  // added with `&`. This skips paging through the calendar to April.
  await client.goto(`${client.url()}&from=2026-04-16&people=${people}`);
  await choose(client, /^Thursday 16 April, /);
  await client.getByLabel('First name').fill('Odalys');
  await client.getByLabel('Email', { exact: true }).fill('odalys@example.com');
  await button(client, 'Book').click();
  await expect(heading(client, 'You’re booked')).toBeVisible();
}

/**
 * Gives the newest booking link sent to an address. A message without a link yields an empty
 * array, which `flatMap` drops, and a match yields its one string. Two messages of which only the
 * first has a link thus give that link. With no link at all the result is undefined, despite the
 * `!`.
 */
const linkFor = async (world: World, address: string) =>
  (await world.outbox())
    .filter(({ to }) => to === address)
    .flatMap(({ text }) => /http\S+\/booked\/\S+/.exec(text) ?? [])
    .at(-1)!;

test('a client who cancels online is asked before she loses her deposit', async ({ page, world, openAs }) => {
  // The policy must be in place before the booking, which is what asks for the deposit. The late
  // window is set to 0 minutes and the other settings stay as they are, so the warning below
  // appears under a window of no length.
  await setPolicy(page, { ...DEPOSIT_POLICY, lateCancellationAndRescheduleWindowInMinutes: 0 });
  const client = await openAs(null);
  await bookOnline(client);
  await expect(client.getByText('Please pay a deposit of £12.00 to confirm your appointment.')).toBeVisible();
  const link = await linkFor(world, 'odalys@example.com');

  await openFreeDay(page, world);
  await bookings(page).click();
  // The same card is read before and after payment, which shows that the payment by link changed
  // it.
  await expect(policyCard(page)).toContainText('Waiting for deposit');
  await confirmByLink(page, world);
  await expect(policyCard(page)).toContainText('Deposit paid');

  await client.goto(link);
  await choose(client, 'Cancel appointment');
  await expect(client.getByText('£12.00 of your deposit won’t be refunded.')).toBeVisible();
  // Turning back must leave the booking as it was. Only then does the client go through with the
  // cancellation.
  await choose(client, 'Keep appointment');
  await expect(heading(client, 'You’re booked')).toBeVisible();
  await choose(client, 'Cancel appointment');
  await button(client, 'Cancel appointment').click();
  await expect(heading(client, 'Cancelled')).toBeVisible();
  // The drawer has stayed open at the desk since the payment, so it has to take up the client's
  // cancellation by itself. The pattern allows one or two l's.
  await expect(drawer(page)).toContainText(/Cancell?ed on /);
  // The deposit that was kept becomes a sale of the same amount, £12.00.
  await expect(drawer(page)).toContainText('Sale total £12.00');
});

test('who cancels for a client is asked about the friend who comes along', async ({
  page,
  world,
  openAs,
}) => {
  // Two people make two bookings on one day. The mail address of the first is the only one given,
  // so the messages below all go there.
  await bookOnline(await openAs(null), 2);
  await openFreeDay(page, world);
  await expect(bookings(page)).toHaveCount(2);
  await bookings(page).filter({ hasText: 'Odalys' }).click();
  await chooseStatus(page, 'Cancel');
  const friend = page.getByRole('checkbox', {
    name: 'Also cancel the appointment of the friend who comes along',
  });
  // The box is ticked from the start, so confirming without touching it cancels both, and the
  // calendar is left with none.
  await expect(friend).toBeChecked();
  await press(page, 'Cancel appointment');
  await expect(bookings(page)).toHaveCount(0);
  const messages = (await world.outbox()).filter(({ to }) => to === 'odalys@example.com');
  // The full list is compared in order. A separate mail about the friend's cancellation would make
  // it three and fail; the friend is mentioned inside the second mail instead.
  expect(messages.map(({ subject }) => subject)).toEqual([
    'Your appointment is booked',
    'Your appointment has been cancelled',
  ]);
  expect(messages.at(-1)!.text).toContain('What you had booked for friends on Thursday, 16 April 2026');
});

test('a scheduled email about a deal waits once the deal gives something else', async ({ page, world }) => {
  await page.goto('/marketing/deals');
  await page.getByRole('link', { name: /^First visit/ }).click();
  await button(page, 'Options').click();
  await page.getByRole('menuitem', { name: 'Send by email' }).click();
  await expect(page.getByText('First visit: book with the button below to get this offer.')).toBeVisible();
  // `press` doesn't wait for a button to be enabled as `click` does, so that is checked first.
  // Waiting for the heading keeps the next call from pressing Continue on the old step.
  const next = async (step: string) => {
    await expect(button(page, 'Continue')).toBeEnabled();
    await button(page, 'Continue').press('Enter');
    await expect(heading(page, step)).toBeVisible();
  };
  await next('Subject and sender');
  await next('Who should get your message?');
  await page.getByRole('radio', { name: 'New clients' }).press('Space');
  await next('When should your message go out?');
  await page.getByRole('radio', { name: /Send later/ }).press('Space');
  await next('Check and send');
  await button(page, 'Send').press('Enter');
  await expect(heading(page, 'Your campaign is scheduled')).toBeVisible();
  await button(page, 'Done').press('Enter');

  await page.goto('/marketing/deals');
  await button(page, 'Actions for First visit').click();
  await page.getByRole('menuitem', { name: 'Edit' }).click();
  await button(page, 'Continue').click();
  // The mail was written and scheduled with the former discount, so this change makes its promise
  // outdated.
  await field(page, 'Discount').fill('1');
  await saveAtEnd(page);
  await expect(page.getByText('Deal saved')).toBeVisible();
  // `P2D` is two days in ISO 8601 notation. By then the campaign's time has come, as the message
  // about its not being sent shows.
  await world.advance('P2D');
  const sent = await world.outbox();
  // No client got the offer. The salon is told instead, with the reason and where the campaign is
  // now.
  expect(sent.filter(({ text }) => text.includes('WELCOME'))).toEqual([]);
  expect(sent.find(({ subject }) => subject === 'Your campaign wasn’t sent')!.text).toMatch(
    /“First visit”, which has changed since the email was written\. The campaign is back in your drafts\. /,
  );
});

test('an Arabic client reads her confirmation in Arabic, from right to left', async ({ page, world }) => {
  // The language has to be stored before the booking is saved, because saving sends the
  // confirmation.
  const changed = await page.request.patch(`${SANDBOX}/services/customers/v2/customers/${HANNAH}`, {
    headers: { 'X-Requested-With': 'XMLHttpRequest' },
    data: { data: { type: 'customers', id: HANNAH, attributes: { languageCode: 'ar' } } },
  });
  expect(changed.ok()).toBe(true);
  await plan(page, world, 'Peel');
  await save(page);
  // The message is found by its Arabic subject. Had it gone out in English, the list would be
  // empty and the next step would fail.
  const [confirmation] = (await world.outbox()).filter(({ subject }) => subject === 'تم حجز موعدك');
  expect(confirmation!.text).toContain(
    '\u200fHannah، نراك يوم الخميس، 16 أبريل 2026 في 7:00 م. Peel مع Leila.',
  );
  // The mail is rendered in a page of its own, so that the direction is read as the browser
  // applies it and not just from the markup.
  const reader = await page.context().newPage();
  await reader.setContent(confirmation!.html!);
  await expect(reader.locator('html')).toHaveCSS('direction', 'rtl');
  await expect(heading(reader, 'تم حجز موعدك')).toBeVisible();

  // The desk finds the message as she got it.
  await page.goto('/marketing/notifications');
  await expect(page.getByRole('row', { name: /Hannah Weiss.*تم حجز موعدك/ })).toBeVisible();
});
