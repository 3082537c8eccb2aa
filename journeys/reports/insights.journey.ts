import type { Locator, Page } from '@playwright/test';
import { violations } from '#journeys/accessibility.ts';
import { SALON_IS_BUILT } from '#journeys/calendar/grid.ts';
import { add, amountField, continueToPayment, openNewSale, payNow } from '#journeys/checkout/counter.ts';
import { expect, test } from '#journeys/harness.ts';
import { button } from '#journeys/locators.ts';

const region = (place: Page | Locator, name: string) => place.getByRole('region', { name, exact: true });
const drawer = (page: Page) => page.getByRole('dialog', { name: 'Performance insights' });

async function amountIn(card: Locator) {
  const [, amount = ''] = /£([\d,.]+)/.exec(await card.innerText()) ?? [];
  return Number(amount.replaceAll(',', ''));
}

test('a sale in another window raises the week’s sales at once, and its report has the same total', async ({
  page,
  openAs,
  world,
}) => {
  await page.goto('/dashboard');
  const sales = region(page, 'Total sales');
  await expect(sales).toContainText('£', { timeout: SALON_IS_BUILT });
  await expect(region(page, 'Top team members').getByRole('row').nth(1)).toContainText('£');
  expect(await violations(page)).toEqual([]);
  const before = await amountIn(sales);

  const counter = await openAs('owner');
  await openNewSale(counter, world);
  await add(counter, 'Fringe trim');
  await continueToPayment(counter);
  await button(counter, 'Cash').click();
  await amountField(counter).press('Enter');
  await payNow(counter);
  await expect.poll(async () => ((await amountIn(sales)) - before).toFixed(2)).toBe('12.00');

  const now = await amountIn(sales);
  await sales.getByRole('link', { name: 'View Total sales' }).click();
  await expect(page).toHaveURL(/reports\/sales_summary\?dateFrom=2026-03-16&dateTo=2026-03-19/);
  const total = page.getByRole('row', { name: /^Total/ }).last();
  await expect.poll(() => amountIn(total.getByRole('cell').last())).toBe(now);
});

test('the drawer keeps period and location through a reload, and leaves the calendar as it was', async ({
  page,
}) => {
  await page.goto('/calendar');
  await page.getByRole('link', { name: 'Performance insights' }).click({ timeout: SALON_IS_BUILT });
  const sales = region(drawer(page), 'Total sales');
  await expect(sales).toContainText('vs this time last week');
  expect(await violations(page, '[role="dialog"]')).toEqual([]);

  await button(drawer(page), 'Week').click();
  await expect(sales).toContainText('vs the same days last week');
  const everywhere = await amountIn(sales);
  await drawer(page).getByRole('combobox', { name: 'Locations' }).click();
  await page.getByRole('checkbox', { name: 'Shoreditch' }).check();
  await page.keyboard.press('Escape');
  await expect.poll(() => amountIn(sales)).toBeLessThan(everywhere);
  await page.reload();
  await expect(page).toHaveURL(/performance_insights_period=week/);
  await expect(sales).toContainText('vs the same days last week');

  await button(drawer(page), 'Close').click();
  await expect(page).toHaveURL(/\/calendar(\?(?!.*performance_insights).*)?$/);
});

test('each period can be read whole, in French, too', async ({ page }) => {
  await page.goto('/calendar/drawer/performance-insights?lang=fr');
  const today = button(page, 'Aujourd’hui').and(page.locator('[aria-pressed]'));
  await expect(today).toBeVisible({ timeout: SALON_IS_BUILT });
  const periods = page.getByRole('group').filter({ has: today }).getByRole('button');
  const cut = await periods.evaluateAll((all) =>
    all
      .filter((one) => [...one.children].some((part) => part.scrollWidth > part.clientWidth))
      .map((one) => one.textContent),
  );
  expect(cut).toEqual([]);
});

test('an unknown period is today, and what is scheduled leads to the next seven days', async ({ page }) => {
  await page.goto('/calendar/drawer/performance-drawer?performance_insights_period=year');
  await expect(button(drawer(page), 'Today')).toHaveAttribute('aria-pressed', 'true', {
    timeout: SALON_IS_BUILT,
  });
  const scheduled = region(drawer(page), 'Scheduled appointments').getByRole('link');
  const count = await scheduled.innerText();
  await scheduled.click();
  await expect(page).toHaveURL(/reports\/appointments\?.*dateFrom=2026-03-20&dateTo=2026-03-26/);
  // The report excludes canceled ones, with a filter that can be removed.
  await expect(button(page, /^Remove Status/)).toHaveCount(1);
  const total = page.getByRole('row', { name: /^Total/ }).last();
  await expect(total.getByRole('cell', { name: count, exact: true })).toBeVisible();
});

test.describe('when the service fails', () => {
  test('one "Retry" brings all the figures back', async ({ page, world }) => {
    await world.rule({ operation: 'performanceDashboard', status: 500 });
    await page.goto('/calendar/drawer/performance-insights');
    await expect(drawer(page).getByText('Something went wrong')).toHaveCount(1, { timeout: SALON_IS_BUILT });
    await button(drawer(page), 'Retry').click();
    await expect(region(drawer(page), 'Total sales')).toContainText('£');
  });
});

test.describe('as somebody without a right to reports', () => {
  test.use({ person: 'trainee' });
  test('there is no icon, and the addresses lead to the first page', async ({ page }) => {
    await page.goto('/calendar/drawer/performance-insights');
    await expect(page).toHaveURL(/\/clients\/list$/, { timeout: SALON_IS_BUILT });
    await expect(page.getByRole('link', { name: 'Performance insights' })).toBeHidden();
    await page.goto('/dashboard');
    await expect(page).toHaveURL(/\/clients\/list$/);
  });
});

test('the pages of fixed widgets follow the days that are chosen', async ({ page }) => {
  await page.goto('/analytics/reports/performance?shortcut=last_30_days');
  const sales = region(page, 'Total sales');
  await expect(sales).toContainText('Booking link', { timeout: SALON_IS_BUILT });
  await expect(region(page, 'Occupancy')).toContainText('%');
  expect(await violations(page)).toEqual([]);
  const month = await amountIn(sales);
  await page.goto('/analytics/reports/performance?shortcut=today');
  await expect(region(page, 'Occupancy')).toContainText('%');
  expect(await amountIn(sales)).toBeLessThan(month);

  await page.goto('/analytics/reports/online-presence?shortcut=last_30_days');
  await expect(region(page, 'Best-selling services')).toContainText('£');
  expect(await violations(page)).toEqual([]);
});
