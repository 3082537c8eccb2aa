/*
 * Fills in the team member form for new and existing people and checks what is stored, above all
 * when something goes wrong on the way. Adding is tried with a failing service, a double press and
 * a lost answer, and the list of shifts then tells how many people came out of it. Changes are
 * checked against the requests that were sent and the answers that came back. The form is divided
 * into sections, which section opens by key before their fields are used.
 */
import type { Page } from '@playwright/test';
import { violations } from '#journeys/accessibility.ts';
import { heads, SALON_IS_BUILT } from '#journeys/calendar/grid.ts';
import { expect, test } from '#journeys/harness.ts';
import { button, field, pickEntry, qa } from '#journeys/locators.ts';
import { box, section, summary, typeAnn } from './formPage.ts';

/**
 * Opens the shifts page and hands back a locator, so that toHaveCount can wait for the rows. It
 * leaves the form, so it belongs at the end of a test.
 */
const annsIn = async (page: Page) => {
  await page.goto('/team/scheduled-shifts');
  return page.getByRole('rowheader', { name: /Ann Bell/ });
};

test('a service that fails is named, and trying again leaves one person with all that was typed', async ({
  page,
  world,
}) => {
  await page.goto('/team/add');
  await typeAnn(page);
  await section(page, 'wages-and-timesheets');
  await page.getByRole('switch', { name: 'Keep track of hours and pay' }).check();
  await page.getByRole('combobox', { name: 'Wage', exact: true }).selectOption('Hourly pay');
  await field(page, 'Pay per hour').fill('14.50');
  // The failure is switched on after the typing and before the save, and it lasts until it is set
  // to null.
  await world.control('world', { failingTeamService: 'wagesAndTimesheets' });
  await button(page, 'Save').click();
  await expect(qa(page, 'employee-form-error-modal-wages-and-timesheets')).toHaveText('Wages and timesheets');

  // The first retry is made while the service still fails, so the form has to get through more
  // than one failed attempt.
  await qa(page, 'employee-form-error-modal-retry').click();
  // The retry arrives as a PATCH: it works on the person whom the first attempt created and
  // doesn't add a second one.
  await expect
    .poll(async () => (await world.log('v2/employees')).filter(({ method }) => method === 'PATCH'))
    .toHaveLength(1);
  await world.control('world', { failingTeamService: null });
  await qa(page, 'employee-form-error-modal-retry').click();
  await expect(summary(page)).toContainText('Ann is on your team');

  await expect(await annsIn(page)).toHaveCount(1);
});

test('a double press and a lost answer add one person', async ({ page, world }) => {
  await page.goto('/team/add');
  await typeAnn(page);
  // The person is added but the answer goes missing, so the form can't know that it succeeded.
  await world.rule({ method: 'POST', address: 'v2/employees', lost: true });
  await button(page, 'Save').dblclick();
  await expect(page.getByText('Everything you typed is still here.')).toBeVisible();
  await section(page, 'personal');
  // A change between the attempts makes the second save differ from the first, so it isn't a mere
  // repeat.
  await field(page, 'Job title').fill('Colourist');
  await button(page, 'Save').click();
  // The form finds the person from the lost attempt and says so; one more save is needed to
  // finish.
  await expect(page.getByText('Your earlier attempt went through.')).toBeVisible();
  await button(page, 'Save').dblclick();
  await expect(summary(page)).toContainText('Ann is on your team');
  await expect(await annsIn(page)).toHaveCount(1);
});

test('what is wrong is named in one place, and a press leads there', async ({ page, world }) => {
  // The taken email address is refused by the server, and the test declares that failure
  // beforehand.
  world.expectFailure('422 POST /api/v2/employees');
  await page.goto('/team/add');
  await typeAnn(page);
  await section(page, 'personal');
  await field(page, 'Email').fill('amara@fern-and-fold.example');
  // The contact is left empty, which gives the form a mistake of its own, apart from the email
  // address.
  await button(page, 'Add emergency contact').click();
  await section(page, 'services');
  await box(page, 'Cut and finish').check();
  await button(page, 'Save').click();
  // The message is pressed from the services section, so it has to open the personal one before it
  // can focus the field.
  await button(page, 'Emergency contact name is required').click();
  await expect(field(page, 'Full name')).toBeFocused();
  await button(page, 'Remove Contact 1').click();
  await section(page, 'services');
  // With the contact gone nothing holds the form back, and the server gets to refuse the address.
  await button(page, 'Save').click();

  await expect(field(page, 'Email')).toBeFocused();
  await section(page, 'services');
  // Changing something unrelated must not clear the message about the email address, which is
  // pressed next.
  await box(page, 'Restyle').check();
  await button(page, 'A colleague already has this email address').click();
  await expect(field(page, 'Email')).toBeFocused();
  await expect(field(page, 'First name')).toHaveValue('Ann');
  expect(await violations(page, '[role=dialog]')).toEqual([]);
  await page.getByRole('button', { name: 'Close' }).click();
  await expect(page.getByText('You have unsaved changes. Are you sure you want to leave?')).toBeVisible();
  // "Cancel" stays in the form with everything typed, as the next line goes on filling it in.
  await button(page, 'Cancel').click();
  // An address isn't required: the person is added without one, and the summary asks for it.
  await field(page, 'Email').fill('');
  await button(page, 'Save').click();
  await expect(summary(page)).toContainText('Add their email address so that you can invite them');
});

test('a change that touches appointments is asked about, and none leaves the calendar', async ({
  page,
  world,
}) => {
  // The first save is answered with 422, and the form turns that into a question.
  world.expectFailure('422 PATCH /api/v2/employees/:id');
  await page.goto('/calendar');
  const booked = heads(page).filter({ hasText: 'Amara' });
  // Building the salon can take a while, so this first look gets a longer timeout than usual.
  await expect(booked).toBeVisible({ timeout: SALON_IS_BUILT });
  // The way to the form and back goes through links and not goto, so the calendar is left and
  // found again as a person would do it.
  await page.getByRole('link', { name: 'Team', exact: true }).click();
  await page
    .getByRole('row', { name: /Amara Osei/ })
    .getByRole('button', { name: 'Actions' })
    .click();
  await page.getByRole('menuitem', { name: 'Edit', exact: true }).click();
  await section(page, 'locations');
  await box(page, 'Marylebone').uncheck();
  await box(page, 'Shoreditch').check();
  await button(page, 'Save').click();
  const question = page.getByRole('dialog', { name: 'Your changes affect upcoming appointments' });
  await expect(question).toContainText(/\d+ upcoming appointments are at locations/);
  await button(question, 'Cancel').click();
  // Cancelling the question undoes nothing in the form, so the same change can be sent again.
  await expect(box(page, 'Shoreditch')).toBeChecked();
  await button(page, 'Save').click();
  await button(question, 'Save anyway').click();
  await expect(page.getByText('Team member updated')).toBeVisible();
  await expect(page).toHaveURL(/\/team(\?.*)?$/);
  // Takes the first PATCH in the log. It must carry the one attribute that was changed, so fields
  // that nobody touched can't overwrite a colleague's work.
  const [sent] = (await world.log('v2/employees')).filter(({ method }) => method === 'PATCH');
  expect(Object.keys((sent!.body as { data: { attributes: object } }).data.attributes)).toEqual([
    'locationIds',
  ]);

  await page.getByRole('link', { name: 'Calendar', exact: true }).click();
  await expect(booked).toBeVisible();
});

test('a person alone at a location takes no bookings only once somebody else does', async ({ page }) => {
  await page.goto('/team/5000003/edit?section=locations');
  // Amara becomes the one person at Richmond, which is what brings up the question further down.
  await box(page, 'Richmond').check();
  await button(page, 'Save').click();
  await expect(page.getByText('Team member updated')).toBeVisible();

  await page.goto('/team/5000003/edit?section=settings');
  const bookings = page.getByRole('switch', { name: 'Allow calendar bookings' });
  // The press opens a question and leaves the switch on, and uncheck throws when the state doesn't
  // change. That error is expected and dropped; the dialog below is the real check.
  await bookings.uncheck({ force: true, noWaitAfter: true }).catch(() => {});
  const question = page.getByRole('dialog', { name: 'Disable calendar bookings' });
  // Somebody has to take over Richmond before Amara can stop taking bookings.
  await pickEntry(question, 'Richmond', 'Tomasz Lis');
  await button(question, 'Disable').click();
  await expect(bookings).not.toBeChecked();
  await section(page, 'services');
  await expect(page.getByText('Not visible on the calendar')).toBeVisible();
  // The hint in the services section leads back to the switch, which is in another section.
  await button(page, 'allow calendar bookings').click();
  await expect(bookings).toBeVisible();
  await button(page, 'Save').click();
  await expect(page.getByText('Team member updated')).toBeVisible();
});

test('a manager who may not see pay neither sees nor gets any', async ({ openAs }) => {
  const page = await openAs('manager');
  // Collects the text of the API answers. The listener has to be there before goto, or the first
  // ones would be missed, and a body that can't be read counts as empty.
  const answers: Promise<string>[] = [];
  page.on(
    'response',
    (answer) => answer.url().includes('/api/') && answers.push(answer.text().catch(() => '')),
  );
  await page.goto('/team/5000003/edit');
  await expect(field(page, 'First name')).toHaveValue('Amara');
  // A section that this person may see comes first, as the check for the hidden one would also
  // pass before the form is drawn.
  await expect(qa(page, 'services')).toBeVisible();
  await expect(qa(page, 'wages-and-timesheets')).toBeHidden();
  await field(page, 'Job title').fill('Curls');
  await button(page, 'Save').click();
  await expect(page.getByText('Team member updated')).toBeVisible();
  // Hiding the field isn't enough, the rate must not be sent either. The pattern finds both
  // "hourlyRate" and "hourly-rate", and the answer to the save is among those read.
  expect((await Promise.all(answers)).join()).not.toMatch(/hourly-?rate/i);
});

test('of 2,000 services only those in view are in the page', async ({ page, world }) => {
  await world.seed({ salon: 'main', counts: { services: 2000 } });
  await page.goto('/team/5000003/edit?section=services');
  await expect(qa(page, 'all-services-count')).toHaveText(/2,?000/, { timeout: SALON_IS_BUILT });
  const boxes = page.locator('form input[type=checkbox]');
  // count() doesn't wait, so the sixth box has to be visible before the boxes are counted.
  await expect(boxes.nth(5)).toBeVisible();
  // At most 100 boxes may exist for 2,000 services; the rest are drawn when they scroll into view.
  expect(await boxes.count()).toBeLessThanOrEqual(100);
});

test.describe('on a small phone', () => {
  test.use({ viewport: { width: 360, height: 700 } });
  test('every section can be read and pressed', async ({ page }) => {
    await page.goto('/team/5000003/edit');
    for (const key of ['personal', 'settings', 'services', 'locations', 'wages-and-timesheets', 'pin']) {
      await section(page, key);
      await expect(page).toHaveURL(new RegExp(`section=${key}`));
      expect(await violations(page, '[role=dialog]', true), key).toEqual([]);
      // Content wider than the window would make the whole page scroll sideways.
      const isTooWide = await page.evaluate(() => document.documentElement.scrollWidth > innerWidth);
      // The key is given as the message, so a failure names the section it happened in.
      expect(isTooWide, key).toBe(false);
    }
  });
});
