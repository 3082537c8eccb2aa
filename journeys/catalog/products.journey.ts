/*
 * Follows products through the browser: adding, editing, correcting stock, deleting, importing,
 * selling and reading their histories. The tests work the page through the shelf helpers and use
 * `ask` to reach the server directly, either to change something while a form is open or to read
 * what was really stored. `world` loses or fails chosen answers, which is how the tests show that
 * pressing a button again doesn't do the work twice. A stock correction carries the quantity its
 * sender has seen, so tests set or read the stock before they send one. The expected list counts
 * build on 120 products.
 */
import type { Page } from '@playwright/test';
import { standInForPhone } from '#src/core/phone/standInForPhone.ts';
import { violations } from '#journeys/accessibility.ts';
import { continueToPayment, cart, lineUpCash, saleTitle } from '#journeys/checkout/counter.ts';
import { expect, test } from '#journeys/harness.ts';
import {
  act,
  ask,
  button,
  menuItem,
  openProducts,
  png,
  scan,
  setShelf,
  SHAMPOO,
  shelfOf,
} from './shelves.ts';
import { centerOf, field, qa } from '#journeys/locators.ts';
import { fingerOf } from '#journeys/finger.ts';

const csv = (text: string, name = 'range.csv') => ({ name, mimeType: 'text/csv', buffer: Buffer.from(text) });
/**
 * Tells the photos apart by the `src` of their images, in document order. It reads at once without
 * waiting, so after a drop it has to be polled.
 */
const photoOrder = (page: Page) =>
  qa(page, 'product-photo')
    .locator('img')
    .evaluateAll((all) => all.map((image) => image.getAttribute('src')));
const rowOf = (page: Page, name: string) => page.getByRole('row').filter({ hasText: name });

test('a product is added with a new brand, a scanned barcode and photos in their order, once', async ({
  page,
  world,
}) => {
  // Announced ahead because the first Save below sends a barcode that another product already has.
  world.expectFailure('422 POST /api/inventory/products');
  await openProducts(page);
  expect(await violations(page, 'main')).toEqual([]);
  await button(page, 'Add product').click();
  await field(page, 'Product name').fill('Sea salt mist');
  await field(page, 'Supply price').fill('10');
  await field(page, 'Retail price').fill('24');
  // The focus is still in the price field. The scanned digits have to end up in Barcode, leave the
  // 24 alone and not send the form, which the empty log confirms.
  await scan(page, SHAMPOO.barcode);
  await expect(field(page, 'Barcode')).toHaveValue(SHAMPOO.barcode);
  await expect(field(page, 'Retail price')).toHaveValue('24');
  expect(await world.log('inventory/products')).toEqual([]);

  await page.getByRole('combobox', { name: 'Brand' }).selectOption('New brand…');
  await field(page, 'New brand').fill('Tidewater');
  await page.getByRole('combobox', { name: 'Supplier' }).selectOption('Marlowe Salon Supply');
  // Two pieces at a supply price of 10 make the £20.00 of total cost that the drawer shows later.
  await field(page, 'Current stock quantity').first().fill('2');
  await page
    .locator('input[type=file]')
    .setInputFiles([png('front.png'), png('back.png'), png('blurred.png')]);
  await button(page, 'Delete Photo 3').click();
  await button(page, 'Delete').click();
  await expect(qa(page, 'product-photo')).toHaveCount(2);
  await button(page, 'Edit Photo 1').click();
  // One step moves the visible part of the photo from the middle, 50%, to 51%.
  await page.getByRole('slider').press('ArrowRight');
  await button(page, 'Apply').click();
  await expect(qa(page, 'product-photo').first().locator('img')).toHaveCSS('object-position', '51% 50%');

  const before = await photoOrder(page);
  await button(page, 'Reorder Photo 1').press('Space');
  // Space has picked the photo up once the button counts as pressed; an arrow key sent earlier
  // could go unheeded.
  await expect(button(page, 'Reorder Photo 1')).toHaveAttribute('aria-pressed', 'true');
  // Presses the arrow again until Photo 2 is reported as the target, since a single press may come
  // too early. Dropping before that could leave the order as it was.
  await expect(async () => {
    await page.keyboard.press('ArrowRight');
    await expect(button(page, 'Reorder Photo 2')).toHaveAttribute('data-over', 'true', { timeout: 1000 });
  }).toPass();
  await page.keyboard.press('Space');
  // With two photos a swap is the same as the reverse order. `toReversed` makes a copy, so
  // `before` stays as it was read.
  await expect.poll(() => photoOrder(page)).toEqual(before.toReversed());
  expect(await violations(page, '[role=dialog]')).toEqual([]);

  await button(page, 'Save').click();
  await expect(page.getByText('Another product has this barcode')).toBeVisible();
  await field(page, 'Barcode').fill('4006381333931');
  // The second Save loses its answer and the third repeats it. The count of 121 afterwards is 120
  // plus one, so the product was added once.
  await world.rule({ method: 'POST', address: 'inventory/products', lost: true });
  await button(page, 'Save').click();
  await expect(page.getByText('The product couldn’t be saved')).toBeVisible();
  await button(page, 'Save').click();
  await expect(page.getByRole('dialog')).toBeHidden();
  await expect(qa(page, 'list-count')).toHaveText('121');

  // Scans with the focus in the search field. The product has to open, and the digits must not
  // remain in the address as a search.
  await page.getByRole('searchbox', { name: 'Search' }).last().focus();
  await scan(page, '4006381333931');
  const drawer = page.getByRole('dialog', { name: 'Sea salt mist' });
  await expect(qa(page, 'total-cost')).toHaveText('£20.00');
  await expect(drawer).toContainText('Tidewater');
  await expect(qa(page, 'supplier')).toHaveText('Marlowe Salon Supply');
  expect(page.url()).not.toContain('4006381333931');
  expect(await violations(page, '[role=dialog]')).toEqual([]);
  await button(page, 'Next image').click();
  await expect(drawer).toContainText('2 of 2');
  await button(page, 'Photo 2').click();
  // The address counts photos from 0, so Photo 2 has the number 1.
  await expect(page).toHaveURL(/image-gallery\/1/);
  await expect(page.getByText('Photo 2 of 2')).toBeAttached();
});

test('a finger drags a photo only after it has rested on it', async ({ page }) => {
  // Turns touch on through the DevTools protocol, which ties this test to Chromium.
  const devtools = await page.context().newCDPSession(page);
  await devtools.send('Emulation.setTouchEmulationEnabled', { enabled: true });
  await page.setViewportSize({ width: 360, height: 740 });
  await page.goto('/catalogue/products/new');
  await page.locator('input[type=file]').setInputFiles([png('front.png'), png('back.png')]);
  await button(page, 'Reorder Photo 2').scrollIntoViewIfNeeded();
  const before = await photoOrder(page);
  // Measured only after scrolling, as the points are positions in the window and would be off if
  // the page moved afterwards.
  const [from, to] = [
    await centerOf(button(page, 'Reorder Photo 1')),
    await centerOf(button(page, 'Reorder Photo 2')),
  ];
  const finger = await fingerOf(page);
  await finger.down(from);
  // The finger stays still until the photo reports that it is being dragged; moving sooner would
  // not be a drag.
  await expect(qa(page, 'product-photo').first()).toHaveAttribute('data-dragging', 'true');
  await finger.move(to);
  await expect(button(page, 'Reorder Photo 2')).toHaveAttribute('data-over', 'true');
  await finger.up();
  await expect.poll(() => photoOrder(page)).toEqual(before.toReversed());
});

test('saving the form undoes nothing that moved meanwhile, and takes a product below 0', async ({
  page,
  world,
}) => {
  const oversold = '5000012';
  await page.goto(`/catalogue/products/edit/${oversold}`);
  // The form has to have read the old values before they are changed below; otherwise it would
  // already know the new ones and the test would show nothing.
  await expect(field(page, 'Current stock quantity').first()).toHaveValue('-3');
  const { location } = await shelfOf(page, oversold);
  await ask(page, 'stock-corrections', {
    productId: oversold,
    locationId: location,
    quantity: -1,
    seenQuantity: -3,
    reason: 'lost',
  });
  // Touches the first location only, while the form below changes the second, so each side has
  // something that the other could overwrite.
  const byColleague = {
    reorderPoints: [{ location, threshold: 41 }],
    taxRates: [{ location, taxRate: null }],
  };
  await ask(page, `products/${oversold}`, { fullPrice: '31', ...byColleague }, 'PATCH');
  await field(page, 'Product name').fill('Hand cream');
  await field(page, 'Current stock quantity').nth(1).fill('7');
  await field(page, 'Reorder point').nth(1).fill('42');
  await page.getByRole('combobox', { name: 'Tax at' }).nth(1).selectOption('No tax');
  await button(page, 'Save').click();
  await expect(page.getByText('Product updated')).toBeVisible();
  const { quantities, ...saved } = (await ask(page, `products/${oversold}`)).attributes;
  // The first location keeps the correction made meanwhile, −3 − 1 = −4, and the second takes the
  // 7 from the form.
  expect(quantities.map(({ quantity }) => quantity)).toEqual([-4, 7]);
  // The name and the threshold 42 come from the form, the price 31 and the threshold 41 from the
  // other change. A form that sent back every value it had read would have undone the latter two.
  expect(saved).toMatchObject({
    name: 'Hand cream',
    'full-price': '31',
    'reorder-points': [{ threshold: 41 }, { threshold: 42 }],
    'tax-rates': [{ 'tax-rate': null }, { 'tax-rate': null }],
  });

  await page.goto(`/catalogue/products/edit/${oversold}`);
  await field(page, 'Current stock quantity').nth(1).fill('');
  await button(page, 'Save').click();
  await expect(page.getByText('Product updated')).toBeVisible();
  // Asks the server anew at each call, so it gives the stored count and not what the form shows.
  const quantity = async () => (await ask(page, `products/${oversold}`)).attributes.quantities[1]!.quantity;
  // An empty field isn't a count of 0.
  expect(await quantity()).toBe(7);

  await page.goto(`/catalogue/products/edit/${oversold}`);
  await field(page, 'Current stock quantity').nth(1).fill('9');
  await world.rule({ method: 'PATCH', address: `products/${oversold}`, lost: true });
  await button(page, 'Save').click();
  await expect(page.getByText('The product couldn’t be saved.')).toBeVisible();
  // A typed 0 is a real count, unlike an empty field. It also differs from the 9 whose answer was
  // lost, so this save must not be taken for a mere repetition of that one.
  await field(page, 'Current stock quantity').nth(1).fill('0');
  await button(page, 'Save').click();
  await expect(page.getByText('Product updated')).toBeVisible();
  expect(await quantity()).toBe(0);
});

test('a correction moves the stock once: pressed twice, after a lost answer, from two windows', async ({
  page,
  world,
  openAs,
}) => {
  // The 409 belongs to the second window, which still believes in a stock of 10.
  world.expectFailure('409 POST /api/inventory/stock-corrections');
  const locationId = await setShelf(page, 10);
  const other = await openAs('owner');
  // Both windows fill in the same correction before either saves, so both have seen 10.
  for (const window of [page, other]) {
    await window.goto(`/catalogue/products/drawer/product/${SHAMPOO.id}/stock-history`);
    await act(window, 'Add stock', 'Marylebone');
    // `keyboard.type` writes into whatever has the focus, so the field must have it first.
    await expect(field(window, 'Quantity')).toBeFocused();
    await window.keyboard.type('3');
  }
  await world.rule({ address: 'stock-corrections', lost: true });
  await button(page, 'Save').click();
  await expect(page.getByText('The stock couldn’t be updated')).toBeVisible();
  // Together with the press whose answer was lost this makes three, yet the stock may rise only
  // once: 10 + 3 = 13, with a single row for it in the history.
  await button(page, 'Save').dblclick();
  await expect(page.getByText('Stock updated')).toBeVisible();
  await button(other, 'Save').click();
  // This window's correction was made for 10 pieces, so it is refused with the new number instead
  // of being added on top.
  await expect(other.getByText('The stock has changed to 13')).toBeVisible();
  expect(await shelfOf(page)).toEqual({ location: locationId, quantity: 13 });
  await expect(qa(page, 'record-row').filter({ hasText: '+3In stock: 13' })).toHaveCount(1);

  await act(page, 'Remove stock', 'Marylebone');
  await page.getByRole('combobox', { name: 'Reason' }).selectOption('Damaged');
  await button(page, 'Save').click();
  // No quantity was typed, and one piece is taken: 13 − 1 = 12. The minus is the typographic sign,
  // not a hyphen, and has to be matched as such.
  await expect(qa(page, 'record-row').first()).toContainText(/Damaged.*−1In stock: 12/);
});

test('unlimited stock says so and only warns; a product deleted from its drawer leaves list and selection', async ({
  page,
}) => {
  await page.goto('/catalogue/products/drawer/product/5000009');
  await expect(qa(page, 'total-stock')).toHaveText('Unlimited');
  await expect(qa(page, 'total-cost')).toHaveText('-');
  await act(page, 'Remove stock');
  await expect(
    page.getByText('Stock amount cannot be adjusted for products with unlimited stock'),
  ).toBeVisible();
  // The one dialog is the drawer itself, so the warning has come without a form to fill in.
  await expect(page.getByRole('dialog')).toHaveCount(1);
  await act(page, 'Delete product');
  await button(page, 'Delete').click();
  await expect(qa(page, 'list-count')).toHaveText('119');

  // Row 0 is the header, so the products start at 1.
  for (const row of [1, 2]) await page.getByRole('row').nth(row).getByRole('checkbox').check();
  await page.getByRole('row').nth(1).click();
  await act(page, 'Delete product');
  // The drawer is a dialog too; the question was opened after it and is therefore taken as the
  // last.
  await page.getByRole('dialog').last().getByRole('button', { name: 'Delete', exact: true }).click();
  // Two were ticked and one of them has been deleted, so it must no longer count as selected.
  await expect(page.getByText('1 selected')).toBeVisible();
});

test('Back closes the menu or question over a drawer first, and a question goes with its drawer', async ({
  page,
}) => {
  // Has to be registered before the page is opened, as it runs ahead of the page's own scripts.
  // The function is sent over as text and so can't use anything from this module.
  await page.addInitScript(standInForPhone, { App: {}, Keyboard: {}, SplashScreen: { hide: null } });
  await openProducts(page);
  const start = page.url();
  await page.getByRole('row').nth(1).click();
  const question = page.getByRole('dialog', { name: 'Delete product?' });
  const actions = button(page, 'Actions');
  await actions.click();
  // Read while the menu is open. The address is the same after the menu and the question have been
  // closed by Back, so neither of those steps has left the drawer.
  const opened = page.url();
  expect(opened).not.toBe(start);
  const goBack = () => page.evaluate(() => history.back());

  await expect(page.getByRole('menuitem', { name: 'Delete product' })).toBeVisible();
  await goBack();
  await expect(page.getByRole('menuitem', { name: 'Delete product' })).toBeHidden();
  await act(page, 'Delete product');
  await expect(question).toBeVisible();
  await goBack();
  await expect(question).toBeHidden();
  await expect(actions).toBeVisible();
  expect(page.url()).toBe(opened);
  // Nothing lies over the drawer any more, so only this third Back closes it and returns to the
  // list's address.
  await goBack();
  await expect(actions).toBeHidden();
  expect(page.url()).toBe(start);

  await page.getByRole('row').nth(1).click();
  await act(page, 'Delete product');
  await expect(question).toBeVisible();
  // Plays a link that opens the application from outside while the question is up. The link leads
  // to the list, so the drawer has to go and take its question along.
  await page.evaluate(
    (url) =>
      (window as unknown as { phone: ReturnType<typeof standInForPhone> }).phone.send('appUrlOpen', { url }),
    'https://partners.quorvel.com/catalogue/products',
  );
  await expect(actions).toBeHidden();
  await expect(question).toBeHidden();

  // There is nothing of the application to go back to.
  await page.goto('about:blank');
  await page.goto(opened);
  await act(page, 'Delete product');
  await expect(question).toBeVisible();
  // Even with only a blank page behind it, the first Back closes just the question, and the second
  // one leaves.
  await goBack();
  await expect(question).toBeHidden();
  expect(page.url()).toBe(opened);
  await goBack();
  await expect(page).toHaveURL('about:blank');
});

test('"all but three" means the whole list, and with a filter only what it shows', async ({
  page,
  world,
}) => {
  await openProducts(page);
  // Box 0 is the one in the header, so boxes 1, 2 and 3 belong to the first three products.
  const boxes = page.getByRole('table').getByRole('checkbox');
  await expect(button(page, 'Bulk edit')).toBeHidden();
  await boxes.nth(1).check();
  await button(page, 'Select all 120').click();
  // Exceptions are taken off the whole list and not off the rows on show: 120 − 3 = 117.
  for (const row of [1, 2, 3]) await boxes.nth(row).uncheck();
  await button(page, 'Bulk edit').click();
  await expect(page.getByRole('dialog', { name: 'Edit 117 products' })).toBeVisible();
  await page.getByRole('combobox', { name: 'Supplier' }).selectOption('No supplier');
  await button(page, 'Apply').click();
  await expect(page.getByText('117 products updated')).toBeVisible();

  await button(page, /^Filters/).click();
  await button(page, 'Category').click();
  await page.getByRole('checkbox', { name: 'Skin' }).check();
  await button(page, 'Apply').click();
  await expect(qa(page, 'list-count')).toHaveText('20');
  await boxes.nth(1).check();
  await button(page, 'Select all 20').click();
  // Of the 20 products in Skin one is left out, so 19 are deleted and 1 remains. Without the
  // filter that makes 120 − 19 = 101.
  await boxes.nth(1).uncheck();
  await button(page, 'Delete').click();
  await page
    .getByRole('dialog', { name: 'Delete 19 products?' })
    .getByRole('button', { name: 'Delete' })
    .click();
  await expect(page.getByText('19 products deleted')).toBeVisible();
  await expect(qa(page, 'list-count')).toHaveText('1');
  await button(page, 'Remove Skin').click();
  await expect(qa(page, 'list-count')).toHaveText('101');

  // Opened by its address there is no selection to delete, so the page falls back to the list.
  await openProducts(page, '/delete');
  await expect(page).toHaveURL(/products$/);
  // Counts only the POSTs, so reads of the same address don't matter: one for the edit and one for
  // the deletion.
  expect((await world.log('bulk-operations')).filter(({ method }) => method === 'POST')).toHaveLength(2);
});

test('a file with its own column names is matched, checked and imported once', async ({ page, world }) => {
  await openProducts(page);
  await button(page, 'Import').click();
  const chooser = page.locator('input[type=file]');
  // Three choices that are turned down: two files at once, a picture, and a table that names a
  // column twice.
  for (const [files, text] of [
    [[csv('a'), csv('b', 'other.csv')], 'Please import only one file'],
    [[png('shelf.png')], 'File must be in CSV format'],
    [
      [csv('Item,Make,Item\na,b,c')],
      'Your file contains duplicated column names. Please rename them and upload again.',
    ],
  ] as const) {
    await chooser.setInputFiles(files);
    await expect(page.getByText(text)).toBeVisible();
  }
  // One POST for three choices, so two of them were refused without asking for an upload.
  expect((await world.log('import-presigns')).filter(({ method }) => method === 'POST')).toHaveLength(1);

  // Semicolons separate the columns here, so `12,50` is one price with a decimal comma. The first
  // two rows are good, the third lacks a brand and has a word for a price, and the fourth uses a
  // barcode that is already taken.
  await chooser.setInputFiles(
    csv(
      [
        'Item;Make;Shelf;Price;Qty;EAN',
        'Kelp rinse;Tidewater;Hair care;12,50;4;',
        'Kelp wax;Tidewater;Waxes;9;;',
        'Kelp oil;;Styling;cheap;1;',
        `Kelp twin;Tidewater;Styling;5;1;${SHAMPOO.barcode}`,
      ].join('\n'),
    ),
  );
  const column = (name: string) => page.getByRole('combobox', { name, exact: true });
  // Product name, brand and category are required, and none of them is recognised in Item, Make
  // and Shelf.
  await expect(page.getByText('This column is required.')).toHaveCount(3);
  await column('Product name').selectOption('Item');
  // Chosen wrongly on purpose: the same column for two fields has to stop Continue.
  await column('Brand').selectOption('Item');
  await column('Category').selectOption('Shelf');
  await button(page, 'Continue').click();
  await expect(page.getByText('The column is already mapped to Brand.')).toBeVisible();
  await column('Brand').selectOption('Make');
  await button(page, 'Continue').click();

  await expect(qa(page, 'import-row').nth(2)).toContainText(/Brand is missing.*“cheap” isn’t valid/);
  await expect(qa(page, 'import-row').nth(3)).toContainText('already exists');
  expect(await violations(page, '[role=dialog]')).toEqual([]);
  // The answer to the import is lost and Retry sends it again. The list then has 120 + 2 = 122
  // products, not 124, and two rows with Kelp.
  await world.rule({ method: 'POST', address: 'inventory/imports', lost: true });
  await button(page, 'Import 2 products').click();
  await button(page, 'Retry').click();
  await expect(page.getByText('2 products imported')).toBeVisible();
  await button(page, 'Done').click();
  await expect(qa(page, 'list-count')).toHaveText('122');
  await expect(rowOf(page, 'Kelp')).toHaveCount(2);
  await expect(rowOf(page, 'Kelp rinse')).toContainText(/Hair care.*4£12.50/);

  await button(page, 'Import').click();
  await chooser.setInputFiles(csv('Product name,brand,category\nKelp wax,Tidewater,Waxes'));
  // These column names are recognised in spite of their small letters, so the step for matching is
  // passed over.
  await expect(page).toHaveURL(/import\/preview/);
  // Kelp wax came in with the first file, so nothing is left to import and the button stays
  // disabled.
  await expect(button(page, 'Import 0 products')).toBeDisabled();
});

test('a product is sold from its drawer, which shows the sale, and runs low', async ({ page }) => {
  // Five pieces are not yet low, as the search in the low-stock list finds nothing. Selling one
  // leaves 4, which is.
  const locationId = await setShelf(page, 5);
  await openProducts(page, `/location-low-stock-products/${locationId}`);
  await expect(button(page, 'Remove Low in stock')).toBeVisible();
  await page.getByRole('searchbox', { name: 'Search' }).last().fill(SHAMPOO.name);
  await expect(page.getByText('No products found')).toBeVisible();

  await page.goto(`/catalogue/products/drawer/product/${SHAMPOO.id}`);
  await button(page, 'Sell').click();
  await menuItem(page, 'Marylebone').click();
  await expect(cart(page)).toContainText(SHAMPOO.name);
  await continueToPayment(page);
  await lineUpCash(page, '22');
  await button(page, 'Pay now').click();
  // Keeps only the number of the sale, to find this very sale in the product's history later.
  const receipt = (await saleTitle(page).innerText()).replace(/^Sale #?/, '');

  await page.goBack();
  await expect(qa(page, `stock-at-${locationId}`)).toHaveText('Low in stock4');
  await menuItem(page, 'Sales history').click();
  await expect(qa(page, 'record-row').first()).toContainText(new RegExp(`${receipt}.*£22.00Quantity: 1`));
  await menuItem(page, 'Stock history').click();
  await expect(qa(page, 'record-row').first()).toContainText(/Sale.*−1In stock: 4/);

  await openProducts(page, `/location-low-stock-products/${locationId}`);
  await expect(button(page, 'Remove Low in stock')).toBeVisible();
  await page.getByRole('searchbox', { name: 'Search' }).last().fill(SHAMPOO.name);
  await expect(qa(page, 'list-count')).toHaveText('1');
  await expect(rowOf(page, SHAMPOO.name)).toContainText('Low in stock4');
});

test('the orders tab reads on, keeps its rows after a failure, and says when it ends', async ({
  page,
  world,
}) => {
  // Builds an answer with a single order; `extra` is laid over its attributes. Both pages say that
  // there are two in all, which is how the list knows when it has reached the end.
  const pageOf = (id: string, extra = {}) => ({
    data: [
      {
        type: 'inventory-orders',
        id,
        attributes: {
          referenceNumber: `P${id}`,
          status: 'partially_received',
          location: { id: '1', name: 'Soho' },
          createdAt: '2026-03-02T10:00:00Z',
          totalPrice: '50',
          ...extra,
        },
      },
    ],
    meta: { totalPages: 2 },
  });
  await world.rule({ address: 'inventory/stock-orders?search=&page=1', status: 200, body: pageOf('1') });
  await page.goto(`/catalogue/products/drawer/product/${SHAMPOO.id}/stock-orders`);
  await expect(qa(page, 'stock-order-item')).toContainText(/P1.*Created on .*2026£50.00Partial/);
  await world.rule({ address: 'inventory/stock-orders?search=&page=2', status: 500 });
  await button(page, 'Load more').click();
  await expect(page.getByText('Oops, something went wrong')).toBeVisible();
  // Takes the place of the failure for the same page, so the next press gets an order, though one
  // that has been deleted.
  await world.rule({
    address: 'inventory/stock-orders?search=&page=2',
    status: 200,
    body: pageOf('2', { deletedAt: '2026-03-03T10:00:00Z' }),
  });
  await button(page, 'Load more').click();
  await expect(page.getByText('There are no more stock orders.')).toBeVisible();
  // The deleted order isn't shown, yet page 2 of 2 has been read, so the end is announced. The one
  // row is the order from page 1, which has outlived the failure.
  await expect(qa(page, 'stock-order-item')).toHaveCount(1);
});

test('a colleague’s change leaves a history as far open as it was', async ({ page }) => {
  const { location: locationId, quantity } = await shelfOf(page);
  const takeOne = (seenQuantity: number) =>
    ask(page, 'stock-corrections', {
      productId: SHAMPOO.id,
      locationId,
      seenQuantity,
      quantity: -1,
      reason: 'damaged',
    });
  // Each correction has to state the stock left by the one before, so they run one after another:
  // starting from 30, they state 30, 29 and so on down to 21.
  for (let taken = 0; taken < 10; taken++) await takeOne(quantity - taken);
  await page.goto(`/catalogue/products/drawer/product/${SHAMPOO.id}/stock-history`);
  await button(page, 'Load more').click();
  const oldest = page.getByText('There are no earlier changes.');
  await expect(oldest).toBeVisible();
  const rows = page.getByRole('dialog').getByText('Damaged');
  await expect(rows).toHaveCount(10);
  await takeOne(quantity - 10);
  // The eleventh row arrives without a reload or another press. The history must not fall back to
  // its first page, which would hide the oldest entry again.
  await expect(rows).toHaveCount(11);
  await expect(oldest).toBeVisible();
});

test('in Arabic, too, a place that is too long for a phone keeps its beginning', async ({ page }) => {
  await page.setViewportSize({ width: 360, height: 740 });
  await page.goto(`/catalogue/products/drawer/product/${SHAMPOO.id}/stock-history?lang=ar`);
  const place = page.getByText('Marylebone', { exact: true });
  await expect(place).toBeVisible();
  // Measures the first letter itself, because the box keeps its own edges even where its text is
  // cut off. In a right-to-left page an overlong Latin name can run out to the left, which would
  // put that letter before the left edge.
  const isBegun = await place.evaluate((box) => {
    const letter = document.createRange();
    letter.setEnd(box.firstChild!, 1);
    letter.setStart(box.firstChild!, 0);
    return letter.getBoundingClientRect().left >= box.getBoundingClientRect().left;
  });
  expect(isBegun).toBe(true);
});

test('with one location nothing asks which, and a phone edits several products at once', async ({
  page,
  world,
}) => {
  // This salon has one location, so `act` is called below without naming any, and no choice may
  // come in between.
  await world.seed({ salon: 'Berlin' });
  await page.setViewportSize({ width: 360, height: 740 });
  await openProducts(page);
  await page.getByRole('checkbox').first().check();
  await button(page, 'Actions').click();
  await page.getByRole('menuitem', { name: 'Bulk edit' }).click();
  await page.getByRole('combobox', { name: 'Retail sales' }).selectOption('Disabled');
  await button(page, 'Apply').click();
  // The number is left open, as only the fact that the edit went through matters here.
  await expect(page.getByText(/\d+ products updated/)).toBeVisible();

  await page.getByText('Colour hand cream').click();
  await button(page, 'Sell').click();
  await expect(page.getByText('Sales are disabled for this product')).toBeVisible();
  await act(page, 'Add stock');
  await button(page, 'Save').click();
  await expect(qa(page, 'stock-label')).toHaveText('In stock: −2');
  await menuItem(page, 'Stock history').click();
  await expect(qa(page, 'record-row')).toHaveCount(2);
  await button(page, 'Back').click();
  // Back leads from the history to the product's own view and doesn't close the drawer.
  await expect(button(page, 'Sell')).toBeVisible();
});
