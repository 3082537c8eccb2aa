/*
 * Exercises the gallery's lists, whose search, filters, dates, order and page number are kept in
 * the page's address. Most tests act on the page and then compare the address, the rows and the
 * count of results, so the address is both the starting state and the result. Small locator
 * helpers are shared by the tests. Where a delay matters, the page's clock is stopped and moved by
 * hand. Selections are checked through the request that a bulk action shows.
 */
import type { Page } from '@playwright/test';
import { violations } from '../accessibility.ts';
import { expect, test } from '../harness.ts';
import { button, qa } from '#journeys/locators.ts';
import { tabTo } from '../keys.ts';

const LIST = '/dev/gallery/lists';
const DRAWER = `${LIST}/filters-demo-list`;

const box = (page: Page, name: string | RegExp) => page.getByRole('checkbox', { name });
const search = (page: Page) => page.getByPlaceholder('Name or email');
const rows = (page: Page) => page.locator('tbody tr');
const pageField = (page: Page) => page.getByRole('textbox', { name: 'Page' });
/**
 * Cuts away the origin, so that the expected addresses can be written from "/dev" onwards.
 */
const address = (page: Page) => page.url().replace(/^.*?\/dev/, '/dev');
/**
 * The address changes a moment after the click that causes it, so it is polled until it matches.
 */
const expectAddress = (page: Page, expected: string) => expect.poll(() => address(page)).toBe(expected);

/**
 * The filter drawer must be open already. Applying also closes it and writes the list's address,
 * which the callers check next.
 */
async function applyTwoTags(page: Page) {
  await button(page, 'Tags').click();
  await box(page, 'Colour').check();
  await box(page, 'Skin').check();
  await button(page, 'Apply').click();
}

/** From now on time passes only when the journey says so. */
const stopClock = async (page: Page) => page.clock.pauseAt((await page.evaluate(() => Date.now())) + 5000);

test('filters are applied to the page’s own entry, also after a reload', async ({ page }) => {
  // This first visit gives the journey a known place to go back to. One step back at the end must
  // land here, which shows that neither the drawer nor the filters left an extra entry in the
  // history.
  await page.goto(`${LIST}/parts`);
  await page.goto(`${LIST}?a=1&demo-list-offset=60`);
  // A page holds 30 rows, so an offset of 60 means page 60 / 30 + 1 = 3.
  await expect(pageField(page)).toHaveValue('3');
  await button(page, 'Filters').click();
  await expectAddress(page, `${DRAWER}?a=1&demo-list-offset=60`);
  await page.reload();
  await applyTwoTags(page);

  // Applying returns to the first page, keeps the foreign "a=1" and joins the tags with an encoded
  // comma. The filter for sources is written too, although it is empty.
  await expectAddress(
    page,
    `${LIST}?a=1&demo-list-offset=0&demo-list-tag-ids=Colour%2CSkin&demo-list-source-ids=`,
  );
  await expect(page.getByText('40 found')).toBeVisible();
  await expect(pageField(page)).toHaveValue('1');
  await expect(page.getByRole('button', { name: /^Remove / })).toHaveCount(2);
  // The button counts filters, not values: two tags give two chips but a count of one.
  await expect(qa(page, 'filters-button-count')).toHaveText('1');
  expect(await violations(page, 'main')).toEqual([]);
  await page.goBack();
  await expectAddress(page, `${LIST}/parts`);
});

test('the drawer’s address works in a new tab, in the bracket form', async ({ page }) => {
  // The drawer is opened by its own address, with no list visited before it, so closing it can't
  // rely on going back in the history.
  await page.goto(`${LIST}/brackets/filters-demo-list?a=1`);
  await applyTwoTags(page);
  // In this form each tag has its own numbered parameter; %5B0%5D is the encoded "[0]".
  await expectAddress(
    page,
    `${LIST}/brackets?a=1&demo-list-offset=0&demo-list-tag-ids%5B0%5D=Colour&demo-list-tag-ids%5B1%5D=Skin`,
  );
  await expect(page.getByText('40 found')).toBeVisible();
});

test('closing writes nothing; a chip and "Clear filters" take back only their own', async ({ page }) => {
  const start = `${LIST}?demo-list-query=smith&demo-list-tag-ids=Colour,Skin`;
  await page.goto(start);
  await button(page, /^Filters/).click();
  await button(page, 'Tags').click();
  await box(page, 'Curls').check();
  expect(await violations(page, '[role=dialog]')).toEqual([]);
  await page.keyboard.press('Escape');
  // The address is compared letter by letter, including its plain comma. Rewriting the same
  // filters in encoded form would already fail here, as would storing the tick at "Curls".
  await expectAddress(page, start);

  await button(page, 'Remove Colour').click();
  // Reading the name requires exactly one match, so this also shows that a single chip is left.
  await expect(page.getByRole('button', { name: /^Remove / })).toHaveAccessibleName('Remove Skin');
  await button(page, /^Filters/).click();
  await button(page, 'Clear filters').click();
  // Only the tag is taken back; the search for "smith" stays and gives ten results.
  await expect(page.getByText('10 found')).toBeVisible();
  await expect(search(page)).toHaveValue('smith');
});

test('a date range is chosen by shortcut, text or calendar; a wrong day is never written', async ({
  page,
}) => {
  await page.goto(LIST);
  await button(page, 'Any day').click();
  await page.getByLabel('Starting').fill('2024-02-3');
  await expect(page.getByText('Invalid start date')).toBeVisible();
  // Applying an unfinished day moves the focus to the faulty field and leaves the address alone.
  await button(page, 'Apply').click();
  await expect(page.getByLabel('Starting')).toBeFocused();
  expect(address(page)).toBe(LIST);
  expect(await violations(page, '[role=dialog]')).toEqual([]);

  await page.getByRole('combobox', { name: 'Date range' }).selectOption('Last 7 days');
  await button(page, 'Apply').click();
  // Both ends belong to the range: March 12 to 18 is 18 − 12 + 1 = 7 days.
  await expect(page).toHaveURL(
    /date-shortcut=last_7_days&demo-list-date-from=2026-03-12&demo-list-date-to=2026-03-18/,
  );
  await expect(rows(page)).toHaveCount(7);

  await button(page, 'Last 7 days').first().click();
  // The start is still March 12, so an end on March 10 lies before it. Moving the start to March 1
  // clears the message at the end field, which shows that the two are checked together.
  await page.getByLabel('Ending').fill('2026-03-10');
  await expect(page.getByText('Invalid end date')).toBeVisible();
  await page.getByLabel('Starting').fill('2026-03-01');
  await expect(page.getByText('Invalid end date')).toBeHidden();
  await button(page, 'Apply').click();
  await expect(page).toHaveURL(/custom&demo-list-date-from=2026-03-01&demo-list-date-to=2026-03-10/);

  await button(page, 'Mar 1 – 10, 2026').first().click();
  // The later day is clicked first, and the address must still have March 3 as its start. The
  // patterns take either order of day and month, and the word boundary keeps "15 March" from
  // matching "5 March".
  await button(page, /March 5, 2026|\b5 March 2026/).click();
  await button(page, /March 3, 2026|\b3 March 2026/).click();
  await button(page, 'Apply').click();
  await expect(page).toHaveURL(
    /date-shortcut=custom&demo-list-date-from=2026-03-03&demo-list-date-to=2026-03-05/,
  );
  await page.getByRole('button', { name: /^Remove / }).click();
  // Removing the one chip takes the shortcut and both dates out of the address together.
  await expectAddress(page, `${LIST}?demo-list-offset=0`);
});

// The plain form writes the search without its comma, the bracket form keeps it encoded as %2C.
// Both lists must find the same single row.
for (const [path, written] of [
  [LIST, 'Smith+John'],
  [`${LIST}/brackets`, 'Smith%2C+John'],
] as const) {
  test(`a search is written once, after a pause: ${written}`, async ({ page }) => {
    await page.goto(path);
    await search(page).waitFor();
    await stopClock(page);
    await search(page).pressSequentially('Smith, John');
    // The search is written 300 ms after the last letter: nothing may happen at 299, and one more
    // millisecond sets it off.
    await page.clock.runFor(299);
    expect(address(page)).toBe(path);
    await page.clock.runFor(1);
    await expectAddress(page, `${path}?demo-list-offset=0&demo-list-query=${written}`);
    await expect(rows(page)).toHaveCount(1);
    // The typed text keeps its comma even where the address has lost it, so the field is not
    // overwritten from the address.
    await expect(search(page)).toHaveValue('Smith, John');
  });
}

test('a short search gets a hint; a waiting one keeps an open drawer and never reaches the next page', async ({
  page,
}) => {
  await page.goto(`${LIST}/brackets`);
  await search(page).waitFor();
  await stopClock(page);
  await search(page).fill('Sm');
  // The hint for a text that is too short comes after 700 ms, later than a search would be
  // written, and the address stays as it was.
  await page.clock.runFor(699);
  const hint = page.getByText('Please type at least 3 characters');
  await expect(hint).toBeHidden();
  await page.clock.runFor(1);
  await expect(hint).toBeVisible();
  expect(address(page)).toBe(`${LIST}/brackets`);

  await search(page).fill('Bello');
  // The clock still stands, so the search is waiting while the row's drawer opens. Once time goes
  // on, the address must hold both the drawer and the query.
  await page.getByText('bello1@').click();
  await page.clock.resume();
  await expect(page).toHaveURL(/\/drawer\/demo-row\/1\?.*query=Bello/);
  await button(page, 'Close').click();

  // Going to the other page and back creates an entry ahead in the history. The list can then be
  // left by goForward while a search is still waiting.
  await page.goto(LIST);
  await button(page, 'Options').click();
  await page.getByRole('menuitem', { name: 'More parts' }).click();
  await page.getByText('Parts of lists').waitFor();
  await page.goBack();
  await page.getByText('120 found').waitFor();
  await stopClock(page);
  await search(page).fill('Bello');
  await page.goForward();
  await page.getByText('Parts of lists').waitFor();
  // A second is well beyond the pause of 300 ms, so a search that survived the change of page
  // would have altered the address by now.
  await page.clock.runFor(1000);
  expect(address(page)).toBe(`${LIST}/parts`);
});

for (const [name, path, width] of [
  ['table rows', LIST, 1280],
  ['the design system’s table', `${LIST}/brackets`, 1280],
  ['a phone', LIST, 360],
] as const) {
  test(`all but one stays selected across pages and orders: ${name}`, async ({ page }) => {
    await page.setViewportSize({ width, height: 800 });
    await page.goto(path);
    await box(page, /^Select all/).check();
    // In a wide window the checkbox selects the 30 rows of the page, and a second button extends
    // this to 120. On the phone the checkbox selects all 120 at once.
    if (width > 360) {
      await expect(page.getByText('30 selected')).toBeVisible();
      await button(page, 'Select all 120').click();
    }
    await expect(page.getByText('All 120 selected')).toBeVisible();
    await box(page, /Chloé Bello/).click();
    await expect(page.getByText('119 selected')).toBeVisible();
    expect(await violations(page, 'main')).toEqual([]);
    await button(page, 'Next page').click();
    await expect(pageField(page)).toHaveValue('2');
    await button(page, 'Newest first').click();
    await page.getByRole('menuitemradio', { name: 'Oldest first' }).click();
    // This row was not drawn when everything was selected. It is ticked because the selection
    // covers the whole list, less the one row taken out: 120 − 1 = 119.
    await expect(box(page, /Maya Smith/)).toBeChecked();
    await expect(page.getByText('119 selected')).toBeVisible();

    await button(page, 'Block').click();
    // The request doesn't list 119 rows. It says that all are selected and names the one
    // exception.
    await expect(qa(page, 'request')).toHaveText('Block {"allSelected":true,"included":[],"excluded":["2"]}');
    // A successful action ends the selection, so the next click starts again from one.
    await expect(page.getByText(/\d selected/)).toBeHidden();

    await box(page, /Maya Smith/).click();
    await expect(page.getByText('1 selected')).toBeVisible();
    await search(page).fill('Smith');
    // A search changes what the list contains, and the selection is dropped with it.
    await expect(page.getByText(/\d selected/)).toBeHidden();
  });
}

test('on a phone a tap beside the checkbox toggles once and opens nothing', async ({ page }) => {
  await page.setViewportSize({ width: 360, height: 800 });
  await page.goto(LIST);
  // The tap lands in the checkbox's container but beside the box itself. It must tick the row once
  // and not reach the row's own click, which would open the drawer and change the address.
  await qa(page, 'select-container-1').click({ position: { x: 34, y: 4 } });
  await expect(box(page, /Aisha Bello/)).toBeChecked();
  expect(address(page)).toBe(LIST);
});

test('a slow action runs once, a failed one keeps the selection', async ({ page, world }) => {
  // The failing action is expected to log this error, so it is announced before the page opens.
  world.expectFailure('Console error: Error: The gallery was told to fail');
  await page.goto(LIST);
  await page.getByLabel('Bulk actions are').selectOption('failing');
  await box(page, 'Select Aisha Bello').check();
  await button(page, 'Actions').click();
  await page.getByRole('menuitem', { name: 'Assign tags' }).click();
  await expect(page.getByText('The action failed.').first()).toBeVisible();
  await expect(page.getByText('1 selected')).toBeVisible();

  await page.getByLabel('Bulk actions are').selectOption('slow');
  await stopClock(page);
  // Three clicks fall while the action is running, and the stopped clock keeps it from finishing
  // in between.
  await button(page, 'Block').click({ clickCount: 3 });
  await expect(button(page, /Block/)).toHaveAttribute('aria-busy', 'true');
  await page.clock.runFor(5000);
  await expect(page.getByText('1 selected')).toBeHidden();
  // One request comes from the failed tagging and one from "Block", so the extra clicks sent
  // nothing.
  await expect(qa(page, 'request')).toHaveCount(2);
});

test('the option modal grows while scrolling and keeps a choice that it no longer draws', async ({
  page,
}) => {
  await page.goto(`${LIST}/parts`);
  await button(page, '250 options: none').click();
  const options = box(page, /^Option \d/);
  // Options are drawn a hundred at a time, and scrolling to the last one draws the next batch:
  // 100, 200, then the remaining 50.
  for (const count of [100, 200, 250]) {
    await expect(options).toHaveCount(count);
    await options.last().scrollIntoViewIfNeeded();
  }
  await box(page, 'Option 240').check();
  const find = page.getByRole('dialog').getByRole('searchbox');
  // The search removes "Option 240" from the drawn options, but its choice must still be counted
  // afterwards.
  await find.fill('option 77');
  await box(page, 'Option 77').check();
  expect(await violations(page, '[role=dialog]')).toEqual([]);
  await find.fill('');
  await expect(page.getByText('2 selected')).toBeVisible();
  await button(page, 'Apply').click();

  // The button names the choices in the order in which they were ticked, not by number.
  await button(page, '250 options: 240, 77').click();
  await box(page, /All options/).check();
  await expect(page.getByText('250 selected')).toBeVisible();
  // Escape discards what was ticked since the last "Apply", so the button shows the earlier two
  // again.
  await page.keyboard.press('Escape');
  await expect(button(page, '250 options: 240, 77')).toBeVisible();
});

test('a typed page is held in range, and a search without matches leaves no rows', async ({ page }) => {
  await page.goto(LIST);
  // With 120 rows and 30 a page there are four pages: 9 is lowered to 4, and the offset is (4 − 1)
  // × 30 = 90. Text that is no number puts back the page that was current, which is 4 again.
  for (const typed of ['9', 'x']) {
    await pageField(page).fill(typed);
    await pageField(page).press('Enter');
    await expect(pageField(page)).toHaveValue('4');
    await expectAddress(page, `${LIST}?demo-list-offset=90`);
  }
  await search(page).fill('nobody');
  await expect(page.getByText('No clients match')).toBeVisible();
  await expect(rows(page)).toHaveCount(0);
  await button(page, 'Show all clients').click();
  await expect(search(page)).toHaveValue('');
});

test('more rows come by link and by scrolling; the popover ticks without closing', async ({ page }) => {
  await page.goto(`${LIST}/parts`);
  await button(page, 'Load 23 more').click();
  await expect(page.getByText('Showing 73 of 73 results')).toBeVisible();
  // Each scroll can add rows and so change which one is last. The short time limits make one round
  // fail quickly, and toPass repeats it until the end is reached.
  await expect(async () => {
    await qa(page, 'endless').locator('> *').last().scrollIntoViewIfNeeded({ timeout: 1000 });
    await expect(page.getByText("That's everybody")).toBeVisible({ timeout: 500 });
  }).toPass();

  await button(page, 'Tags Select...').click();
  await button(page, /^Skin/).click();
  // The button can still be read after the click, so ticking has left the popover open; "Done"
  // closes it.
  await expect(button(page, /^Skin/)).toHaveAttribute('aria-pressed', 'true');
  expect(await violations(page, '#select-popover')).toEqual([]);
  await button(page, 'Done').click();
  await expect(page.getByText('Showing 12 of 12 results')).toBeVisible();
  expect(await violations(page, 'main')).toEqual([]);
});

test('a list is searched, filtered, sorted, ticked and opened by keyboard alone', async ({ page }) => {
  await page.goto(LIST);
  await search(page).focus();
  await page.keyboard.type('bello');
  // Waiting for the filtered rows before moving on keeps Tab from walking through a list that is
  // about to change.
  await expect(rows(page)).toHaveCount(10);
  await tabTo(button(page, 'Filters'), 'Enter');
  await tabTo(button(page, 'Tags'), 'Enter');
  await tabTo(box(page, 'Colour'), 'Space');
  await tabTo(button(page, 'Apply'), 'Enter');
  await expect(rows(page)).toHaveCount(2);
  await tabTo(button(page, 'Client'), 'Enter');
  await expect(page.getByRole('columnheader', { name: 'Client' })).toHaveAttribute('aria-sort', 'ascending');
  await tabTo(box(page, 'Select Aisha Bello'), 'Space');
  await tabTo(button(page, 'Block'), 'Enter');
  await expect(qa(page, 'request')).toContainText('"included":["1"]');
  await expect(button(page, 'Block')).toBeHidden();
  // The pressed button has vanished together with its bar, yet the focus must not start over at
  // the top of the page. Two steps back have to reach a row, which Enter opens.
  await page.keyboard.press('Shift+Tab');
  await page.keyboard.press('Shift+Tab');
  await page.keyboard.press('Enter');
  await expect(page).toHaveURL(/\/drawer\/demo-row\/7\?/);
});

test('right to left the sticky column stays at the right, and the buttons scroll to the left', async ({
  page,
}) => {
  await page.setViewportSize({ width: 900, height: 700 });
  await page.goto(`${LIST}?lang=ar-SA`);
  // Positions are measured from the window's left edge, also when the text runs from right to
  // left.
  const left = async (name: string) => (await page.getByRole('columnheader', { name }).boundingBox())!.x;
  const [client, tag] = [await left('Client'), await left('Tag')];
  // The first button scrolls towards the start and the second towards the end. Right to left the
  // end is at the left, so that button must stand within the first 100 px.
  const towards = (side: 'start' | 'end') =>
    page.locator('.l-tab__sideways button').nth(side === 'end' ? 1 : 0);
  expect((await towards('end').boundingBox())!.x).toBeLessThan(100);

  await towards('end').click();
  // Scrolling towards the end moves the ordinary column 150 px to the right, while the sticky one
  // keeps its place. A precision of 0 digits allows less than half a pixel of difference.
  await expect.poll(() => left('Tag')).toBeCloseTo(tag + 150, 0);
  expect(await left('Client')).toBeCloseTo(client, 0);
  await towards('start').click();
  // Back at the start there is nothing left to scroll to on that side, so its button disappears.
  await expect(towards('start')).toBeHidden();
});
