/*
 * Checks the team list against changes made in it and beside it. Tests that need the list open it
 * with openTeam, which returns once a name is visible, and use act for the menu of a row.
 * Preparations and the doings of a colleague go through send, straight to the sandbox, so the open
 * page has to find out about them by itself. Two tests also look into the calendar, because
 * archiving and reordering must show there as well.
 */
import type { Page } from '@playwright/test';
import { violations } from '#journeys/accessibility.ts';
import { booking, SALON_IS_BUILT } from '#journeys/calendar/grid.ts';
import { dragByFinger, dragByKeys } from '#journeys/catalog/menuPage.ts';
import { expect, SANDBOX, test } from '#journeys/harness.ts';
import { button, centerOf, pickEntry, qa } from '#journeys/locators.ts';

const CALLUM = '5000007';
const [MARYLEBONE, RICHMOND] = ['5000001', '5000003'];
const NEXT_WEEK = '2026-03-26';

const rowOf = (page: Page, name: string) =>
  page.getByRole('table', { name: 'Team members' }).getByRole('row').filter({ hasText: name });
const columns = (page: Page) => page.locator('[data-column]');

/**
 * The rest is appended to the address as it is, so it can be a further path such as “/reorder” or
 * a query such as “?team-status=archived”. Callers can use the rows at once, since the first name
 * has been waited for.
 */
async function openTeam(page: Page, rest = '') {
  await page.goto(`/team${rest}`);
  await expect(qa(page, 'staff-name').first()).toBeVisible({ timeout: SALON_IS_BUILT });
}

async function act(page: Page, name: string, action: string) {
  await button(page, `Actions for ${name}`).click();
  await page.getByRole('menuitem', { name: action, exact: true }).click();
}

/** What a colleague does at the same time: a request that bypasses the page. */
async function send(page: Page, method: string, path: string, data: object) {
  // GraphQL gets plain JSON and the other paths get the JSON:API type, so
  // “api/v2/employees/5000007” is sent as application/vnd.api+json. Paths come without a leading
  // slash, which is added to the address below.
  const type = path === 'graphql' ? 'application/json' : 'application/vnd.api+json';
  // The request context of a page shares its cookies, so the request is made as whoever is signed
  // in there.
  const response = await page.request.fetch(`${SANDBOX}/${path}`, {
    method,
    headers: { 'X-Requested-With': 'test', 'Content-Type': type },
    data: JSON.stringify(data),
  });
  // The body is passed as the message, so a refused preparation fails with the server’s own words
  // and not just with “false”.
  expect(response.ok(), await response.text()).toBe(true);
  return response.json();
}

async function bookingsOfCallum(page: Page, locationId: string) {
  // One date and one person are asked for, which is why the first entry and its first column are
  // all that is read from the answer.
  const query = `{ calendarBookings(locationId: "${locationId}", dates: ["${NEXT_WEEK}"], groupByResource: true,
    resources: [{ id: "${CALLUM}", type: EMPLOYEES }]) { columns { events { id type } } } }`;
  const { data } = await send(page, 'POST', 'graphql', { query });
  return data.calendarBookings[0].columns[0].events as { id: string }[];
}

const openDay = (page: Page, locationId: string) =>
  page.goto(
    `/calendar?view=day&date=${NEXT_WEEK}&location_id=${locationId}&calendar_selected_resources=e-working`,
  );

test('nobody’s appointments are lost when they leave, and they come back with all they had', async ({
  page,
}) => {
  await openTeam(page);
  await send(page, 'PATCH', `api/v2/employees/${CALLUM}`, {
    data: { attributes: { locationIds: [MARYLEBONE, RICHMOND] } },
  });
  // Callum now works at two locations, and his first booking is moved to Richmond while the others
  // stay in Marylebone. That gives the archiving below something to deal with at both.
  const [moved, ...staying] = await bookingsOfCallum(page, MARYLEBONE!);
  await send(page, 'PATCH', `api/bookings/${moved!.id}`, {
    data: {
      attributes: { start: `${NEXT_WEEK}T12:00`, sendRescheduleNotification: false, isConfirmed: true },
      relationships: { location: { data: { type: 'locations', id: RICHMOND } } },
    },
  });

  await act(page, 'Callum Reid', 'Archive');
  const dialog = page.getByRole('dialog', { name: 'Archive team member' });
  await expect(dialog.getByRole('heading', { name: 'Select team member', exact: true })).toBeVisible();
  // There is one choice to make although he has bookings at two locations. Richmond’s are handed
  // to Amara, while Marylebone’s remain on the calendar there, as the two visits below check.
  await expect(dialog.getByRole('combobox')).toHaveCount(1);
  expect(await violations(page, '[role=dialog]')).toEqual([]);
  // Pressed with nobody chosen yet: the dialog has to stay open, or the choice on the next line
  // could not be made.
  await button(dialog, 'Archive').click();
  await pickEntry(dialog, 'Richmond', 'Amara Osei');
  await button(dialog, 'Archive').click();
  await expect(dialog).toBeHidden();
  await expect(rowOf(page, 'Callum Reid')).toHaveCount(0);
  // The pattern ends right after “/team”, so nothing of the dialog may be left in the address.
  await expect(page).toHaveURL(/\/team$/);

  await openDay(page, RICHMOND!);
  const amara = columns(page).filter({ hasText: 'Amara' });
  await expect(amara).toBeVisible();
  await expect(booking(page, moved!.id)).toBeVisible();
  await expect(columns(page).filter({ hasText: 'Callum' })).toHaveCount(0);

  await openDay(page, MARYLEBONE!);
  // In Richmond his column is gone, but here it has to remain for the bookings he still has,
  // marked so that no new ones are added.
  await expect(columns(page).filter({ hasText: 'Callum' })).toContainText('Not bookable');
  for (const { id } of staying.slice(0, 2)) await expect(booking(page, id)).toBeVisible();
  await button(page, 'Scheduled team').click();
  await expect(page.getByRole('menu').getByText('Amara Osei')).toBeVisible();
  await expect(page.getByRole('menu').getByText('Callum Reid')).toHaveCount(0);

  await openTeam(page, '?team-status=archived');
  await act(page, 'Callum Reid', 'Restore');
  await expect(page.getByText('Team member restored')).toBeVisible();
  await openTeam(page);
  // Both locations given to him at the start must have survived the archiving, not only his name.
  await expect(rowOf(page, 'Callum Reid')).toContainText('2 locations');
});

test('a menu stays open while a colleague changes the team', async ({ page }) => {
  // The request is recognized by a word in its body. Requests without a body have null there,
  // which the optional chaining turns into false.
  const answerWithRoles = () =>
    page.waitForResponse((answer) =>
      Boolean(answer.request().postData()?.includes('staff_getPermissionRoles')),
    );
  // The rows are there before the list's own answer, which would restore the former title.
  const answers = [page.waitForResponse(/\/api\/v2\/employees\?/), answerWithRoles()];
  await openTeam(page);
  // A response is reported as soon as its headers are there, so finished waits for the body as
  // well. Both waits were started before the page was opened, so that a quick answer is not
  // missed.
  for (const answer of answers) await (await answer).finished();
  await button(page, 'Actions for Amara Osei').press('Enter');
  const menu = page.getByRole('menu');
  // Listening starts before the change is sent, for the same reason. The roles being asked for
  // again is the sign that the page has noticed the colleague’s change, and only then does an open
  // menu prove anything.
  const roles = answerWithRoles();
  await send(page, 'PATCH', `api/v2/employees/${CALLUM}`, { data: { attributes: { title: 'Head barber' } } });
  await roles;
  await expect(page.getByText('Head barber')).toBeVisible();
  await expect(menu).toBeVisible();
  await page.keyboard.press('Escape');
  await expect(menu).toBeHidden();
  // Focus has to return to the button that opened the menu, even though the list has changed in
  // the meantime.
  await expect(button(page, 'Actions for Amara Osei')).toBeFocused();
});

test('whoever can’t see all of a colleague’s locations is told why they can’t let them go', async ({
  page,
  openAs,
}) => {
  await openTeam(page);
  const { data } = await send(page, 'POST', 'graphql', { query: '{ Partners_providerRoles { id name } }' });
  const { id } = data.Partners_providerRoles.find(({ name }: { name: string }) => name === 'Trainee');
  await send(page, 'POST', 'graphql', {
    query: `mutation { Partners_updateProviderRolePermissions(input: { roleId: "${id}", permissions: [
      { permission: "EMPLOYEES", granted: true }, { permission: "CUSTOMERS", granted: false }
    ] }) { id } }`,
  });
  // The role is changed before this page is opened, so its first load already has the new
  // permissions. They let the trainee get as far as the dialog, which then explains itself and
  // offers no Archive button.
  const nell = await openAs('trainee');
  await openTeam(nell);
  await act(nell, 'Tomasz Lis', 'Archive');
  const dialog = nell.getByRole('dialog', { name: 'Archive team member' });
  await expect(dialog).toContainText(
    'To archive this team member, you’ll need access to all the locations they’re assigned to. Please contact your workspace admin.',
  );
  await expect(button(dialog, 'Archive')).toHaveCount(0);
});

test.describe('while nobody knows what is booked', () => {
  test('nobody is let go', async ({ page, world }) => {
    await openTeam(page);
    // Set once the list is open and before the dialog asks its question. The rule is used up by
    // one failure, so Retry gets a real answer without anything being lifted.
    await world.rule({ operation: 'appointments_employeeLocations', status: 500 });
    await act(page, 'Callum Reid', 'Archive');
    const dialog = page.getByRole('dialog', { name: 'Archive team member' });
    await expect(button(dialog, 'Retry')).toBeVisible();
    // Without an answer it is unknown whether appointments would be left behind, so archiving
    // stays blocked until their number is shown.
    await expect(button(dialog, 'Archive')).toBeDisabled();
    await button(dialog, 'Retry').click();
    await expect(dialog).toContainText(/\d+ upcoming appointments/);
    await expect(button(dialog, 'Archive')).toBeEnabled();
  });
});

test('whoever may only see shifts lands on them', async ({ openAs }) => {
  const amara = await openAs('stylist');
  await amara.goto('/team');
  await expect(amara).toHaveURL(/\/team\/scheduled-shifts/);
  await expect(amara.getByRole('rowheader', { name: 'Amara Osei' })).toBeVisible({ timeout: SALON_IS_BUILT });
});

test('the team is searched, filtered and sorted, and several people get another role', async ({
  page,
  world,
}) => {
  await openTeam(page);
  expect(await violations(page, 'main')).toEqual([]);
  // The leading space, the capitals and the cut-off address are deliberate: the search has to
  // trim, ignore case and match part of an email. After the reload the same single name shows that
  // the filter is kept.
  await page.getByPlaceholder('Name, email or phone').fill(' AMARA@fern');
  await expect(qa(page, 'staff-name')).toHaveText(['Amara Osei']);
  await page.reload();
  await expect(qa(page, 'staff-name')).toHaveText(['Amara Osei']);
  // Emptied first, so that the sorting is seen on the whole team and not on one row.
  await page.getByPlaceholder('Name, email or phone').fill('');
  await page.getByRole('columnheader', { name: 'Name' }).getByRole('button').click();
  // A symbol is sorted before all letters.
  await expect(qa(page, 'staff-name').nth(1)).toHaveText('Amara Osei');

  await qa(page, 'button-open-dropdown').click();
  await qa(page, 'select-team-members').click();
  for (const name of ['Amara Osei', 'Callum Reid'])
    await page.getByRole('checkbox', { name: `Select ${name}` }).check();
  await button(page, 'Edit permission roles').click();
  const dialog = page.getByRole('dialog', { name: 'Edit permission roles' });
  await dialog.getByRole('combobox', { name: 'Permission role' }).click();
  await page.getByRole('option', { name: /^Manager/ }).click();
  await button(dialog, 'Save').click();
  await expect(dialog).toBeHidden();
  for (const name of ['Amara Osei', 'Callum Reid']) await expect(rowOf(page, name)).toContainText('Manager');
  // Two people were changed, but with one request for both and not one for each.
  expect(await world.log('staff_reassignEmployeesToRole')).toHaveLength(1);
});

test('the team’s order is changed by keyboard, mouse and finger, and the calendar follows', async ({
  page,
  openAs,
}) => {
  // Reads the first three names of the order on whichever page is given. The texts are read at
  // once without waiting, which is why the callers poll until a drag has taken effect.
  const order = (at: Page) =>
    at
      .getByRole('dialog', { name: 'Team order' })
      .locator('[data-qa=staff-name]')
      .allTextContents()
      .then((all) => all.slice(0, 3));
  const handle = (name: string) => button(page, `Reorder ${name}`);
  await openTeam(page, '/reorder');
  await dragByKeys(page, 'Priya Nair', 'ArrowDown');
  await expect.poll(() => order(page)).toEqual(['Tomasz Lis', 'Priya Nair', 'Amara Osei']);
  await expect(page.getByText('Team order updated')).toBeVisible();

  await handle('Amara Osei').hover();
  await page.mouse.down();
  // The target is measured after the button is down, when the drag has begun. Eight small moves
  // follow in place of one jump, so the page sees the pointer travel. Amara goes from third to
  // first, which pushes Tomasz and Priya down by one.
  const { x, y } = await centerOf(handle('Tomasz Lis'));
  await page.mouse.move(x, y, { steps: 8 });
  await page.mouse.up();
  await expect.poll(() => order(page)).toEqual(['Amara Osei', 'Tomasz Lis', 'Priya Nair']);

  const phone = await openAs('owner');
  const devtools = await phone.context().newCDPSession(phone);
  // Touch is switched on before the list is loaded, so the page starts out as on a phone. The
  // session speaks the DevTools protocol, which ties this part to Chromium.
  await devtools.send('Emulation.setTouchEmulationEnabled', { enabled: true });
  await phone.setViewportSize({ width: 360, height: 740 });
  await openTeam(phone, '/reorder');
  await dragByFinger(phone, 'Tomasz Lis');
  await expect.poll(() => order(phone)).toEqual(['Tomasz Lis', 'Amara Osei', 'Priya Nair']);

  await page.goto(
    `/calendar?view=day&date=2026-03-19&location_id=${MARYLEBONE}&calendar_selected_resources=e-all`,
  );
  // The last change was made on the phone, so this page shows Tomasz before Amara only if the
  // order is stored for the business and not for one window.
  await expect(columns(page).nth(0)).toContainText('Tomasz');
  await expect(columns(page).nth(1)).toContainText('Amara');
});
