/*
 * Browser journeys through suppliers, purchase orders, transfers and store orders, from the first
 * draft to receipt, cancellation or refund. The tests mostly work through the page; `placedOrder`
 * prepares its data by direct requests, and stock is read the same way, so that quantities are
 * checked apart from what the page shows. `world` seeds the salon, makes chosen requests fail or
 * wait, and gives access to the mail that was sent. The expected counts, such as 7 orders or 3
 * suppliers, depend on the seeded salon, so a change to that data also changes the numbers here.
 */
import { readFile } from 'node:fs/promises';
import type { Page } from '@playwright/test';
import { violations } from '#journeys/accessibility.ts';
import { SALON_IS_BUILT } from '#journeys/calendar/grid.ts';
import { expect, test } from '#journeys/harness.ts';
import { act, ask, button, menuItem, png, setShelf, SHAMPOO } from './shelves.ts';
import { field, pickEntry, qa } from '#journeys/locators.ts';

const ORDERS = '/catalogue/stock-orders';
/**
 * Passed to `violations` to check an open dialog, where the list pages are checked by their
 * `main`.
 */
const TOP = '[role=dialog]';

/**
 * The same message can be on the page twice when an action fails again, so the last one is taken.
 */
const toast = (page: Page, text: string) => page.getByText(text, { exact: true }).last();
/**
 * P numbers belong to purchases and T numbers to transfers. The pattern keeps a supplier's dialog
 * from matching.
 */
const drawer = (page: Page) => page.getByRole('dialog', { name: /^Stock order [PT]\d+$/ });
/**
 * Searches all open dialogs without picking one, so an assertion on it fails if two of them show a
 * status.
 */
const status = (page: Page) => page.getByRole('dialog').locator('[data-qa="status"]');
const shelvesOf = async (page: Page) => (await ask(page, `products/${SHAMPOO.id}`)).attributes.quantities;

/**
 * The count has to be attached, not visible, because some of these addresses open a dialog over
 * the list.
 */
async function open(page: Page, address: string) {
  await page.goto(address);
  await expect(qa(page, 'list-count')).toBeAttached({ timeout: SALON_IS_BUILT });
}

/**
 * The name has to narrow the search to a single product. Waiting for that one row also keeps the
 * click from landing while the unfiltered rows are still shown.
 */
async function addProduct(page: Page, name: string) {
  await button(page, 'Add products').click();
  await page.getByRole('searchbox', { name: 'Search by product name or SKU' }).fill(name);
  await expect(qa(page, 'product-row')).toHaveCount(1);
  await qa(page, 'product-row').click();
  await button(page, 'Apply').click();
}

/** An order of five bottles of shampoo at £10 each, with 10 in stock. */
async function placedOrder(page: Page) {
  // Stock is set first because that call also yields the location the order is delivered to.
  const locationId = await setShelf(page, 10);
  const { id: supplierId } = await ask(page, 'suppliers', { name: 'Tidewater' });
  const { id } = await ask(page, 'stock-orders', { type: 'purchase', supplierId, locationId });
  const items = [{ productId: SHAMPOO.id, costPrice: '10', orderedQuantity: 5 }];
  // The lines go in before the status changes, as an order is placed with its lines. Tests that
  // receive goods count on the 10 in stock and the 5 ordered.
  await ask(page, `stock-orders/${id}/items`, { items }, 'PUT');
  await ask(page, `stock-orders/${id}/status`, { status: 'ordered' }, 'PUT');
  return { id, supplierId };
}

test('a new supplier’s new product is ordered, mailed as a PDF and received in part', async ({
  page,
  world,
}) => {
  // Triples the time limit, since this journey runs through supplier, product, order, mail and
  // receipt in one go.
  test.slow();
  await open(page, '/catalogue/suppliers');
  expect(await violations(page, 'main')).toEqual([]);
  await button(page, 'Add supplier').click();
  await button(page, 'Save').click();
  await expect(page.getByText('This field is required')).toBeVisible();
  await field(page, 'Supplier name').fill('Tidewater Trade');
  await field(page, 'First name').fill('Noor');
  await field(page, 'Email').fill('noor@tidewater.example');
  expect(await violations(page, TOP)).toEqual([]);
  await button(page, 'Save').click();
  // Three seeded suppliers and the new one.
  await expect(qa(page, 'list-count')).toHaveText('4');

  await page.goto('/catalogue/products/new');
  await field(page, 'Product name').fill('Sea salt mist');
  await field(page, 'Supply price').fill('10');
  await field(page, 'Retail price').fill('24');
  await page.getByRole('combobox', { name: 'Supplier' }).selectOption('Tidewater Trade');
  // Opening stock of 2 at the first location. The totals after the receipt build on it.
  await field(page, 'Current stock quantity').first().fill('2');
  await page.locator('input[type=file]').setInputFiles([png('front.png'), png('back.png')]);
  await expect(button(page, 'Edit Photo 2')).toBeVisible();
  await button(page, 'Save').click();
  await expect(qa(page, 'list-count')).toHaveText('121');

  await page.getByRole('link', { name: 'Stock orders' }).click();
  await expect(qa(page, 'list-count')).toHaveText('7');
  expect(await violations(page, 'main')).toEqual([]);
  await button(page, 'New order').click();
  await expect(qa(page, 'products-count').last()).toHaveText('1 product');
  expect(await violations(page, TOP)).toEqual([]);
  await menuItem(page, 'Tidewater Trade').click();
  await menuItem(page, 'Marylebone').click();
  await addProduct(page, 'Sea salt mist');
  await field(page, 'Quantity').fill('5');
  await expect(qa(page, 'order-total')).toHaveText('£50.00');
  expect(await violations(page, TOP)).toEqual([]);
  await button(page, 'Next step').click();
  await page.getByLabel('Expected by').press('Enter');
  await page.getByLabel(/March 25/).click();
  await button(page, 'Create order').click();

  await button(page, 'Send email to supplier').click();
  // The greeting uses the first name entered for the supplier's contact, and P7 is the number the
  // new order was given.
  await expect(field(page, 'Message')).toHaveValue(
    'Hi, Noor\nPlease see attached stock order P7.\nThank you.',
  );
  await expect(field(page, 'Your email')).toHaveValue(/^priya/);
  await expect(page.getByText('Stock order P7 PDF')).toBeVisible();
  await field(page, 'Message').fill('Please bring it to the back door.');
  await page.keyboard.press('Escape');
  await expect(page.getByText('You have unsaved changes. Are you sure you want to leave?')).toBeVisible();
  // The first Escape only raises the question about unsaved changes. The second dismisses that
  // question, not the mail form, so the typed message has to survive.
  await page.keyboard.press('Escape');
  await expect(field(page, 'Message')).toHaveValue('Please bring it to the back door.');
  await button(page, 'Send').click();
  await expect(toast(page, 'Order sent')).toBeVisible();
  // The outbox is read once without retrying, so this has to come after the toast that confirms
  // the sending.
  const mail = (await world.outbox()).at(-1)!;
  expect(mail).toMatchObject({ to: 'noor@tidewater.example', subject: 'Order P7 from Fern & Fold' });
  // The last line of the mail is the link to the PDF. Latin-1 turns each byte into one character,
  // so text in the file can be searched for, including £ and ×.
  const pdf = (await (await page.request.get(mail.text.split('\n').at(-1)!)).body()).toString('latin1');
  // The brackets around £50.00 are the PDF's own string delimiters, so the total has to stand as a
  // string by itself.
  for (const text of ['%PDF-', 'Stock order P7', '5 × Sea salt mist', '(£50.00)', '25 March 2026'])
    expect(pdf).toContain(text);

  await button(page, 'View order').click();
  await button(page, 'Receive').click();
  await button(page, 'Receive order').click();
  // Submitting without quantities must stop here. Once a quantity is filled in, "Receive order"
  // leads to a second "Receive" that confirms it.
  await expect(toast(page, 'Nothing to receive, please fill quantities.')).toBeVisible();
  await field(page, 'Received').fill('3');
  await button(page, 'Receive order').click();
  await button(page, 'Receive').click();
  await expect(status(page)).toHaveText('Partial');
  // A partial receipt splits the line: the original keeps 5 ordered and 3 received, and a new line
  // holds the 2 still to come.
  await expect(qa(page, 'order-item')).toHaveText([
    /Ordered quantity: 5Received quantity: 3Partially Received/,
    /Ordered quantity: 2$/,
  ]);
  // The line for the remaining 2 isn't counted again: the total stays 5 × £10 = £50, not £70.
  await expect(qa(page, 'order-total')).toHaveText('£50.00');
  expect(await violations(page, TOP)).toEqual([]);
  await menuItem(page, 'Activity').click();
  // Newest entry first.
  await expect(qa(page, 'feed-item-title')).toHaveText([
    'Order partially received',
    'Order sent',
    'Order placed',
    'Draft created',
  ]);
  await expect(qa(page, 'feed-item-text').first()).toHaveText('3 × Sea salt mist');
  expect(await violations(page, TOP)).toEqual([]);

  await menuItem(page, 'Order details').click();
  await qa(page, 'order-item').first().getByRole('link').click();
  // Opening stock of 2 plus the 3 received. The list with one entry also demands that just one
  // location shows stock.
  await expect(page.locator('[data-qa^="stock-at-"]')).toHaveText(['5']);
  await expect(qa(page, 'total-cost')).toHaveText('£50.00');
  await expect(page.getByText('1 of 2')).toBeVisible();
  await menuItem(page, 'Stock history').click();
  // A locator is looked up anew at each use, so the same constant later finds the rows in the
  // supplier's product list.
  const history = page.getByRole('dialog').locator('[data-qa="record-row"]');
  // Newest first, each row with its change and the stock after it: 2 at the start, then 2 + 3 = 5.
  await expect(history).toHaveText([/Marylebone.*\+3In stock: 5/, /\+2In stock: 2/]);
  await menuItem(page, 'Stock orders').click();
  await expect(qa(page, 'stock-order-item')).toHaveText([/P7 to Marylebone.*£50.00Partial/]);

  await menuItem(page, 'Product details').click();
  await page.getByRole('link', { name: 'Tidewater Trade' }).click();
  await expect(page.getByRole('link', { name: 'noor@tidewater.example' })).toBeVisible();
  expect(await violations(page, TOP)).toEqual([]);
  await menuItem(page, 'Products').click();
  await expect(history).toHaveText(['Sea salt mistIn stock: 5']);
  await menuItem(page, 'Stock orders').click();
  await expect(qa(page, 'stock-order-item')).toHaveText([/P7 to Marylebone/]);
  await page.getByRole('link', { name: 'P7 to Marylebone' }).click();
  await expect(drawer(page)).toBeVisible();
});

test('an order isn’t placed without lines or after a failure, and its draft can be deleted', async ({
  page,
  world,
}) => {
  await open(page, '/catalogue/suppliers');
  await page.getByRole('link', { name: /^North Moss/ }).click();
  // Started from the supplier's dialog, the order already has its supplier, so only the location
  // is left to choose.
  await button(page, 'New order').click();
  await menuItem(page, 'Marylebone').click();
  await button(page, 'Next step').click();
  await expect(toast(page, 'Add products to your order.')).toBeVisible();
  // The toast alone wouldn't show that the server was spared. The log proves that no PUT to an
  // order went out.
  expect((await world.log('stock-orders/')).filter(({ method }) => method === 'PUT')).toEqual([]);

  await addProduct(page, SHAMPOO.name);
  // The reorder quantity of the location that gets the goods.
  await expect(field(page, 'Quantity')).toHaveValue(/^[1-9]/);
  await field(page, 'Quantity').fill('');
  await button(page, 'Next step').click();
  await expect(page.getByText('Enter a whole number from 1')).toBeVisible();
  await field(page, 'Quantity').fill('2.5');
  // Saving a draft checks the quantity as well: 2.5 is marked invalid instead of being stored or
  // rounded.
  await button(page, 'Save draft').click();
  await expect(field(page, 'Quantity')).toHaveAttribute('aria-invalid', 'true');
  await field(page, 'Quantity').fill('5');
  await addProduct(page, 'Colour conditioner');
  await expect(qa(page, 'order-line')).toHaveCount(2);
  // The rule fails one request only: the first deletion gets the error and the second goes
  // through.
  await world.rule({ method: 'DELETE', address: '/items/', status: 500 });
  await button(page, 'Delete').click();
  await expect(toast(page, 'Oops, something went wrong')).toBeVisible();
  await button(page, 'Delete').click();
  await expect(qa(page, 'order-line')).toHaveCount(1);
  // `button` takes the last "Delete", which belongs to the conditioner added second. The 5 shows
  // that the shampoo's line is the one that stayed.
  await expect(field(page, 'Quantity')).toHaveValue('5');

  await button(page, 'Next step').click();
  await world.rule({ method: 'PUT', address: '/status', status: 500 });
  // The wait is set up before the click so that a quick answer isn't missed. It matters for the
  // toast too: the same message from the failed deletion could still be on the page and would
  // satisfy the next check too early.
  await Promise.all([page.waitForResponse(/\/status/), button(page, 'Create order').click()]);
  await expect(toast(page, 'Oops, something went wrong')).toBeVisible();
  await expect(button(page, 'Create order')).toBeEnabled();
  // 5 × £9.90 = £49.50. The line has to be intact after the failed placing.
  await expect(qa(page, 'order-line')).toHaveText([/Colour shampoo.*5 × £9.90£49.50/]);
  await expect(page.getByText('Order created')).toBeHidden();

  await button(page, 'Save draft').click();
  await page
    .getByRole('row')
    .filter({ hasText: /P7.*North Moss.*Draft.*£49.50/ })
    .click();
  await act(page, 'Delete draft');
  await button(page, 'Delete').click();
  await expect(page.getByRole('dialog')).toHaveCount(0);
  // Back to the seeded number, so neither the failed attempt nor the saved draft left an order
  // behind.
  await expect(qa(page, 'list-count')).toHaveText('7');
});

test('an order that was only looked into leaves no draft', async ({ page }) => {
  await open(page, '/catalogue/stock-orders');
  await expect(qa(page, 'list-count')).toHaveText('7');
  await page.goto('/catalogue/stock-orders/new');
  await page.getByRole('button', { name: /^North Moss/ }).click();
  await menuItem(page, 'Marylebone').click();
  await button(page, 'Add products').first().click();
  // The price that the salon pays, as in the order's lines.
  await page.getByRole('searchbox', { name: 'Search by product name or SKU' }).fill(SHAMPOO.name);
  await expect(qa(page, 'product-row')).toHaveText(/£9.90$/);
  await page.keyboard.press('Escape');
  // The product search has to be gone before "Close" is pressed, as `button` picks the last match
  // and should find the order's own.
  await expect(qa(page, 'product-row')).toHaveCount(0);
  // Choosing supplier and location has already stored a draft, which closing removes again with a
  // DELETE. Waiting for that answer keeps the count below from being read too early.
  await Promise.all([
    page.waitForResponse((answer) => answer.request().method() === 'DELETE'),
    button(page, 'Close').last().click(),
  ]);
  await expect(page).toHaveURL(/stock-orders$/);
  await expect(qa(page, 'list-count')).toHaveText('7');
});

test('a receipt moves the stock once: after a lost answer, pressed twice, from two windows', async ({
  page,
  world,
  openAs,
}) => {
  const { id } = await placedOrder(page);
  const other = await openAs('owner');
  // Both windows reach the confirming step before either receives anything, so the second one
  // works from an outdated order.
  for (const window of [page, other]) {
    await open(window, `${ORDERS}/receive/${id}`);
    await field(window, 'Received').fill('3');
    await button(window, 'Receive order').click();
  }
  // The answer to the first receipt doesn't reach the page, which reports a failure. The double
  // click then repeats the same receipt, and it may not add stock again.
  await world.rule({ address: '/receipts', lost: true });
  await button(page, 'Receive').click();
  await expect(page.getByText('The stock couldn’t be updated')).toBeVisible();
  await button(page, 'Receive').dblclick();
  await expect(toast(page, 'Stock received')).toBeVisible();
  // Announces the refusal the server itself will give the outdated window. Failures made with
  // `world.rule` aren't announced like this in these tests.
  world.expectFailure('409 POST /api/inventory/stock-orders/:id/receipts');
  await button(other, 'Receive').click();
  await expect(other.getByText('This order has changed in the meantime')).toBeVisible();
  await expect(qa(other, 'received-badge')).toHaveText(['Partially Received']);
  // 10 + 3 = 13: neither the repeated presses nor the other window's receipt of 3 was added on
  // top.
  expect((await shelvesOf(page))[0]!.quantity).toBe(13);

  // Somebody who is still editing the order is redirected to its current state.
  await open(other, `${ORDERS}/edit/${id}`);
  // Only the open remainder can be edited: 5 ordered less 3 received.
  await expect(field(other, 'Quantity')).toHaveValue('2');
  await open(page, `${ORDERS}/receive/${id}`);
  await button(page, 'Everything arrived').click();
  await button(page, 'Receive and complete').click();
  await button(page, 'Receive').click();
  // Nothing was pressed in the other window since it opened the edit address, so it has to pick up
  // the new status by itself.
  for (const window of [page, other]) await expect(status(window)).toHaveText('Received');
  // 13 plus the remaining 2, which is the 10 at the start plus the whole order of 5.
  expect((await shelvesOf(page))[0]!.quantity).toBe(15);
});

test('a transfer of 4, made on a phone, keeps the sum over the locations', async ({ page }) => {
  await page.setViewportSize({ width: 360, height: 740 });
  // Marylebone comes first in the product's quantities, so it is the sender and the second
  // location the receiver.
  const [from, to] = await shelvesOf(page);
  await open(page, ORDERS);
  await button(page, 'New order').press('Enter');
  await menuItem(page, 'Marylebone').press('Enter');
  // Once the sender has left the choices, Tab and Enter pick the destination by focus alone,
  // without a pointer.
  await expect(menuItem(page, 'Marylebone')).toBeHidden();
  await page.keyboard.press('Tab');
  await page.keyboard.press('Enter');
  await addProduct(page, SHAMPOO.name);
  // The suggested 12 is replaced by 4, the number that the stock check at the end uses.
  await expect(field(page, 'Quantity')).toHaveValue('12');
  await field(page, 'Quantity').fill('4');
  await button(page, 'Next step').press('Enter');
  await expect(page.getByRole('heading', { name: /^T\d+$/ })).toBeVisible();
  await button(page, 'Create order').press('Enter');
  await button(page, 'View order').press('Enter');
  // Creating the transfer leaves both shelves as they were; the goods move on receipt.
  expect(await shelvesOf(page)).toEqual([from, to]);

  await act(page, 'Email order');
  // A transfer's mail starts with no subject and no PDF, unlike the mail to a supplier.
  await expect(field(page, 'Subject')).toHaveValue('');
  await expect(page.getByText(/PDF$/)).toBeHidden();
  await button(page, 'Cancel').click();
  await button(page, 'Receive').press('Enter');
  await field(page, 'Received').fill('4');
  await button(page, 'Receive and complete').press('Enter');
  await button(page, 'Receive').press('Enter');
  await expect(status(page)).toHaveText('Received');
  // Only the quantities may differ, one down by 4 and the other up by 4, so the sum is unchanged.
  expect(await shelvesOf(page)).toEqual([
    { ...from, quantity: from!.quantity - 4 },
    { ...to, quantity: to!.quantity + 4 },
  ]);
});

test('a placed order is changed, and a received line ordered once more', async ({ page }) => {
  await open(page, ORDERS);
  await button(page, 'Filters').click();
  await page.getByRole('combobox', { name: 'Status' }).selectOption('Partial');
  await pickEntry(page, 'Location', 'Marylebone');
  await button(page, 'Apply').click();
  await expect(qa(page, 'list-count')).toHaveText('1');
  await page.getByRole('row').filter({ hasText: 'P4' }).click();
  await act(page, 'Edit order');
  await button(page, 'Duplicate item').click();
  await expect(qa(page, 'order-line')).toHaveCount(4);
  // The duplicate is added at the end, so the last fields are those of the copy.
  await field(page, 'Quantity').last().fill('2');
  // A comma is accepted as the decimal sign: 7,5 has to appear as £7.50 in the PDF.
  await field(page, 'Supply price').last().fill('7,5');
  await button(page, 'Close').click();
  // Escape answers the question by staying, so the edits are still there for the next step.
  await page.getByRole('dialog', { name: 'Unsaved changes' }).press('Escape');
  await button(page, 'Next step').click();
  await button(page, 'Update order').click();
  await expect(page.getByRole('heading', { name: 'Order updated' })).toBeVisible();
  // The download is awaited from before the click, as the event could otherwise fire unnoticed.
  const [download] = await Promise.all([page.waitForEvent('download'), button(page, 'Download PDF').click()]);
  expect(await readFile(await download.path(), 'latin1')).toContain('£7.50 each');
  await button(page, 'Close').click();
  await expect(page.getByRole('dialog')).toHaveCount(0);
  // The list still has its filter for partial orders in Marylebone after the dialogs close.
  await expect(qa(page, 'list-count')).toHaveText('1');
});

test('a supplier is deleted only once its orders are finalized', async ({ page, world }) => {
  const { supplierId } = await placedOrder(page);
  await open(page, `/catalogue/suppliers/drawer/product-supplier/${supplierId}/purchase-orders`);
  await act(page, 'Delete supplier');
  await expect(page.getByRole('dialog', { name: 'Delete Supplier' })).toHaveCount(1);
  // The order placed above is still pending, so the server refuses the deletion with 422. This has
  // to be announced before the button is pressed.
  world.expectFailure('422 DELETE /api/inventory/suppliers/:id');
  await button(page, 'Delete').click();
  await expect(
    toast(page, 'This supplier has pending orders and cannot be deleted until these orders are finalized'),
  ).toBeVisible();
  await button(page, 'Cancel').click();

  await page.getByRole('link', { name: 'P7 to Marylebone' }).click();
  await expect(drawer(page)).toBeVisible();
  await act(page, 'Cancel order');
  // The menu entry only asks; this second "Cancel order" confirms it. A cancelled order counts as
  // finalized, which clears the way for deleting the supplier.
  await button(page, 'Cancel order').click();
  await expect(status(page)).toHaveText('Canceled');
  await expect(button(page, 'Receive')).toBeHidden();
  await page.getByRole('link', { name: 'Tidewater', exact: true }).click();
  await expect(page.getByRole('dialog', { name: 'Tidewater' })).toBeVisible();

  await act(page, 'Delete supplier');
  await world.rule({ method: 'DELETE', address: 'inventory/suppliers', status: 500 });
  await button(page, 'Delete').click();
  await expect(toast(page, 'Supplier couldn’t be deleted, please try again later')).toBeVisible();
  // The failure leaves the dialog open, so the same button can be pressed again, and this time the
  // request goes through.
  await button(page, 'Delete').click();
  await expect(toast(page, 'Supplier deleted')).toBeVisible();
  await expect(page.getByRole('dialog')).toHaveCount(0);
  await expect(qa(page, 'list-count')).toHaveText('3');
});

test('a store order is shipped, completed and refunded, and its activity tells of it', async ({
  page,
  world,
}) => {
  await page.goto('/sales/store-orders');
  await page.getByRole('link', { name: '1008' }).click({ timeout: SALON_IS_BUILT });
  await expect(status(page)).toHaveText('Paid');
  await expect(qa(page, 'order-item')).toHaveCount(2);
  expect(await violations(page, TOP)).toEqual([]);
  // Holds the feed's answer back until `release` is called, so the placeholders can be seen at
  // leisure. The answer is then a 500, which brings up "Retry".
  const release = await world.hold({ address: '/feed', status: 500 });
  await menuItem(page, 'Activity').click();
  await expect(qa(page, 'order-feed-item-skeleton')).toHaveCount(3);
  await release();
  await button(page, 'Retry').click();
  await expect(qa(page, 'feed-item-pannock_order_paid')).toContainText(
    'placed an order in your online store',
  );

  await world.rule({ method: 'PATCH', address: 'pannock-backoffice-orders', status: 500 });
  await button(page, 'Mark as shipped').click();
  await expect(page.getByText('The order couldn’t be updated')).toBeVisible();
  // A failed update must not show the order as shipped.
  await expect(status(page)).toHaveText('Paid');
  await button(page, 'Mark as shipped').click();
  await button(page, 'Mark as completed').click();
  await button(page, 'Refund order').click();
  // The button that opened the question has the same label, so the confirming one is looked up
  // inside the named dialog.
  await page
    .getByRole('dialog', { name: 'Refund order?' })
    .getByRole('button', { name: 'Refund order' })
    .click();
  await expect(qa(page, 'feed-item-title')).toHaveText(['Refunded', 'Completed', 'Shipped', 'Paid']);
  await button(page, 'Close').click();
  await expect(page.getByRole('row').filter({ hasText: '1008' })).toContainText('Refunded');
});

test('a new salon has no orders and no suppliers; its first supplier is added and edited', async ({
  page,
  world,
}) => {
  // Seeded before the first page is opened, so the page never loads the usual salon.
  await world.seed({ salon: 'empty' });
  await page.goto(ORDERS);
  await expect(page.getByText('No orders here yet.')).toBeVisible({ timeout: SALON_IS_BUILT });
  await page.getByRole('link', { name: 'Suppliers' }).click();
  await expect(page.getByText('No suppliers yet')).toBeVisible();
  await button(page, 'Add supplier').click();
  await field(page, 'Supplier name').fill('Tidewater');
  await field(page, 'First name').fill('Noor');
  await field(page, 'Email').fill('noor@tidewater.example');
  await button(page, 'Save').click();

  const edit = async () => {
    await button(page, 'Actions for Tidewater').click();
    await page.getByRole('menuitem', { name: 'Edit supplier' }).click();
  };
  await edit();
  await expect(field(page, 'Email')).toHaveValue('noor@tidewater.example');
  await field(page, 'Email').fill('');
  await field(page, 'Supplier description').fill('Towels');
  await button(page, 'Save').click();
  await expect(page).toHaveURL(/\/suppliers$/);
  // The lookahead rejects a row that still shows the old address after the supplier's name.
  await expect(qa(page, 'record-row')).toHaveText([/Tidewater(?!.*noor@)/]);
  // After a reload the form can't be filled from what the page remembered, so the values checked
  // here, the emptied address among them, were stored.
  await page.reload();
  await edit();
  for (const [name, value] of Object.entries({
    'First name': 'Noor',
    'Supplier description': 'Towels',
    Email: '',
  }))
    await expect(field(page, name)).toHaveValue(value);
});

test('a press right after typing keeps the search for the way back', async ({ page }) => {
  await open(page, '/catalogue/suppliers');
  const search = page.getByRole('searchbox', { name: 'Search' });
  await search.fill('moss');
  // Clicks straight after typing, with no wait for the list to be filtered, so the term has to be
  // kept even when the page is left at once.
  await page.getByRole('link', { name: /^North Moss/ }).click();
  await expect(page.getByRole('dialog', { name: 'North Moss' })).toBeVisible();
  await page.goBack();
  await expect(search).toHaveValue('moss');
  // The term is applied again and not merely shown in the box: one supplier is listed.
  await expect(qa(page, 'list-count')).toHaveText('1');
});
