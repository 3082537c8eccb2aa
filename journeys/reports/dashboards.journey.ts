import type { Page } from '@playwright/test';
import { violations } from '#journeys/accessibility.ts';
import { SALON_IS_BUILT } from '#journeys/calendar/grid.ts';
import { expect, test } from '#journeys/harness.ts';
import { button } from '#journeys/locators.ts';

const widget = (page: Page, name: string) => page.getByRole('region', { name, exact: true });
const LOYALTY = '/analytics/reports/loyalty_dashboard';

test('the reports’ home leads to the dashboards, and a figure to its report', async ({ page }) => {
  await page.goto('/analytics/list?group=dashboards');
  await page.getByRole('link', { name: /^Online presence/ }).click({ timeout: SALON_IS_BUILT });
  await expect(page).toHaveURL('/analytics/reports/online_presence');
  await expect(page.getByText(/^Last updated/)).toBeVisible();
  expect(await violations(page)).toEqual([]);

  const channels = widget(page, 'Appointments by channel');
  await expect(channels).toContainText('Quorvel marketplace');
  await channels.getByRole('link', { name: 'View Appointments by channel' }).click();
  await expect(page).toHaveURL(/reports\/appointments\?.*groupBy=channel/);
  await expect(page.getByRole('table')).toContainText('Quorvel marketplace');
});

test('a loyalty dashboard has its places on every width, and its section in the address', async ({
  page,
}) => {
  await page.setViewportSize({ width: 1440, height: 900 });
  await page.goto(LOYALTY);
  const places = async () => {
    const names = ['Sales to members', 'Points earned', 'Points used', 'Sales to referred clients'];
    const boxes = await Promise.all(
      [...names, 'Members by tier'].map((name) => widget(page, name).boundingBox()),
    );
    const rows = Map.groupBy(boxes, (box) => Math.round(box!.y));
    return [...rows.values()].map((row) => row.length);
  };
  await expect(widget(page, 'Sales to members')).toBeVisible({ timeout: SALON_IS_BUILT });
  expect(await places()).toEqual([1, 3, 1]);
  await page.setViewportSize({ width: 900, height: 900 });
  expect(await places()).toEqual([1, 2, 1, 1]);
  await page.setViewportSize({ width: 390, height: 800 });
  expect(await places()).toEqual([1, 1, 1, 1, 1]);

  await page.getByRole('tab', { name: 'Referrals' }).click();
  await expect(page).toHaveURL(/section=referrals/);
  await page.reload();
  await expect(widget(page, 'Top referrers')).toBeVisible();
});

test.describe('when the service fails', () => {
  test('there is one way to try again, and it brings all back', async ({ page, world }) => {
    await world.rule({ operation: 'getDashboard', status: 500 });
    await page.goto('/analytics/reports/online_presence');
    await expect(page.getByText('Something went wrong')).toHaveCount(1, { timeout: SALON_IS_BUILT });
    await button(page, 'Retry').click();
    await expect(widget(page, 'New reviews')).toBeVisible();
  });
});

test('a team member’s drawer opens with their figures, of the days that one chooses', async ({ page }) => {
  await page.goto('/team/drawer/team-member/5000003');
  const drawer = page.getByRole('dialog', { name: 'Amara Osei' });
  const sales = drawer.getByRole('region', { name: 'Total sales' });
  await expect(sales).toContainText('£', { timeout: SALON_IS_BUILT });
  await button(drawer, 'This week').click();
  await page.getByRole('menuitemradio', { name: 'Last month' }).click();
  await expect(page).toHaveURL(/embeded-dashboard-shortcut=last_month/);
  await expect(sales).toContainText('£');
  expect(await violations(page)).toEqual([]);
  await drawer.getByRole('link', { name: 'View report' }).click();
  await expect(page).toHaveURL(/reports\/performance\?shortcut=last_month&report-employee-id=5000003/);
});
