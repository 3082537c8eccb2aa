/*
 * Drives the permission roles page in a browser and checks that a role's rights really reach the
 * person who holds it. The main page acts as the manager, while pages from `openAs` show the same
 * moment to somebody else, so a change saved in one can be observed in the other. Rows are found
 * through `role`, and what was sent is read from the log in `world`. The steps within a test build
 * on each other: a role that is created, renamed or given to somebody is what the later lines look
 * for.
 */
import type { Page } from '@playwright/test';
import { violations } from '#journeys/accessibility.ts';
import { expect, test } from '#journeys/harness.ts';
import { field } from '#journeys/locators.ts';
import { button, chooseAction, rows, writes } from '#journeys/settings/settingsPage.ts';

const ROLES = '/setup/team/roles';
/**
 * The exact match keeps similar names apart: "Trainee" must not also find "Trainee (copy)", and
 * "Stylist" must not find "Senior stylist". The name has to be the whole text of an element inside
 * the row, not of the row itself, which also holds the summary of rights.
 */
const role = (page: Page, name: string) =>
  rows(page, 'Permission roles').filter({ has: page.getByText(name, { exact: true }) });
/**
 * Exact, because a name is otherwise matched as a part of a longer one and without regard to case.
 */
const toggle = (page: Page, name: string) => page.getByRole('switch', { name, exact: true });

// The whole journey is registered twice. 1280 lies above the limit of 500 that `openArea` uses and
// 360 lies below it, so both ways of reaching an area are walked.
for (const width of [1280, 360])
  test.describe(`at ${width} px`, () => {
    test.use({ viewport: { width, height: 760 } });

    test('a role opens what was chosen for it, and its member needs another one when it goes', async ({
      page,
      openAs,
    }) => {
      await page.goto(ROLES);
      await expect(role(page, 'Stylist')).toContainText(
        'Partial access to calendar, sales, clients, team, and reports.',
      );
      // Checked here for the list alone, and again further down with the wizard open, as each
      // state has its own markup.
      expect(await violations(page)).toEqual([]);
      await button(page, 'Add').click();
      await field(page, 'Name').fill('Junior');
      // Enter alone has to move on from the name: no button is clicked between this line and the
      // first area.
      await field(page, 'Name').press('Enter');

      // On a phone the areas are a list of their own.
      const openArea = async (name: string) => {
        // `isVisible` answers at once and doesn't wait. If the list of areas is already showing,
        // there is no such button and the click is skipped. After an area has been opened, the
        // button is the way back to the list.
        if (width < 500 && (await button(page, 'All areas').isVisible()))
          await button(page, 'All areas').click();
        await page.getByRole('navigation', { name: 'Areas' }).getByRole('button', { name }).click();
      };
      await openArea('Sales');
      // A name given as plain text also matches longer ones that contain it, so `first` settles on
      // one switch where several mention sales.
      await page.getByRole('switch', { name: 'Sales' }).first().check();
      await openArea('Calendar');
      // Taking away this one right is what makes the calendar "Partial" in the summary below,
      // while sales, switched on as a whole, reads "Full".
      await toggle(page, 'See the calendars of all team members').uncheck();
      expect(await violations(page)).toEqual([]);
      await button(page, 'Continue').click();
      // Makes her a member of the new role, which the rest of the test needs: her calendar shows
      // its effect, and deleting the role must then ask where she goes.
      await page.getByRole('checkbox', { name: 'Amara' }).check();
      await button(page, 'Add role').click();

      await expect(role(page, 'Junior')).toContainText('Full access to sales. Partial access to calendar.');
      // Opened only after the row shows the saved role, so that her page starts with the new
      // rights.
      const hers = await openAs('stylist');
      await hers.goto('/calendar?date=2026-03-19&view=day');
      await expect(hers.getByText('Amara').first()).toBeVisible();
      // A count of zero is also true of a page that is still empty. The line before waits for her
      // own name, so that by now the calendar has something to show.
      await expect(hers.getByText('Callum')).toHaveCount(0);

      await chooseAction(page, 'Junior', 'Delete');
      // As long as a member has no other role, deletion is blocked. Choosing Manager for her is
      // what enables the button.
      await expect(button(page, 'Delete')).toBeDisabled();
      await page.getByRole('combobox', { name: 'New role for Amara Osei' }).click();
      await page.getByRole('option', { name: 'Manager' }).click();
      await button(page, 'Delete').click();
      await expect(page.getByText('Permission role deleted')).toBeVisible();
      await expect(role(page, 'Junior')).toHaveCount(0);
      // The vanished row doesn't tell where its member went, so the list of managers is opened to
      // find her there.
      await chooseAction(page, 'Manager', 'Manage team members');
      await expect(page.getByRole('dialog', { name: 'Manage Manager' })).toContainText('Amara Osei');
    });
  });

test('no two roles have one name, and the owner’s is taken', async ({ page, world }) => {
  await page.goto(ROLES);
  await chooseAction(page, 'Stylist', 'Rename');
  // The field still holds the current name, so there is nothing to save yet.
  await expect(button(page, 'Save')).toBeDisabled();
  // Both differ from an existing name only in case or in spaces around it: " OWNER " counts as
  // "Owner", and "front DESK" as "Front desk".
  for (const name of [' OWNER ', 'front DESK']) {
    await field(page, 'Name').fill(name);
    await button(page, 'Save').click();
    await expect(page.getByText('A role with this name already exists').last()).toBeVisible();
  }
  // The refusal comes from the form itself: neither attempt has sent a rename.
  expect(await world.log('renamePermissionRole')).toEqual([]);
  await field(page, 'Name').fill(' Senior stylist ');
  await button(page, 'Save').click();
  await expect(role(page, 'Senior stylist')).toBeVisible();

  await chooseAction(page, 'Senior stylist', 'Delete');
  // The role about to be deleted is the default one, so the dialog offers to choose another
  // default first. The test ends with that choice and doesn't delete the role.
  await button(page, 'Change default role').click();
  await page.getByRole('radio', { name: 'Trainee' }).check();
  await button(page, 'Save').click();
  await expect(role(page, 'Trainee')).toContainText('Default');
});

test('who gets more rights while they work has them at once', async ({ page, openAs }) => {
  const hers = await openAs('trainee');
  await hers.goto('/clients/list');
  // A locator is looked up anew at each use, so this one can first prove that the link is missing
  // and later that it has appeared.
  const menu = hers.getByRole('navigation').getByRole('link', { name: 'Catalog' });
  await expect(hers.getByRole('navigation').getByRole('link', { name: 'Clients' })).toBeVisible();
  await expect(menu).toHaveCount(0);
  await page.goto(ROLES);
  await role(page, 'Trainee').click();
  // The search has to cope with an accent that the label lacks and with words in another order.
  // The marks come in the order of the label, "service" before "menu".
  await page.getByRole('searchbox').last().fill('menú service');
  await expect(page.locator('mark')).toHaveText(['service', 'menu']);
  await toggle(page, 'Manage the service menu').check();
  await button(page, 'Save').click();
  await expect(role(page, 'Trainee')).toContainText('Partial access to clients and catalog.');
  // Her page has been neither reloaded nor navigated since the link was missing, so the new right
  // must have reached it while open.
  await expect(menu).toBeVisible();
});

test('from somebody’s form the wizard has two steps and ends there; left halfway and opened from the settings, three', async ({
  page,
}) => {
  // Only direct children count as steps; items of a list nested in a step would otherwise raise
  // the number.
  const steps = page.getByRole('list', { name: 'Steps' }).locator('> li');
  const roleField = page.getByRole('combobox', { name: 'Permission role' });
  await page.goto('/team/5000007/edit');
  // Left unsaved on purpose: the wizard opens on top of this form, and the value must still be
  // there when it closes.
  await field(page, 'Job title').fill('Head barber');
  await page.getByRole('navigation', { name: 'Sections' }).getByText('Settings').click();
  await button(page, 'Add permission role').click();
  await expect(steps).toHaveCount(2);
  await expect(page.getByText('Callum Reid will get this role once you save their details.')).toBeVisible();
  await field(page, 'Name').fill('Senior barber');
  await button(page, 'Continue').click();
  await button(page, 'Add role').click();
  // The new role is selected in the form but not yet stored for this person. That happens with the
  // Save further down, as the wizard's message announced.
  await expect(roleField).toHaveText('Senior barber');
  await page.getByRole('navigation', { name: 'Sections' }).getByText('Personal details').click();
  await expect(field(page, 'Job title')).toHaveValue('Head barber');
  await button(page, 'Save').click();
  await expect(page.getByText('Team member updated')).toBeVisible();

  // A fresh load, so that the role comes from what was stored and not from the form's own state.
  await page.goto('/team/5000007/edit?section=settings');
  await expect(roleField).toHaveText('Senior barber');
  await button(page, 'Add permission role').click();
  await field(page, 'Name').fill('Junior barber');
  await button(page, 'Continue').click();
  // Leaves the wizard at its second step. Whatever it remembers of the person's form must not
  // carry over, or the wizard opened next would again have two steps.
  await page.goto(ROLES);
  await button(page, 'Add').click();
  await expect(steps).toHaveCount(3);
  await button(page, 'Close').click();
  // The full address is compared, so nothing of the wizard may be left behind in it.
  await expect(page).toHaveURL(ROLES);
});

test.describe('with an answer that gets lost', () => {
  test('a failed save keeps what was chosen, and a second attempt makes one role', async ({
    page,
    world,
  }) => {
    await page.goto(ROLES);
    await chooseAction(page, 'Trainee', 'Duplicate');
    await expect(field(page, 'Name')).toHaveValue('Trainee (copy)');
    await button(page, 'Continue').click();
    await button(page, 'Continue').click();
    // Set just before the last click, so that it hits this write: the role is created, but the
    // page never hears of it and has to show an error.
    await world.rule({ operation: 'createPermissionRole', lost: true });
    await button(page, 'Add role').click();
    await expect(page.getByRole('alert').first()).toBeVisible();
    await button(page, 'Add role').click();
    await expect(role(page, 'Trainee (copy)')).toContainText('Partial access to clients.');
    // Two requests but one row: the repeated request must be recognized as the same creation.
    // Counting the rows alone wouldn't show that a second one was sent.
    expect(await writes(world, 'createPermissionRole')).toHaveLength(2);
    await expect(role(page, 'Trainee (copy)')).toHaveCount(1);
  });
});

test.describe('without the right', () => {
  test.use({ person: 'trainee' });
  test('nobody looks at roles', async ({ page, world }) => {
    await page.goto(ROLES);
    await expect(page.getByRole('list', { name: 'Permission roles' })).toHaveCount(0);
    // A missing list could also mean that the roles were loaded and then hidden. The log shows
    // that they weren't even requested.
    expect(await world.log('getPermissionRoles')).toEqual([]);
  });
});
