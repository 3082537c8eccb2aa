/*
 * Checks the lists of the sales area: rows, totals, filters, paging, exported files and the
 * drawers that open over them. A test opens a list by its address, waits for rows, narrows or
 * sorts it, and then compares three views of the same data: the table, its totals row and the
 * downloaded file. The address carries the state of a list, so it is used both to see that a
 * choice took effect and to see that closing a drawer restored it. Since a list is read anew after
 * each change, a test has to wait for a visible sign of the new answer before it exports or
 * compares.
 */
import { readFile } from 'node:fs/promises';
import type { Page } from '@playwright/test';
import { violations } from '#journeys/accessibility.ts';
import { SALON_IS_BUILT } from '#journeys/calendar/grid.ts';
import { expect, test } from '#journeys/harness.ts';
import { tabTo } from '#journeys/keys.ts';
import { readCsv } from '#src/core/files/csv.ts';
import { add } from './counter.ts';
import { option, payInCash } from './sales.ts';
import { act, closeDrawer, openList, row, rows, sendRefund, voidOpenSale } from './salesLists.ts';
import { button, qa, pickEntry } from '#journeys/locators.ts';

const totals = (page: Page) => qa(page, 'totals-row');
/** The first drawer of its kind has to load its code. */
const expectDrawer = (page: Page) =>
  expect(page.getByRole('dialog').getByRole('heading').first()).toBeVisible({ timeout: SALON_IS_BUILT });
/**
 * More than one link can bear the name; the last one is pressed.
 */
const goTo = (page: Page, name: string) => page.getByRole('link', { name, exact: true }).last().click();

/** Named after the list and its period. */
async function fileOf(page: Page, format: 'csv' | 'xlsx') {
  await button(page, 'Export').click();
  // The wait for the download starts before the press, so a quick file isn't missed.
  const [download] = await Promise.all([page.waitForEvent('download'), qa(page, `export-${format}`).click()]);
  // For csv the pattern reads ^\w+ .* 2026\.csv$: one word, a period ending in the year, and the
  // extension. The backslashes are doubled because the pattern is built from a string.
  expect(download.suggestedFilename()).toMatch(new RegExp(`^\\w+ .* 2026\\.${format}$`));
  return readFile(await download.path());
}

/**
 * Downloads once and returns a lookup by column title, giving the cells in the order of the file.
 * The last one belongs to the totals line, which callers compare, pop or slice off.
 */
async function exported(page: Page) {
  const { columns, rows: lines } = readCsv(await fileOf(page, 'csv'));
  // An unknown title gives index -1 and thus a list of undefined, so it shows up as a failed
  // comparison and not as an error here.
  return (column: string) => lines.map(({ cells }) => cells[columns.indexOf(column)]!);
}

async function filterBy(page: Page, label: string, choice: string) {
  await button(page, /^Filters/).click();
  // These two filters use a picker of entries; the others are plain select boxes, where the option
  // is chosen by its label.
  if (['Team member', 'Location'].includes(label)) await pickEntry(page, label, choice);
  else await page.getByRole('combobox', { name: label }).selectOption({ label: choice });
  await button(page, 'Apply').click();
}

test.describe('in the morning, before anybody has paid', () => {
  // Sets the clock to an hour at which today's list is still empty, so each row below comes from
  // the test itself.
  test.use({ at: '2026-03-19T08:30:00Z' });
  test('a sale, its refund and a void show in both lists at once, and totals and files agree', async ({
    page,
  }) => {
    // Triples the time limit, as the test makes four sales and goes through both lists.
    test.slow();
    await page.goto('/sales/list?report-date-shortcut=today');
    await expect(page.getByText('No results found')).toBeVisible({ timeout: SALON_IS_BUILT });
    // Starts and ends on whichever list is open, without loading it again, so the row has to
    // appear by itself. The amount is in whole pounds, because ".00" is added to it for the check.
    async function sell(amount: string, ...names: string[]) {
      // The button is named differently from list to list, and both are used here.
      await button(page, /^(Create new sale|Add new)$/).click();
      await expectDrawer(page);
      await add(page, ...names);
      await payInCash(page, amount);
      await expect(qa(page, 'paid')).toContainText(`£${amount}.00`);
      await closeDrawer(page);
    }
    await sell('50', 'Fringe trim', 'Blow-dry');
    // A list of patterns also fixes the number and order of the rows. The £50.00 are £12.00 for
    // the trim and £38.00 for the blow-dry.
    await expect(rows(page)).toHaveText([/-1Walk-InCompleted.*£50.00/]);

    // The \D after the digit keeps -1 from matching a number such as -12.
    await act(row(page, /-1\D/), 'Refund sale');
    // Clears the whole selection first, so that only the trim is ticked and the refund comes to
    // £12.00 instead of £50.00.
    await page.getByRole('checkbox', { name: 'All items' }).uncheck();
    await qa(page, 'refund-row').filter({ hasText: 'Fringe trim' }).getByRole('checkbox').check();
    await sendRefund(page);
    await expect(qa(page, 'paid')).toContainText('£12.00');
    await closeDrawer(page);
    // Newest first. The page writes a true minus sign, whereas the file below has a plain hyphen.
    await expect(rows(page)).toHaveText([/-2\D.*Refunded.*−£12.00/, /-1\D.*£50.00/]);
    // 50 - 12 = 38; the second trim then raises it to 50, and voiding that one brings it back to
    // 38.
    await expect(totals(page)).toContainText('£38.00');

    await sell('12', 'Fringe trim');
    await expect(totals(page)).toContainText('£50.00');
    await row(page, /-3\D/).getByRole('link').first().click();
    await voidOpenSale(page);
    await closeDrawer(page);
    await expect(row(page, /-3\D/)).toContainText('Voided');
    await row(page, /-3\D/).getByRole('button', { name: 'Actions' }).click();
    // Shows that the menu is open before the entry a voided sale lacks is looked for.
    await expect(option(page, 'View sale')).toBeVisible();
    await expect(option(page, 'Email receipt')).toBeHidden();
    await page.keyboard.press('Escape');
    await expect(totals(page)).toContainText('£38.00');
    // The voided sale keeps its line with 0, followed by the refund, the first sale and the total:
    // 0 - 12 + 50 = 38.
    expect((await exported(page))('Total (GBP)')).toEqual(['0', '-12.00', '50.00', '38.00']);

    await goTo(page, 'Transactions');
    await expect(rows(page).first(), 'the list begins with today').toContainText('−£12.00');
    // The link leads to the list with its own period, so it has to be narrowed to today to be
    // comparable with the other one.
    await button(page, 'Month to date').click();
    await page.getByRole('combobox', { name: 'Date range' }).selectOption({ label: 'Today' });
    await button(page, 'Apply').click();
    // Only two rows: the voided sale stays in the list of sales but leaves no payment here.
    await expect(rows(page)).toHaveText([/Refund.*Cash.*−£12.00/, /Sale.*Cash.*£50.00/]);
    await expect(totals(page)).toContainText('£38.00');
    expect((await exported(page))('Amount (GBP)')).toEqual(['-12.00', '50.00', '38.00']);
    await sell('12', 'Fringe trim');
    await expect(totals(page)).toContainText('£50.00');
    await filterBy(page, 'Type', 'Refund');
    await expect(rows(page)).toHaveText([/−£12.00/]);
  });
});

test('totals and file cover every page; cells open their drawers, and closing keeps the place', async ({
  page,
}) => {
  await openList(page, 'list');
  await filterBy(page, 'Status', 'Completed');
  // One press sorts by the total, highest first. The comparison with the file further down depends
  // on this order.
  await page.getByRole('button', { name: 'Total', exact: true }).click();
  await expect(page.getByRole('columnheader', { name: 'Total' })).toHaveAttribute('aria-sort', 'descending');
  await button(page, 'Go to next page').click();
  await expect(page).toHaveURL(/offset=25/);
  // The address changes before the rows do; the table is no longer busy once the second page has
  // arrived.
  await expect(page.getByRole('table')).toHaveAttribute('aria-busy', 'false');

  // Excel files are zip archives.
  expect((await fileOf(page, 'xlsx')).toString('latin1', 0, 2)).toBe('PK');
  // Whole pence, because sums of decimal fractions drift: 19.99 * 100 gives 1998.9999999999998,
  // which rounds to 1999.
  const amounts = (await exported(page))('Total (GBP)').map((amount) => Math.round(Number(amount) * 100));
  // Takes the totals line off the list. It has to happen before the count and the sum, which would
  // otherwise include it.
  const total = amounts.pop()!;
  const count = amounts.length.toLocaleString('en');
  // With 25 rows to a page, an offset of 25 starts at result 26. The count comes from the file, so
  // the file must cover more than the page shown.
  await expect(qa(page, 'paging-text')).toHaveText(`Viewing 26 - 50 of ${count} results`);
  expect(amounts.reduce((sum, amount) => sum + amount)).toBe(total);
  await expect(totals(page)).toContainText((total / 100).toLocaleString('en', { minimumFractionDigits: 2 }));
  // Index 25 is the 26th line of the file and must be the first row of page two, which shows that
  // the file follows the order of the table.
  await expect(rows(page).first()).toContainText((amounts[25]! / 100).toFixed(2));

  // Holds filter, order and offset, so returning to exactly this address means that none of them
  // was lost.
  const place = page.url();
  const first = await rows(page).first().textContent();
  for (const [cell, address] of [
    ['INVOICE_DRAWER', /drawer\/sale\//],
    ['CUSTOMER_DRAWER', /drawer\/clients\//],
  ] as const) {
    // Matches the start of the attribute, as whatever follows the prefix differs.
    await page.locator(`a[data-qa^="${cell}"]`).first().click();
    await expect(page).toHaveURL(address);
    await expectDrawer(page);
    await closeDrawer(page);
    await expect(page).toHaveURL(place);
  }
  await expect(rows(page).first()).toHaveText(first!);
  await page.getByRole('searchbox', { name: 'Search' }).fill('cut');
  // A new search has other results, so the offset of the old ones must be dropped.
  await expect(page).not.toHaveURL(/offset=25/);
});

// Each entry gives the list with its query, the prefix of the cell to press and the address its
// drawer must have.
for (const [list, cell, address] of [
  ['appointments?report-search=blow', 'APPOINTMENT_DRAWER', /drawer\/appointments\//],
  ['packages?report-status=ACTIVE', 'PACKAGE_DRAWER', /drawer\/package\//],
] as const)
  test(`a cell of ${list} opens its drawer over the list`, async ({ page }) => {
    await openList(page, list);
    const place = page.url();
    await page.locator(`a[data-qa^="${cell}"]`).first().click();
    await expect(page).toHaveURL(address);
    await expectDrawer(page);
    await closeDrawer(page);
    await expect(page).toHaveURL(place);
  });

for (const list of ['list', 'transactions', 'appointments'])
  test(`${list} is narrowed to a team member and to a location`, async ({ page }) => {
    const count = qa(page, 'paging-text');
    await openList(page, list);
    // The text before any filter. Waiting for it to change keeps the export from running on the
    // unfiltered list.
    const all = await count.innerText();
    await filterBy(page, 'Team member', 'Priya Nair');
    await expect(count).not.toHaveText(all);
    // A sale may be the work of several, so that list has no such column.
    if (list !== 'list')
      expect(new Set((await exported(page))('Team member').slice(0, -1))).toEqual(new Set(['Priya Nair']));

    // Both filters apply together, and nothing of hers was done there. Removing her leaves Hackney
    // chosen, which the next choice then replaces.
    await filterBy(page, 'Location', 'Hackney');
    await expect(page.getByText('No results found')).toBeVisible();
    await button(page, 'Remove Team member: Priya Nair').click();
    await filterBy(page, 'Location', 'Shoreditch');
    await expect(rows(page).first()).toBeVisible();
    await expect(count).not.toHaveText(all);
    // The totals line is sliced off, as it belongs to no location. An empty list would fail too,
    // since its set would lack Shoreditch.
    expect(new Set((await exported(page))('Location').slice(0, -1))).toEqual(new Set(['Shoreditch']));
  });

test('the transactions of today are two presses away, and stay chosen', async ({ page }) => {
  await page.goto('/sales/transactions');
  await button(page, 'Month to date').click();
  await button(page, 'Today').click();
  await expect(page).toHaveURL(/report-date-shortcut=today/);
  // Leaves for another list and comes back by a link without a period, so the choice must have
  // been remembered.
  await page.getByRole('link', { name: 'Draft sales' }).click();
  await page.getByRole('link', { name: 'Transactions' }).click();
  await expect(button(page, 'Today')).toBeVisible();
  await expect(page).toHaveURL(/report-date-shortcut=today/);
});

test('a slow answer to an older search never replaces a newer one', async ({ page, world }) => {
  await openList(page, 'gift-cards');
  // Holds back only the answer to the first search, by 1500 ms, so that the second overtakes it.
  await world.rule({ method: 'GET', address: 'search=MAYA', late: 1500 });
  const older = page.waitForRequest(
    (request) => request.method() === 'GET' && request.url().includes('search=MAYA'),
  );
  await page.getByRole('searchbox', { name: 'Search' }).fill('MAYA');
  // Without waiting for this request to leave, the second text could replace the first before
  // anything was asked.
  const request = await older;
  await page.getByRole('searchbox', { name: 'Search' }).fill('LATE');
  await expect(rows(page)).toHaveText([/LATE-6R4V.*Expired/]);
  // Only when the late answer has arrived in full does the last check say anything; before that,
  // the rows could not have been replaced.
  await (await request.response())!.finished();
  await expect(rows(page)).toHaveText([/LATE-6R4V/]);
});

test('a voucher names its services, and the store’s orders keep their filters', async ({ page }) => {
  await openList(page, 'vouchers');
  await page.getByRole('link', { name: 'SKIN-5D8F' }).click();
  await expect(qa(page, 'services-modal')).toContainText('Express facial');
  await expect(qa(page, 'services-modal')).not.toContainText('Skin fade');
  await page.keyboard.press('Escape');

  await goTo(page, 'Store orders');
  await filterBy(page, 'Type', 'Delivery');
  await expect(rows(page)).toHaveText([/Paid/, /Shipped/, /Refunded/, /Completed/]);
  await goTo(page, 'Vouchers sold');
  await goTo(page, 'Store orders');
  // Four rows again, as before leaving, so the filter on the type survived the way there and back.
  await expect(rows(page)).toHaveCount(4);
});

/**
 * Path of the list, part of the address it reads from, and the heading it shows in a salon without
 * sales. The heading is null for the list that isn't visited there.
 */
const LISTS = [
  ['list', 'reports/sales_list', 'No sales yet'],
  ['transactions', 'reports/payment_transactions', 'No payments yet'],
  ['appointments', 'reports/appointments_list', 'No appointments yet'],
  ['gift-cards', 'reports/gift_cards_list', 'No gift cards sold yet'],
  ['vouchers', 'reports/vouchers_list', null],
  ['packages', 'reports/packages_list', 'No packages sold yet'],
  ['store-orders', 'reports/store_orders_list', 'No store orders yet'],
  ['paid-plans', 'paid-plan-instances', 'No memberships sold yet'],
] as const;

test.describe('at 360 px, by keyboard', () => {
  test.use({ viewport: { width: 360, height: 740 } });

  for (const [list, address] of LISTS)
    test(`${list} loads, fails, comes back, finds nothing and opens a row`, async ({ page, world }) => {
      // Keeps the first read waiting until release is called, so the busy state can be seen, and
      // then answers it with a 500.
      const release = await world.hold({ method: 'GET', address, status: 500 });
      await page.goto(`/sales/${list}`);
      await expect(page.getByRole('table')).toHaveAttribute('aria-busy', 'true', { timeout: SALON_IS_BUILT });
      await release();
      await tabTo(button(page, 'Retry'), 'Enter');
      await expect(rows(page).first()).toBeVisible();
      // The content is exactly as wide as its box, so nothing has to be scrolled sideways.
      expect(await qa(page, 'report-page').evaluate((box) => box.scrollWidth - box.clientWidth)).toBe(0);
      expect((await page.getByRole('table').boundingBox())!.width).toBeLessThanOrEqual(320);
      expect(await violations(page, 'main', true)).toEqual([]);

      // Starts over from a fresh page, so the search is reached by tabbing from the beginning.
      await page.reload();
      await tabTo(page.getByRole('searchbox', { name: 'Search' }));
      await page.keyboard.type('zzzz');
      await expect(page.getByText('No results found')).toBeVisible();
      await tabTo(button(page, 'Clear all'), 'Enter');
      await tabTo(rows(page).first().getByRole('button', { name: 'Actions' }), 'Enter');
      // Opening by keyboard has to move the focus into the menu; the next Enter acts on whatever
      // is focused.
      await expect(page.getByRole('menuitem').first()).toBeFocused();
      await page.keyboard.press('Enter');
      // A row opens either a drawer or a page of its own, as the memberships do.
      await expect(page).toHaveURL(/\/drawer\/|\/details\//);
    });
});

test('a new salon has sold nothing yet, and has no list of vouchers', async ({ page, world }) => {
  await world.seed({ salon: 'empty' });
  // Leaves out the entry whose heading is null, which is what makes the assertion on header hold.
  for (const [list, , header] of LISTS.filter((one) => one[2])) {
    await page.goto(`/sales/${list}`);
    await expect(page.getByText(header!)).toBeVisible({ timeout: SALON_IS_BUILT });
  }
  await expect(page.getByRole('link', { name: 'Vouchers sold' })).toBeHidden();
});

test('a stylist is offered only her drafts, and is told so at the other lists', async ({ openAs }) => {
  const page = await openAs('stylist');
  await page.goto('/sales');
  await expect(page).toHaveURL(/\/sales\/orders/, { timeout: SALON_IS_BUILT });
  await expect(page.getByRole('link', { name: 'Transactions' })).toBeHidden();
  await page.goto('/sales/gift-cards');
  await expect(page.getByText(/permission/i).first()).toBeVisible();
  // Checked after the message is there, because a page still loading would have no rows either.
  await expect(rows(page)).toHaveCount(0);
});
