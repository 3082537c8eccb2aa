// What a window shows that stays open while others work.
import { mutateAsOwner, saveAsOwner } from '#journeys/asOwner.ts';
import { SALON_IS_BUILT } from '#journeys/calendar/grid.ts';
import { openList, rows } from '#journeys/checkout/salesLists.ts';
import { expect, test, type World } from '#journeys/harness.ts';
import { button } from '#journeys/locators.ts';

/**
 * The location and the role have the same number but belong to different tables, so they aren't
 * interchangeable.
 */
const [MARYLEBONE, AMARA, JUN, MANAGER] = ['5000001', '5000003', '5000004', '5000001'];

/** Everything that every page takes for granted. */
async function changeTheBusiness(world: World) {
  // These requests come from the test and not from the open page, so they also get through while
  // that page is offline.
  await saveAsOwner(world, `PATCH /api/v2/employees/${JUN}?__pid=5`, {
    attributes: { lastName: 'Tanaka' },
  });
  await saveAsOwner(world, `PATCH /api/locations/${MARYLEBONE}?__pid=5`, {
    attributes: { name: 'Baker Street' },
  });
  // The closed day lies in the week that the calendar shows, so it can be seen there without
  // moving to another date.
  await saveAsOwner(world, 'POST /api/closed-dates?__pid=5', {
    attributes: { start: '2026-03-20', end: '2026-03-20', description: 'Flood', allLocations: true },
  });
  // Both settings leave a visible mark: with 24 hours the label “9:00 AM” goes away, and with 0
  // the week begins on a Sunday. For March 19, 2026, a Thursday, that is March 15 to 21.
  await saveAsOwner(world, 'PATCH /api/provider-time-and-calendar-settings-update-requests?__pid=5', {
    attributes: { timeFormat: '24h', weekStart: 0, appointmentColorSource: 'status' },
  });
  // The manager is the one who has the calendar open, so this takes a right away from somebody in
  // the middle of work.
  const permissions = [{ permission: 'ACCESS_REPORTS', granted: false }];
  const command = `mutation ($input: Partners_UpdateProviderRolePermissionsInput!) {
    Partners_updateProviderRolePermissions(input: $input) { id }
  }`;
  await mutateAsOwner(world, command, { input: { roleId: MANAGER, permissions } });
}

test.describe('a calendar that stays open', () => {
  test.use({ person: 'manager', isFirstVisit: true });

  for (const [name, isAway] of [
    ['follows the settings, the team and one’s own rights', false],
    ['catches up with them after sleep', true],
  ] as const)
    test(name, async ({ page, world }) => {
      await page.goto('/calendar?view=week&date=2026-03-19&calendar_selected_resources=e-all');
      const grid = page.getByRole('main');
      await expect(grid.getByText('9:00 AM').first()).toBeVisible({ timeout: SALON_IS_BUILT });
      await expect(grid.getByText('Jun Takeda')).toBeVisible();
      // The page is cut off before anything changes, so it can't hear of the changes one by one
      // and has to catch up once the line is back.
      if (isAway) {
        await page.context().setOffline(true);
        await world.push({ drop: true });
      }
      await changeTheBusiness(world);
      await page.context().setOffline(false);

      await expect(grid.getByText('Jun Tanaka')).toBeVisible();
      await expect(page.getByRole('button', { name: 'Baker Street' })).toBeVisible();
      await expect(page.getByRole('heading', { level: 1 })).toHaveText('March 15 – 21');
      await expect(page.getByRole('button', { name: '20 Friday Closed' })).toBeVisible();
      // What must be gone is checked after what must have appeared. On a page that is still empty,
      // a count of zero would prove nothing.
      await expect(grid.getByText('9:00 AM')).toHaveCount(0);
      await expect(page.getByRole('link', { name: 'Reports' })).toHaveCount(0);
    });
});

test.describe('a page left open overnight', () => {
  // Twenty to nine in the evening: twelve hours later it is 8:40 on March 20, so both the date and
  // the greeting have to change.
  test.use({ at: '2026-03-19T20:40:00Z' });

  test('begins the new day in the morning', async ({ page, world }) => {
    const home = await page.context().newPage();
    await home.goto('/dashboard');
    const insights = await page.context().newPage();
    await insights.goto('/calendar/drawer/performance-insights');
    const sales = insights.getByRole('dialog').getByRole('region', { name: 'Total sales', exact: true });
    // Asks for a digit other than zero before the decimal point: “£1,250.00” matches, “£0.00”
    // doesn't. Without sales on the first day, the zero at the end would show nothing.
    await expect(sales).toContainText(/£[\d,]*[1-9]/);
    await openList(page, 'list');
    await button(page, 'Month to date').click();
    // “Today” is relative. The list has to move on from March 19 to March 20 by itself, where it
    // has no rows yet.
    await page.getByRole('combobox', { name: 'Date range' }).selectOption({ label: 'Today' });
    await button(page, 'Apply').click();
    await expect(rows(page).first()).toContainText('Mar 19');
    await expect(home.getByRole('heading', { name: 'Good evening, Priya' })).toBeVisible();

    // The service and the browser have separate clocks, and both must go forward by the same
    // twelve hours. The pages share the clock of their window, so one call moves all three.
    await world.advance('PT12H');
    await page.clock.fastForward('12:00:00');
    await expect(home.getByRole('heading', { name: 'Good morning, Priya' })).toBeVisible();
    await expect(rows(page)).toHaveCount(0);
    await insights.bringToFront();
    await expect(sales).toContainText('£0.00');
  });
});

test.describe('who is archived while working', () => {
  test.use({ isFirstVisit: true });

  for (const [name, isAway] of [
    ['leaves at once', false],
    ['leaves after sleep', true],
  ] as const)
    test(name, async ({ openAs, world }) => {
      const page = await openAs('stylist');
      await page.goto('/clients/list');
      // Counting starts at zero, so this waits for a second row. The list must have been on the
      // screen, or its absence at the end would mean nothing.
      await expect(page.getByRole('row').nth(1)).toBeVisible({ timeout: SALON_IS_BUILT });
      if (isAway) {
        await page.context().setOffline(true);
        await world.push({ drop: true });
      }
      await saveAsOwner(world, 'POST /api/employee-archive-requests?__pid=5', {
        attributes: { employeeIds: [AMARA], isConfirmed: true },
      });
      await page.context().setOffline(false);
      await expect(page.getByText('You no longer have access to Fern & Fold.')).toBeVisible();
      await expect(page).toHaveURL(/account-type/);
      // Being led away isn't enough: the clients that were listed must no longer be on the page
      // either.
      await expect(page.getByRole('row')).toHaveCount(0);
    });
});
