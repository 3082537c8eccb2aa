// The last day of a month at Fern & Fold: every place that shows the same money or hours shows the same figure.
import type { Page } from '@playwright/test';
import { bookings, SALON_IS_BUILT } from '#journeys/calendar/grid.ts';
import { closeDrawer } from '#journeys/checkout/salesLists.ts';
import { expect, find, goTo, link } from './gettingAround.ts';
import { SANDBOX, test, type World } from '#journeys/harness.ts';
import { button, field, heading, offeredLocation, qa } from '#journeys/locators.ts';
import { goOn, seeStep } from '#journeys/payment-processing/verificationSteps.ts';
import {
  listTotal,
  openPay,
  openReport,
  openSalesSummary,
  openWallet,
  paidHours,
  reportTotal,
  showDays,
  timesheet,
  walletEntries,
  widget,
} from './figures.ts';

type OpenAs = (person: string | null) => Promise<Page>;

/**
 * The same two days in two spellings: YESTERDAY is matched against text on the pages, TODAY goes
 * into the clock and the table names of the books. Whoever moves them must also move /^30 Mar/ and
 * /^31 Mar/ in compareSales and /March 24/ in connectAccounts.
 */
const [YESTERDAY, TODAY] = ['Mar 30', '2026-03-31'];
const AMARA = 'Amara Osei';
const WORDS = 'We miss you at Fern & Fold';

/**
 * Takes the first amount out of a longer text, with its sign and commas. A text without one throws
 * here, so the caller waits for a £ first.
 */
const amountIn = (text: string) => /£[\d,.]+/.exec(text)![0];
/**
 * Turns '£1,234.50' into 123450, so that sums are exact whole numbers. It relies on two decimals:
 * '£25' would become 25, not 2500.
 */
const pence = (amount: string) => Number(amount.replace(/[£,.]/g, ''));

/** Reads a figure from the open report. */
async function figureOf(page: Page, row: RegExp | string, column: string) {
  // The place of the column header is also the place of the cell, which is why row headers (th)
  // are counted with the cells. The header must match to the letter. allInnerTexts doesn't wait
  // for the table, so callers first await the report's total.
  const place = (await page.getByRole('columnheader').allInnerTexts()).indexOf(column);
  return page.getByRole('row', { name: row }).locator(':is(th, td)').nth(place).innerText();
}

async function connectAccounts(page: Page) {
  await find(page, 'Xero');
  await link(page, 'Connect').click();
  await seeStep(page, 'Connect to Xero');
  await button(page, 'Connect').click();
  // Xero's own page asks whose books.
  await button(page, 'Fern & Fold').click();
  await seeStep(page, 'Which day should we start from?');
  await page.getByLabel('Sync start date').click();
  // A week before TODAY, so that YESTERDAY, which readAccounts looks up, lies within the synced
  // days.
  await page
    .getByRole('gridcell')
    .getByRole('button', { name: /March 24/ })
    .click();
  // Each title is the step that appears after going on from the one before, the first after the
  // date; a step added or moved in the assistant has to be added or moved here.
  for (const title of [
    'Where does your income go?',
    'Where do your fees go?',
    'Which tax rates belong together?',
    'Where do your payouts go?',
    'Does everything look right?',
  ]) {
    await goOn(page);
    await seeStep(page, title);
  }
  await button(page, 'Finish').click();
  await seeStep(page, 'Xero is connected');
  await button(page, 'Done').click();
}

/** Of yesterday, as the accountant has them. */
async function readAccounts(page: Page) {
  await page.getByRole('tab', { name: 'Activity' }).click();
  const day = page
    .getByRole('row')
    .filter({ has: page.getByRole('rowheader', { name: new RegExp(YESTERDAY) }) });
  return day.getByRole('cell', { name: /^£/ }).innerText();
}

/** The lists also have what went to self-employed people, which isn't in the accounts. */
async function salonSales(page: Page, days: 'Today' | 'Yesterday', total: string) {
  await openReport(page, 'Finance summary');
  await showDays(page, days);
  const [salon, own] = [reportTotal(page, 'Sales'), reportTotal(page, 'Sales of self-employed team members')];
  // Both figures are polled together because they may still be those of the days shown before.
  // With £300.00 and £45.50 the sum is 30000 + 4550 = 34550, which is pence('£345.50').
  await expect
    .poll(async () => pence(await salon.innerText()) + pence(await own.innerText()))
    .toBe(pence(total));
  return salon.innerText();
}

/**
 * today is the salon's own share, for compareBooks; week is the whole total with the
 * self-employed, for payTeam.
 */
interface Sold {
  today: string;
  week: string;
}

async function compareSales(page: Page, accounts: string): Promise<Sold> {
  await openSalesSummary(page);
  // innerText would take whatever stands there, even a total that is still empty, so an amount is
  // awaited first.
  await expect(reportTotal(page)).toHaveText(/^£/);
  const month = await reportTotal(page).innerText();
  await goTo(page, 'Sales', 'Sales');
  await expect(listTotal(page)).toContainText(month);

  await find(page, 'Home dashboard');
  await expect(widget(page, 'Total sales')).toContainText('£');
  const week = amountIn(await widget(page, 'Total sales').innerText());
  await link(page, 'View Total sales').click();
  await expect(reportTotal(page)).toHaveText(week);
  const yesterday = await figureOf(page, /^30 Mar/, 'Total sales');
  const all = await figureOf(page, /^31 Mar/, 'Total sales');
  // The report's figure for yesterday includes the self-employed; what salonSales leaves of it has
  // to equal the accounts, character for character.
  expect(await salonSales(page, 'Yesterday', yesterday)).toBe(accounts);
  const today = await salonSales(page, 'Today', all);
  await goTo(page, 'Sales', 'Sales');
  await showDays(page, 'Yesterday');
  await expect(listTotal(page)).toContainText(yesterday);

  await openReport(page, 'Payments summary');
  await expect(reportTotal(page)).toHaveText(/^£/);
  const paid = await figureOf(page, /^Total/, 'Total');
  await goTo(page, 'Sales', 'Transactions');
  await expect(listTotal(page)).toContainText(paid);
  return { today, week };
}

async function payTeam(page: Page, { week }: Sold) {
  await openSalesSummary(page);
  await showDays(page, 'Week to date');
  await expect(reportTotal(page)).toHaveText(week);
  const tips = await figureOf(page, AMARA, 'Tips');
  await openPay(page, AMARA);
  const pay = page.getByRole('dialog', { name: AMARA });
  const line = await paidHours(page, AMARA, YESTERDAY).innerText();
  // Cuts the hours off the front of the line: '7h 30min' stays whole, '45min' does too. Both
  // groups are optional, so the pattern matches any text, if need be with ''.
  const [hours] = /^(\d+h)?( ?\d+min)?/.exec(line)!;
  // Every text contains '', so without this check the timesheet comparison below could pass with
  // no hours read.
  expect(hours).not.toBe('');
  await pay.getByRole('tab', { name: 'Tips' }).click();
  await expect(pay.getByText(tips, { exact: true }).first()).toBeVisible();
  await closeDrawer(page);
  await goTo(page, 'Team', 'Timesheets');
  await expect(timesheet(page, AMARA, YESTERDAY)).toContainText(hours);

  await goTo(page, 'Team', 'Pay runs');
  // A locator looks up its rows anew at each use, so this one serves the list, the new pay run and
  // the finished one.
  const amara = page.getByRole('row').filter({ hasText: AMARA });
  const owed = await amara.getByRole('cell').last().innerText();
  await button(page, 'New pay run').click();
  await offeredLocation(page, 'Marylebone').click();
  await seeStep(page, 'What do you want to pay out?');
  await goOn(page);
  await expect(amara).toContainText(owed);
  for (const title of ['How do you want to pay your team?', 'Finalize the pay run']) {
    await goOn(page);
    await seeStep(page, title);
  }
  await button(page, 'Finalize pay run').click();
  // On a phone, the name comes first.
  await expect(amara.filter({ hasText: 'Payment' }).first()).toContainText(owed);
  await goTo(page, 'Team', 'Timesheets');
  await expect(timesheet(page, AMARA, YESTERDAY)).toContainText('Paid');
}

async function inviteLapsedClients(page: Page, world: World) {
  await goTo(page, 'Marketing');
  await button(page, 'New campaign').click();
  await page.getByRole('radio', { name: /^Text message/ }).press('Space');
  await goOn(page);
  await seeStep(page, 'What do you want to tell your clients?');
  await goOn(page);
  await field(page, 'Message').fill(WORDS);
  await goOn(page);
  await page.getByRole('radio', { name: 'Lapsed clients' }).press('Space');
  // parseInt reads the leading digits and drops the words after them: '14 clients' gives 14.
  const reach = Number.parseInt(await qa(page, 'audience-reach').innerText(), 10);
  await goOn(page);
  await seeStep(page, 'When should your message go out?');
  await goOn(page);
  await button(page, /^Pay /).click();
  await seeStep(page, 'Your campaign is on its way');
  await button(page, 'Done').click();

  // An hour on, the clock is a little past 16:00 UTC of the same day, so Today and Yesterday keep
  // their meaning for the steps that follow.
  await world.advance('PT1H');
  const texts = (await world.outbox()).filter(({ kind, text }) => kind === 'text' && text.startsWith(WORDS));
  expect(texts).toHaveLength(reach);
  return texts;
}

async function bookAsClient(page: Page, openAs: OpenAs, { to, text }: { to: string; text: string }) {
  // The text comes with a number but the form wants a first name, so the client is looked up by
  // number. Encoding keeps a leading + from being read as a space.
  const found = await page.request.get(
    `${SANDBOX}/services/customers/v2/customer-search?query=${encodeURIComponent(to)}`,
  );
  const { data } = (await found.json()) as { data: [{ attributes: { 'first-name': string } }] };
  const firstName = data[0].attributes['first-name'];
  const client = await openAs(null);
  await client.goto(/http\S+/.exec(text)![0]);
  // Each link leads to the next choice. The last pattern takes the first time on offer, a name
  // that ends like ', 09:30'.
  for (const choice of ['Choose Marylebone', 'Choose Fringe trim', 'Choose Priya', /, \d\d:\d\d$/])
    await client.getByRole('link', { name: choice }).first().click();
  // compareCampaign counts on this price: two bookings at £12.00 make its £24.00.
  await expect(client.getByText('Total: £12.00', { exact: true })).toBeVisible();
  await client.getByLabel('First name').fill(firstName);
  await client.getByLabel('Email', { exact: true }).fill(`${firstName.toLowerCase()}@mail.example`);
  await client.getByLabel('Mobile number').fill(to);
  await button(client, 'Book').click();
  await expect(heading(client, 'You’re booked')).toBeVisible();
}

async function compareCampaign(page: Page, reach: number) {
  await page.locator('[data-qa^=campaign-5]').first().click();
  await expect(qa(page, 'sent-to-statistic')).toHaveText(String(reach));
  await expect(qa(page, 'clicked-by-statistic')).toHaveText('2');
  await expect(qa(page, 'appointments-count')).toContainText('2');
  await expect(page.getByText('£24.00 not paid yet')).toBeVisible();
  await find(page, 'Home dashboard');
  const booked = widget(page, 'New bookings').getByRole('listitem');
  for (const place of [0, 1]) await expect(booked.nth(place)).toContainText(/Fringe trim.*£12.00/);
}

/** Gives the amount as the form has it: "1234.50". */
async function payOut(page: Page) {
  await openWallet(page);
  await qa(page, 'switch-wallet').click();
  await page.getByRole('menuitem', { name: 'Marylebone' }).click();
  await button(page, 'Pay out').click();
  const dialog = page.getByRole('dialog', { name: 'Pay out' });
  await button(dialog, 'Pay out available balance').click();
  // The amount is filled in after the press, and inputValue doesn't wait for it; without this line
  // '' could be read.
  await expect(field(dialog, 'Amount')).not.toHaveValue('');
  const amount = await field(dialog, 'Amount').inputValue();
  await button(dialog, 'Pay out').click();
  await expect(page.getByText('The money is on its way to your bank account.')).toBeVisible();
  await expect(qa(page, 'settled-balance')).toContainText('-');
  // '1234.50' becomes 1234.5 and then '1,234.50': the locale adds the comma, the option keeps the
  // last zero.
  const written = Number(amount).toLocaleString('en', { minimumFractionDigits: 2 });
  await expect(walletEntries(page, 'Payout').first()).toContainText(written);
  await closeDrawer(page);
  return amount;
}

/** The day reaches the books once it is over. */
async function compareBooks(openAs: OpenAs, world: World, { today }: Sold, paidOut: string) {
  await world.advance('P1D');
  const accountant = await openAs('owner');
  await accountant.goto(`${world.origin}/accounting/xero/GeneralLedger/ChartOfAccounts.aspx`);
  const amount = (table: string, row: RegExp) =>
    accountant.getByRole('table', { name: `${table} on ${TODAY}` }).getByRole('row', { name: row });
  // The books write '1234.50' where the report has '£1,234.50'; paidOut already comes in that
  // form.
  await expect(amount('Sales', /^Total/)).toContainText(today.replace(/[£,]/g, ''));
  await expect(amount('Everything else', /^Payouts/)).toContainText(paidOut);
}

// The 31st is a Tuesday, so a week that starts on Sunday or Monday holds both days, and yesterday
// belongs to the same month.
test.use({ at: `${TODAY}T15:00:00Z` });

const DEVICES = {
  desktop: {},
  phone: { viewport: { width: 390, height: 844 }, hasTouch: true, isMobile: true },
};

for (const [name, device] of Object.entries(DEVICES))
  test.describe(`on a ${name}`, () => {
    test.use(device);

    test('at the end of the month reports, pay, wallet and accounts agree, and lapsed clients come back', async ({
      page,
      world,
      openAs,
    }) => {
      // Ten minutes, for the whole chain runs as one test: later steps need what earlier ones read
      // or booked.
      test.setTimeout(600_000);
      await page.goto('/');
      await expect(bookings(page).first()).toBeVisible({ timeout: SALON_IS_BUILT });

      await test.step('The accounts are connected', () => connectAccounts(page));
      const accounts = await test.step('and have yesterday', () => readAccounts(page));
      const sold = await test.step('as the lists and reports have it', () => compareSales(page, accounts));
      await test.step('The team is paid by its timesheets', () => payTeam(page, sold));
      const texts = await test.step('Lapsed clients are invited', () => inviteLapsedClients(page, world));
      await test.step('two of them book', async () => {
        for (const invitation of texts.slice(0, 2)) await bookAsClient(page, openAs, invitation);
      });
      await test.step('and the campaign knows it', () => compareCampaign(page, texts.length));
      const paidOut = await test.step('The wallet is paid out', () => payOut(page));
      // Last, because it moves the clock a day on, after which Today and Yesterday would mean
      // other days.
      await test.step('and the books have the same sum', () => compareBooks(openAs, world, sold, paidOut));
    });
  });
