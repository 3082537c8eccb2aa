/*
 * Takes draft sales through the orders list and the drawer that opens from it: paging, filtering,
 * canceling with refunds, going back to the cart, and paying. Tests of a single draft mostly start
 * with openCase, which narrows the list to one row; that search stays in force after the drawer
 * closes, so "No results found" later means that this very sale has left the list. Failures are
 * set up with world.rule just before the step they should hit, and world.log tells which requests
 * were made. Sales are built and paid with the shared counter helpers.
 */
import type { Page } from '@playwright/test';
import { violations } from '#journeys/accessibility.ts';
import { findCase, SALON_IS_BUILT } from '#journeys/calendar/grid.ts';
import { expect, test, type World } from '#journeys/harness.ts';
import { continueToPayment, add, lineUpCash, openSaleFor, saleTitle } from './counter.ts';
import { button } from '#journeys/locators.ts';

const DRAWER = '[role="dialog"].root-container';
const list = (page: Page) => page.locator('[data-qa="orders-list"]');
/**
 * Counts only the rows present in the page. The list draws no more than a part of what it has
 * loaded, so expectLoaded is the one to ask how much was fetched.
 */
const rows = (page: Page) => list(page).locator('tbody tr');
const count = (page: Page) => page.locator('[data-qa="list-count"]');
const search = (page: Page) => page.getByPlaceholder('Client, item or sale number');
const scrollToEnd = (page: Page) =>
  list(page).evaluate((scroller) => scroller.scrollTo(0, scroller.scrollHeight));

/**
 * The heading row counts too: with 200 drafts loaded, aria-rowcount is 201.
 */
const expectLoaded = (page: Page, loaded: number) =>
  expect(list(page).locator('table')).toHaveAttribute('aria-rowcount', String(loaded + 1));

/**
 * Gives the page size of each orders request in the order of the log, so a test can check both how
 * many requests were made and how large they were.
 */
const asked = async (world: World) =>
  (await world.log())
    .filter(({ operation }) => operation === 'orders')
    .map(({ body }) => (body as { variables: { first: number } }).variables.first);

/**
 * Relies on the seeded world holding 320 drafts. The address must end in the bare path, which
 * shows that no drawer is open and no filter is set.
 */
async function openList(page: Page) {
  await page.goto('/sales/orders');
  await expect(count(page)).toHaveText('320', { timeout: SALON_IS_BUILT });
  await expect(page).toHaveURL(/\/sales\/orders$/);
}

async function openCase(page: Page, world: World, name: string) {
  const { orderId } = (await findCase(world, name)) as unknown as { orderId: string };
  await openList(page);
  // The search takes the sale number in hexadecimal, while the case holds a decimal id: 255 would
  // be typed as "#ff".
  await search(page).fill(`#${Number(orderId).toString(16)}`);
  // The click below needs a single row, so the search must have taken effect first.
  await expect(rows(page)).toHaveCount(1);
  await rows(page).click();
  await expect(page.getByRole('heading', { name: 'Draft sale', exact: true })).toBeVisible();
  return orderId;
}

test('with 300 drafts loaded, a cancel is one request and the list keeps its place', async ({
  page,
  world,
}) => {
  await openList(page);
  expect(await violations(page, 'main')).toEqual([]);
  // The first 100 came with the list, and each scroll to the end brings 100 more. Waiting for each
  // page matters, as the second scroll must start from the longer list.
  for (const loaded of [200, 300]) {
    await scrollToEnd(page);
    await expectLoaded(page, loaded);
  }
  // The assignment yields 13,000 itself, not the position the browser settled on. The comparison
  // at the end therefore also fails if the list was too short to scroll that far.
  const place = await list(page).evaluate((scroller) => (scroller.scrollTop = 13_000));
  const row = list(page).locator('tr[aria-rowindex="238"]');
  // Read before the cancel: once the draft in row 238 is gone, the one below moves up, and row 238
  // must show this text.
  const next = await list(page).locator('tr[aria-rowindex="239"]').innerText();
  await row.click();
  await button(page, 'Cancel draft sale').click();
  await button(page, 'Confirm').click();

  await expect(page).toHaveURL(/\/sales\/orders$/);
  await expect(count(page)).toHaveText('319');
  await expect(row).toHaveText(next, { useInnerText: true });
  expect(await list(page).evaluate((scroller) => scroller.scrollTop)).toBe(place);
  // Three pages of 100 were loaded by scrolling. After the cancel, one request for 300 renews the
  // whole loaded stretch, instead of one request per page.
  expect(await asked(world)).toEqual([100, 100, 100, 300]);
  expect(await rows(page).count()).toBeLessThanOrEqual(100);
});

test.describe('with failures', () => {
  test('a part-paid draft says what will be refunded; a refused cancel leaves it open', async ({
    page,
    world,
  }) => {
    await openCase(page, world, 'a part-paid draft');
    await expect(button(page, 'Edit cart')).toBeHidden();
    expect(await violations(page, DRAWER)).toEqual([]);
    // A refused cancel: the server answers with an error, so the message appears, the confirmation
    // closes and the draft can be canceled again below.
    await world.rule({ operation: 'checkout_cancelOrder', status: 500 });
    await button(page, 'Cancel draft sale').click();
    await expect(page.locator('[data-qa="refund-info"]')).toHaveText(
      '£20.00 will be refunded to Cash. Canceling will remove this sale from the sales list.',
    );
    await button(page, 'Confirm').click();
    await expect(page.getByText('Could not cancel draft sale')).toBeVisible();
    await expect(button(page, 'Confirm')).toBeHidden();

    // This time only the answer is lost. The sale must still end up canceled and drop out of the
    // list, which is searched for this one number.
    await world.rule({ operation: 'checkout_cancelOrder', lost: true });
    await button(page, 'Cancel draft sale').click();
    await button(page, 'Confirm').click();
    await expect(page.getByText('No results found')).toBeVisible();

    // The search still holds the sale's number, so including canceled sales brings back exactly
    // the row that vanished.
    await button(page, /^Filters/).click();
    await button(page, /^Status/).click();
    await button(page, 'Include canceled sales').click();
    await button(page, 'Apply').click();
    await expect(rows(page)).toContainText('Refunded');
    await rows(page).click();
    // Given an array, toHaveText wants exactly two payment entries, in this order.
    await expect(page.locator('[data-qa="payment-cash"]')).toHaveText([
      /^Cash.*−£20\.00$/,
      /^Refunded to Cash.*[^-]£20\.00$/,
    ]);
    await expect(button(page, 'Pay now')).toBeHidden();
  });

  test('a list or a further page that fails offers Retry', async ({ page, world }) => {
    await world.rule({ operation: 'orders', status: 500 });
    await page.goto('/sales/orders');
    await button(page, 'Retry').click({ timeout: SALON_IS_BUILT });
    await expectLoaded(page, 100);
    // The first rule was used up by the first request, which is why Retry worked. The further page
    // needs a rule of its own.
    await world.rule({ operation: 'orders', status: 500 });
    await scrollToEnd(page);
    await button(page, 'Retry').click();
    await expectLoaded(page, 200);
  });
});

test('a filter changed while a page loads shows no row of the old one; the head sorts', async ({ page }) => {
  await openList(page);
  // The promise runs its callback at once, so release already points to the real resolver when the
  // route below is set up.
  let release = () => {};
  const isReleased = new Promise<void>((resolve) => (release = resolve));
  // A request for a further page is known by the cursor in its body. The first page of a new
  // filter has none and passes straight through; a request without a body counts as not further.
  const isFurtherPage = (body: string | null) => Boolean(body?.includes('"after":'));
  await page.route(/graphql/, async (route) => {
    if (isFurtherPage(route.request().postData())) await isReleased;
    await route.continue();
  });
  // The wait is set up together with the scroll, so the request can't slip by unseen. From here
  // on, that page is held back until release is called.
  await Promise.all([page.waitForRequest((request) => isFurtherPage(request.postData())), scrollToEnd(page)]);
  await search(page).fill('skin fade');
  // The count is read only once below, so the old total of 320 must have gone first.
  await expect(count(page)).not.toHaveText('320');
  const found = Number(await count(page).innerText());
  // Listening starts before release, or the late answer could arrive unnoticed and leave the next
  // line waiting.
  const lateAnswer = page.waitForResponse((response) => isFurtherPage(response.request().postData()));
  release();
  await lateAnswer;

  // Two checks against one number: as many rows mention the service as were found, and there are
  // no rows besides them. A row from the held page would break the second.
  await expect(rows(page).filter({ hasText: 'Skin fade' })).toHaveCount(found);
  await expect(rows(page)).toHaveCount(found);
  await button(page, 'Total').click();
  await expect(page).toHaveURL(/totalAmount/);
  await expect(rows(page).last()).toContainText('£34.00');
});

test('an unpaid draft goes back to its cart, is paid, and leaves the list', async ({ page, world }) => {
  await openCase(page, world, 'a cart discount');
  await page.getByRole('tab', { name: 'Activity' }).click();
  await expect(page.getByText('No activity')).toBeVisible();
  await button(page, 'Edit cart').click();
  await add(page, 'Fringe trim');
  await continueToPayment(page);
  // The reload comes at the payment step, to show that the edited draft can still be taken back to
  // its cart and paid afterwards.
  await page.reload();
  await button(page, 'Cart').click();
  await expect(page.getByRole('heading', { name: 'Add to cart' })).toBeVisible();
  await continueToPayment(page);
  await lineUpCash(page, '50');
  await button(page, 'Pay now').click();
  await expect(saleTitle(page)).toBeVisible();
  // Escape uncovers the list, still searched for this sale. Being paid, it is no longer among the
  // drafts.
  await page.keyboard.press('Escape');
  await expect(page.getByText('No results found')).toBeVisible();
});

test('a draft leads to its appointment', async ({ page, world }) => {
  const { appointmentId } = await findCase(world, 'a deposit');
  await page.goto(`/sales/orders/drawer/new-sale/payment-method?checkout-appointment-ids=${appointmentId}`);
  await button(page, 'Save as unpaid').click({ timeout: SALON_IS_BUILT });
  await button(page, 'Continue').click();
  // Saved as unpaid, yet the status is Part-paid, because the appointment's deposit already counts
  // towards the sale.
  await expect(page.locator(DRAWER).locator('[data-qa="order-status"]')).toHaveText('Part-paid');
  await button(page, 'Cancel draft sale').click();
  await expect(page.getByText('The appointment and deposit will be unaffected.')).toBeVisible();
  // The cancel dialog was opened only to read its text. Backing out keeps the draft, which the
  // next step needs.
  await button(page, 'Go back').click();
  await button(page, 'View appointment').click();
  await expect(page).toHaveURL(/\/drawer\/appointments\//);
});

test('what was saved as unpaid is on the client’s record and in their next sale, and is paid from there', async ({
  page,
  world,
}) => {
  await openSaleFor(page, world, 'test cards');
  await add(page, 'Fringe trim');
  await button(page, 'Continue to tips').last().click();
  // Ten percent of the £12.00 trim is £1.20, which makes the £13.20 looked for on the client's
  // record.
  await button(page, /^10\s?%/).click();
  await button(page, 'Continue to payment').last().click();
  await button(page, 'Save as unpaid').click();
  await button(page, 'Continue').click();
  await expect(page.getByRole('heading', { name: 'Draft sale', exact: true })).toBeVisible();

  const { clientId } = (await findCase(world, 'test cards')) as unknown as { clientId: string };
  await page.goto(`/clients/list/drawer/clients/${clientId}/sales`);
  await button(page, 'Unpaid').click();
  await expect(page.locator('[data-qa="sale-card"]')).toContainText(['Fringe trim']);
  await button(page, '£13.20 Unpaid').click();
  const owed = page.getByRole('dialog', { name: 'Unpaid sales' });
  // The text of neighbouring cells is joined without spaces, hence the run-on pattern.
  await expect(owed).toContainText(/Fringe trim£12.00Tip£1.20Total£13.20/);
  await button(owed, 'Take payment').click();
  await expect(button(page, 'Cash')).toBeVisible();

  await openSaleFor(page, world, 'test cards');
  await expect(page.getByText(/unpaid since/)).toBeVisible();
  await button(page, 'View draft sale').click();
  // The first Pay now leads from the draft to the payment methods; the second, after the cash is
  // lined up, completes the sale. The £100 may exceed the £13.20 owed, since the cash field takes
  // what was received.
  await button(page, 'Pay now').click();
  await lineUpCash(page, '100');
  await button(page, 'Pay now').click();
  await expect(saleTitle(page)).toBeVisible();
  await openSaleFor(page, world, 'test cards');
  await expect(page.getByText(/unpaid since/)).toBeHidden();
});
