/*
 * Checks the reports under /analytics/reports in a real browser: totals that follow sales and
 * refunds, ranges and groupings kept in the address, columns and filters, and whose figures a
 * person may see. Tests that expect a filled table enter through open, which waits for its total
 * row; those that expect a message instead go to the address themselves. The describe blocks set
 * the clock, time zone, screen or person for the tests inside them. Locators are lazy, so the
 * small helpers at the top find the current table again after each change.
 */
import type { Page } from '@playwright/test';
import { violations } from '#journeys/accessibility.ts';
import { SALON_IS_BUILT } from '#journeys/calendar/grid.ts';
import { add } from '#journeys/checkout/counter.ts';
import { choose, payInCash } from '#journeys/checkout/sales.ts';
import { closeDrawer, sendRefund } from '#journeys/checkout/salesLists.ts';
import { expect, test } from '#journeys/harness.ts';
import { missedByTab, tabTo } from '#journeys/keys.ts';
import { button, heading, qa } from '#journeys/locators.ts';

const totals = (page: Page) => page.getByRole('row', { name: /^Total/ });
const header = (page: Page, name: string) => page.getByRole('columnheader', { name });
const headers = (page: Page) => page.getByRole('columnheader');
const choice = (page: Page, name: string) => page.getByRole('combobox', { name });
/**
 * Selects by the label that is shown, not by the option's value: 'Day' here is the option whose
 * value is 'day'.
 */
const groupBy = (page: Page, name: string) => choice(page, 'Group by').selectOption({ label: name });

/**
 * Returns only when a total row is there, so it can't be used for a report that is empty, too
 * large or forbidden; it would wait until the timeout.
 */
async function open(page: Page, address: string) {
  await page.goto(`/analytics/reports/${address}`);
  await expect(totals(page).first()).toBeVisible({ timeout: SALON_IS_BUILT });
}

test.describe('in the morning, before anybody has paid', () => {
  test.use({ at: '2026-03-19T08:30:00Z' });
  test('what is sold and refunded over a report counts in it at once, however it is grouped', async ({
    page,
  }) => {
    test.slow();
    await page.goto('/analytics/reports/sales_summary?shortcut=today');
    await expect(page.getByText('No results found')).toBeVisible({ timeout: SALON_IS_BUILT });
    // The sale is opened in a drawer on top of the report, with the report's own query kept. When
    // the drawer closes, the same range is still there to be checked.
    const { pathname, search } = new URL(page.url());
    await page.goto(`${pathname}/drawer/new-sale${search}`);
    await add(page, 'Fringe trim', 'Blow-dry');
    await payInCash(page, '50');
    // The two items come to £50.00. After Fringe trim alone is refunded £38.00 is left, so the
    // refund is worth £12.00.
    await expect(totals(page)).toContainText('£50.00');
    await choose(page, 'Refund sale');
    // 'All items' is cleared first; otherwise Blow-dry would be refunded too and the total
    // wouldn't be £38.00.
    await page.getByRole('checkbox', { name: 'All items' }).uncheck();
    await qa(page, 'refund-row').filter({ hasText: 'Fringe trim' }).getByRole('checkbox').check();
    await sendRefund(page);
    await closeDrawer(page);
    for (const name of ['Service or product', 'Location', 'Team member', 'Sale', 'Day']) {
      await groupBy(page, name);
      // The header is awaited before the total, because £38.00 also stood in the table of the
      // grouping before. first() is needed as names match by substring: 'Sale' also finds 'Net
      // sales' and 'Total sales'.
      await expect(header(page, name).first()).toBeVisible();
      await expect(totals(page)).toContainText('£38.00');
    }
    // Taken after the loop, so it carries the last grouping, Day. Opening it again later shows
    // that the address alone brings the grouping back.
    const copied = page.url();
    await page.goto('/sales/list?report-date-shortcut=today');
    await expect(qa(page, 'totals-row')).toContainText('£38.00');
    await page.goto(copied);
    await expect(header(page, 'Day')).toBeVisible();
    await expect(choice(page, 'Group by')).toHaveValue('day');
  });
});

test('too many days for a table are said to be, and a month for each row is not', async ({ page }) => {
  await page.goto('/analytics/reports/sales_summary?shortcut=all_past_time&groupBy=day');
  await expect(page.getByText('Timeframe too large')).toBeVisible({ timeout: SALON_IS_BUILT });
  // Only the grouping changes, not the range: the same past fits into the table once a row stands
  // for a month.
  await groupBy(page, 'Month');
  await expect(page.getByRole('rowheader', { name: 'Jan 2026' })).toBeVisible();
  await expect(totals(page)).toBeVisible();
});

test.describe('with a line that fails', () => {
  test('a report that can’t be read says so, and a late answer to an earlier range never shows', async ({
    page,
    world,
  }) => {
    await open(page, 'sales_summary?shortcut=last_7_days');
    const sold = totals(page).getByRole('cell').last();
    const week = await sold.innerText();
    // The request held back is the one for the last 7 days by month. The test goes on to yesterday
    // and releases it only after yesterday's total has been read, so the older answer arrives
    // last.
    const release = await world.hold({ method: 'POST', address: '/services/reporting' });
    await groupBy(page, 'Month');
    await page.getByRole('button', { name: 'Last 7 days' }).click();
    await choice(page, 'Date range').selectOption({ label: 'Yesterday' });
    await button(page, 'Apply').click();
    await expect(page).toHaveURL(/shortcut=yesterday/);
    // innerText reads once and doesn't retry, so the total has to have changed before yesterday's
    // figure is taken.
    await expect(sold).not.toHaveText(week);
    const yesterday = await sold.innerText();
    await release();
    // Gives the released answer time to come in. The single read after it would then show the
    // older range if the page had used that answer.
    await page.waitForLoadState('networkidle');
    expect(await sold.innerText()).toBe(yesterday);

    // Nothing lifts this rule before 'Refresh page' is pressed, yet the table is expected back, so
    // the test counts on the failure being used up by then.
    await world.rule({ method: 'POST', address: '/services/reporting', status: 500 });
    await groupBy(page, 'Location');
    await expect(page.getByText('Report data can’t be fetched')).toBeVisible();
    await button(page, 'Refresh page').click();
    await expect(header(page, 'Location')).toBeVisible({ timeout: SALON_IS_BUILT });
  });
});

test('columns are hidden and moved without a mouse; a custom report keeps it, a standard one until it is left', async ({
  page,
}) => {
  // Hides Taxes and Tips by keyboard alone. The argument is the name of the button that ends it:
  // 'Apply' on a standard report, 'Save' on a custom one.
  const hideTwo = async (done: string) => {
    await tabTo(button(page, 'Customize'), 'Enter');
    const panel = page.getByRole('dialog', { name: 'Customize report' });
    await expect(panel).toBeVisible();
    for (const name of ['Taxes', 'Tips']) {
      const box = panel.getByRole('checkbox', { name });
      // Space toggles, so a column that is already hidden must be left alone or it would come
      // back. With two of the five hidden, the panel says 3 of 5.
      if (await box.isChecked()) await tabTo(box, 'Space');
    }
    await expect(panel.getByText('3 of 5 available shown')).toBeVisible();
    await tabTo(button(panel, done), 'Enter');
    await expect(panel).toBeHidden();
  };
  await open(page, 'sales_summary');
  await hideTwo('Apply');
  // Given an array, toContainText wants these texts in this order, though other headers may stand
  // between them. That makes it a check of the column order too.
  await expect(headers(page)).toContainText(['Team member', 'Items sold', 'Net sales', 'Total sales']);
  await tabTo(button(page, 'Move column Total sales'), 'Space');
  await expect(page.getByText('Picked up column Total sales.')).toBeAttached();
  // The drag library starts to listen for keys a moment later.
  await page.evaluate(() => new Promise((resolve) => setTimeout(resolve)));
  await page.keyboard.press('ArrowLeft');
  await expect(page.getByText('Total sales moved to where Net sales was.')).toBeAttached();
  // The second Space drops the column where the arrow key took it. Until then it is still picked
  // up.
  await page.keyboard.press('Space');
  await expect(headers(page)).toContainText(['Team member', 'Items sold', 'Total sales', 'Net sales']);
  await page.reload();
  // A reload counts as leaving a standard report: the hidden column is back.
  await expect(header(page, 'Taxes')).toBeVisible();

  await open(page, '5000001');
  await expect(heading(page, 'Team sales')).toBeVisible();
  await expect(header(page, 'Tips')).toBeVisible();
  await hideTwo('Save');
  await expect(page.getByText('Report saved.')).toBeVisible();
  await page.reload();
  // The custom report has an order of its own, with Total sales first, and keeps it after the
  // reload together with the hidden columns.
  await expect(headers(page)).toContainText(['Team member', 'Total sales', 'Items sold', 'Net sales']);
  await expect(header(page, 'Tips')).toBeHidden();
});

test('team members are searched for, in the order of the alphabet, and all but one chosen', async ({
  page,
}) => {
  await open(page, 'sales_summary?compareTo=previous_period');
  await expect(qa(page, 'comparison-label')).toHaveText('1 Feb - 19 Feb 2026');
  await expect(page.getByText('Shared with everyone')).toBeVisible();
  await button(page, /^Filters/).click();
  await expect(page).toHaveURL(/\/filters-drawer/);
  await page.getByRole('combobox', { name: 'Team member', exact: true }).click();
  const list = page.getByRole('dialog').last();
  const inOrder = ['Amara Osei', 'Callum Reid', 'Dayo Alabi', 'Priya Nair', 'Sofia Reis'];
  // Joined with '.*', the names have to appear in just this order, with anything in between.
  await expect(list).toContainText(new RegExp(inOrder.join('.*')));
  // Everybody is chosen first and one is then taken out while the list is narrowed by a search.
  // The total row at the end shows that the others, out of sight during the search, were still
  // chosen.
  await list.getByRole('checkbox', { name: 'All team members' }).check();
  await list.getByRole('searchbox', { name: 'Name or phone number' }).fill('priya');
  await list.getByRole('checkbox', { name: 'Priya Nair' }).uncheck();
  await page.keyboard.press('Escape');
  await button(page, 'Apply').click();
  await expect(page.getByRole('rowheader', { name: 'Priya Nair' })).toBeHidden();
  await expect(totals(page)).toBeVisible();
});

test.describe('a salon where it is tomorrow already', () => {
  // At 21:30 UTC on 9 March it is 08:30 on 10 March in Sydney (UTC+11), but 14:30 on 9 March in
  // the browser's Los Angeles (UTC-7). A calendar that went by the browser would refuse March 10.
  test.use({ at: '2026-03-09T21:30:00Z', timezoneId: 'America/Los_Angeles' });

  test('days are the business’s: its today can be picked, its tomorrow can’t', async ({ page, world }) => {
    await world.seed({ salon: 'Sydney' });
    await open(page, 'appointments?shortcut=today');
    await button(page, 'Today').click();
    const day = (name: string) => page.getByRole('gridcell').getByRole('button', { name });
    await expect(day('March 11')).toBeDisabled();
    await day('March 9').click();
    await day('March 10').click();
    await button(page, 'Apply').click();
    await expect(page).toHaveURL(/dateTo=2026-03-10/);
    await expect(button(page, '9 Mar - 10 Mar 2026')).toBeVisible();
    // Reading the dates back from the address is a second chance to slip by a day between the two
    // zones, so both the label and the address are checked again.
    await page.reload();
    await expect(button(page, '9 Mar - 10 Mar 2026')).toBeVisible();
    await expect(page).toHaveURL(/dateTo=2026-03-10/);

    // This range is compared with the same weekdays one week earlier: 3 January less 7 days is 27
    // December, and 6 January less 7 is 30 December. The four days directly before it would have
    // been 30 December to 2 January.
    await page.goto(
      '/analytics/reports/sales_summary?dateFrom=2026-01-03&dateTo=2026-01-06&compareTo=previous_period',
    );
    await expect(qa(page, 'comparison-label')).toHaveText('27 Dec - 30 Dec 2025');
  });
});

test.describe('on a phone', () => {
  test.use({ viewport: { width: 360, height: 740 }, hasTouch: true, isMobile: true });

  test('the first column stays in view, and everything can be reached', async ({ page }) => {
    await open(page, 'sales_summary');
    // boundingBox gives null for an element that isn't visible, so the assertion with '!' also
    // relies on the total being shown.
    const total = (await totals(page).getByText(/^£/).first().boundingBox())!;
    expect(total.x + total.width).toBeLessThanOrEqual(360);
    const name = page.getByRole('rowheader', { name: 'Priya Nair' });
    const before = (await name.boundingBox())!.x;
    // The browser stops at the furthest point it can scroll to, so 9999 means the far right,
    // whatever the width of the table. The last amount must then lie within the 360 pixels and the
    // name must not have moved.
    await page
      .getByRole('rowgroup')
      .nth(1)
      .evaluate((rows) => rows.scrollTo({ left: 9999 }));
    const last = (await page.getByRole('cell', { name: /^£/ }).last().boundingBox())!;
    expect(last.x + last.width).toBeLessThanOrEqual(360);
    expect((await name.boundingBox())!.x).toBe(before);
    // Only the table may scroll sideways. A document wider than the screen would move the whole
    // page.
    expect(await page.evaluate(() => document.documentElement.scrollWidth)).toBeLessThanOrEqual(360);
    expect(await missedByTab(qa(page, 'report-page'))).toEqual([]);
    expect(await violations(page)).toEqual([]);
  });
});

test.describe('as a stylist', () => {
  test.use({ person: 'stylist' });

  test('one’s own figures alone, also with a colleague in the address', async ({ page }) => {
    await open(page, 'sales_summary?shortcut=last_30_days&report-employee-id=5000001');
    await expect(page.getByRole('rowheader', { name: 'Amara Osei' })).toBeVisible();
    // Three rows leave room for the column headers, Amara Osei and the total, but not for the
    // colleague named in the address.
    await expect(page.getByRole('row')).toHaveCount(3);
    // The owner's own report.
    await page.goto('/analytics/reports/5000001');
    await expect(heading(page, 'You don’t have permissions to view this report')).toBeVisible();
    await button(page, 'Go to all reports').click();
    // Awaited first, so that the check for 'Stock on hand' runs on a list that has loaded; on an
    // empty page it would pass at once.
    await expect(page.getByText('Sales summary')).toBeVisible();
    await expect(page.getByText('Stock on hand')).toBeHidden();
  });
});
