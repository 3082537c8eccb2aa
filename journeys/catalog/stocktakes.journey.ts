/*
 * Drives the stocktake pages in a browser and compares what they show with the stock and requests
 * on the server's side. startCounting prepares the shelf, creates a stocktake of two products
 * through the API and opens it; the tests then type or scan counts into its rows. The helpers find
 * rows and fields by product name, and complete walks through the review to the confirmation.
 * Rules set on world make saves fail or misbehave, so they have to be in place before the count
 * that meets them is entered.
 */
import type { Page } from '@playwright/test';
import { violations } from '#journeys/accessibility.ts';
import { expect, test } from '#journeys/harness.ts';
import { ask, button, scan, setShelf, SHAMPOO, shelfOf } from './shelves.ts';
import { field, qa } from '#journeys/locators.ts';

/**
 * The id goes into the request that creates the stocktake, the name finds the row and its field,
 * and the barcode is what scan is given.
 */
const CONDITIONER = { id: '5000002', name: 'Colour conditioner, 250 ml', barcode: '2000000000022' };
/**
 * Spread into world.rule to pick out the request that saves a count.
 */
const SAVE = { method: 'POST', address: '/items' };

/**
 * Takes a whole product and reads just its name; without one it means the shampoo.
 */
const countOf = (page: Page, { name } = { name: SHAMPOO.name }) => field(page, `Count of ${name}`);
const rowOf = (page: Page, { name } = { name: SHAMPOO.name }) =>
  qa(page, 'count-row').filter({ hasText: name });

/**
 * Enter commits the count. A test that needs a count typed but not yet committed calls fill alone.
 */
async function enter(page: Page, text: string) {
  await countOf(page).fill(text);
  await countOf(page).press('Enter');
}

/** Starts a stocktake of the shampoo, of which 10 are expected, and of the conditioner. */
async function startCounting(page: Page) {
  // The stock is set before the stocktake exists, and the same location is handed back for callers
  // that move stock later.
  const locationId = await setShelf(page, 10);
  const { id } = await ask(page, 'stocktakes', {
    name: 'Spring count',
    type: 'partial',
    locationId,
    products: { ids: [SHAMPOO.id, CONDITIONER.id] },
  });
  await page.goto(`/catalogue/stocktakes/edit/${id}`);
  await expect(rowOf(page)).toContainText('Expected: 10');
  return locationId;
}

/**
 * Doesn't wait for the outcome: a caller must wait for "Stocktake completed" before it reads the
 * shelf. The last button is looked up inside the dialog because the review has a "Complete" of its
 * own.
 */
async function complete(page: Page) {
  await button(page, 'Review').press('Enter');
  await button(page, 'Complete').press('Enter');
  await page
    .getByRole('dialog', { name: 'Complete stocktake?' })
    .getByRole('button', { name: 'Complete' })
    .press('Enter');
}

test('the last count entered is the one that stays, and a failed one blocks completing', async ({
  page,
  world,
}) => {
  await startCounting(page);
  // The conditioner never gets a valid count in this test, so completing must leave its stock
  // exactly like this.
  const untouched = await shelfOf(page, CONDITIONER.id);
  // Reads the log anew at each call and leaves out requests to the same address that aren't a
  // POST.
  const saves = async () => (await world.log('/items')).filter(({ method }) => method === 'POST').length;
  await enter(page, '5');
  // 5 counted less 10 expected. The page writes a true minus sign, not a hyphen.
  await expect(qa(page, 'total-difference')).toHaveText('−5');
  await world.rule({ ...SAVE, late: 1200 });
  // No wait between the two, so the row has to settle on the later 5 whatever becomes of the 7.
  await enter(page, '7');
  await enter(page, '5');
  await expect(rowOf(page)).toHaveAttribute('data-state', 'saved');
  await expect(countOf(page)).toHaveValue('5');
  await expect(qa(page, 'total-difference')).toHaveText('−5');
  await expect(qa(page, 'count-danger')).toContainText('5');
  // One request each for the first 5, the 7 and the second 5.
  expect(await saves()).toBe(3);

  // Both are refused on the page itself: the number of requests is still 3 further down.
  for (const text of ['2.5', '-1']) {
    await enter(page, text);
    await expect(rowOf(page)).toContainText('Enter a whole number');
  }
  // 5 is already stored, so entering it again clears the error without a fourth request.
  await enter(page, '5');
  await expect(rowOf(page)).toHaveAttribute('data-state', 'saved');
  expect(await saves()).toBe(3);

  await world.rule({ ...SAVE, status: 500, delay: 500 });
  // The save of 6 fails, and Review is clicked without waiting for that. Completing is held back,
  // and the focus goes to the field at fault.
  await enter(page, '6');
  await button(page, 'Review').click();
  await expect(page.getByText('One count hasn’t been saved yet')).toBeVisible();
  await expect(countOf(page)).toHaveAttribute('aria-invalid', 'true');
  await expect(countOf(page)).toBeFocused();
  expect(await violations(page, '[role=dialog]')).toEqual([]);
  // Typed without Enter, an invalid count still blocks the review, so the number of unsaved counts
  // goes from 1 to 2.
  await countOf(page, CONDITIONER).fill('2.5');
  await button(page, 'Review').click();
  await expect(page.getByText('2 counts haven’t been saved yet')).toBeVisible();
  await expect(countOf(page, CONDITIONER), 'the first on the screen').toBeFocused();
  // An emptied field means "not counted", not zero, so it no longer blocks anything.
  await countOf(page, CONDITIONER).fill('');
  await enter(page, '5');
  await expect(rowOf(page)).toHaveAttribute('data-state', 'saved');

  // After a reload the 5 can only come from the server.
  await page.reload();
  await expect(countOf(page)).toHaveValue('5');
  await world.rule({ method: 'PATCH', address: 'stocktakes', twice: true });
  await complete(page);
  await expect(page.getByText('Stocktake completed')).toBeVisible();
  await expect(qa(page, 'difference-row').first()).toContainText('Expected 10, counted 5');
  expect(await violations(page, '[role=dialog]')).toEqual([]);
  // Completing sets the shelf to the count, and the product without a count keeps its stock.
  expect((await shelfOf(page)).quantity).toBe(5);
  expect(await shelfOf(page, CONDITIONER.id)).toEqual(untouched);
});

test('scans count up whatever has the focus, and what left after the count stays gone', async ({ page }) => {
  const locationId = await startCounting(page);
  // With the focus in the other product's field, a scan taken for typing would show up there.
  await countOf(page, CONDITIONER).focus();
  for (let piece = 0; piece < 3; piece++) await scan(page, SHAMPOO.barcode);
  await expect(countOf(page)).toHaveValue('3');
  await expect(countOf(page, CONDITIONER)).toHaveValue('');
  // In the product's own field a scan must add one, 3 to 4, and not type the barcode's digits.
  await countOf(page).focus();
  await scan(page, SHAMPOO.barcode);
  await expect(qa(page, 'total-difference')).toHaveText('−6');
  await expect(countOf(page)).toHaveValue('4');
  await scan(page, '4006381333931');
  await expect(page.getByText('No product in this stocktake has the barcode')).toBeVisible();

  // One piece leaves after the count, which takes the shelf from 10 to 9.
  await ask(page, 'stock-corrections', {
    productId: SHAMPOO.id,
    locationId,
    quantity: -1,
    seenQuantity: 10,
    reason: 'internal_use',
  });
  await complete(page);
  await expect(page.getByText('Stocktake completed')).toBeVisible();
  // 4 counted less the 1 that left since. Storing the bare count would bring that piece back and
  // give 4.
  expect((await shelfOf(page)).quantity).toBe(3);
});

test('two people count one shelf: each sees the other’s count, and is asked before replacing it', async ({
  page,
  openAs,
}) => {
  await startCounting(page);
  const colleague = await openAs('manager');
  await colleague.goto(page.url());
  // The colleague's page has to be loaded before the first count, or the 3 could come with the
  // loading and not as a live update.
  await expect(countOf(colleague)).toHaveValue('');
  await enter(page, '3');
  await expect(countOf(colleague)).toHaveValue('3');
  // Replacing a colleague's 3 isn't saved until the button in the row confirms it.
  await enter(colleague, '8');
  await rowOf(colleague).getByRole('button', { name: 'Change to 8' }).click();
  await expect(rowOf(colleague)).toHaveAttribute('data-state', 'saved');
  await expect(countOf(page)).toHaveValue('8');
  // A scan adds to the newest count, the colleague's 8, and so needs no confirmation.
  await scan(page, SHAMPOO.barcode);
  await expect(countOf(colleague)).toHaveValue('9');

  await enter(colleague, '12');
  await expect(rowOf(colleague)).toContainText('Someone else counted 9.');
  expect(await violations(colleague, '[role=dialog]')).toEqual([]);
  // Keeping the 9 drops the typed 12 and takes the question away.
  await rowOf(colleague).getByRole('button', { name: 'Keep 9' }).click();
  await expect(countOf(colleague)).toHaveValue('9');
  await expect(button(colleague, 'Keep 9')).toHaveCount(0);
});

test('a typed count is saved when another product is scanned and on Back, or one hears why not', async ({
  page,
  world,
}) => {
  await startCounting(page);
  await page.goto('/catalogue/stocktakes');
  // Opened from the list, so that Back has the list to return to.
  await qa(page, 'record-row').first().click();
  // Left without Enter: scanning another product is what has to save it.
  await countOf(page).fill('11');
  await scan(page, CONDITIONER.barcode);
  await expect(countOf(page, CONDITIONER)).toHaveValue('1');
  await countOf(page, CONDITIONER).fill('7');
  await page.goBack();
  await expect(countOf(page, CONDITIONER)).toHaveCount(0);
  const saves = async () => (await world.log('/items')).filter(({ method }) => method === 'POST').length;
  // The 11, the scanned 1 and the 7. It polls because the last save may still be on its way when
  // the page has been left.
  await expect.poll(saves).toBe(3);
  await qa(page, 'record-row').first().click();
  await expect(countOf(page, CONDITIONER)).toHaveValue('7');
  await expect(countOf(page)).toHaveValue('11');

  await countOf(page).fill('12');
  const stocktakeId = new URL(page.url()).pathname.split('/').at(-1);
  // Stores a 9 behind the page's back while 12 is typed but unsaved. Once the row is gone it can't
  // ask, so a message has to tell.
  await ask(page, `stocktakes/${stocktakeId}/items`, { productId: SHAMPOO.id, countedQuantity: 9 });
  await page.goBack();
  await expect(
    page.getByText(`Your count of ${SHAMPOO.name} wasn’t saved. Someone else counted 9.`),
  ).toBeVisible();
});

test('a stocktake is started, counted and canceled by keyboard alone', async ({ page }) => {
  const { keyboard } = page;
  await page.goto('/catalogue/stocktakes');
  await button(page, 'New stocktake').press('Enter');
  await expect(page.getByText('Select a location to perform the stocktake')).toBeVisible();
  await page
    .getByRole('dialog')
    .getByRole('button', { name: /Marylebone/ })
    .press('Enter');
  // The keyboard types into whatever has the focus, so the focus is checked before Enter accepts
  // the suggested name.
  await expect(field(page, 'Stocktake name')).toBeFocused();
  await keyboard.press('Enter');
  await expect(qa(page, 'total-counted')).toHaveText('0 of 119');

  await page.getByRole('tab', { name: 'Uncounted' }).press('Enter');
  // Until the list is no longer busy, the first row could still be one of the unfiltered list.
  await expect(page.getByRole('list', { name: 'Products' })).toHaveAttribute('aria-busy', 'false');
  const first = await qa(page, 'count-row').first().innerText();
  await keyboard.press('Tab');
  await expect(qa(page, 'count-row').first().getByRole('textbox')).toBeFocused();
  // Nothing here moves the focus: Enter itself must lead to the next row. The 0 counts as counted,
  // hence 3 of 119.
  for (const count of ['4', '0', '12']) {
    await keyboard.type(count);
    await keyboard.press('Enter');
  }
  await expect(qa(page, 'total-counted')).toHaveText('3 of 119');
  // A counted product leaves this tab, and the list fills up to ten rows again.
  await expect(qa(page, 'count-row').filter({ hasText: first.split('\n')[0] })).toHaveCount(0);
  await expect(qa(page, 'count-row')).toHaveCount(10);
  await expect(qa(page, 'count-row').first().getByRole('textbox')).toBeFocused();

  await button(page, 'Review').press('Enter');
  await button(page, 'Cancel stocktake').press('Enter');
  await page
    .getByRole('dialog', { name: 'Cancel stocktake?' })
    .getByRole('button', { name: 'Cancel stocktake' })
    .press('Enter');
  // Escape has to wait for the dialog to go, or it might close that and not the stocktake.
  await expect(page.getByRole('dialog', { name: 'Cancel stocktake?' })).toBeHidden();
  await keyboard.press('Escape');
  await expect(qa(page, 'record-row')).toContainText('Canceled');
  await expect(page).toHaveURL(/stocktakes$/);
});

test('on a phone a partial stocktake is counted, and what was counted lately is at hand', async ({
  page,
}) => {
  await page.setViewportSize({ width: 360, height: 740 });
  await page.goto('/catalogue/stocktakes/new');
  await page
    .getByRole('dialog')
    .getByRole('button', { name: /Marylebone/ })
    .click();
  await page.getByRole('radio', { name: /^Partial/ }).check();
  await button(page, 'Start counting').click();
  await expect(page.getByText('You need to select at least one product')).toBeVisible();
  await button(page, 'Select products').click();
  await page.getByPlaceholder('Search by product name or SKU').fill('Colour 250');
  for (const { name } of [SHAMPOO, CONDITIONER]) await page.getByRole('checkbox', { name }).check();
  await button(page, 'Apply').click();
  await expect(page.getByText('2 products selected')).toBeVisible();
  await button(page, 'Start counting').click();

  // The shampoo is counted twice, so the recent list must show it once and, being the latest,
  // first.
  for (const [product, count] of [
    [SHAMPOO, '1'],
    [CONDITIONER, '2'],
    [SHAMPOO, '3'],
  ] as const) {
    await countOf(page, product).fill(count);
    await countOf(page, product).press('Enter');
    await expect(rowOf(page, product)).toHaveAttribute('data-state', 'saved');
  }
  await button(page, 'Recently counted').click();
  // Given an array, the check also demands exactly two rows in this order.
  await expect(qa(page, 'product-row')).toContainText([SHAMPOO.name, CONDITIONER.name]);
  await button(page, `Count again: ${CONDITIONER.name}`).click();
  await expect(countOf(page, CONDITIONER)).toBeFocused();
  // Nothing sticks out sideways at a width of 360 pixels.
  expect(
    await page.locator('.mal-ful__container-wrapper').evaluate((box) => box.scrollWidth <= box.clientWidth),
  ).toBe(true);
});
