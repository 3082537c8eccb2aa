/*
 * Drives the package list in a browser: moving packages and categories by mouse, finger and keys,
 * adding and deleting them, filtering, looking up holders, and the loading, failing and empty
 * states. The tests act through the helpers of the menu page and then compare what the page shows,
 * often after a reload, so that they see what was kept and not only what was drawn. Where the
 * number of requests matters they count the entries in `world.log`. Rules, holds and seeds on
 * `world` have to be set before the action whose answer they change.
 */
import type { Locator, Page } from '@playwright/test';
import { violations } from '#journeys/accessibility.ts';
import { expect, test } from '#journeys/harness.ts';
import { missedByTab } from '#journeys/keys.ts';
import { choose, dragByKeys, field, press, row, select } from './menuPage.ts';
import { expectNoSideScroll, expectTitles, pickServices } from './prepaidPages.ts';
import { centerOf } from '#journeys/locators.ts';
import { fingerOf, type Point } from '#journeys/finger.ts';

const LIST = '/catalogue/packages';
/**
 * The order counts as well as the names, because `expectTitles` compares the titles as a list. Cut
 * with `slice(0, 2)`, it gives what is left once 'Glow course' is archived.
 */
const SEEDED = ['Five cuts', 'Ten blow-dries', 'Glow course'];

const category = (page: Page, name: string) => page.getByRole('region', { name, exact: true });
const handle = (page: Page, name: string) =>
  page.getByRole('button', { name: `Reorder ${name}`, exact: true });
/**
 * The text that a drag announces to screen readers. `drag` reads it to learn where the dragged
 * item stands at the moment, so the id is matched by its beginning only.
 */
const said = (page: Page) => page.locator('[id^="DndLiveRegion"]');
const cancelZone = (page: Page) => page.locator('[data-qa="cancel-zone"]');
/**
 * Start this wait before the drop and await it afterwards; started later, it could miss an answer
 * that had already come. It looks into the body of the request, so packages and categories both
 * count, and it takes an answer of any status.
 */
const moveSaved = (page: Page) =>
  page.waitForResponse((answer) => /move(Pack|Cat)/.test(answer.request().postData() ?? ''));

/**
 * What `drag` needs of an input device, so that one test body serves both mouse and finger. Each
 * call has to be awaited, as the next one builds on the position it leaves.
 */
interface Pointer {
  down: (at: Point) => Promise<unknown>;
  move: Pointer['down'];
  up: () => Promise<unknown>;
}

/**
 * Nothing in here waits, but returning a promise lets the loop below await this and `fingerOf`
 * alike.
 */
const mouseOf = async ({ mouse }: Page): Promise<Pointer> => ({
  // `mouse.down` presses wherever the mouse happens to be, so it has to reach the point first.
  down: ({ x, y }) => mouse.move(x, y).then(() => mouse.down()),
  move: ({ x, y }) => mouse.move(x, y, { steps: 3 }),
  up: () => mouse.up(),
});

/** The list may scroll during the drag, so it keeps aiming until the drag reports that it has arrived. */
async function drag(page: Page, pointer: Pointer, name: string, target: Locator, arrival: string) {
  // Hovering scrolls the handle into view, so the centre measured next is a point inside the
  // window that can be pressed.
  await handle(page, name).hover();
  const start = await centerOf(handle(page, name));
  await pointer.down(start);
  // Small moves get the drag going before the target is aimed at. Each is counted from the start:
  // a press at y = 300 goes to 310, 320 and 325.
  for (const down of [10, 20, 25]) await pointer.move({ ...start, y: start.y + down });
  await expect(cancelZone(page)).toBeVisible();
  // Every try measures the target afresh, moves there and gives the announcement one second. The
  // short limit ends a try early, so that the pointer doesn't rest for long on a place the target
  // has left.
  await expect(async () => {
    await pointer.move(await centerOf(target));
    await expect(said(page)).toContainText(arrival, { timeout: 1000 });
  }).toPass();
}

// Declares the same test once for each device. `as const` keeps every entry a tuple, so that the
// three parts keep their own types when they are taken apart.
for (const [how, pointerOf, use] of [
  ['the mouse', mouseOf, { viewport: { width: 1280, height: 1000 } }],
  ['a finger', fingerOf, { viewport: { width: 360, height: 1100 }, hasTouch: true }],
] as const) {
  test.describe(how, () => {
    test.use(use);

    test('moves a package to an empty category, and cancels over a category', async ({ page, world }) => {
      await page.goto(LIST);
      const pointer = await pointerOf(page);
      await drag(page, pointer, 'Five cuts', page.getByText('No packages', { exact: true }), 'in General');
      const saved = moveSaved(page);
      await pointer.up();
      await saved;
      await page.reload();
      await expect(category(page, 'General')).toContainText('Five cuts');
      await expectNoSideScroll(page);

      // Makes the window so low that the zone for scrolling covers the last category.
      const last = await centerOf(row(page, 'Five cuts'));
      // With the row's centre at y = 700 the window becomes 730 high, which leaves just 30 pixels
      // below that centre.
      await page.setViewportSize({ ...use.viewport, height: Math.round(last.y) + 30 });
      // `clip` rules out scrolling altogether, so the category can't slide away from under the
      // zone while the drag is going on.
      await page.addStyleTag({ content: 'main * { overflow-y: clip !important }' });
      // The zone needn't exist yet when it is passed: a locator is looked up on use, and `drag`
      // measures it only after it has become visible.
      await drag(page, pointer, 'Ten blow-dries', cancelZone(page), 'wasn’t moved');
      const [zone, under] = [
        await centerOf(cancelZone(page)),
        (await category(page, 'General').boundingBox())!,
      ];
      // Makes sure that this is the case meant: the middle of the zone lies within the height of
      // General, so the pointer is over both, and the announcement above shows that the zone won.
      expect(zone.y > under.y && zone.y < under.y + under.height).toBe(true);
      await pointer.up();
      await expect(cancelZone(page)).toHaveCount(0);
      await expect(category(page, 'Hair')).toContainText('Ten blow-dries');
      // The one entry is the move of 'Five cuts'; the cancelled drag sent nothing.
      expect(await world.log('movePackageTemplate')).toHaveLength(1);
    });
  });
}

test('the keys move packages and categories, and cancel; a failed move goes back', async ({
  page,
  world,
}) => {
  await page.goto(LIST);
  await expectTitles(page, SEEDED);
  expect(await violations(page, 'main')).toEqual([]);
  expect(await missedByTab(page.getByRole('main'))).toEqual([]);
  // After two steps down the package still belongs to Skin. The single step below is the one that
  // takes it to General and accounts for the one logged move.
  await dragByKeys(page, 'Glow course', 'ArrowDown', 2);
  await expect(cancelZone(page)).toHaveCount(0);
  await expect(category(page, 'Skin')).toContainText('Glow course');

  await dragByKeys(page, 'Glow course', 'ArrowDown');
  await expect(category(page, 'General')).toContainText('Glow course');
  await expect(category(page, 'Skin')).toContainText('No active packages');
  await expect(handle(page, 'Glow course')).toBeFocused();
  // Polled, because the page can show the move before its request has been logged.
  await expect.poll(() => world.log('movePackageTemplate')).toHaveLength(1);

  await world.rule({ operation: 'movePackageTemplate', status: 500 });
  await dragByKeys(page, 'Five cuts', 'ArrowDown');
  await expect(page.getByText('We couldn’t save the new position. Please try again.')).toBeVisible();
  // The seeded order still fits although 'Glow course' now stands in General, since that category
  // comes after Hair and Skin. Had the failed move stayed, 'Five cuts' would no longer be first.
  await expectTitles(page, SEEDED);

  await select(page, 'Show').selectOption('Categories only');
  await expectTitles(page, []);
  const saved = moveSaved(page);
  await dragByKeys(page, 'Hair', 'ArrowDown');
  await saved;
  await page.reload();
  // Given a list, `toContainText` checks the order of the matches, so Hair has to come after Skin
  // now.
  await expect(page.getByRole('main').getByRole('heading', { level: 2 })).toContainText([
    'Skin',
    'Hair',
    'General',
  ]);
});

test('a package in a new category stands there after a reload; a deleted category hands it on', async ({
  page,
  world,
}) => {
  await page.goto(LIST);
  await choose(page, 'Add', 'Category');
  await field(page, 'Category name').fill('Seasonal');
  // The answer to the first Add is lost, so the user presses again. A second region called
  // Seasonal would fail the check after that, as the locator must match exactly one.
  await world.rule({ operation: 'packages_createCategory', lost: true });
  await press(page, 'Add');
  await expect(page.getByRole('alert')).toContainText('something went wrong');
  await press(page, 'Add');
  await expect(category(page, 'Seasonal')).toContainText('No packages');
  await page.reload();

  await choose(page, 'Add', 'Package');
  await field(page, 'Package name').fill('Spring care');
  await select(page, 'Category').selectOption('Seasonal');
  await press(page, 'Add benefit');
  await page.getByRole('radio', { name: 'Services' }).check();
  await press(page, 'Continue');
  await pickServices(page, ['Restyle']);
  // `pickServices` has already pressed Apply in the picker; this one is for the dialog 'Add
  // benefit'.
  await press(page, 'Apply');
  await expect(page.getByRole('dialog', { name: 'Add benefit' })).toBeHidden();
  await field(page, 'Price').fill('180');
  await press(page, 'Save');
  await expect(category(page, 'Seasonal')).toContainText('Spring care');
  await page.reload();
  await expect(category(page, 'Seasonal')).toContainText(/Spring care.*£180/);

  await choose(page, 'Actions for Seasonal', 'Edit');
  await field(page, 'Category name').fill('Spring');
  await press(page, 'Save');
  await choose(page, 'Actions for Spring', 'Delete');
  await press(page, 'Delete');
  await expect(category(page, 'General')).toContainText('Spring care');
  await expect(category(page, 'Spring')).toHaveCount(0);
});

test('archiving, filters, and a package that another window has deleted', async ({ page, openAs }) => {
  await page.goto(LIST);
  await choose(page, 'Actions for Glow course', 'Archive');
  await press(page, 'Archive');
  await expectTitles(page, SEEDED.slice(0, 2));
  await press(page, 'Filters');
  await page.getByRole('checkbox', { name: 'Archived' }).check();
  await field(page, 'Min price').fill('200');
  await press(page, 'Apply');
  await expectTitles(page, ['Glow course']);
  await expect(page.getByText('Min price: £200')).toBeVisible();
  await expect(page.getByRole('button', { name: /^Reorder/ })).toHaveCount(0);
  await choose(page, 'Actions for Glow course', 'Unarchive');
  await press(page, 'Clear all filters');
  await expectTitles(page, SEEDED);

  const other = await openAs('owner');
  await other.goto(LIST);
  // Both windows open the question before either confirms it, so `page` still offers a package
  // that `other` deletes first.
  for (const window of [other, page]) await choose(window, 'Actions for Ten blow-dries', 'Delete');
  await press(other, 'Delete');
  await expect(other.getByText('Package deleted')).toBeVisible();
  await press(page, 'Delete');
  await expect(page.getByText('This package no longer exists')).toBeVisible();
  await expectTitles(page, ['Five cuts', 'Glow course']);
});

test('the holders of one package and of all', async ({ page }) => {
  // Serves the page of one package as well as the tab with the holders of all.
  const holders = page.locator('[data-qa="package-holders"] [data-qa="record-row"]');
  await page.goto(LIST);
  await row(page, 'Five cuts')
    .getByRole('link', { name: /^Five cuts/ })
    .press('Enter');
  await expect(row(page, '5 sessions')).toContainText('Cut and finish');
  for (const state of ['Active', 'Paused', 'Used'])
    await expect(holders.filter({ hasText: state }).first()).toBeVisible();
  expect(await violations(page, 'main')).toEqual([]);

  await page.goto(`${page.url()}/holders-filters`);
  await page.getByRole('checkbox', { name: 'Paused' }).check();
  await press(page, 'Apply');
  // A list with one pattern demands exactly one row, which also makes the link below unambiguous.
  // The same check after Escape shows that closing the drawer keeps the filter.
  await expect(holders).toHaveText([/Paused/]);
  await holders.getByRole('link').press('Enter');
  await expect(page).toHaveURL(/details\/5000001\/drawer\/package\//);
  await expect(page.getByRole('dialog')).toContainText('Paused');
  await page.keyboard.press('Escape');
  await expect(holders).toHaveText([/Paused/]);
  await page.getByRole('searchbox').fill('nobody at all');
  await expect(page.getByText('No holders found')).toBeVisible();

  await page.goto(`${LIST}/details/5000002`);
  await expect(page.getByText('When someone purchases this package they will appear here')).toBeVisible();
  await choose(page, 'Options', 'Edit');
  await field(page, 'Package name').fill('Twelve blow-dries');
  await press(page, 'Save');
  await expect(page.getByRole('heading', { name: 'Twelve blow-dries' })).toBeVisible();
  await press(page, 'All packages');
  await page.getByRole('tab', { name: 'Holders' }).click();
  await expect(holders.filter({ hasText: 'Five cuts' }).first()).toBeVisible();
  await press(page, 'Filters');
  await page.getByRole('radio', { name: 'Glow course' }).check();
  await press(page, 'Apply');
  await expect(page.getByText('No holders found')).toBeVisible();
});

test('the list loads, fails, finds nothing and is empty', async ({ page, world }) => {
  // The answer is held back until `release` is called, so the skeleton can't vanish before it is
  // looked for. Only then does the 500 arrive.
  const release = await world.hold({ operation: 'packages_packageTemplates', status: 500 });
  await page.goto(LIST);
  await expect(page.locator('[data-qa="packages-skeleton"]')).toBeVisible();
  await release();
  await expect(page.getByText('Something went wrong!')).toBeVisible();
  await press(page, 'Try again');
  await select(page, 'Category').selectOption('Skin');
  await expectTitles(page, ['Glow course']);
  await page.getByRole('searchbox').fill('nothing like it');
  await expect(page.getByText('No packages found')).toBeVisible();
  await world.seed({ salon: 'empty' });
  await page.goto(LIST);
  await expect(page.getByText('No packages yet')).toBeVisible();
});

test('the applicable packages are the active ones, and can be searched', async ({ page }) => {
  await page.goto('/dev/gallery/prepaid?bare=1');
  await press(page, 'Applicable packages');
  await expect(page.locator('[data-qa="row-name"]')).toHaveText(SEEDED);
  await page.getByPlaceholder('Search package').fill('summer');
  await expect(page.getByText('No packages found')).toBeVisible();
  await page.locator('[data-qa="clear-search"]').click();
  await expect(page.locator('[data-qa="row-name"]')).toHaveText(SEEDED);
});
