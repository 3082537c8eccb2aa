/*
 * Checks what a wallet shows: its balances, days, entries, filters and exported file, and what
 * remains usable when a part of it fails. Amounts are read from the page as text and turned into
 * numbers, then compared with one another or with an earlier reading, so the tests don't depend on
 * the seeded sums. A sale is made in a second window while the wallet stays open in the first.
 * Expected failures and held or failing answers are arranged before the action they concern.
 */
import { readFileSync } from 'node:fs';
import type { Page } from '@playwright/test';
import { violations } from '#journeys/accessibility.ts';
import { add, continueToPayment, openNewSale, saleTitle } from '#journeys/checkout/counter.ts';
import { expect, test } from '#journeys/harness.ts';
import { button, heading, qa } from '#journeys/locators.ts';

const MARYLEBONE = 'location-5000001';
/**
 * `rest` is appended as it is, so it needs its own leading slash or question mark.
 */
const walletOf = (id: string, rest = '') => `/quorvel/card-processing/drawer/wallet/${id}${rest}`;

/**
 * Keeps digits and dots only: £1,234.50 gives 1234.5, and the - of an empty balance gives 0. A
 * minus sign is lost. It reads once without waiting, so retry it where the value is still to
 * change.
 */
const amountIn = async (page: Page, id: string) =>
  Number((await qa(page, id).innerText()).replace(/[^\d.]/g, ''));
/**
 * Gives whole cents with their sign: −£0.90 becomes -90. The typographic minus is swapped first,
 * as Number doesn't know it. Rounding is needed because 0.29 * 100 is 28.999999999999996. Digits
 * of a date in the text would run into the amount.
 */
const cents = (text: string) => Math.round(Number(text.replace('−', '-').replaceAll(/[^\d.-]/g, '')) * 100);
const entries = (page: Page) => qa(page, 'wallet-entry');
const category = (page: Page, name: string) =>
  button(page.getByRole('group', { name: 'Activity types' }), name);
const days = (page: Page) => qa(page, 'wallet-day');

test('a sale by card shows in an open wallet less its fee, and can be paid out a working day later', async ({
  page,
  world,
  openAs,
}) => {
  await page.goto(walletOf(MARYLEBONE));
  await expect(days(page).first()).toContainText('Today');
  // The location's picture.
  await expect(qa(page, 'wallet').locator('img[src*="/storage/"]')).toBeVisible();
  // Both sums are taken before the sale, and the page isn't reloaded afterwards, so the changes
  // have to reach it by themselves.
  const before = await amountIn(page, 'pending-balance');
  const today = cents(await days(page).first().innerText());

  const till = await openAs('owner');
  await openNewSale(till, world);
  await add(till, 'Cut and finish');
  await continueToPayment(till);
  await button(till, /Terminal/).click();
  await button(till, 'Pay on terminal').click();
  await world.advance('PT3S');
  await expect(saleTitle(till)).toBeVisible();

  await expect(entries(page).first()).toContainText('£57.10');
  // The text is read only once per try, so the whole comparison is repeated until the day has
  // grown by 5710 cents, which is £58.00 less £0.90.
  await expect(async () => expect(cents(await days(page).first().innerText())).toBe(today + 5710)).toPass();
  await expect(async () =>
    expect(await amountIn(page, 'pending-balance')).toBeCloseTo(before + 57.1),
  ).toPass();
  // Read while the sale is still pending, so that the next day's sum can be built on it.
  const settled = await amountIn(page, 'settled-balance');

  await entries(page).first().getByRole('button').click();
  const details = page.getByRole('dialog', { name: 'Card payment' });
  await expect(qa(details, 'entry-amount')).toContainText('£58.00');
  await expect(qa(details, 'entry-fee')).toContainText('−£0.90');
  await expect(qa(details, 'row-summary')).toContainText('£57.10');
  await page.goBack();
  await expect(details).toBeHidden();

  await world.advance('P1D');
  await expect(qa(page, 'pending-balance')).toContainText('-');
  // Everything pending moves over. With 100 settled and 20 pending before the sale, 177.10 would
  // be expected here.
  expect(await amountIn(page, 'settled-balance')).toBeCloseTo(settled + before + 57.1);
});

test.describe('with an address of another business', () => {
  test('no other wallet opens in the place of one that is not there', async ({ page, world }) => {
    // Covers the whole loop, in which each address is answered with a 404.
    world.expectFailure('404 GET /services/wallets/entries');
    for (const id of ['location-9999999', 'location-7000001', 'merchant']) {
      await page.goto(walletOf(id));
      await expect(heading(page, 'This wallet couldn’t be found')).toBeVisible();
      // Only means something after the heading above, since nothing is visible on a page that is
      // still loading.
      await expect(button(page, 'Pay out')).toBeHidden();
    }
  });
});

test('a category chosen far down begins at the top, and its days, rows and file agree', async ({
  page,
  world,
}) => {
  await world.seed({ salon: 'main', counts: { walletEntries: 300 } });
  // Starts 40 entries down. If the offset outlived the choice of a category, the newest payouts
  // would be skipped.
  await page.goto(walletOf(MARYLEBONE, '/activity?account-activity-feed-offset=40'));
  await expect(entries(page)).not.toHaveCount(0);
  await category(page, 'Payouts').click();
  await expect(page).not.toHaveURL(/offset=40/);
  // Waits until no other entry is left. An empty list would pass as well, which is why a third row
  // is asked for below.
  await expect(entries(page).filter({ hasNotText: 'Payout' })).toHaveCount(0);
  await page.reload();
  await expect(category(page, 'Payouts')).toHaveAttribute('aria-pressed', 'true');
  await expect(entries(page).nth(2)).toBeVisible();
  const rows = await entries(page).count();
  // Cuts the first amount out of each text before `cents` sees it, so dates don't get into the
  // sum. A text without an amount makes it throw.
  const sumOf = async (texts: string[]) =>
    texts.reduce((sum, text) => sum + cents(/[−-]?£[\d,.]+/.exec(text)![0]), 0);
  expect(await sumOf(await days(page).allInnerTexts())).toBe(
    await sumOf(await entries(page).allInnerTexts()),
  );

  await button(page, 'Export').click();
  // The wait begins together with the click, as a download that started earlier would be missed.
  const [download] = await Promise.all([page.waitForEvent('download'), qa(page, 'export-csv').click()]);
  // `trim` takes off the last line end, which would otherwise count as an empty line. 30 rows make
  // 32 lines.
  const lines = readFileSync(await download.path(), 'utf8')
    .trim()
    .split('\r\n');
  // The titles come first, the totals last.
  expect(lines).toHaveLength(rows + 2);
  expect(lines.slice(1, -1).every((line) => line.includes('Payout'))).toBe(true);

  // A second press releases Payouts, so that Transfers alone is chosen.
  await category(page, 'Payouts').click();
  await category(page, 'Transfers').click();
  await expect(page.getByText('No results found')).toBeVisible();
});

test.describe('who sells as a merchant', () => {
  test.use({ person: 'self-employed' });
  test('has two wallets, and slow answers never mix them', async ({ page, world }) => {
    await page.goto('/calendar');
    await button(page, /Jun Takeda|Your account|Account/)
      .first()
      .click();
    await page.getByRole('menuitem', { name: 'Wallet' }).click();
    await button(page, 'Ok, got it').click();
    await expect(qa(page, 'pending-balance')).toContainText('£');
    await expect(entries(page).first()).toBeVisible();
    // What the merchant wallet shows now is the measure for the end of the test.
    const [count, pending] = [await entries(page).count(), await qa(page, 'pending-balance').textContent()];

    // Holds the entries of the personal wallet, the next ones asked for, until `answer` is called.
    // By then the merchant wallet is open again, and the late answer must not replace its rows.
    const answer = await world.hold({ address: '/entries', times: 1 });
    await qa(page, 'switch-wallet').click();
    await page.getByRole('menuitem', { name: 'Personal wallet' }).click();
    await expect(qa(page, 'balance')).toContainText('-');
    await expect(entries(page)).toHaveCount(0);
    await qa(page, 'switch-wallet').click();
    await page.getByRole('menuitem', { name: 'Merchant wallet' }).click();
    await answer();
    await expect(entries(page)).toHaveCount(count);
    await expect(qa(page, 'pending-balance')).toHaveText(pending!);
  });
});

test.describe('what fails', () => {
  test('has its own way to try again, and the rest stays usable', async ({ page, world }) => {
    await world.rule({ operation: 'payments_wallets', status: 500 });
    await page.goto(walletOf(MARYLEBONE));
    await expect(heading(page, 'We couldn’t load the balance')).toBeVisible();
    await expect(entries(page).first()).toBeVisible();
    // The rule isn't taken back before this press, which is still expected to succeed.
    await button(page, 'Retry').click();
    await expect(qa(page, 'balance')).toContainText('£');

    // Now the other way round: the entries fail and the balance has to stay.
    await world.rule({ address: '/entries', status: 500 });
    await page.reload();
    await expect(heading(page, 'Oops, something went wrong')).toBeVisible();
    await expect(qa(page, 'balance')).toContainText('£');
    await button(page, 'Retry').click();
    await expect(entries(page).first()).toBeVisible();
  });
});

test.describe('at 360 px', () => {
  test.use({ person: 'manager', viewport: { width: 360, height: 740 } });
  test('a manager finds only a wallet of their own, by keyboard, too', async ({ page }) => {
    // Asks for all wallets, but a manager must get the one that bears their own name.
    await page.goto(walletOf('all'));
    await expect(qa(page, 'balance')).toContainText('-');
    await expect(heading(page, 'Tomasz Lis')).toBeVisible();
    await expect(page.getByText('No recent activity')).toBeVisible();
    expect(await violations(page, '[role=dialog]')).toEqual([]);
    const width = await page.evaluate(() => document.documentElement.scrollWidth);
    // A document wider than the window would scroll sideways.
    expect(width).toBe(360);
    await page.keyboard.press('Escape');
    await expect(qa(page, 'balance')).toBeHidden();
  });
});
