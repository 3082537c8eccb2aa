// Somebody's first day with a salon of their own, by the screens alone: from the sign-up to the first sale.
import type { Page } from '@playwright/test';
import { passSecondFactor } from '#journeys/accounts/accountSteps.ts';
import { codeField, emailField, isIn, latestCode, passwordField } from '#journeys/accounts/signInSteps.ts';
import { press } from '#journeys/appointments/booking.ts';
import { continueToPayment, saleTitle } from '#journeys/checkout/counter.ts';
import { option } from '#journeys/checkout/sales.ts';
import { closeDrawer, rows } from '#journeys/checkout/salesLists.ts';
import { box, expect, find, goTo, isPhone, link } from '#journeys/day/gettingAround.ts';
import { test, type World } from '#journeys/harness.ts';
import { button, field, heading, qa } from '#journeys/locators.ts';
import { typeCard } from '#journeys/payment-processing/typedCard.ts';
import {
  fillBankAccount,
  fillCompany,
  goOn,
  seeStep,
} from '#journeys/payment-processing/verificationSteps.ts';
import { picture } from '#journeys/pictures.ts';
import { rows as listed } from '#journeys/settings/settingsPage.ts';
import { section } from '#journeys/team/formPage.ts';
import { listTotal, openReport, openWallet, reportTotal, walletEntries, widget } from './figures.ts';

/**
 * Walks one salon through its whole first day in a single test, run once at desktop size and once
 * at phone size. The steps share one world and leave their results to each other: the service
 * priced at £45 is what Ann offers, the client books it with her, and the checkout charges it.
 * Robin's page lives through the whole test, while Ann and the client get pages of their own from
 * openAs. The last three steps change no records and only compare how lists, reports, wallet and
 * setup show that one sale, so they need all the steps before them.
 */
type OpenAs = (person: string | null) => Promise<Page>;

const SALON = 'Vale & Sons';
const SERVICE = 'First cut';
const PRICE = '£45.00';
const ANN = 'ann@mail.example';

const mobileNumber = (page: Page) => page.getByRole('textbox', { name: 'Mobile number' });
const annsRow = (page: Page) => page.getByRole('row', { name: /Ann Bell/ });
/**
 * The box is found by the client's and the service's names together, so the name typed in
 * bookOnline and SERVICE have to stay in step with it.
 */
const visit = (page: Page) => box(page, `Odalys Reyes, ${SERVICE}`);
/**
 * Retries until the last dialog is gone, so that the next click doesn't land on one that is still
 * closing.
 */
const noDialog = (page: Page) => expect(page.getByRole('dialog')).toHaveCount(0);

async function signUp(page: Page, world: World) {
  await page.goto('/');
  await button(page.getByRole('region', { name: 'Cookies' }), 'Necessary only').click();
  await button(page, 'Create an account').click();
  await seeStep(page, 'Create your account');
  await emailField(page).fill('robin@mail.example');
  await field(page, 'First name').fill('Robin');
  await field(page, 'Last name').fill('Vale');
  await mobileNumber(page).fill('7911 123456');
  await passwordField(page).fill('scissors42');
  await page.getByLabel('Business type').selectOption('Barbershop');
  await button(page, 'Create account').click();
  await button(page, 'Send code').click();
  // Wait for the field before looking up the code: it shows that the page has reacted to "Send
  // code". Nothing is pressed after the code is filled in; the first seeStep of setUpBusiness
  // waits for the page that follows.
  await expect(codeField(page)).toBeVisible();
  await codeField(page).fill(await latestCode(world));
}

async function setUpBusiness(page: Page) {
  await seeStep(page, "What's your business name?");
  await field(page, 'Business name').fill(SALON);
  await goOn(page);
  // Already ticked, from the business type chosen in signUp.
  await expect(page.getByRole('checkbox', { name: 'Barbershop' })).toBeChecked();
  await goOn(page);
  await page.getByRole('radio', { name: '2 to 5 people' }).check();
  await goOn(page);
  await page.getByLabel("Where's your business located?").fill('5 camden');
  await page.getByRole('option', { name: /Camden High Street/ }).click();
  // The postcode shows that the suggestion was taken over. Going on sooner could leave the step
  // with only the typed "5 camden".
  await expect(page.getByText('NW1 7JE', { exact: true })).toBeVisible();
  // Each round leaves a step and then waits for the title of the next one. Without that wait, two
  // presses in a row could hit the same step.
  for (const title of ['What do you work with today?', 'How did you hear about Quorvel?', "You're all set"]) {
    await goOn(page);
    await seeStep(page, title);
  }
  await button(page, 'Go to calendar').click();

  // The tip at this button would lie over the next pages.
  await button(page, 'Continue setup').click();
  // Escape has to come after the dialog is open. Pressed sooner it would close nothing, and
  // noDialog could pass before the dialog even appears.
  await expect(button(page, 'Start: Book your first appointment')).toBeVisible();
  await page.keyboard.press('Escape');
  await noDialog(page);
}

async function addService(page: Page) {
  await goTo(page, 'Catalog');
  await button(page, 'New category').click();
  await field(page.getByRole('dialog'), 'Category name').fill('Hair');
  await button(page.getByRole('dialog'), 'Save').click();
  await noDialog(page);
  await button(page, 'Add').click();
  await option(page, 'Service').click();
  await field(page, 'Service name').fill(SERVICE);
  // Typed as 45, and shown from here on as PRICE, "£45.00".
  await field(page, 'Price').fill('45');
  await button(page, 'Save').click();
  await noDialog(page);
}

async function inviteAnn(page: Page) {
  await goTo(page, 'Team');
  await qa(page, 'add-staff-button').click();
  await field(page, 'First name').fill('Ann');
  await field(page, 'Last name').fill('Bell');
  await field(page, 'Email').fill(ANN);
  await section(page, 'services');
  // Ties Ann to the service, so that bookOnline can choose her for it.
  await page.getByRole('checkbox', { name: SERVICE, exact: true }).check();
  await button(page, 'Save').click();
  await button(page, 'Send invitation').click();
  await expect(page.getByText('Invitation sent!')).toBeVisible();
  // The counterpart is in compareRest, where the same row must no longer say "pending" once Ann
  // has joined.
  await expect(annsRow(page)).toContainText(/pending/i);
}

async function joinAsAnn(openAs: OpenAs, world: World) {
  const ann = await openAs(null);
  // The newest mail to Ann counts. It is there by now, since inviteAnn waited for "Invitation
  // sent!"; with no such mail, this line throws.
  const { text } = (await world.outbox()).findLast(({ to }) => to === ANN)!;
  // The link is the first run of characters from "http" up to a space or line end, so punctuation
  // directly behind it would become part of the address.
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
  await passSecondFactor(page, world);
  await expect(page.locator('header').getByText('Being verified')).toBeVisible();
  // Three hours pass in the world, not in real time. "Being verified" is checked before the jump,
  // as the account is expected to be "Active" after it, without a reload.
  await world.advance('PT3H');
  await expect(page.locator('header').getByText('Active')).toBeVisible();
}

async function publishProfile(page: Page) {
  await goTo(page, 'Online booking');
  await listed(page, 'Locations').first().click();
  await button(page, 'Set up profile').click();
  await field(page, 'Description').fill('Short hair, and patience.');
  for (const title of [
    'Where clients find you',
    'Opening hours',
    'What kind of business is it?',
    'Pictures of your salon',
  ]) {
    await goOn(page);
    await seeStep(page, title);
  }
  await page.locator('input[type=file]').setInputFiles(await picture(page, 'chairs.png'));
  // One listed picture means the upload has arrived; only then does the wizard go on.
  await expect(page.getByRole('list', { name: 'Pictures' }).getByRole('listitem')).toHaveCount(1);
  for (const title of ['Who can clients book?', 'Ready to publish']) {
    await goOn(page);
    await seeStep(page, title);
  }
  await button(page, 'Publish').click();
  // The exact match keeps "Online booking" from passing for the published state.
  await expect(page.getByText('Online', { exact: true }).first()).toBeVisible();
}

/** From the very page to which the owner's button leads. */
async function bookOnline(page: Page, openAs: OpenAs) {
  // The listener has to be in place before the click, or the new tab could open unnoticed and the
  // wait would run out.
  const [profile] = await Promise.all([
    page.context().waitForEvent('page'),
    button(page, 'View page').click(),
  ]);
  // A new tab can still be blank when it is reported, so its address is read only once it contains
  // "/a/".
  await profile.waitForURL(/\/a\//);
  const client = await openAs(null);
  // The tab opened by Robin shares his browser context and thus his sign-in. The client therefore
  // opens the same address on a separate page with nobody signed in.
  await client.goto(profile.url());
  await profile.close();
  for (const choice of [`Book ${SERVICE}`, 'Choose Ann', /^Thursday,? 19 March, /])
    await client.getByRole('link', { name: choice }).first().click();
  await client.getByLabel('First name').fill('Odalys');
  await client.getByLabel('Last name').fill('Reyes');
  await client.getByLabel('Email').fill('odalys@mail.example');
  await button(client, 'Book').click();
  await expect(heading(client, 'You’re booked')).toBeVisible();
}

async function openCalendar(page: Page) {
  await goTo(page, 'Calendar');
  // No other day is chosen here, so the visit booked for 19 March has to be in the view with which
  // the calendar opens. Both Ann's and Robin's pages go through this.
  await expect(visit(page)).toBeVisible();
}

async function checkOut(page: Page, world: World) {
  await openCalendar(page);
  await visit(page).click();
  await press(page, 'Checkout');
  await continueToPayment(page);
  await button(page, 'Manual card entry').press('Enter');
  await typeCard(page, '4242 4242 4242 4242');
  await button(page, `Charge ${PRICE}`).click();
  // The sale is expected only after the world's clock has moved on by three seconds.
  await world.advance('PT3S');
  await expect(saleTitle(page)).toBeVisible();
  await expect(qa(page, 'paid')).toContainText(PRICE);
  await press(page, 'Done');
  await noDialog(page);
}

async function compareSales(page: Page) {
  for (const list of ['Sales', 'Transactions', 'Appointments']) {
    await goTo(page, 'Sales', list);
    // An array with one pattern also demands exactly one row, so a sale listed twice would fail
    // here.
    await expect(rows(page)).toHaveText([/Odalys Reyes.*£45.00/]);
    await expect(listTotal(page)).toContainText(PRICE);
  }
  await link(page, 'Odalys Reyes').click();
  if (isPhone(page)) await press(page, 'Overview');
  await expect(qa(page, 'client-tab').getByRole('definition')).toHaveText([PRICE, '1', '0', '0', '–']);
  await closeDrawer(page);

  for (const report of ['Sales summary', 'Payments summary', 'Appointments']) {
    await openReport(page, report);
    // Compares the whole text, where toContainText would also accept £145.00.
    await expect(reportTotal(page)).toHaveText(PRICE);
  }
  await find(page, 'Home dashboard');
  await expect(widget(page, 'Total sales')).toContainText(PRICE);
  await expect(widget(page, 'New bookings').getByRole('listitem')).toHaveText([/Odalys Reyes.*£45.00/]);
  const best = widget(page, 'Top team members').getByRole('row').last();
  await expect(best).toContainText(/Ann Bell.*£45.00/);
  // One of the eleven hours that she is there.
  if (!isPhone(page)) await expect(best).toContainText('9.1%');
}

/** A typed card costs 1.4% and £0.25. */
async function compareWallet(page: Page) {
  await openWallet(page);
  await expect(widget(page, 'Payments processed')).toContainText(PRICE);
  // 1.4% of £45.00 is £0.63, and with £0.25 the fee is £0.88. That leaves £44.12, which the
  // balance, the entry and its summary all have to show.
  await expect(qa(page, 'pending-balance')).toContainText('£44.12');
  await expect(walletEntries(page, 'Card payment')).toHaveText([/£44.12/]);
  await walletEntries(page, 'Card payment').getByRole('button').click();
  const details = page.getByRole('dialog', { name: 'Card payment' });
  await expect(qa(details, 'entry-amount')).toContainText(PRICE);
  // The sign is a true minus, not a hyphen.
  await expect(qa(details, 'entry-fee')).toContainText('−£0.88');
  await expect(qa(details, 'row-summary')).toContainText('£44.12');
  // Going back closes only the details; the wallet's drawer beneath them is closed after that.
  await page.goBack();
  await expect(details).toBeHidden();
  await closeDrawer(page);
}

/** The team, the profile and the first steps know of all that was done. */
async function compareRest(page: Page) {
  await goTo(page, 'Team');
  await expect(annsRow(page)).not.toContainText(/pending/i);
  await goTo(page, 'Online booking');
  await expect(page.getByText('All online')).toBeVisible();
  await listed(page, 'Locations').first().click();
  await expect(page.getByRole('main')).toContainText(
    /Online bookings\s*1\s*New clients\s*1\s*Booked online\s*£45.00/,
  );
  await button(page, 'Continue setup').click();
  await expect(page.getByRole('dialog').getByText('Done', { exact: true })).toHaveCount(3);
}

// Nobody is signed in at first, neither here nor where Ann joins.
test.use({ person: null, expectedError: /status of 40[013]/ });

/**
 * An empty entry keeps the configured defaults. The phone's values also decide which way the steps
 * take where they ask isPhone.
 */
const DEVICES = {
  desktop: {},
  phone: { viewport: { width: 390, height: 844 }, hasTouch: true, isMobile: true },
};

for (const [name, device] of Object.entries(DEVICES))
  test.describe(`on a ${name}`, () => {
    test.use(device);

    test('somebody signs up, and in the evening has a team, a page, a client and the first sale', async ({
      page,
      world,
      openAs,
    }) => {
      // Ten minutes, as thirteen steps share one test and its time limit.
      test.setTimeout(600_000);
      await test.step('Robin signs up', () => signUp(page, world));
      await test.step('sets the business up', () => setUpBusiness(page));
      await test.step('offers a service', () => addService(page));
      await test.step('invites a colleague', () => inviteAnn(page));
      // Ann's page stays open after she has joined, since her calendar is looked at once the
      // client has booked.
      const ann = await test.step('who joins by the link', () => joinAsAnn(openAs, world));
      await test.step('switches card payments on', () => takeCards(page, world));
      await test.step('publishes the profile', () => publishProfile(page));
      await test.step('A client books online', () => bookOnline(page, openAs));
      await test.step('which Ann has on her calendar', () => openCalendar(ann));
      await test.step('and pays by card', () => checkOut(page, world));
      await test.step('Every list of sales says the same', () => compareSales(page));
      await test.step('as does the wallet', () => compareWallet(page));
      await test.step('and all that was set up', () => compareRest(page));
    });
  });
