/*
 * Walks through a person's workspaces: the list with its menus, notification locations, handing
 * over ownership, deletion and the theme. Helpers carry the longer dialogs up to the point of
 * sending, and each test decides what happens from there. Several tests open another workspace
 * first, to show that a request goes to the workspace on the page and not to the one last opened.
 * Steps within a test build on each other, so their order matters.
 */
import type { Page } from '@playwright/test';
import { violations } from '#journeys/accessibility.ts';
import { expect, test } from '#journeys/harness.ts';
import { askForCode, choose, enterCode, passSecondFactor, row, sentCommands } from './accountSteps.ts';
import { button, heading, pickEntry } from '#journeys/locators.ts';

const LIST = '/user-account/workspaces';
/**
 * Workspace 5 is Fern & Fold; the addresses with 7 below lead to Studio Vltava.
 */
const SETTINGS = `${LIST}/5/settings`;

const section = (page: Page, name: string) => page.getByRole('region', { name });
const progress = (page: Page) => page.getByRole('progressbar');
const locations = (page: Page) => page.getByRole('textbox', { name: 'For locations' });

test('workspaces stand under Active and Previous, and open requests offer what fits', async ({
  page,
  world,
}) => {
  await page.goto(LIST);
  // A list of patterns must match the items in number and order, so an extra workspace fails as
  // well.
  await expect(section(page, 'Active').getByRole('listitem')).toHaveText([
    /Fern & FoldWorkspace owner/,
    /Studio VltavaLow/,
    /The Corner ChairNo access/,
  ]);
  await expect(section(page, 'Previous')).toContainText('Hartley & RoseLeft workspace: November 2024');
  expect(await violations(page)).toEqual([]);

  for (const [name, actions] of [
    ['Fern & Fold', ['Open', 'Settings']],
    ['Studio Vltava', ['Open', 'Settings', 'Leave workspace']],
    ['The Corner Chair', ['Settings', 'Leave workspace']],
    ['Atelier Nord', ['Cancel request']],
    ['The Colour Room', ['View profile', 'Resend request', 'Cancel request']],
  ] as const) {
    // Opened by keyboard, the menu must put the focus on its first entry. Escape closes it before
    // the next round, which would otherwise count the entries of two menus.
    await button(page, `Actions for ${name}`).press('Enter');
    await expect(page.getByRole('menuitem')).toHaveText([...actions]);
    await expect(page.getByRole('menuitem').first()).toBeFocused();
    await page.keyboard.press('Escape');
    await expect(page.getByRole('menu')).toBeHidden();
  }

  await choose(page, 'The Colour Room', 'Resend request');
  await expect(page.getByText('Request sent again')).toBeVisible();
  expect((await world.outbox()).at(-1)?.text).toContain('Priya Nair would like to join The Colour Room.');
  // Starts listening before the click and is awaited after it; the new window could otherwise open
  // unnoticed.
  const opening = page.context().waitForEvent('page');
  await choose(page, 'The Colour Room', 'View profile');
  await expect(heading(await opening, 'The Colour Room')).toBeVisible();

  await choose(page, 'Atelier Nord', 'Cancel request');
  await button(page, 'Cancel request').click();
  await expect(section(page, 'Requests to join').getByRole('listitem')).toHaveText([/The Colour Room/]);

  await choose(page, 'The Corner Chair', 'Leave workspace');
  await button(page, 'Leave workspace').click();
  // The workspace just left comes before Hartley & Rose, left in November 2024.
  await expect(section(page, 'Previous').getByRole('listitem')).toHaveText([
    /Corner Chair.*March 2026/,
    /Hartley/,
  ]);

  // Opens the workspace before leaving it, so the session has to fall back to Fern & Fold. Of the
  // three active workspaces, two have now been left and one remains.
  await page.getByRole('link', { name: 'Open Studio Vltava' }).click();
  await expect(page.getByRole('banner').first()).toContainText('Studio Vltava');
  await page.goto(LIST);
  await choose(page, 'Studio Vltava', 'Leave workspace');
  await button(page, 'Leave workspace').click();
  await expect(page.getByRole('banner').first()).toContainText('Fern & Fold');
  await expect(section(page, 'Active').getByRole('listitem')).toHaveCount(1);
});

test('notification locations are kept, for each workspace apart', async ({ page, world }) => {
  // The failure comes with status 200 and an `errors` list, so the page has to read the body to
  // offer Retry.
  await world.rule({
    operation: 'OwnNotificationLocations',
    status: 200,
    body: { errors: [{ message: 'Down' }] },
  });
  await page.goto(LIST);
  await choose(page, 'Fern & Fold', 'Settings');
  await button(page, 'Retry').click();
  await expect(locations(page)).toHaveValue('All locations');
  expect(await violations(page)).toEqual([]);
  await button(page, 'Change').click();
  const boxes = page.getByRole('dialog').getByRole('checkbox');
  await expect(boxes).toHaveCount(5);
  // Clearing "All locations" leaves nothing selected, which Save must refuse.
  await page.getByRole('checkbox', { name: 'All locations' }).press('Space');
  await button(page, 'Save').click();
  await expect(page.getByText('Select at least one location')).toBeVisible();
  // Ticks the second and third of the five boxes, hence "2 locations" after saving.
  await boxes.nth(1).press('Space');
  await boxes.nth(2).press('Space');
  await button(page, 'Save').click();
  await expect(page).toHaveURL(SETTINGS);
  await expect(locations(page)).toHaveValue('2 locations');
  await page.reload();
  await expect(locations(page)).toHaveValue('2 locations');

  await button(page, 'Back').click();
  await choose(page, 'Studio Vltava', 'Settings');
  await expect(locations(page)).toHaveValue('Karlín');
  await expect(page.getByText('Transfer ownership')).toBeHidden();
  // Going straight to the address must not get round the hidden section: the page returns to the
  // settings.
  await page.goto(`${LIST}/7/settings/transfer-ownership/intro`);
  await expect(page).toHaveURL(`${LIST}/7/settings`);
});

/**
 * Completes the given number of steps and stops on the next one. With 2 it passes the
 * introduction, picks Tomasz and ends on "Step 3 of 4"; with 0 it only opens the first step. The
 * default of 3 ends at the review, with nothing sent.
 */
async function walkToReview(page: Page, steps = 3) {
  await page.getByRole('link', { name: 'Transfer ownership' }).click();
  const choices = [
    undefined,
    () => pickEntry(page, 'New owner', 'Tomasz Lis'),
    () => page.getByRole('radio', { name: 'Manager' }).press('Space'),
  ];
  for (const [index, answer] of choices.slice(0, steps).entries()) {
    await expect(progress(page)).toHaveAccessibleName(`Step ${index + 1} of 4`);
    // The introduction has no answer to give, so its entry is undefined and the call is skipped.
    await answer?.();
    await button(page, 'Continue').press('Enter');
  }
  await expect(progress(page)).toHaveAccessibleName(`Step ${steps + 1} of 4`);
}

test.describe('handing over', () => {
  test('the owner hands her salon to Tomasz, from another workspace, and not before the code', async ({
    page,
    world,
    openAs,
  }) => {
    world.expectFailure('422 POST /api/ownership-transfer-requests');
    // Makes Studio Vltava the open workspace first. The transfer must still carry the 5 of the
    // settings page, which the logged address confirms below.
    await page.goto(`${SETTINGS}?ws_id_d=7`);
    await expect(page.getByRole('banner').first()).toContainText('Studio Vltava');
    await page.goto(SETTINGS);
    // Closes the dialog at each of the four steps in turn. The log must then be empty, as nothing
    // may be sent before the final button.
    for (const steps of [0, 1, 2, 3]) {
      await walkToReview(page, steps);
      await button(page, 'Close').first().click();
      await expect(page).toHaveURL(SETTINGS);
    }
    expect(await world.log('ownership-transfer-requests')).toEqual([]);

    await walkToReview(page);
    await expect(page.getByRole('dialog')).toContainText('New ownerTomasz LisYour new roleManager');
    expect(await violations(page)).toEqual([]);
    await button(page, 'Transfer ownership').click();
    await expect(page).toHaveURL(/two-factor-auth$/);
    await expect(page.getByRole('dialog', { name: 'Confirm it’s you' })).toBeVisible();
    // A role locator passes over elements hidden from assistive technology. The CSS selector would
    // find one behind the dialog too, so this proves it is gone.
    await expect(page.locator('[role=progressbar]')).toHaveCount(0);
    await page.keyboard.press('Escape');
    await expect(progress(page)).toHaveAccessibleName('Step 4 of 4');

    await button(page, 'Transfer ownership').click();
    await passSecondFactor(page, world);
    await expect(heading(page, 'Ownership transferred')).toBeVisible();
    await expect(progress(page)).toHaveCount(0);
    expect((await world.log('ownership-transfer-requests')).at(-1)?.address).toContain('__pid=5');
    // One send was given up at the code, one was made by pressing the button again, and one
    // followed the code.
    expect((await sentCommands(world, 'ownership-transfer-requests')).length).toBe(3);
    await button(page, 'Done').click();
    await expect(page).toHaveURL(SETTINGS);
    await expect(heading(page, 'Ownership')).toBeHidden();
    await button(page, 'Back').click();
    await expect(row(page, 'Fern & Fold')).toContainText('Manager');

    // The new owner signs in separately, so the change is also seen from his side.
    const tomasz = await openAs('manager');
    await tomasz.goto(LIST);
    await expect(row(tomasz, 'Fern & Fold')).toContainText('Workspace owner');
  });

  test('on a phone a step is not skipped, and a lost answer still ends well', async ({ page, world }) => {
    world.expectFailure('422 POST /api/ownership-transfer-requests');
    await page.setViewportSize({ width: 360, height: 740 });
    // Jumping to the end leads back to the first step that needs an answer, the choice of the new
    // owner.
    await page.goto(`${SETTINGS}/transfer-ownership/success`);
    await expect(page).toHaveURL(/select-new-owner$/);
    await button(page, 'Continue').click();
    await expect(page.getByRole('combobox', { name: 'New owner' })).toHaveAccessibleDescription(
      'Select the new owner',
    );
    await button(page, 'Close').first().click();

    await walkToReview(page);
    await button(page, 'Transfer ownership').click();
    await askForCode(page);
    // Set after the code is asked for, so the first send is answered normally and only the one
    // that follows the code loses its answer.
    await world.rule({ address: 'ownership-transfer-requests', lost: true });
    await enterCode(page, world);
    await expect(heading(page, 'Ownership transferred')).toBeVisible();
  });
});

/**
 * Fills in everything up to the workspace name but doesn't send, since the callers send in
 * different ways.
 */
async function fillDeletion(page: Page, name: string) {
  await button(page, 'Delete workspace').click();
  await page.getByRole('radio', { name: 'The business is closing' }).press('Space');
  await button(page, 'Continue').press('Enter');
  // `all()` below doesn't wait for elements, so the three boxes must be there first. Continuing
  // with none ticked brings up the message.
  await expect(page.getByRole('checkbox')).toHaveCount(3);
  await button(page, 'Continue').press('Enter');
  await expect(page.getByText('Check every box to continue')).toBeVisible();
  for (const box of await page.getByRole('checkbox').all()) await box.press('Space');
  await button(page, 'Continue').press('Enter');
  await page.getByLabel('Workspace name').fill(name);
}

test('a deletion request is sent once, and can be canceled', async ({ page, world }) => {
  await page.goto(`${LIST}?ws_id_d=7`);
  await expect(page.getByRole('banner').first()).toContainText('Studio Vltava');
  await page.goto(SETTINGS);
  await fillDeletion(page, 'Fern & Fold');
  // The delay of 300 ms keeps the first request under way while the second click lands.
  await world.rule({ operation: 'DeleteCurrentWorkspace', delay: 300 });
  await button(page, 'Send request').dblclick();
  await expect(heading(page, 'Your request has been sent to Quorvel')).toBeVisible();
  await expect(page.getByText('We will review the request and be in touch.')).toBeVisible();
  await expect(page.getByRole('link', { name: 'support@quorvel.example.' })).toHaveAttribute(
    'href',
    /^mailto:.*deleting%20workspace/,
  );
  expect(await violations(page)).toEqual([]);
  // The list has to match in length too, so one entry means that the double click sent a single
  // request.
  expect(await world.log('DeleteCurrentWorkspace')).toMatchObject([
    { address: expect.stringContaining('__pid=5') },
  ]);

  await button(page, 'Workspace settings').click();
  await button(page, 'Cancel deletion request').click();
  await expect(button(page, 'Delete workspace')).toBeVisible();
  await page.goto(`${SETTINGS}/deletion-requested`);
  await expect(page).toHaveURL(SETTINGS);
});

// The page counts by the device's calendar.
test.describe('where the salon is', () => {
  // A fixed zone keeps the count of 14 days the same on machines where it is already another date.
  test.use({ timezoneId: 'Europe/London' });

  test('a workspace without clients counts down to its deletion', async ({ page, world }) => {
    await world.seed({ salon: 'empty' });
    await page.goto(`${LIST}/17/settings`);
    await expect(button(page, 'Delete workspace')).toBeVisible();
    // The name is read from the heading before `fillDeletion` starts, while the settings page is
    // still showing.
    await fillDeletion(page, await page.getByRole('heading', { level: 1 }).innerText());
    await page.keyboard.press('Enter');
    await expect(page.getByText('Your workspace will be deleted in 14 days.')).toBeVisible();
    // Nobody has the workspace open when it is deleted.
    await page.goto('about:blank');
    // `P15D` is fifteen days, one more than the fourteen announced. Previous then holds Hartley &
    // Rose and the deleted workspace, which makes two.
    await world.advance('P15D');
    await world.seed({ salon: 'main' });
    await page.goto(LIST);
    await expect(section(page, 'Previous').getByRole('listitem')).toHaveCount(2);
  });
});

test('the theme is there before the first paint, and "System" follows the device', async ({ page }) => {
  const ground = () => page.evaluate(() => getComputedStyle(document.querySelector('main')!).backgroundColor);
  await page.goto('/user-account');
  await expect(page.getByText('p**a@fern-and-fold.example')).toBeVisible();
  expect(await violations(page)).toEqual([]);
  await page.getByRole('link', { name: 'Account settings' }).click();
  await expect(page.getByRole('link', { name: 'Appearance' })).toBeVisible();
  expect(await violations(page)).toEqual([]);
  await page.getByRole('link', { name: 'Appearance' }).click();
  await page.getByRole('radio', { name: 'Dark' }).click();
  await expect.poll(ground).toBe('rgb(19, 19, 19)');

  // Nothing is painted before there is a body. An animation frame wouldn't tell, because the journey's clock turns it
  // into a timer.
  await page.addInitScript(() =>
    new MutationObserver((_, observer) => {
      // Runs ahead of the page's own scripts on the next load. It watches `document`, because even
      // the root element may not exist yet.
      if (!document.body) return;
      // Stops at the first sight of the body, so a theme set later can't replace the recorded one.
      observer.disconnect();
      sessionStorage.setItem('first', document.documentElement.dataset.theme ?? '');
    }).observe(document, { childList: true, subtree: true }),
  );
  await page.reload();
  await expect(page.getByRole('radio', { name: 'Dark' })).toBeChecked();
  expect(await page.evaluate(() => sessionStorage.getItem('first'))).toBe('dark');
  expect(await violations(page)).toEqual([]);

  await page.getByRole('radio', { name: 'System' }).click();
  await expect.poll(ground).toBe('rgb(255, 255, 255)');
  // Changes the device's preference without a reload, so the open page has to follow by itself.
  await page.emulateMedia({ colorScheme: 'dark' });
  await expect.poll(ground).toBe('rgb(19, 19, 19)');
});
