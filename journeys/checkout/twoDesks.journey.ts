// Two desks have the same visit open. What one of them changes appears on the other's screen automatically.
import type { Page } from '@playwright/test';
import { chooseStatus, openCase } from '#journeys/appointments/acting.ts';
import { drawer, openFreeDay, pickService, press, pressSlot, times } from '#journeys/appointments/booking.ts';
import { bookings, findCase, SALON_IS_BUILT, waitForDay } from '#journeys/calendar/grid.ts';
import { expect, test, type World } from '#journeys/harness.ts';
import { button, qa } from '#journeys/locators.ts';
import {
  add,
  cart,
  continueToPayment,
  lineUpCash,
  openNewSale,
  payNow,
  saleTitle,
  searchField,
  SHAMPOO,
  tile,
  toPay,
  total,
} from './counter.ts';
import { voidOpenSale } from './salesLists.ts';

/** Cut and finish by Priya, £58. */
const VISIT = 'the clocks change on 2026-03-29';

/**
 * Reads the date of the visit from the seeded case instead of repeating it here. The tests call it
 * before a second desk is opened.
 */
const waitForVisit = async (page: Page, world: World) =>
  waitForDay(page, world, (await findCase(world, VISIT)).date);

/**
 * Works only while the visit can still be checked out, because it waits for that button. After a
 * full payment the sale has to be voided first.
 */
async function openVisit(page: Page, world: World) {
  await openCase(page, world, VISIT);
  await expect(button(page, 'Checkout')).toBeVisible();
}

async function openCart(page: Page, world: World) {
  await openVisit(page, world);
  await button(page, 'Checkout').click();
  await expect(total(page)).toContainText('£58.00');
}

async function openPayment(page: Page, world: World) {
  await openCart(page, world);
  await continueToPayment(page);
}

/**
 * Pays £30 of the £58 and so leaves £28. Waiting for the status means that the part payment is
 * stored before the other desk is looked at.
 */
async function payPart(page: Page, world: World) {
  await openPayment(page, world);
  await lineUpCash(page, '30');
  await button(page, 'Save as part-paid').click();
  await button(page, 'Continue').click();
  await expect(qa(page, 'order-status')).toHaveText('Part-paid');
}

async function payAll(page: Page, world: World) {
  await openPayment(page, world);
  await lineUpCash(page, '58');
  await button(page, 'Pay now').click();
  await expect(saleTitle(page)).toBeVisible();
}

/**
 * Opens the visit anew, so it can be called from wherever the page is. The closed drawer shows
 * that the cancellation has gone through.
 */
async function cancel(page: Page, world: World) {
  await openVisit(page, world);
  await chooseStatus(page, 'Cancel');
  await press(page, 'Cancel appointment');
  await expect(drawer(page)).toBeHidden();
}

test('an open appointment follows: part-paid, paid, voided, moved, canceled', async ({
  page,
  world,
  openAs,
}) => {
  await waitForVisit(page, world);
  // A second person with a page of their own. That page is opened once and never reloaded in this
  // test, so what changes on it has come from the first desk.
  const other = await openAs('manager');
  await openVisit(other, world);
  await payPart(page, world);
  await expect(drawer(other)).toContainText('Left to pay £28.00');

  // The first "Pay now" leads from the appointment to the payment, and the second one, after the
  // remaining £28 is lined up, pays.
  await button(page, 'Pay now').click();
  await lineUpCash(page, '28');
  await button(page, 'Pay now').click();
  await expect(saleTitle(page)).toBeVisible();
  await expect(drawer(other)).toContainText('Sale total £58.00');
  await expect(button(other, 'View sale')).toBeVisible();

  // Voids the sale that is on screen, so it has to come straight after the payment. The visit can
  // then be checked out again, which the reschedule below builds on.
  await voidOpenSale(page);
  await expect(button(other, 'Checkout')).toBeVisible();

  await openVisit(page, world);
  const { bookingIds } = await findCase(world, VISIT);
  await page.goto(`/calendar/drawer/reschedule/${bookingIds[0]}`);
  // The time is read before it is clicked, as the list is gone once the change is saved. The last
  // one offered is taken.
  const time = (await times(page).last().innerText()).trim();
  await times(page).last().click();
  await press(page, 'Save');
  await press(page, 'Update');
  await expect(drawer(other)).toContainText(time);

  await cancel(page, world);
  await expect(drawer(other)).toContainText('Canceled on');
});

/**
 * The result is not used, so helpers and bare expectations fit alike.
 */
type Step = (page: Page, world: World) => Promise<unknown>;

/**
 * Stops with £20 typed but not added, so the amount exists only in the open dialog when the other
 * desk acts.
 */
const typeCash: Step = async (page, world) => {
  await openPayment(page, world);
  await button(page, 'Cash').click();
  await page.getByRole('textbox', { name: 'Cash received' }).fill('20');
};

/**
 * The first two entries make up the title of the test. The first and last steps run at the desk
 * that watches, the one in between at the desk that acts.
 */
const CASES: [open: string, end: string, open: Step, act: Step, expectEnd: Step][] = [
  [
    'a cart',
    'part-paid, goes on with what is left',
    openCart,
    payPart,
    (page) => expect(toPay(page)).toContainText('£28.00'),
  ],
  ['a cart', 'paid, leads to the sale', openCart, payAll, (page) => expect(saleTitle(page)).toBeVisible()],
  [
    'a cart',
    'canceled, is empty and says why',
    openCart,
    cancel,
    (page) => expect(cart(page)).toContainText(/was canceled or marked as a no-show.*Your cart is empty/),
  ],
  [
    'a cart with a shampoo',
    'paid, keeps the shampoo',
    async (page, world) => {
      // Adds an item of £12 that does not belong to the visit. It must still be there, and still
      // be due, when the £58 of the visit are paid elsewhere.
      await openCart(page, world);
      await add(page, 'Fringe trim');
    },
    payAll,
    async (page) => {
      await expect(total(page)).toContainText('£12.00');
      await expect(cart(page)).toContainText('Cut and finish has already been paid for.');
      await cart(page).getByRole('button', { name: 'View sale' }).click();
      await expect(saleTitle(page)).toBeVisible();
      // Looking at the finished sale must not cost the cart that is left: going back finds the
      // £12.00 again.
      await page.goBack();
      await expect(total(page)).toContainText('£12.00');
    },
  ],
  [
    'an amount that is being typed',
    'part-paid, stays, against what is left',
    typeCash,
    payPart,
    async (page) => {
      // Of £58, £30 were paid at the other desk, and the £20 being typed come off the remaining
      // £28. That makes £8, both in the dialog and after the payment is added.
      await expect(page.getByRole('dialog', { name: 'Add cash payment' })).toContainText('Left to pay£8.00');
      await button(page, 'Add payment').click();
      await expect(toPay(page)).toContainText('£8.00');
    },
  ],
];

for (const [open, end, begin, act, expectEnd] of CASES) {
  test(`${open}, with its visit ${end}`, async ({ page, world, openAs }) => {
    await waitForVisit(page, world);
    const other = await openAs('manager');
    // The watching desk has to be in place before the other one acts. Otherwise it would simply
    // load the finished state, and nothing would have to follow.
    await begin(other, world);
    await act(page, world);
    await expectEnd(other, world);
  });
}

test('a desk that hears of nothing takes no second payment, and ends on the sale', async ({
  page,
  world,
  openAs,
}) => {
  await waitForVisit(page, world);
  const other = await openAs('manager');
  // A routed socket with an empty handler is never connected to the server, so this page gets no
  // news while its ordinary requests still work. Only sockets opened after this call are caught,
  // so it comes before the page goes anywhere.
  await other.routeWebSocket(/./, () => {});
  await openPayment(other, world);
  // The cash is lined up while the visit is unpaid, which makes the later click a real attempt to
  // pay a second time.
  await lineUpCash(other, '58');
  await payAll(page, world);
  await button(other, 'Pay now').click();
  // The same title at both desks means that the late click led to the existing sale and made no
  // second one.
  await expect(saleTitle(other)).toHaveText(await saleTitle(page).innerText());
  await expect(qa(other, 'paid')).toContainText('£58.00');
});

test('who books a time that a colleague has just taken hears of it, and finds the other visit', async ({
  page,
  world,
  openAs,
}) => {
  const other = await openAs('manager');
  await other.routeWebSocket(/./, () => {});
  // Both desks choose the same slot before either saves. In a single loop the second would start
  // from a calendar that already holds the first visit.
  for (const desk of [page, other]) {
    await openFreeDay(desk, world);
    await pressSlot(desk, 'Tomasz', 10);
    await pickService(desk, 'Cut and finish');
  }
  // The order decides who is told: the first desk to save hears nothing, the second learns that
  // the time was taken before.
  for (const desk of [page, other]) {
    await press(desk, 'Save');
    await expect(desk.getByText('Appointment created')).toBeVisible();
  }
  await expect(page.getByText(/is double-booked/)).toBeHidden();
  await expect(
    other.getByText('Tomasz Lis is double-booked at this time: Walk-In was booked first.'),
  ).toBeVisible();
  await other.getByText('View that appointment').click();
  await expect(drawer(other)).toContainText('Cut and finish');
  // Neither visit was refused or replaced, so both stand in the calendar.
  await expect(bookings(page)).toHaveCount(2);
});

test.describe('after a while offline', () => {
  test.use({ isFirstVisit: true });

  test('a cart goes on with what is left', async ({ page, world, openAs }) => {
    const other = await openAs('manager');
    await openCart(other, world);
    await other.context().setOffline(true);
    await world.push({ drop: true });
    await payPart(page, world);
    // The old total while offline proves that the payment was missed, so the £28.00 below comes
    // from catching up after the connection is back.
    await expect(total(other)).toContainText('£58.00');
    await other.context().setOffline(false);
    await expect(toPay(other)).toContainText('£28.00', { timeout: SALON_IS_BUILT });
  });

  test('an item that comes too late for a sale is named', async ({ page, world, openAs }) => {
    const other = await openAs('manager');
    await openNewSale(other, world);
    await add(other, 'Fringe trim');
    // The address carries the order, so both desks now share one cart.
    await page.goto(other.url());
    await expect(total(page)).toContainText('£12.00', { timeout: SALON_IS_BUILT });
    await searchField(other).fill(SHAMPOO);
    // The tile has to be found while there is still a connection, since the click that follows
    // happens offline.
    await expect(tile(other, SHAMPOO)).toBeVisible();
    await other.context().setOffline(true);
    await button(other, SHAMPOO).click();
    // The item is still waiting to be sent when the other desk pays the £12.00 without it.
    await expect(cart(other).getByText('Adding…')).toBeVisible();
    await continueToPayment(page);
    await lineUpCash(page, '12');
    await payNow(page);
    await other.context().setOffline(false);
    // Back online, the waiting item meets a sale that is already paid. The desk ends on that sale
    // and says by name what was left out.
    await expect(saleTitle(other)).toHaveText(await saleTitle(page).innerText());
    await expect(other.getByText(`We couldn’t add ${SHAMPOO}.`)).toBeVisible();
  });
});
