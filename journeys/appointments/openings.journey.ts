/*
 * Books appointments through the calendar's "Add" menu, through a press on a slot and through a
 * room's column, and checks the time, team member, room and add-ons that the drawer proposes. A
 * test opens a day, opens the drawer from it, picks a service and then reads the proposed line;
 * some go on to save and look for the booking in the grid. Picking the service comes before
 * reading the line because the first time shown can still change once the service is known. The
 * add-on test also rewrites server answers, and that route has to be in place before the day is
 * opened.
 */
import type { Page } from '@playwright/test';
import { bookings, findCase, heads, SALON_IS_BUILT } from '#journeys/calendar/grid.ts';
import { expect, test, type World } from '#journeys/harness.ts';
import {
  drawer,
  FREE_DAY,
  FREE_TIMES,
  items,
  openFreeDay,
  pickService,
  press,
  pressSlot,
  save,
} from './booking.ts';

test('"Add" opens the drawer on the day that is shown, at its first free time', async ({ page, world }) => {
  await openFreeDay(page, world);
  await press(page, 'Add');
  await page.getByRole('menuitem', { name: 'Appointment', exact: true }).click();
  await expect(drawer(page)).toContainText('Thu, Apr 16, 9:00 AM');
  await pickService(page, 'Cut and finish');
  await save(page);
  await expect(bookings(page)).toContainText('Cut and finish');
});

test('the time that "Add" proposes moves to when somebody is free for the service', async ({
  page,
  world,
}) => {
  // On this day the drawer first says 9:00 AM, a time at which somebody is free but not for this
  // service. Picking "Cut and finish" moves the line to 11:15 AM with Tomasz Lis.
  await openFreeDay(page, world, '2026-03-24');
  await expect(bookings(page).first()).toBeVisible();
  await press(page, 'Add');
  await page.getByRole('menuitem', { name: 'Appointment', exact: true }).click();
  // Only Amara is free then, and she doesn't cut hair.
  await expect(drawer(page)).toContainText('Tue, Mar 24, 9:00 AM');
  await pickService(page, 'Cut and finish');
  await expect(items(page)).toContainText(/11:15\sAM\s–\s12:00\sPM with Tomasz Lis/);
  // One entry in the log means that the move from 9:00 to 11:15 took a single query for free
  // times, not one query per slot or per team member.
  expect(await world.log(FREE_TIMES)).toHaveLength(1);
});

test.describe('a walk-in is added today', () => {
  // Stops after the service is picked, without saving, so that each test can read the proposed
  // time from the line.
  const addWalkIn = async (page: Page, world: World) => {
    await openFreeDay(page, world, '2026-03-19');
    await press(page, 'Add');
    await page.getByRole('menuitem', { name: 'Appointment', exact: true }).click();
    await pickService(page, 'Fringe trim');
  };

  test('at the next time at which somebody is free', async ({ page, world }) => {
    await addWalkIn(page, world);
    await expect(items(page)).toContainText(/12:30\s–\s12:45\sPM with Tomasz Lis/);
  });

  test.describe('in the evening', () => {
    // The clock stands at 17:20 UTC here, and the line has to start at 5:30 PM, the next quarter
    // hour after it.
    test.use({ at: '2026-03-19T17:20:00Z' });
    test('never at a time that has passed', async ({ page, world }) => {
      await addWalkIn(page, world);
      await expect(items(page)).toContainText(/5:30\s–\s5:45\sPM/);
    });
  });
});

test('a quick action brings its time and its team member', async ({ page, world }) => {
  await openFreeDay(page, world);
  await pressSlot(page, 'Tomasz', 11);
  await expect(drawer(page)).toContainText('11:00 AM with Tomasz Lis');
});

test('a press in a room’s column books that room', async ({ page, world }) => {
  const { locationId } = await findCase(world, 'over midnight');
  await page.goto(
    `/calendar?view=day&date=${FREE_DAY}&location_id=${locationId}&calendar_selected_resources=r-all`,
  );
  await expect(heads(page).first()).toBeVisible({ timeout: SALON_IS_BUILT });
  await pressSlot(page, 'Room 2', 11);
  await pickService(page, 'Body wrap');
  await press(page, 'Continue');
  await expect(items(page)).toContainText(/11:00.* with .*\s· Room 2/);
  await expect(items(page)).not.toContainText('doesn’t');
  await save(page);
  await page.getByRole('link', { name: /Body wrap, 11:00.*with Room 2/ }).click();
  await expect(drawer(page)).toContainText('Room 2');
});

test('add-ons keep their group’s least and most', async ({ page, world }) => {
  // The demo has no group with a minimum.
  await page.route('**/*', async (route) => {
    const request = route.request();
    if (
      !/add-?on-?groups/i.test(request.url() + (request.postData() ?? '')) ||
      request.resourceType() !== 'fetch'
    )
      return route.fallback();
    const response = await route.fetch();
    // The pattern has one group, so "$11" means group 1 followed by the digit 1: a minimum of 0
    // becomes 1 and the key before it stays as it was.
    const body = (await response.text()).replaceAll(/("minimum-?required-?selections":)0/gi, '$11');
    return route.fulfill({ response, body });
  });
  await openFreeDay(page, world);
  await pressSlot(page, 'Tomasz', 10);
  await pickService(page, 'Restyle');
  const addOn = (name: string) => page.getByRole('checkbox', { name });
  await expect(addOn('Shine spray')).toBeAttached();
  await expect(drawer(page), 'the keyboard goes on from here').toBeFocused();
  await press(page, 'Continue');
  // Continuing with nothing ticked is refused, and the alert has to name a number.
  await expect(drawer(page).getByRole('alert').filter({ hasText: /\d/ })).toBeVisible();
  await addOn('Deep conditioning').check();
  await addOn('Scalp massage').check();
  // Two ticked add-ons reach the group's maximum, which disables the third. Unticking one frees it
  // again, as the next two steps show.
  await expect(addOn('Shine spray')).toBeDisabled();
  await addOn('Scalp massage').uncheck();
  await addOn('Shine spray').check();
  await press(page, 'Continue');
  await expect(drawer(page)).toContainText(/Restyle.*Deep conditioning£14.00.*Shine spray£4.00/);
});
