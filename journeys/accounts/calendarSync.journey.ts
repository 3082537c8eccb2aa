/*
 * Plays through calendar sync in the browser: connecting an account, importing, exporting, editing
 * and removing, from a workspace's settings as well as from the overview. The helpers walk the
 * wizard, and the tests then compare the page with the commands that the world has logged or with
 * the feed itself. Syncing depends on the world's time, so a test advances it before it expects a
 * final state. Rules set on the world make single requests fail, get lost or come late.
 */
import type { Page } from '@playwright/test';
import { violations } from '#journeys/accessibility.ts';
import { expect, test, type World } from '#journeys/harness.ts';
import { missedByTab, tabTo } from '#journeys/keys.ts';
import { choose, row, sentCommands } from './accountSteps.ts';
import { button, heading } from '#journeys/locators.ts';

const SETTINGS = '/user-account/workspaces/5/settings';
const OVERVIEW = '/user-account/calendar-sync';
const OWN = 'Quorvel - Priya Nair';

/**
 * Anchored at the start only, because a radio's name can go on with a description.
 */
const radio = (page: Page, name: string) => page.getByRole('radio', { name: new RegExp(`^${name}`) });
const syncs = (page: Page) => page.locator('[data-qa=calendar-sync-setting]');
const start = (page: Page) => page.getByRole('link', { name: 'Sync a calendar' });
const made = (world: World) => sentCommands(world, 'calendar-sync-settings');

/**
 * One choice for each step of the wizard. It also leaves the last step, so the caller continues on
 * the one after it.
 */
async function answer(page: Page, ...choices: string[]) {
  for (const choice of choices) {
    await radio(page, choice).press('Space');
    await button(page, 'Continue').click();
  }
}

/**
 * Presses, then follows the first link in the window that opens. It returns the query with which
 * the window was opened, read before the link leads elsewhere.
 */
async function grant(page: Page, press: () => Promise<void>) {
  // Listening begins before the press, or a window that opens at once would be missed.
  const opening = page.waitForEvent('popup');
  await press();
  const popup = await opening;
  const asked = new URL(popup.url()).searchParams;
  await popup.getByRole('link').first().click();
  return asked;
}

/**
 * Needs a page with the start link, and ends where the wizard was started. The checkbox is off at
 * first, so one press makes the feed carry client names. The address returned is readable only on
 * the last step, before Done.
 */
async function addExport(page: Page) {
  await start(page).click();
  await answer(page, 'Other calendar', 'Export');
  await page.getByRole('checkbox', { name: 'Show client names' }).press('Space');
  await button(page, 'Continue').click();
  await button(page, 'Start sync').click();
  const address = await page.getByRole('textbox', { name: OWN }).inputValue();
  await button(page, 'Done').click();
  return address;
}

test('a Google sync goes through its window, once, and ends as synced', async ({ page, world }) => {
  await page.goto(SETTINGS);
  await start(page).click();
  // Nothing is chosen yet, so the wizard must stay on this step and say so.
  await button(page, 'Continue').click();
  await expect(page.getByText('Select a calendar')).toBeVisible();
  await answer(page, 'Google Calendar', 'Two-way sync');
  await expect(page).toHaveURL(`${SETTINGS}/calendar-sync/employee-selection`);
  expect(await violations(page)).toEqual([]);

  // A double click must open one window and save one setting; the list of commands below would
  // show a second one.
  const asked = await grant(page, () => button(page, 'Connect Google').dblclick());
  expect(asked.get('access_type')).toBe('offline');
  expect(asked.get('scope')).toMatch(/auth\/calendar \S+userinfo\.profile \S+userinfo\.email$/);
  await expect(page).toHaveURL(`${SETTINGS}/calendar-sync-success`);
  await expect(heading(page, 'Calendar sync is set up')).toBeVisible();
  expect(await made(world)).toEqual([
    {
      authId: expect.any(String),
      externalAccountName: 'priya@fern-and-fold.example',
      syncDirection: 'both',
      type: 'google',
      name: OWN,
    },
  ]);
  await button(page, 'Done').click();
  await expect(page).toHaveURL(SETTINGS);
  await world.advance('PT10S');
  // A list of patterns also fixes the number of entries, here exactly one.
  await expect(syncs(page)).toHaveText([
    /Two-way sync\s· Google Calendarpriya@.*Last sync: Today at.*Synced/,
  ]);
  expect(await violations(page)).toEqual([]);

  await choose(page, OWN, 'Edit');
  await radio(page, 'Import').press('Space');
  await button(page, 'Save').click();
  await expect(syncs(page)).toHaveText([/Import\s· Google/]);
  await expect(page).toHaveURL(SETTINGS);

  // The success page can't be opened without a new connection: it leads back before it has loaded.
  await page.goto(`${SETTINGS}/calendar-sync-success`, { waitUntil: 'commit' });
  await expect(page).toHaveURL(SETTINGS);
  await expect(syncs(page)).toHaveCount(1);
  await expect(page.getByRole('dialog')).toBeHidden();
});

test.describe('when things fail', () => {
  test('a closed window saves nothing, and a lost answer makes no second setting', async ({
    page,
    world,
  }) => {
    await world.rule({ address: 'calendar-sync-settings', status: 500 });
    await page.goto(SETTINGS);
    await button(page, 'Retry').click();
    await start(page).click();
    await answer(page, 'Google Calendar', 'Export');
    // Added to the person already chosen, so this wizard saves two settings at once.
    await page.getByRole('checkbox', { name: 'Amara Osei' }).press('Space');
    const opening = page.waitForEvent('popup');
    await button(page, 'Connect Google').click();
    await (await opening).close();
    // Waits until the button is idle again. Checked sooner, the empty list of commands would prove
    // nothing.
    await expect(button(page, 'Connect Google')).not.toHaveAttribute('aria-busy');
    expect(await made(world)).toEqual([]);

    // The request arrives but its answer doesn't, once. The page can't tell whether the settings
    // were saved, so trying again must not double them.
    await world.rule({ address: 'calendar-sync-settings-batch', lost: true, times: 1 });
    await grant(page, () => button(page, 'Connect Google').click());
    const failure = page.getByText('The sync couldn’t be set up. Please try again.');
    // The browser may have repeated the request automatically when its connection broke, which then succeeded.
    await expect(failure.or(button(page, 'Done'))).toBeVisible();
    // Presses again only if the failure is shown; otherwise the browser's own repetition has
    // already led to the last step.
    if (await failure.isVisible()) await button(page, 'Connect Google').click();
    await button(page, 'Done').click();
    // After a reload the list comes from the server, so duplicates would appear here: two people,
    // two entries.
    await page.reload();
    await expect(syncs(page)).toHaveText([/Priya Nair/, /Amara Osei/]);

    await world.rule({ method: 'DELETE', status: 500 });
    await choose(page, OWN, 'Disconnect Google account');
    await button(page, 'Disconnect').click();
    await expect(page.getByText('The sync couldn’t be removed. Please try again.')).toBeVisible();
    await expect(syncs(page)).toHaveCount(2);
    // The dialog has stayed open after the failure, so the same button is pressed again without
    // going through the menu.
    await button(page, 'Disconnect').click();
    // Both settings belong to the one account, so a single disconnection removes them together.
    await expect(page.getByText('You haven’t synced any calendars yet.')).toBeVisible();
  });
});

test("a custom export's address gives the bookings, until it is removed", async ({ page, request }) => {
  await page.goto('/user-account/personal-settings');
  await page.getByRole('link', { name: 'Calendar sync' }).click();
  const address = await addExport(page);
  await expect(page).toHaveURL(OVERVIEW);

  const feed = await request.get(address);
  expect(feed.headers()['content-type']).toContain('text/calendar');
  const text = await feed.text();
  // [^] also matches line breaks, so the pattern spans the whole feed, which must end its lines
  // with CRLF.
  expect(text).toMatch(/^BEGIN:VCALENDAR\r\n[^]*END:VCALENDAR\r\n$/);
  // The start is in UTC, as the Z says. The summary puts a name before the service, because client
  // names were switched on.
  expect(text).toMatch(/DTSTART:20260319T103000Z\r\nDTEND:\w+\r\nSUMMARY:.+: Half-head highlights\r\n/);

  await choose(page, OWN, 'Edit');
  // The second press switches the names off again.
  await page.getByRole('checkbox', { name: 'Show client names' }).press('Space');
  await button(page, 'Save').click();
  // The dialog closes after saving; fetching the feed before that could still return the old text.
  await expect(page.getByRole('dialog')).toBeHidden();
  // The address is unchanged by the edit, while the summary now begins with the service.
  expect(await (await request.get(address)).text()).toContain('SUMMARY:Half-head highlights\r\n');

  await choose(page, OWN, 'Remove');
  await button(page, 'Remove').click();
  await expect(syncs(page)).toHaveCount(0);
  expect((await request.get(address)).status()).toBe(404);
});

test("with one workspace's settings late, those of the next stay", async ({ page, world }) => {
  await page.goto('/user-account/workspaces');
  await choose(page, 'Studio Vltava', 'Settings');
  await addExport(page);
  await world.advance('PT10S');
  await expect(syncs(page)).toHaveText([/Synced/]);
  await button(page, 'Back').click();

  await world.rule({ address: 'calendar-sync-settings?__pid=5', late: 3000 });
  // Compares the end of the address, so the other workspace's request and the batch address don't
  // match.
  const isOfMain = (url: string) => url.endsWith('calendar-sync-settings?__pid=5');
  // Both waits are set up before the settings are opened, so neither the request nor its answer
  // can slip by.
  const asked = page.waitForRequest((request) => isOfMain(request.url()));
  const late = page.waitForResponse((response) => isOfMain(response.url()));
  await choose(page, 'Fern & Fold', 'Settings');
  // The request must be on its way before the page is left, or there would be no late answer to
  // deal with.
  await asked;
  await button(page, 'Back').click();
  await choose(page, 'Studio Vltava', 'Settings');
  await expect(syncs(page)).toHaveCount(1);
  // Only now has the first workspace's answer arrived in full, while the second one is on display.
  // The edit form below must still find the second one's entry.
  await (await late).finished();
  await choose(page, OWN, 'Edit');
  await expect(page.getByRole('textbox', { name: 'Name' })).toHaveValue(OWN);
});

test.describe('at 360 px', () => {
  test.use({ viewport: { width: 360, height: 740 }, person: 'stylist' });

  test('the wizard, the menu and the form work by keyboard alone', async ({ page, world }) => {
    // True if the document is no wider than the window, so nothing has to be scrolled sideways.
    const fits = () => page.evaluate(() => document.documentElement.scrollWidth <= innerWidth);
    // Checks one view: its heading, that Tab reaches each control of the last dialog, and that the
    // accessibility check finds nothing. The heading comes first, so that the previous step isn't
    // examined.
    async function walk(title: string) {
      await expect(heading(page, title)).toBeVisible();
      expect(await missedByTab(page.getByRole('dialog').last())).toEqual([]);
      expect(await violations(page)).toEqual([]);
    }
    // No step can be skipped by its address.
    await page.goto(`${OVERVIEW}/5/sync/employee-selection?wz-src=account-settings`);
    await expect(page).toHaveURL(`${OVERVIEW}/5/sync/calendar-type?wz-src=account-settings`);
    await walk('Which calendar do you use?');
    await tabTo(radio(page, 'Google Calendar'), 'ArrowDown');
    await tabTo(button(page, 'Continue'), 'Enter');
    await walk('How do you want to sync?');
    // The arrow moves the choice on from Export, and the wizard then asks for a calendar address.
    await tabTo(radio(page, 'Export'), 'ArrowDown');
    // Enter on the empty field has to bring up the message, not the next step.
    await tabTo(page.getByRole('textbox', { name: 'Calendar address' }), 'Enter');
    await expect(page.getByText('Enter an address that begins with')).toBeVisible();
    // Typed wherever the focus is, so the field must have kept it after the error. The line break
    // submits the form.
    await page.keyboard.type('webcal://club.example/training.ics\n');
    await walk('Whose calendars do you want to sync?');
    // A stylist is offered a single calendar.
    await expect(page.getByRole('checkbox')).toHaveCount(1);
    await tabTo(button(page, 'Start sync'), 'Enter');
    await walk('Calendar sync is set up');
    await tabTo(button(page, 'Done'), 'Enter');

    await expect(page).toHaveURL(`${OVERVIEW}?workspace=5`);
    await world.advance('PT10S');
    await expect(row(page, 'Amara')).toContainText('Sync failed');
    expect(await missedByTab(page.getByRole('main'))).toEqual([]);
    expect(await fits()).toBe(true);
    await tabTo(button(page, 'Actions for Quorvel - Amara Osei'), 'Enter');
    // The menu opens with its first item focused, so one arrow leads to Edit, which the next
    // heading confirms.
    await expect(page.getByRole('menuitem', { name: 'Try again' })).toBeFocused();
    await page.keyboard.press('ArrowDown');
    await page.keyboard.press('Enter');
    await expect(page.getByRole('menu')).toBeHidden();
    await walk('Edit calendar sync');
    // Selects the old name, so that the typing replaces it instead of adding to it.
    await tabTo(page.getByRole('textbox', { name: 'Name' }), 'ControlOrMeta+a');
    await page.keyboard.type('Training\n');
    await expect(syncs(page)).toHaveText([/^Training/]);
  });
});

test('the overview shows the workspace that is chosen, and starts the wizard for it', async ({
  page,
  world,
}) => {
  // Needed for the copy button and for reading the clipboard back in the test.
  await page.context().grantPermissions(['clipboard-read', 'clipboard-write']);
  await page.goto(OVERVIEW);
  await page.getByRole('main').getByLabel('Workspace').selectOption({ label: 'Studio Vltava' });
  // The link carries the chosen workspace, 7, which the wizard, the request and the way back must
  // all keep.
  await expect(start(page)).toHaveAttribute('href', `${OVERVIEW}/7/sync?wz-src=account-settings`);
  const address = await addExport(page);
  await expect(page).toHaveURL(`${OVERVIEW}?workspace=7`);
  // The latest saving command is the one just sent, so its address shows which workspace received
  // the setting.
  expect((await world.log('settings-batch')).at(-1)?.address).toContain('__pid=7');
  await choose(page, OWN, 'Copy address');
  await expect(page.getByText('Address copied')).toBeVisible();
  expect(await page.evaluate(() => navigator.clipboard.readText())).toBe(address);
  await choose(page, OWN, 'Edit');
  await button(page, 'Cancel').click();
  // Cancelling must not fall back to another workspace.
  await expect(page).toHaveURL(`${OVERVIEW}?workspace=7`);

  // She may not block time at that business.
  await start(page).click();
  await answer(page, 'Google Calendar');
  await expect(radio(page, 'Import')).toBeDisabled();
});

test('a failed sync is tried again; who has no calendar is told so', async ({ openAs, world }) => {
  const manager = await openAs('manager');
  await manager.goto(SETTINGS);
  await choose(manager, 'Football training', 'Try again');
  // Either state will do, as the retry may already have begun when the row is read.
  await expect(row(manager, 'Football training')).toContainText(/Waiting|Syncing/);
  await world.advance('PT10S');
  // After ten seconds the retry has ended as before, so the row leaves its waiting state rather
  // than hanging in it.
  await expect(row(manager, 'Football training')).toContainText('Sync failed');

  const trainee = await openAs('trainee');
  await trainee.goto(`${OVERVIEW}/5/sync`);
  await expect(trainee.getByText('There are no calendars you can sync')).toBeVisible();
  await button(trainee, 'Close').click();
  // The wizard was opened directly by its address, so there is no earlier page to return to;
  // closing leads to the workspace's settings.
  await expect(trainee).toHaveURL(SETTINGS);
});
