// Somebody's first day with a salon of their own, by the screens alone: from the sign-up to the first sale.
import type { Page } from '@playwright/test';
import { passSecondFactor } from '#journeys/accounts/accountSteps.ts';
import { isIn, passwordField } from '#journeys/accounts/signInSteps.ts';
import { press } from '#journeys/appointments/booking.ts';
import { closeDrawer, rows } from '#journeys/checkout/salesLists.ts';
import { box, expect, find, goTo, isPhone, link } from './gettingAround.ts';
import { test, type World } from '#journeys/harness.ts';
import { button, field, heading, qa } from '#journeys/locators.ts';
import {
  fillBankAccount,
  fillCompany,
  goOn,
  seeStep,
} from '#journeys/payment-processing/verificationSteps.ts';
import { rows as listed } from '#journeys/settings/settingsPage.ts';
import { section } from '#journeys/team/formPage.ts';
import {
  addCategory,
  addService,
  DEVICES,
  payByCard,
  publicPage,
  publishProfile,
  setUpBusiness,
  signUp,
} from './firstDaySteps.ts';
import { listTotal, openReport, openWallet, reportTotal, walletEntries, widget } from './figures.ts';

type OpenAs = (person: string | null) => Promise<Page>;

const SALON = 'Vale & Sons';
const SERVICE = 'First cut';
/**
 * The only sale of the day, so this one figure must turn up in every list, report and widget that
 * is compared. It has to agree with the 45 typed as the price when the service is added.
 */
const PRICE = '£45.00';
const PLACE = { typed: '5 camden', street: /Camden High Street/, postcode: 'NW1 7JE' };
const ANN = 'ann@mail.example';

const annsRow = (page: Page) => page.getByRole('row', { name: /Ann Bell/ });
const visit = (page: Page) => box(page, `Odalys Reyes, ${SERVICE}`);

async function inviteAnn(page: Page) {
  await goTo(page, 'Team');
  await qa(page, 'add-staff-button').click();
  await field(page, 'First name').fill('Ann');
  await field(page, 'Last name').fill('Bell');
  await field(page, 'Email').fill(ANN);
  await section(page, 'services');
  // A new colleague is given the existing service without a click, which is why the service has to
  // be added before she is invited. Clients can then choose her for it.
  await expect(page.getByRole('checkbox', { name: SERVICE, exact: true })).toBeChecked();
  await button(page, 'Save').click();
  await button(page, 'Send invitation').click();
  await expect(page.getByText('Invitation sent!')).toBeVisible();
  await expect(annsRow(page)).toContainText(/pending/i);
}

async function joinAsAnn(openAs: OpenAs, world: World) {
  const ann = await openAs(null);
  // Takes the newest mail to her address, in case there are several.
  const { text } = (await world.outbox()).findLast(({ to }) => to === ANN)!;
  // The link is what runs from the first "http" in the mail up to the next blank.
  await ann.goto(/http\S+/.exec(text)![0]);
  await button(ann, 'Continue with email').click();
  await field(ann, 'Mobile number').fill('7911 123457');
  await goOn(ann);
  await passwordField(ann).fill('Marigold 27 Fern');
  await button(ann, 'Accept invite').click();
  await button(ann, 'Skip for now').click();
  await expect(heading(ann, `Welcome to ${SALON}`)).toBeVisible();
  await button(ann, 'Close').click();
  if (!isPhone(ann)) await isIn(ann, 'Ann');
  // Her page is handed back still signed in, so that a later step can look at her own calendar.
  return ann;
}

async function takeCards(page: Page, world: World) {
  await find(page, 'Card payments');
  await link(page, 'Get started').click();
  await button(page, 'Get started').click();
  await seeStep(page, 'Who runs your business?');
  await fillCompany(page);
  await fillBankAccount(page);
  await button(page, 'Submit').click();
  // Codes only go to what has been confirmed: so far, that is the number.
  await passSecondFactor(page, world, /Text message/);
  await expect(page.locator('header').getByText('Being verified')).toBeVisible();
  // Three hours pass in the world, after which the same header must turn from waiting to active.
  await world.advance('PT3H');
  await expect(page.locator('header').getByText('Active')).toBeVisible();
}

async function bookOnline(page: Page, openAs: OpenAs) {
  const client = await openAs(null);
  await client.goto(await publicPage(page));
  // Three pages, one link on each: the service, the person, then a time on that day. Where several
  // links fit, the first is taken, so the earliest one listed is booked.
  for (const choice of [`Book ${SERVICE}`, 'Choose Ann', /^Thursday,? 19 March, /])
    await client.getByRole('link', { name: choice }).first().click();
  await client.getByLabel('First name').fill('Odalys');
  await client.getByLabel('Last name').fill('Reyes');
  await client.getByLabel('Email', { exact: true }).fill('odalys@mail.example');
  await button(client, 'Book').click();
  await expect(heading(client, 'You’re booked')).toBeVisible();
}

async function openCalendar(page: Page) {
  // Used with two pages, Ann's and the owner's: both must show the booking that the client made
  // online.
  await goTo(page, 'Calendar');
  await expect(visit(page)).toBeVisible();
}

async function checkOut(page: Page, world: World) {
  await openCalendar(page);
  await visit(page).click();
  // The owner takes the payment in the drawer that the click on the booking has opened.
  await payByCard(page, world, PRICE);
}

async function compareSales(page: Page) {
  for (const list of ['Sales', 'Transactions', 'Appointments']) {
    await goTo(page, 'Sales', list);
    // One pattern in the list means exactly one row, so a sale that is listed twice fails as well.
    await expect(rows(page)).toHaveText([/Odalys Reyes.*£45.00/]);
    await expect(listTotal(page)).toContainText(PRICE);
  }
  // The last list of the loop is still open, and the client's name in it leads to her profile.
  await link(page, 'Odalys Reyes').click();
  if (isPhone(page)) await press(page, 'Overview');
  await expect(qa(page, 'client-tab').getByRole('definition')).toHaveText([PRICE, '1', '0', '0', '–']);
  await closeDrawer(page);

  for (const report of ['Sales summary', 'Payments summary', 'Appointments']) {
    await openReport(page, report);
    await expect(reportTotal(page)).toHaveText(PRICE);
  }
  await find(page, 'Home dashboard');
  await expect(widget(page, 'Total sales')).toContainText(PRICE);
  await expect(widget(page, 'New bookings').getByRole('listitem')).toHaveText([/Odalys Reyes.*£45.00/]);
  // The owner took the payment, but the sale must count for Ann, who was booked for it.
  const best = widget(page, 'Top team members').getByRole('row').last();
  await expect(best).toContainText(/Ann Bell.*£45.00/);
  // One of her eleven working hours is booked.
  if (!isPhone(page)) await expect(best).toContainText('9.1%');
}

/** A typed card costs 1.4% and £0.25. */
async function compareWallet(page: Page) {
  await openWallet(page);
  await expect(widget(page, 'Payments processed')).toContainText(PRICE);
  // 1.4% of £45.00 is £0.63, and with £0.25 the fee is £0.88. That leaves £44.12, which the
  // balance, the entry and its details all have to show.
  await expect(qa(page, 'pending-balance')).toContainText('£44.12');
  await expect(walletEntries(page, 'Card payment')).toHaveText([/£44.12/]);
  await walletEntries(page, 'Card payment').getByRole('button').click();
  const details = page.getByRole('dialog', { name: 'Card payment' });
  await expect(qa(details, 'entry-amount')).toContainText(PRICE);
  // The minus is the typographic sign, not a hyphen.
  await expect(qa(details, 'entry-fee')).toContainText('−£0.88');
  await expect(qa(details, 'row-summary')).toContainText('£44.12');
  // Going back closes the details alone. What they were opened from is still there and is closed
  // afterwards.
  await page.goBack();
  await expect(details).toBeHidden();
  await closeDrawer(page);
}

/** The team, the profile and the first steps know of all that was done. */
async function compareRest(page: Page) {
  await goTo(page, 'Team');
  // She was pending when she was invited, and accepting the invitation must have ended that.
  await expect(annsRow(page)).not.toContainText(/pending/i);
  await goTo(page, 'Online booking');
  await expect(page.getByText('All online')).toBeVisible();
  await listed(page, 'Locations').first().click();
  // One pattern over all three figures, so each number has to stand right after its own label.
  await expect(page.getByRole('main')).toContainText(
    /Online bookings\s*1\s*New clients\s*1\s*Booked online\s*£45.00/,
  );
  await button(page, 'Continue setup').click();
  // Exactly three of the first steps are ticked off, no more and no fewer.
  await expect(page.getByRole('dialog').getByText('Done', { exact: true })).toHaveCount(3);
}

// Nobody is signed in at first, neither here nor where Ann joins.
test.use({ person: null });

for (const [name, device] of Object.entries(DEVICES))
  test.describe(`on a ${name}`, () => {
    test.use(device);

    test('somebody signs up, and in the evening has a team, a page, a client and the first sale', async ({
      page,
      world,
      openAs,
    }) => {
      // Ten minutes for the whole journey, since all its steps form a single test.
      test.setTimeout(600_000);
      await test.step('Robin signs up', () => signUp(page, world, '7911 123456'));
      await test.step('sets the business up', () => setUpBusiness(page, SALON, PLACE));
      await test.step('offers a service', async () => {
        // The category comes first, so that there is one when the service is added.
        await addCategory(page);
        await addService(page, SERVICE, '45');
      });
      await test.step('invites a colleague', () => inviteAnn(page));
      // test.step gives back what its function returns, here Ann's page, which is needed again
      // after the booking.
      const ann = await test.step('who joins by the link', () => joinAsAnn(openAs, world));
      await test.step('switches card payments on', () => takeCards(page, world));
      // Has to come before the client books, because she starts from the salon's public page.
      await test.step('publishes the profile', () => publishProfile(page));
      await test.step('A client books online', () => bookOnline(page, openAs));
      await test.step('which Ann has on her calendar', () => openCalendar(ann));
      await test.step('and pays by card', () => checkOut(page, world));
      await test.step('Every list of sales says the same', () => compareSales(page));
      await test.step('as does the wallet', () => compareWallet(page));
      await test.step('and all that was set up', () => compareRest(page));
    });
  });
