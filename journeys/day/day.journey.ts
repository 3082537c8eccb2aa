// One day in the salon, by the screens alone: no address is typed after the first, and nothing is reloaded.
import type { Page } from '@playwright/test';
import { isIn, signInAs } from '#journeys/accounts/signInSteps.ts';
import { chooseOption, chooseStatus, status } from '#journeys/appointments/acting.ts';
import {
  choose,
  drawer,
  items,
  pickService,
  press,
  pressSlot,
  save,
} from '#journeys/appointments/booking.ts';
import { bookings, heads, SALON_IS_BUILT, scrollToHour, update } from '#journeys/calendar/grid.ts';
import { enterAmount, lineUpCash, payNow, searchField, tile } from '#journeys/checkout/counter.ts';
import { option } from '#journeys/checkout/sales.ts';
import { closeDrawer, rows, sendRefund } from '#journeys/checkout/salesLists.ts';
import { test } from '#journeys/harness.ts';
import { button, pickEntry, qa } from '#journeys/locators.ts';
import { fillQuestionnaire } from './fillQuestionnaire.ts';
import { box, drag, expect, field, goTo, isPhone, leave, link, turnTo } from './gettingAround.ts';

const SERVICE = 'Scalp ritual';
const PRODUCT = 'Sea salt mist';
/** It contains £70.00 in the morning. */
const GIFT_CARD = 'MAYA-8K3D';

/**
 * Found by client and service, not by time, so the same locator still fits after the booking has
 * been dragged.
 */
const trim = (page: Page) => box(page, 'Nora Quill, Fringe trim');
const ritual = (page: Page) => box(page, `Nora Quill, ${SERVICE}`);
const noDialog = (page: Page) => expect(page.getByRole('dialog')).toHaveCount(0);

async function signOutAndIn(page: Page) {
  // The calendar has to be there before anybody signs out, and the first load may take longer than
  // later ones, hence the longer limit.
  await expect(bookings(page).first()).toBeVisible({ timeout: SALON_IS_BUILT });
  await leave(page, 'Priya');
  await signInAs(page, 'priya');
  await expect(bookings(page).first()).toBeVisible();
  if (!isPhone(page)) await isIn(page, 'Priya');
}

async function addServiceAndProduct(page: Page) {
  await goTo(page, 'Catalog');
  await expect(page.getByRole('heading', { name: 'Service menu' })).toBeVisible();
  await press(page, 'Add');
  await option(page, 'Service').click();
  await field(page, 'Service name').fill(SERVICE);
  await field(page, 'Price').fill('27.50');
  await page.getByLabel('Duration', { exact: true }).selectOption({ label: '15 min' });
  await press(page, 'Save');
  // The dialog closes once the service is saved. Going on earlier could leave it lying over the
  // menu.
  await noDialog(page);

  await goTo(page, 'Catalog', 'Products');
  await press(page, 'Add product');
  await field(page, 'Product name').fill(PRODUCT);
  await field(page, 'Supply price').fill('8');
  await field(page, 'Retail price').fill('18.95');
  await field(page, 'Current stock quantity').fill('6');
  await press(page, 'Save');
  await noDialog(page);
}

async function bookNewClient(page: Page) {
  await goTo(page, 'Calendar');
  await expect(bookings(page).first()).toBeVisible();
  // Hours are decimal: 16.5 is half past four in the afternoon.
  await pressSlot(page, 'Priya', 16.5);
  if (isPhone(page)) await press(page, /^Add client/);
  await page.getByText('Add new client').click();
  await field(page, 'First name').fill('Nora');
  await field(page, 'Last name').fill('Quill');
  await page.getByRole('textbox', { name: /^Mobile/ }).fill('7700901234');
  await field(page, 'Email').fill('nora@example.com');
  await press(page, 'Save');
  await expect(drawer(page)).toContainText('Nora Quill');

  await pickService(page, SERVICE);
  await press(page, 'Add service');
  await pickService(page, 'Fringe trim');
  // The ritual takes the 15 minutes from 4:30, so the second service falls on 4:45. Tomasz is
  // chosen for it because of this notice.
  await expect(items(page).last()).toContainText('Not available at 4:45');
  await items(page).last().getByRole('button').first().click();
  await choose(page, 'Team member', /Tomasz/);
  await press(page, 'Done');
  // A list given to toHaveText has to match in number and order as well as in text, so this also
  // proves that there are just two items.
  await expect(items(page)).toHaveText([/4:30.*with Priya Nair$/, /4:45.*with Tomasz Lis$/]);
  await save(page);
}

async function dragOneEarlier(page: Page) {
  await expect(trim(page)).toHaveAccessibleName(/4:45 – 5:00/);
  // On a phone, the toasts cover the afternoon.
  await expect(page.getByRole('region', { name: 'Notifications' })).toBeEmpty();
  // 14.5 is halfway between the old start, 4:45, and the new one, 12:15, so the view is centred on
  // the path of the drag.
  await scrollToHour(page, 14.5);
  // Four and a half hours back from 16:45 is 12:15.
  await drag(page, trim(page), -4.5);
  await expect(page.getByRole('checkbox', { name: /^Notify Nora Quill/ })).toBeChecked();
  await update(page);
  await noDialog(page);
  // While a drag is being settled there can be two boxes of this name, and the check of the time
  // below needs a single one.
  await expect(trim(page), 'the dragged copy has gone').toHaveCount(1);
  await expect(trim(page)).toHaveAccessibleName(/12:15 – 12:30/);
}

async function blockBreak(page: Page) {
  await heads(page).filter({ hasText: 'Tomasz' }).click();
  await option(page, 'Add blocked time').click();
  await field(page, 'Title').fill('Tea break');
  await page.getByLabel('Start time').selectOption('11:15:00');
  await page.getByLabel('End time').selectOption('11:30:00');
  await save(page);
}

async function welcomeWithForm(page: Page) {
  // Opens the appointment and leaves it open: fillQuestionnaire and then checkOut carry on in the
  // same drawer.
  await trim(page).click();
  await chooseStatus(page, 'Arrived');
  await expect(status(page)).toHaveText('Arrived');
  await fillQuestionnaire(page, 'Nora Quill');
}

/** £12.00 + £27.50 + £18.95 and a tip of £5.85 make £64.30: £25.00 off the card, the rest from £40.00 in cash. */
async function checkOut(page: Page) {
  await press(page, 'Checkout');
  await searchField(page).fill(PRODUCT);
  await expect(tile(page, PRODUCT)).toContainText('6 in stock');
  await press(page, PRODUCT);
  await expect(drawer(page)).toContainText('£58.45');
  await press(page, 'Continue to tips');
  // 10% of £58.45 is £5.845, rounded to £5.85. The amount is part of the button's name, so a wrong
  // tip would already fail here.
  await press(page, '10% £5.85');
  await expect(button(page, '10% £5.85')).toHaveAttribute('aria-pressed', 'true');
  await press(page, 'Continue to payment');
  await press(page, 'Gift card');
  await field(page, 'Gift card code').fill(GIFT_CARD);
  await field(page, 'Gift card code').press('Enter');
  await enterAmount(page, '25');
  await press(page, 'Add payment method');
  // After the card £39.30 is left to pay, so £40.00 in cash gives the £0.70 of change that is
  // checked below.
  await lineUpCash(page, '40');
  await payNow(page);
  await expect(drawer(page)).toContainText(/Tips to Tomasz and Priya\s*£5.85/);
  await expect(drawer(page)).toContainText(/Paid\s*£64.30\s*Change\s*£0.70/);
  await press(page, 'Done');
  await noDialog(page);
}

async function rebook(page: Page) {
  await trim(page).click();
  await chooseOption(page, 'Rebook');
  await expect(page.getByText('Select a time to rebook')).toBeVisible();
  // 28 days after March 19 is April 16.
  await turnTo(page, 'In 4 weeks', /Apr(il)? 16/);
  // The day has to be empty first, or the count of two after saving would prove nothing.
  await expect(bookings(page)).toHaveCount(0);
  // The service hangs on the pointer by its middle.
  await pressSlot(page, 'Tomasz', 10.1);
  // Today the two services are hours apart, at 12:15 and 4:30; rebooked, they follow each other.
  // The trim comes first because it was dragged ahead of the ritual. 10.1 is 10:06, and half of a
  // 15-minute service before that is about 9:58, next to 10:00.
  await expect(items(page)).toHaveText([/10:00.*with Tomasz Lis$/, /10:15.*with Priya Nair$/]);
  await save(page);
  await expect(bookings(page)).toHaveCount(2);
  // The next steps work on today's bookings, so the calendar must not stay in April.
  await turnTo(page, 'Today', /Mar(ch)? 19/);
}

async function giveFreedTimeToWaitingClient(page: Page) {
  await press(page, 'Waitlist');
  await press(page, 'Add to waitlist');
  await page.getByRole('combobox', { name: 'Search client' }).fill('Ines Duarte');
  await page.getByRole('option', { name: 'Ines Duarte' }).first().click();
  await pickService(page, 'Restyle');
  await press(page, 'Continue');
  await pickEntry(page, 'Team member for Restyle', 'Tomasz Lis');
  await qa(page, 'next-button').click();
  await drawer(page)
    .getByRole('grid')
    .getByRole('button', { name: /March 19,/ })
    .click();
  await qa(page, 'next-button').click();
  await qa(page, 'save-waitlist-entry').click();
  // This has to be seen before the cancellation. It shows that the time offered afterwards comes
  // from Jack Hall's appointment.
  await expect(qa(page, 'waitlist-entry')).toContainText('None of the preferred times are available yet');
  await press(page, 'Close');
  await noDialog(page);

  await scrollToHour(page, 15);
  await box(page, 'Jack Hall, Restyle').click();
  await chooseStatus(page, 'Cancel');
  await page.getByLabel('Cancellation reason').selectOption({ index: 1 });
  await press(page, 'Cancel appointment');
  await noDialog(page);

  await press(page, 'Waitlist');
  const waiting = qa(page, 'waitlist-row').filter({ hasText: 'Ines Duarte' });
  // Cancelling has freed the hour from 2:45, and the waiting entry now offers it as a button.
  await waiting.getByRole('button', { name: '2:45 PM' }).click();
  await expect(items(page)).toContainText(/£72.00.*2:45.*with Tomasz Lis/);
  await press(page, 'Save');
  await expect(button(page, 'Add to waitlist')).toBeVisible();
  // Once she is booked, the entry must leave the list by itself.
  await expect(waiting).toHaveCount(0);
  await press(page, 'Close');
  await noDialog(page);
}

async function openProduct(page: Page) {
  await goTo(page, 'Catalog', 'Products');
  await page.getByText(PRODUCT, { exact: true }).click();
}

async function refundProduct(page: Page) {
  await openProduct(page);
  // Six were in stock and one was sold.
  await expect(drawer(page)).toContainText('In stock: 5');
  await closeDrawer(page);

  await goTo(page, 'Sales', 'Sales');
  await link(page, '#MAR-1').click();
  await chooseOption(page, 'Refund sale');
  // Clears the whole selection, so that only the product is given back and both services stay
  // paid.
  await page.getByRole('checkbox', { name: 'All items' }).uncheck();
  await page.getByRole('checkbox', { name: PRODUCT }).check();
  // The money for the product can go back to the gift card that paid a part of the sale.
  await expect(page.getByRole('combobox', { name: 'Refund method' })).toContainText(GIFT_CARD);
  await sendRefund(page);
  await closeDrawer(page);
}

async function readTheBooks(page: Page) {
  await page.getByRole('searchbox', { name: 'Search' }).fill('Quill');
  // The refund is an entry of its own, above the sale. The minus here is the typographic sign, not
  // a hyphen, and a hyphen would not match.
  await expect(rows(page)).toHaveText([/#MAR-2.*−£18.95/, /#MAR-1.*£64.30/]);
  // £64.30 less the refund of £18.95.
  await expect(qa(page, 'totals-row')).toContainText('£45.35');

  await link(page, 'Nora Quill').first().click();
  if (isPhone(page)) await press(page, 'Overview');
  await expect(qa(page, 'client-tab').getByRole('definition')).toHaveText(['£45.35', '2', '0', '0', '–']);
  await expect(page.getByRole('region', { name: 'Next appointment' })).toContainText(/Apr 16, 2026, 10:00/);
  await closeDrawer(page);

  await goTo(page, 'Sales', 'Gift cards sold');
  await link(page, GIFT_CARD).click();
  await expect(qa(page, 'gift-card-balance'), '£70.00 - £25.00 + £18.95').toHaveText('£63.95');
  await closeDrawer(page);

  await openProduct(page);
  await expect(drawer(page)).toContainText('In stock: 6');
  await press(page, 'Stock history');
  // Newest first: the refund, the sale, and the six pieces entered in the morning.
  await expect(qa(page, 'record-row')).toHaveText([/\+1In stock: 6/, /−1In stock: 5/, /\+6In stock: 6/]);
  await closeDrawer(page);

  await goTo(page, 'Calendar');
  await expect(trim(page)).toHaveAccessibleName(/12:15 – 12:30, with Tomasz Lis, Completed/);
  await expect(box(page, 'Jack Hall, Restyle')).toHaveCount(0);
  // Only asked to be in the page, because the calendar may be scrolled away from 11:15.
  await expect(page.getByText('Tea break')).toBeAttached();
  await scrollToHour(page, 16);
  await expect(ritual(page)).toHaveAccessibleName(/4:30 – 4:45, with Priya Nair, Completed/);
  await expect(box(page, 'Ines Duarte, Restyle')).toHaveAccessibleName(/2:45 – 3:45, with Tomasz Lis/);
}

/**
 * The order is part of the test: each step works with what earlier ones left behind, from the new
 * service down to the final figures. The functions' names become the titles of the steps.
 */
const DAY = [
  signOutAndIn,
  addServiceAndProduct,
  bookNewClient,
  dragOneEarlier,
  blockBreak,
  welcomeWithForm,
  checkOut,
  rebook,
  giveFreedTimeToWaitingClient,
  refundProduct,
  readTheBooks,
];

test.use({ at: '2026-03-19T09:00:00Z' });

/**
 * The desktop adds nothing to the usual settings. The phone has a small touch screen, and the
 * steps ask isPhone where its screens need another press.
 */
const DEVICES = {
  desktop: {},
  phone: { viewport: { width: 390, height: 844 }, hasTouch: true, isMobile: true },
};

for (const [name, device] of Object.entries(DEVICES))
  test.describe(`on a ${name}`, () => {
    test.use(device);

    test('a whole day, and in the evening the books agree', async ({ page, world }) => {
      test.setTimeout(600_000);
      // Holds for clicks and fills. What expect waits for has limits of its own.
      page.setDefaultTimeout(30_000);
      await page.goto('/');
      // The server answers a first drop by asking whether the client should be told.
      world.expectFailure('422 PATCH /api/bookings/:id');
      for (const step of DAY) await test.step(step.name, () => step(page));
    });
  });
