/*
 * Drives the gallery's table through paging, sorting, selecting, column moves, scrolling, grouping
 * and a list of a thousand rows. Tests open a named state and find rows and headers through small
 * shared locators, which are looked up anew at each use and so keep up with redraws. Layout claims
 * are checked by comparing boxes from before and after an action. Where the table reacts with a
 * delay, a waiting check comes first and the single readings follow it.
 */
import type { Page } from '@playwright/test';
import { expect, test } from '#journeys/harness.ts';
import { boxOf, button } from '#journeys/locators.ts';

const open = (page: Page, state: string, more = '') =>
  page.goto(`/dev/gallery/table?bare=1&state=${state}${more}`);
/** Including the row's header. */
const CELLS = ':is(th, td)';
/**
 * Body rows only; header and footer rows are not counted.
 */
const rowsOf = (page: Page) => page.locator('tbody tr');
const headerOf = (page: Page, name: string) => page.locator('th', { hasText: name });

test('a list is paged through', async ({ page }) => {
  await open(page, 'List page');
  await button(page, 'Go to next page').click();
  await button(page, 'Go to next page').click();
  // With 25 rows to a page, two steps lead from 1 - 25 over 26 - 50 to this range.
  await expect(page.getByText('Viewing 51 - 75 of 95 results')).toBeVisible();
  await button(page, 'Go to last page').click();
  // Three full pages hold 75 of the 95 results, which leaves 20 for the last.
  await expect(rowsOf(page)).toHaveCount(20);
  await expect(button(page, 'Go to next page')).toBeDisabled();
  await expect(button(page, 'Go to last page')).toBeDisabled();
  await button(page, '25').click();
  await page.getByRole('menuitemradio', { name: '100', exact: true }).click();
  // All 95 fit on one page of 100, although the size was changed while the last page was open.
  await expect(rowsOf(page)).toHaveCount(95);
});

test('a header sorts by click and by Enter', async ({ page }) => {
  await open(page, 'List page');
  await button(page, 'Sales').click();
  await expect(headerOf(page, 'Sales')).toHaveAttribute('aria-sort', 'descending');
  await button(page, 'Client').press('Enter');
  await expect(rowsOf(page).nth(1)).toContainText('Aisha');
  // A second Enter on the same header turns the order round.
  await button(page, 'Client').press('Enter');
  await expect(rowsOf(page).first()).toContainText('Maya');
  // Just one header may carry `aria-sort`, so Sales must have lost it when Client took over.
  await expect(page.locator('[aria-sort]')).toHaveText(['Client']);
});

test("a row's checkbox selects, and only the row itself opens", async ({ page }) => {
  await open(page, 'List page');
  await rowsOf(page).first().getByRole('checkbox').click();
  await rowsOf(page).nth(1).getByRole('checkbox').press('Space');
  await expect(page.getByText('2 selected')).toBeVisible();
  await expect(button(page, 'Assign tags')).toBeVisible();
  // Neither the click on a checkbox nor Space in one may also count as opening its row.
  await expect(page.getByText('Opened: nobody')).toBeVisible();
  await button(page, 'Clear selection').click();
  await expect(button(page, 'Assign tags')).toBeHidden();
  await rowsOf(page).getByText('Dina Sharif', { exact: true }).click();
  await expect(page.getByText('Opened: Dina Sharif')).toBeVisible();
  // The click has left the keyboard at Dina Sharif's row, so one step down reaches the next row
  // and Enter opens it.
  await page.keyboard.press('ArrowDown');
  await page.keyboard.press('Enter');
  await expect(page.getByText('Opened: Elif Kaya')).toBeVisible();
});

test('loading moves nothing, and an empty list says so', async ({ page }) => {
  await open(page, 'List page');
  const before = await boxOf(rowsOf(page).last());
  await button(page, 'Loading').click();
  await expect(page.getByRole('progressbar')).toBeInViewport();
  // Compares position and size, so a progress bar that pushed the rows down would fail. It is read
  // once, after the bar has come into view.
  expect(await boxOf(rowsOf(page).last())).toEqual(before);

  await open(page, 'Empty');
  await expect(page.getByText('No clients yet')).toBeVisible();
  await expect(page.getByText('Viewing 0 - 0 of 0 results')).toBeVisible();
  // An empty list has no paging buttons at all, not even disabled ones.
  await expect(page.getByRole('button', { name: /^Go to/ })).toHaveCount(0);
});

/**
 * Runs in the page and tells by how many pixels the content is wider than its box; 0 means that it
 * fits.
 */
const excess = (element: Element) => element.scrollWidth - element.clientWidth;

test('where a table has little room the least important columns go, and come back', async ({ page }) => {
  await open(page, 'Little room');
  const table = (width: number) => page.getByRole('table', { name: `in ${width} px` });
  for (const [width, columns] of [
    [920, ['Client', 'Mobile', 'Tag', 'Visits', 'Sales']],
    [700, ['Client', 'Mobile', 'Sales']],
    [520, ['Client', 'Sales']],
  ] as const) {
    // The texts must match in number and order, so a column too many fails like a missing one. The
    // selection column is left out, having no part in the choice.
    await expect(table(width).locator('thead th:not(.--selection)')).toHaveText([...columns]);
    expect(await table(width).evaluate(excess)).toBe(0);
  }
  // The page isn't loaded again, so the table has to react to the change of size itself, in both
  // directions.
  await page.setViewportSize({ width: 480, height: 800 });
  await expect(table(920).getByRole('columnheader', { name: 'Mobile' })).toHaveCount(0);
  await page.setViewportSize({ width: 1280, height: 800 });
  await expect(table(920).getByRole('columnheader', { name: 'Mobile' })).toBeVisible();
});

test('what is wider than its frame scrolls, not the page, and the way there covers no heading', async ({
  page,
}) => {
  await page.setViewportSize({ width: 767, height: 800 });
  await open(page, 'Scrolls with the page');
  expect(await page.locator('html').evaluate(excess)).toBe(0);
  const next = await boxOf(button(page, 'Next columns'));
  // The lower edge of the button may touch the upper edge of the headings but not go below it.
  expect(next.y + next.height).toBeLessThanOrEqual((await boxOf(headerOf(page, 'Client'))).y);
  await expect(button(page, 'Previous columns')).toBeHidden();
  await button(page, 'Next columns').click();
  await expect(button(page, 'Previous columns')).toBeVisible();
});

for (const dir of ['ltr', 'rtl']) {
  test(`a column moves with its cells, by mouse and by keyboard, ${dir}`, async ({ page }) => {
    await open(page, 'Scrolls with the page', `&dir=${dir}`);
    const pinned = headerOf(page, 'No.');
    await expect(pinned).toHaveCSS(dir === 'rtl' ? 'right' : 'left', '0px');
    // Kept to show that the pinned column doesn't move while another one is dragged.
    const pinnedAt = await boxOf(pinned);

    const [from, to] = [await boxOf(headerOf(page, 'City')), await boxOf(headerOf(page, 'Mobile'))];
    await page.mouse.move(from.x + from.width / 2, from.y + 20);
    await page.mouse.down();
    // The pointer also goes 60 px down, off the header row, and the column has to follow it
    // sideways all the same.
    await page.mouse.move(to.x + to.width / 2, to.y + 60, { steps: 10 });
    for (const part of ['thead', 'tbody tr:last-child', 'tfoot']) {
      // The header, the last row and the footer each need a cell marked as dragged near the
      // target, so the column is seen to move as a whole.
      const dragged = page.locator(`${part} ${CELLS}.--is-dragging`);
      await expect.poll(async () => Math.abs((await boxOf(dragged)).x - to.x)).toBeLessThan(30);
    }
    expect(await boxOf(pinned)).toEqual(pinnedAt);
    await page.mouse.up();
    // Counting from 0, the columns begin with No., Client, Email and Mobile, so City now stands
    // where Mobile was.
    await expect(page.locator('th').nth(3)).toHaveText('City');
    await expect(rowsOf(page).first().locator(CELLS).nth(3)).toHaveText('London');
    await expect(page.locator('tfoot td').nth(3)).toHaveText('2 cities');
    // Letting go of a header after a drag must not count as a click that sorts.
    await expect(page.locator('[aria-sort]')).toHaveCount(0);

    await button(page, 'Move column Client').press('Space');
    await expect(page.getByText('Picked up column Client.')).toBeAttached();
    // The drag library starts to listen for keys a moment later.
    await page.evaluate(() => new Promise((resolve) => setTimeout(resolve)));
    // The next column lies to the left when the page runs from right to left.
    await page.keyboard.press(dir === 'rtl' ? 'ArrowLeft' : 'ArrowRight');
    await expect(page.getByText('Client moved to where Email was.')).toBeAttached();
    await page.keyboard.press('Space');
    // Client has gone from place 1 to place 2, where Email was.
    await expect(page.locator('th').nth(2)).toHaveText('Client');
  });

  // In the first state the body scrolls sideways and the window downwards; in the second the table
  // does both.
  for (const [state, scroller] of [
    ['Scrolls with the page', 'tbody'],
    ['Scrolls itself', 'table'],
  ] as const) {
    test(`the header stays over its columns: ${state}, ${dir}`, async ({ page }) => {
      await open(page, state, `&dir=${dir}`);
      // The cell is taken from the sixteenth row, so that it can be compared after the first rows
      // have scrolled away. Place 3 is the Mobile column.
      const [header, cell] = [headerOf(page, 'Mobile'), rowsOf(page).nth(15).locator(CELLS).nth(3)];
      const [before, pinnedAt] = [await boxOf(header), await boxOf(headerOf(page, 'No.'))];
      const left = dir === 'rtl' ? -150 : 150;
      await page.locator(scroller).evaluate((element, by) => element.scrollBy(by, 500), left);
      if (scroller === 'tbody') await page.evaluate(() => window.scrollBy(0, 500));
      await expect(rowsOf(page).first()).not.toBeInViewport();
      await expect(header).toBeInViewport();
      // Scrolling by 150 moves the column 150 px to the left, and by -150 as far to the right.
      // Once the header has arrived, the cell below it must be at the same x without further
      // waiting.
      await expect.poll(async () => (await boxOf(header)).x).toBe(before.x - left);
      expect((await boxOf(cell)).x).toBe(before.x - left);
      expect((await boxOf(headerOf(page, 'No.'))).x).toBe(pinnedAt.x);
    });
  }
}

test('a closed group keeps the places of its rows', async ({ page }) => {
  await open(page, 'Groups');
  // The header is row 1.
  await expect(rowsOf(page).first()).toHaveAttribute('aria-rowindex', '2');
  await expect(rowsOf(page).last()).toHaveAttribute('aria-rowindex', '6');
  await button(page, 'Rows in this group').click();
  await expect(rowsOf(page)).toHaveCount(5);
  // Places 2 to 6 are filled by exactly five rows. The last row had number 6 before the click too,
  // so opening or closing the group renumbers nothing.
  await expect(rowsOf(page).last()).toHaveAttribute('aria-rowindex', '6');
});

test('of a thousand rows few are drawn, and the last is reached', async ({ page }) => {
  await open(page, 'A thousand rows');
  await button(page, 'Open').click();
  // The header counts as row 1, so the thousandth row has the number 1001.
  const last = page.locator('tr[aria-rowindex="1001"]');
  // The height of the page is read next; without rows it would be too small to reach the end.
  await expect(rowsOf(page).first()).toBeVisible();
  await page.evaluate(() => window.scrollTo(0, document.body.scrollHeight));
  await expect(last).toBeInViewport();
  expect(await rowsOf(page).count()).toBeLessThanOrEqual(100);

  await page.locator('tbody').press('Home');
  await expect(page.locator('tr[aria-rowindex="2"]')).toBeFocused();
  // Row 1001 is out of the document again, so End below has to draw it before it can take the
  // focus.
  await expect(last).toHaveCount(0);
  await page.keyboard.press('End');
  await expect(last).toBeFocused();
  await expect(last).toBeInViewport();
});
