/*
 * These tests reach pages by every route but a page's own content: the search line, the user menu,
 * outdated addresses and the phone's navigation. A test of the search opens a page that already
 * stands, brings up the line with a shortcut, types, and then judges by the address or by what
 * becomes visible. Whatever a test wants to hold back or make fail is set up before the step that
 * would ask for it. Where rights matter, the same words are typed by another role in a page of its
 * own.
 */
import { devices, type Page } from '@playwright/test';
import { violations } from '#journeys/accessibility.ts';
import { DEVICES } from '#journeys/day/firstDaySteps.ts';
import { expect, test } from '#journeys/harness.ts';
import { button } from '#journeys/locators.ts';

/**
 * The value also goes unescaped into a `RegExp` below, so it must hold no character that is
 * special there.
 */
const WORKSPACES = '/user-account/workspaces';

/**
 * Waits for the heading, so that a shortcut or press that follows meets a drawn page. `query` is
 * appended as it is and may therefore carry more of a path too, as in `/no/such-thing?a=1`.
 */
async function openWorkspaces(page: Page, query = '') {
  await page.goto(WORKSPACES + query);
  await expect(page.getByRole('heading', { name: 'Workspaces' })).toBeVisible();
}

/**
 * Leaves the search open with its results. `fill` waits for the field to exist and replaces what
 * stood in it, so a later search in the same line can call `fill` alone.
 */
async function search(page: Page, text: string) {
  await page.keyboard.press('Control+k');
  await page.getByRole('combobox', { name: 'Search' }).fill(text);
}

test('three letters and Enter open a page, also when the fingers are faster than the line', async ({
  page,
}) => {
  await openWorkspaces(page);
  const { promise: isTyped, resolve } = Promise.withResolvers<void>();
  // Scripts asked for from here on wait until Enter has been pressed, so code that the shortcut
  // requests can't arrive before the keys. The keys go to the keyboard and not to the field, which
  // may not exist yet. Once the promise is resolved it stays so, and later scripts pass at once.
  await page.route('**/*.js', (route) => isTyped.then(() => route.continue()));
  await page.keyboard.press('Control+k');
  await page.keyboard.type('cal');
  await page.keyboard.press('Enter');
  resolve();
  await expect(page).toHaveURL(/\/calendar/);
  await page.goBack();
  await expect(page).toHaveURL(WORKSPACES);
});

test('arrows choose, and Escape returns to the page with its query', async ({ page }) => {
  await openWorkspaces(page, '?a=1');
  await search(page, 'e');
  await page.keyboard.press('ArrowDown');
  await expect(page.getByRole('option').nth(1)).toHaveAttribute('aria-selected', 'true');
  await page.keyboard.press('ArrowUp');
  // The first ArrowUp goes from the second option back to the first, and this one wraps round to
  // the last.
  await page.keyboard.press('ArrowUp');
  await expect(page.getByRole('option').last()).toHaveAttribute('aria-selected', 'true');
  expect(await violations(page)).toEqual([]);
  await page.keyboard.press('Escape');
  // A string is compared with the whole address, so a lost `?a=1` would fail here.
  await expect(page).toHaveURL(`${WORKSPACES}?a=1`);
});

test('the search lists only what the person may open', async ({ openAs }) => {
  const page = await openAs('trainee');
  await openWorkspaces(page);
  await search(page, 'bookings');
  await expect(page.getByText('Nothing found')).toBeVisible();
});

test('a client is found by number, and opens over the page; a sale by its receipt', async ({ page }) => {
  await openWorkspaces(page);
  await search(page, '07700 900009');
  const option = (name: RegExp) => page.getByRole('option', { name });
  await option(/Daniel Bello/).click();
  // The drawer's path is appended to that of the page, which is how the client opens over it. The
  // `$` also rules out anything after the number.
  await expect(page).toHaveURL(new RegExp(`${WORKSPACES}/drawer/clients/\\d+$`));
  await expect(page.getByRole('heading', { name: 'Daniel Bello' })).toBeVisible();

  await page.goBack();
  await search(page, '#mar-v14');
  // Enter takes the option that is chosen at that moment, so the test first waits until the sale
  // it wants leads the sales. The receipt is typed in small letters and found in capitals.
  await expect(option(/Sale #MAR-/).first()).toContainText('#MAR-V14');
  await page.keyboard.press('Enter');
  await expect(page.getByRole('heading', { name: 'Sale #MAR-V14', exact: true })).toBeVisible();
});

test('the taxes are found by the owner and not by the manager', async ({ page, openAs }) => {
  await openWorkspaces(page);
  await search(page, 'clients');
  // The name must be exact, as names are otherwise matched by any part of them and longer entries
  // would be counted too.
  await expect(page.getByRole('option', { name: 'Clients', exact: true })).toHaveCount(1);
  await page.getByRole('combobox', { name: 'Search' }).fill('sched team');
  await expect(page.getByRole('option', { name: 'Team Scheduled shifts' })).toBeVisible();
  await page.getByRole('combobox', { name: 'Search' }).fill('tax');
  // The option's name holds the way to the page, here Settings and Sales before Tax, while the
  // typed word is only its last part.
  await page.getByRole('option', { name: /Settings Sales Tax/ }).click();
  await expect(page).toHaveURL('/setup/sales/taxes');

  // The manager gets a page of their own, and the same three letters that just led the owner to
  // the taxes must find nothing.
  const manager = await openAs('manager');
  await openWorkspaces(manager);
  await search(manager, 'tax');
  await expect(manager.getByText('Nothing found')).toBeVisible();
});

test('words in any order find a page with its way', async ({ page }) => {
  await page.goto('/dev/gallery/command-palette');
  await page.getByRole('combobox', { name: 'Search' }).fill('team sched');
  await page.getByRole('option', { name: 'Team Scheduled shifts' }).click();
  await expect(page.getByText('Opens /team/scheduled-shifts')).toBeVisible();
});

test('words that open nothing leave the address', async ({ page }) => {
  // The path behind the known page is dropped and the query survives:
  // `/user-account/workspaces/no/such-thing?a=1` becomes `/user-account/workspaces?a=1`.
  await openWorkspaces(page, '/no/such-thing?a=1');
  await expect(page).toHaveURL(`${WORKSPACES}?a=1`);
});

test.describe('the user menu', () => {
  test('works by keyboard alone, also when its one question fails', async ({ page, world }) => {
    const QUESTION = 'ProfessionalProfileMenuOption';
    // The rule has to stand before the page is opened, or the question could be answered before it
    // is told to fail.
    await world.rule({ operation: QUESTION, status: 500 });
    await openWorkspaces(page);
    const avatar = page.getByRole('button', { name: 'PN, Priya Nair' });
    // Letters typed before the menu has the focus would be lost to it, hence the wait for the
    // first item. Typing then moves the focus to the item meant. Names match by a part, so `Sign`
    // is enough for an item with a longer name.
    async function choose(name: string) {
      await avatar.press('Enter');
      await expect(page.getByRole('menuitem').first()).toBeFocused();
      await page.keyboard.type(name);
      await expect(page.getByRole('menuitem', { name })).toBeFocused();
      await page.keyboard.press('Enter');
    }

    await avatar.press('Enter');
    await expect(page.getByRole('menuitem', { name: 'Cookie settings' })).toBeVisible();
    expect(await violations(page)).toEqual([]);
    await page.keyboard.press('Escape');
    await expect(avatar).toBeFocused();
    await choose('Studio');
    await expect(page.getByRole('banner').getByText('Studio Vltava')).toBeVisible();
    // The menu has been opened twice by now, once above and once in `choose`, yet the failed
    // question was sent a single time: it is neither repeated nor asked anew.
    expect(await world.log(QUESTION)).toHaveLength(1);
    await choose('Sign');
    await expect(page).toHaveURL(/\/users\/sign-in/);
  });
});

test('addresses of old mails and bookmarks lead to the page that does their job today', async ({ page }) => {
  // Strings must equal the whole address, while the patterns leave room for what follows the path.
  // `as const` keeps each pair a tuple; without it `before` could also be a `RegExp`, which `goto`
  // doesn't accept.
  for (const [before, today] of [
    ['/automated-messages', '/marketing/automated-messages'],
    ['/setup/services-settings', '/setup/scheduling/online-booking'],
    ['/loyalty-add-on', /\/clients\/loyalty/],
    ['/deal-agreement/redirection?dealRef=7', /\/setup\/billing/],
    ['/analytics/report/commission-detailed', /\/team\/pay-runs/],
  ] as const) {
    await page.goto(before);
    await expect(page).toHaveURL(today);
  }
});

test.describe('on an iPhone, however wide', () => {
  // Only the user agent is taken from the iPhone. At a width of 1200 the bar can't be owed to a
  // narrow window.
  test.use({
    contextOptions: { userAgent: devices['iPhone 15'].userAgent },
    viewport: { width: 1200, height: 800 },
  });

  test('the bar stands at the bottom, and the menu leads to the search', async ({ page }) => {
    await openWorkspaces(page);
    const bar = page.locator('[data-qa="mobile-navigation-wrapper"]');
    await expect(bar.getByRole('link', { name: 'Show notifications' })).toHaveAttribute('href', /\/alerts/);
    await bar.getByRole('link', { name: 'Menu' }).click();
    await expect(page.getByRole('button', { name: 'Cookie settings' })).toBeVisible();
    expect(await violations(page)).toEqual([]);
    await page.getByRole('link', { name: 'Search' }).click();
    await expect(page.getByRole('combobox', { name: 'Search' })).toBeFocused();
  });

  test("a page's action stands in the header", async ({ page }) => {
    await page.goto('/dev/gallery/phone-navigation');
    await page.locator('[data-qa="header-slot-right"]').getByRole('button', { name: 'Add supplier' }).click();
    await expect(page.getByText('1 added')).toBeVisible();
  });
});

test.describe('on a phone', () => {
  test.use(DEVICES.phone);

  test('the menu also covers the button with which the calendar returns to today', async ({ page }) => {
    await page.goto('/calendar?date=2026-03-23');
    // The button is seen first, so that its absence under the menu means that it went away and not
    // that it never came.
    await expect(button(page, 'Back to today')).toBeVisible();
    await page.getByRole('link', { name: 'Menu' }).click();
    await expect(button(page, 'Cookie settings')).toBeVisible();
    await expect(button(page, 'Back to today')).toHaveCount(0);
  });
});

test('in a narrow window tiles wrap, badges count, and an action stays in its page', async ({ page }) => {
  await page.goto('/dev/gallery/phone-navigation');
  // Gives the number of tiles in each row, from top to bottom as they stand in the document. Tiles
  // with the same rounded top edge share a row: tops of 10, 10, 90, 90 and 170 give `[2, 2, 1]`.
  // Rounding keeps fractions of a pixel from splitting a row.
  const rows = async () => {
    const tiles = page.locator('[data-qa="tile"]');
    const tops = await tiles.evaluateAll((all) => all.map((tile) => tile.getBoundingClientRect().top));
    return [...Map.groupBy(tops, Math.round).values()].map((row) => row.length);
  };
  await page.setViewportSize({ width: 400, height: 800 });
  // The layout may follow the new size a little later, so the rows are read until they fit. Five
  // tiles make 2 + 2 + 1 here and 3 + 2 in the wider window.
  await expect.poll(rows).toEqual([2, 2, 1]);
  await page.setViewportSize({ width: 600, height: 800 });
  await expect.poll(rows).toEqual([3, 2]);
  // The link is found by its accessible name, so its text can be empty when there is nothing to
  // count. Chats, with something to count, has just the number as its text.
  await expect(page.getByRole('link', { name: 'Day', exact: true })).toHaveText('');
  await expect(page.getByRole('link', { name: 'Chats' })).toHaveText('3');
  await expect(page.getByRole('button', { name: 'Add supplier' })).toHaveText('Add supplier');
});
