// Taking the money. Everything is checked before anything is written, so that a refusal leaves all as it was.
import { withCommissionTerms } from '#sandbox/engines/wages/commissionBase.ts';
import { reviseAppointment } from '#sandbox/engines/calendar/appointmentActivity.ts';
import { thankForVisit } from '#sandbox/engines/automatedMessages/afterVisit.ts';
import { earnWithSale } from '#sandbox/engines/loyalty/earning.ts';
import { presentPlaceOf } from '#sandbox/engines/access/presentPlace.ts';
import { ownersAt } from '#sandbox/engines/wallets/whoseMoney.ts';
import { behaviourOf } from '#sandbox/engines/payments/cards.ts';
import {
  answerTo,
  isPaidOnPage,
  openCharge,
  settleCharge,
  type Outcome,
} from '#sandbox/engines/payments/charges.ts';
import { instrumentFor, isElectronic } from '#sandbox/engines/payments/methods.ts';
import { issuePrepaid, refuseUnlessIssuable } from '#sandbox/engines/prepaid/issue.ts';
import { bookBenefit, moveBenefitsBack } from '#sandbox/engines/prepaid/packages.ts';
import { isPrepaid, refuseUnlessRedeemable } from '#sandbox/engines/prepaid/paying.ts';
import { canBeUsedAgain, redeemPayment } from '#sandbox/engines/prepaid/valuables.ts';
import { isPositive, refusedOrder, smallerOf } from '#sandbox/engines/prices/amounts.ts';
import { withValidBenefits } from '#sandbox/engines/prices/discounts.ts';
import { spendReward } from '#sandbox/engines/rewards/giveReward.ts';
import { hasPayments, rewardIdsIn } from '#sandbox/engines/prices/ledgers.ts';
import { findBenefit } from '#sandbox/engines/prices/packageBenefits.ts';
import { refuseUnlessAllGoBack } from '#sandbox/engines/payments/paymentKinds.ts';
import { handOverPurchase } from '#sandbox/engines/sales/purchases.ts';
import { reportsSales } from '#sandbox/engines/locations/fiscal.ts';
import { merchantSellersAt, sellerAt } from '#sandbox/engines/locations/seller.ts';
import { moveStock } from '#sandbox/engines/goods/stock.ts';
import { Refusal } from '#sandbox/http/answers.ts';
import type { Appointment } from '#sandbox/model/appointments.ts';
import type { Order, Payment } from '#sandbox/model/orders.ts';
import type { Sale } from '#sandbox/model/sales.ts';
import { evenIfRefused } from '#sandbox/world/footprint.ts';
import type { Tables } from '#sandbox/world/tables.ts';
import { deepEqual } from '#src/core/values/deepEqual.ts';
import {
  compareAmounts,
  multiplyAmount,
  roundAmount,
  subtractAmounts,
} from '#src/localisation/money/money.ts';
import { appointmentIdsOf, balanceOf, type Balance } from './balance.ts';
import { isRunning, keepsAppointments, refuseIfPaying, saveOrder } from './orders.ts';
import { coverOwn } from './coverOwn.ts';
import { endDepositPayment, keepOfDeposit, stopDepositPayments } from './deposits.ts';
import { refuseUnlessFree } from './fillCart.ts';
import { followPrices, leaveOtherCarts } from './followAppointment.ts';
import { methodFor } from './lineUp.ts';
import { payAhead } from './payAhead.ts';
import { missingPieces } from './takenGoods.ts';
import { tellOfLinkPayment } from './tellPayer.ts';
import { type Author, authorFor, type Till } from '#sandbox/world/author.ts';

/**
 * Takes what is lined up: cash and the like at once, electronic payments one after the other, each ending later in
 * `endPayment`. Paid in full, the order becomes a sale; with less, it stays a draft with its payments.
 */
export function takePayments(author: Author, order: Order): Order {
  const { tables, now } = author;
  const { businessId, places } = order;
  const balance = balanceOf(tables, order);
  refuseUnlessPayable(author, refuseIfPaying(author, order));
  const change = roundAmount(
    isPositive(balance.leftToPay) ? 0 : multiplyAmount(balance.leftToPay, -1),
    places,
  );
  const cash = order.intendedPayments.find(({ paymentMethodType }) => paymentMethodType === 'CASH');
  if (compareAmounts(change, cash?.amount ?? 0) > 0)
    throw refusedOrder('INVALID_AMOUNT', 'These payments add up to more than what’s left to pay.');

  for (const id of appointmentIdsOf(order)) stopDepositPayments(author, id);
  for (const payment of order.intendedPayments.filter((one) => !isElectronic(one))) {
    const back = payment === cash ? change : roundAmount(0, places);
    const taken = tables.payments.add({
      ...payment,
      id: tables.payments.newId(businessId),
      intendedId: payment.id,
      businessId,
      orderId: order.id,
      saleId: null,
      status: 'COMPLETED',
      amount: roundAmount(subtractAmounts(payment.amount, back), places),
      change: back,
      createdAt: now,
    });
    redeemPayment(author, taken);
  }
  const intendedPayments = order.intendedPayments.filter(isElectronic);
  const isUnsaved = order.status === 'INITIALIZED' && intendedPayments.length > 0;
  return carryOn(author, { ...order, status: 'OPEN', intendedPayments, isUnsaved, isIdle: undefined });
}

/**
 * Starts the next electronic payment. With none left, and nothing left to pay, it makes the sale. Visits to come aren't
 * sold before their day.
 */
function carryOn(author: Author, order: Order): Order {
  const [next, ...later] = order.intendedPayments;
  if (next) {
    awaitAnswer(author, openCharge(author, order, next));
    return holdAppointments(author, { ...order, intendedPayments: later });
  }
  const balance = balanceOf(author.tables, order);
  if (isPositive(balance.leftToPay)) return holdAppointments(author, { ...order, isOwed: true });
  const sold = payAhead(author, order);
  if (sold === order) {
    const saleId = sell(author, order, balance).id;
    return holdAppointments(author, { ...order, status: 'COMPLETED', saleId, saleError: undefined });
  }
  leaveOtherCarts(author, sold.paidAheadIds!, order.id);
  if (sold.items.length) return carryOn(author, sold);
  return saveOrder(author, { ...sold, status: 'COMPLETED', saleError: undefined });
}

/** Saves an order, and takes its appointments out of the carts of other desks. */
function holdAppointments(author: Author, changed: Order): Order {
  const order = saveOrder(author, changed);
  if (keepsAppointments(author, order)) leaveOtherCarts(author, appointmentIdsOf(order), order.id);
  return order;
}

/** Lets the bank or the terminal answer in its own time. */
export function awaitAnswer(author: Author, payment: Payment) {
  const { world, tables, employeeId } = author;
  const answer = payment.status === 'PROCESSING' && answerTo(author, payment);
  if (!world || !answer) return;
  world.clock.after(answer.after, () => {
    const later = authorFor(world, payment.businessId, employeeId);
    // After a reset of the world, this id is another payment's.
    if (later.tables === tables) endPayment(later, payment.id, answer.outcome);
  });
}

/**
 * Somebody at the till sees a failure there. The team is only notified of payments that clients make elsewhere, by
 * link or code.
 */
function tellOfFailure({ tellTeam }: Author, order: Order, payment: Payment) {
  if (!tellTeam || !isPaidOnPage(payment)) return;
  const { businessId, locationId, clientId } = order;
  const { employeeId, amount } = payment;
  const [appointmentId] = appointmentIdsOf(order);
  tellTeam({
    type: 'payment_failed',
    businessId,
    locationId,
    clientId,
    appointmentId,
    amount,
    employeeIds: employeeId ? [employeeId] : [],
  });
}

/**
 * A running payment is ended by whichever comes first: the bank, the client or a cancel. The others change nothing.
 */
export function endPayment(author: Author, paymentId: string, outcome: Outcome): Order {
  const { tables } = author;
  const running = tables.payments.need(paymentId);
  const order = tables.orders.need(running.orderId);
  if (!isRunning(running)) return order;
  const ended = settleCharge(author, paymentId, outcome);
  if (order.purchase && outcome.status !== 'COMPLETED') return cancelOrder(author, order);
  if (outcome.status === 'FAILED') tellOfFailure(author, order, ended);
  if (order.type === 'PURCHASE_ORDER') return endDepositPayment(author, order, ended);
  if (outcome.status !== 'COMPLETED') {
    // Saved, it reminds the team that the card may have been charged.
    const isCartAgain = order.isUnsaved && !hasPayments(tables, order.id) && !ended.unansweredPhoneId;
    return isCartAgain
      ? saveOrder(author, { ...order, status: 'INITIALIZED', isUnsaved: false })
      : holdAppointments(author, { ...order, status: 'OPEN', isUnsaved: false });
  }
  // Whoever buys online gets the receipt.
  if (author.world && ended.paymentMethodType === 'PAY_BY_LINK' && !order.purchase)
    tellOfLinkPayment(author.world, order, ended);
  if (order.intendedPayments.length || isPositive(balanceOf(tables, order).leftToPay))
    return carryOn(author, order);
  return behaviourOf(running.card).failsSaleOnce
    ? withSaleError(author, order, 'SALES_UNAVAILABLE', true)
    : sellPaid(author, order);
}

/** Makes only the sale. No money moves here, however often it is asked for. */
export function repeatSale(author: Author, order: Order): Order {
  if (order.saleId) return order;
  if (!order.saleError?.isRepeatable) throw refusedOrder('ORDER_CLOSED', 'You can’t retry this sale.');
  return sellPaid(author, order);
}

/** While a payment ran, its appointment may have been canceled. The money is in all the same. */
function sellPaid(author: Author, order: Order): Order {
  try {
    refuseUnlessPayable(author, order);
  } catch (error) {
    if (!(error instanceof Refusal)) throw error;
    return withSaleError(author, order, String(error.body?.code ?? 'SALE_REFUSED'), false);
  }
  return carryOn(author, order);
}

const withSaleError = (author: Author, order: Order, code: string, isRepeatable: boolean) =>
  holdAppointments(author, { ...order, saleError: { code, createdAt: author.now, isRepeatable } });

export function keepOrder(
  author: Author,
  order: Order,
  { isIdle = false, isOwed = order.isOwed }: Pick<Order, 'isIdle' | 'isOwed'> = {},
): Order {
  refuseUnlessPayable(author, order);
  return holdAppointments(author, { ...order, status: 'OPEN', isUnsaved: false, isIdle, isOwed });
}

function refuseUnlessPayable(author: Author, order: Order) {
  const { tables } = author;
  if (!order.items.length) throw refusedOrder('EMPTY_ORDER', 'Add something to the cart first.');
  for (const id of appointmentIdsOf(order)) refuseUnlessFree(tables, tables.appointments.get(id), order);
  tables.locationSelling.need(order.locationId);
  refuseUnlessIssuable(tables, order);
  for (const payment of order.intendedPayments) {
    if (isPrepaid(payment)) refuseUnlessRedeemable(author, order, payment);
    else methodFor(author, order, payment);
    instrumentFor(author, order, payment.paymentMethodType, payment.instrumentId);
  }
  // Benefits that a partly paid draft uses have been reserved for it.
  if (hasPayments(tables, order.id)) return;
  const countOf = ({ items, discounts }: Order) => [
    discounts.length,
    items.map((item) => item.discounts.length),
  ];
  const valid = withValidBenefits(author, order);
  const isUsedUp = !deepEqual(countOf(valid), countOf(order));
  // A saved draft keeps the prices at which it was saved.
  const followed = order.status === 'INITIALIZED' ? followPrices(author, order) : order;
  if (!isUsedUp && followed === order) return;
  // Until the cart costs what it costs now, nobody could pay for it. Something else may cover what was used up.
  const ofNow = coverOwn(author, withValidBenefits(author, followed));
  evenIfRefused(() => saveOrder(author, { ...ofNow, intendedPayments: [] }));
  throw isUsedUp
    ? refusedOrder('DISCOUNT_UNAVAILABLE', 'A discount in this sale has already been used up.')
    : refusedOrder('ORDER_CHANGED', 'This order has changed.');
}

function sell(author: Author, order: Order, balance: Balance): Sale {
  const { tables, now, publish } = author;
  const { businessId, clientId, note, places, pricesIncludeTax } = order;
  // A draft may be older than the end of its location.
  const locationId = presentPlaceOf(tables, order.locationId);
  // The demo's past knows nobody who sells on their own account yet.
  const owned = author.world && ownersAt(tables, businessId, now);
  const sale = tables.sales.add({
    id: tables.sales.newId(businessId),
    businessId,
    locationId,
    orderId: order.id,
    clientId,
    appointmentIds: appointmentIdsOf(order),
    employeeId: author.employeeId,
    receiptNumber: takeReceiptNumber(author, { locationId }),
    createdAt: now,
    paymentStatus: 'PAID',
    note,
    seller: author.world && sellerAt(author.world, tables.locations.need(locationId)),
    merchantSellers: author.world && merchantSellersAt(author.world, tables.businesses.need(businessId)),
    isReported: reportsSales(tables, businessId),
    places,
    pricesIncludeTax,
    items: withCommissionTerms(tables, balance.items).map((item) => ({ ...item, ...owned?.(item) })),
    discounts: balance.discounts,
    serviceCharges: balance.serviceCharges,
    tips: order.tips.map((tip) => ({ ...tip, ...owned?.(tip), at: now })),
    originalSaleId: null,
    voidance: null,
  });
  spendDeposits(author, sale, balance);
  for (const { id, isDeposit } of tables.paymentsOfOrder(order.id))
    if (!isDeposit) tables.payments.change(id, { saleId: sale.id });
  for (const id of rewardIdsIn(order)) spendReward(tables, id, sale);
  // It may pay for services of the same sale.
  issuePrepaid(author, sale);
  moveLedgers(author, sale);
  spendBenefits(author, sale);
  completeAppointments(author, sale);
  for (const { employeeId, amount } of sale.tips)
    author.tellTeam?.({
      type: 'tip_received',
      businessId,
      locationId,
      clientId,
      amount,
      appointmentId: sale.appointmentIds[0],
      employeeIds: employeeId ? [employeeId] : [],
    });
  publish({ table: 'sales', businessId, ids: [sale.id] });
  earnWithSale(author, sale);
  if (author.world) thankForVisit(author.world, sale);
  if (order.purchase) handOverPurchase(author, order.purchase, sale);
  return sale;
}

function spendBenefits(author: Author, sale: Sale) {
  for (const item of sale.items) {
    for (const { id } of item.discounts.filter(({ type }) => type === 'PACKAGE_BENEFIT')) {
      const { sold, benefit } = findBenefit(author.tables, id);
      bookBenefit(author, sold, benefit, { sale, item });
    }
  }
}

/** Locations may repeat each other's numbers, but never their own. */
export const isNumberTaken = (tables: Tables, locationId: string, receiptNumber: string) =>
  tables.salesNumbered(`${locationId} ${receiptNumber}`).length > 0;

export function takeReceiptNumber({ tables }: Author, { locationId }: Pick<Order, 'locationId'>): string {
  const { receiptPrefix, nextReceiptNumber } = tables.locationSelling.need(locationId);
  let number = nextReceiptNumber;
  while (isNumberTaken(tables, locationId, `${receiptPrefix}${number}`)) number++;
  tables.locationSelling.change(locationId, { nextReceiptNumber: number + 1 });
  return `${receiptPrefix}${number}`;
}

/** The part of the deposits that exceeds the sale goes back to the client. */
function spendDeposits(author: Author, sale: Sale, balance: Balance) {
  const { tables } = author;
  const { id: saleId, businessId, places } = sale;
  const isForFee = Boolean(tables.orders.get(sale.orderId)?.feeForId);
  let left = balance.depositsUsed;
  for (const deposit of balance.deposits) {
    const { id, description, createdAt } = deposit;
    const amount = roundAmount(smallerOf(deposit.amount, left), places);
    left = subtractAmounts(left, amount);
    keepOfDeposit(author, deposit, amount, { unneededById: saleId }, !isForFee);
    if (!isPositive(amount)) continue;
    tables.deposits.change(id, { used: { saleId, amount } });
    tables.payments.add({
      id: tables.payments.newId(businessId),
      businessId,
      orderId: null,
      saleId,
      status: 'COMPLETED',
      amount,
      change: roundAmount(0, places),
      description,
      employeeId: null,
      paymentMethodType: 'DEPOSIT',
      paymentMethodId: id,
      createdAt,
    });
  }
}

/** Stock, sessions and a package's benefits are used up with the items; a negative quantity returns them. */
export function moveLedgers(
  author: Author,
  { id, orderId, businessId, locationId, clientId, items }: Sale,
  reason: 'sale' | 'refund' | 'void' = 'sale',
) {
  const { tables, now } = author;
  const line = { businessId, reason, sourceId: id, at: now };
  // What the client has had since the draft left the stock with it.
  const moved = missingPieces(tables, reason === 'sale' ? orderId : null, items);
  moveStock(
    author,
    moved.map(({ productId, pieces }) => ({
      productId,
      locationId,
      clientId,
      reason,
      sourceId: id,
      quantity: -pieces,
    })),
  );
  for (const item of items) {
    const { quantity, discounts } = item;
    if (!quantity) continue;
    if (reason !== 'sale') moveBenefitsBack(author, id, item, reason);
    for (const { id: membershipId } of discounts.filter((discount) => discount.type === 'PAID_PLAN_INSTANCE'))
      tables.sessionMovements.add({
        ...line,
        id: tables.sessionMovements.newId(businessId),
        membershipId,
        quantity: -Math.sign(quantity),
      });
  }
}

/** A walk-in who gives their name when paying. Of several visits, nobody knows which is theirs, or a friend's. */
const isOfPayer = ({ clientId, groupId }: Appointment, { appointmentIds }: Sale) =>
  clientId === null && groupId === null && appointmentIds.length === 1;

function completeAppointments(author: Author, sale: Sale) {
  const { businessId, appointmentIds } = sale;
  const { tables } = author;
  const label = tables.statusLabels.find(
    (one) => one.businessId === businessId && one.systemStatus === 'COMPLETED',
  );
  for (const one of appointmentIds.map((id) => tables.appointments.need(id))) {
    const { status, statusLabelId } = one;
    reviseAppointment(author, one.id, {
      clientId: isOfPayer(one, sale) ? sale.clientId : one.clientId,
      status: 'COMPLETED',
      statusLabelId: label?.id ?? statusLabelId,
      beforeEnd: status === 'COMPLETED' ? one.beforeEnd : { status, statusLabelId },
    });
  }
}

/** The way it came, or in cash if a gift card or voucher had paid that can't be used any more. */
export function wayBackOf(till: Till, payment: Payment) {
  const { paymentMethodType, paymentMethodId, description } = payment;
  const cash =
    !canBeUsedAgain(till, payment) &&
    till.tables.paymentTypesOf(payment.businessId).find(({ kind }) => kind === 'cash');
  return cash
    ? { paymentMethodType: 'CASH' as const, paymentMethodId: cash.id, description: cash.name }
    : { paymentMethodType, paymentMethodId, description };
}

export function givePaymentBack(author: Author, payment: Payment, places: number) {
  const { tables, now, employeeId } = author;
  const back = tables.payments.add({
    ...payment,
    ...wayBackOf(author, payment),
    id: tables.payments.newId(payment.businessId),
    refundOfId: payment.id,
    amount: roundAmount(multiplyAmount(payment.amount, -1), places),
    change: roundAmount(0, places),
    employeeId,
    createdAt: now,
    locationId: undefined,
    shares: undefined,
  });
  redeemPayment(author, back);
}

/** What was paid goes back the way it came. Appointments and their deposits are as they were before the checkout. */
export function cancelOrder(author: Author, order: Order): Order {
  const { tables } = author;
  const payments = tables.paymentsOfOrder(order.id);
  refuseUnlessAllGoBack(
    author,
    payments.filter(({ status }) => status === 'COMPLETED'),
  );
  for (const payment of payments) {
    if (isRunning(payment)) tables.payments.change(payment.id, { status: 'CANCELLED' });
    if (payment.status === 'COMPLETED') givePaymentBack(author, payment, order.places);
  }
  // A cart that was thrown away before it was ever saved isn't in any list of canceled drafts.
  return saveOrder(author, {
    ...order,
    status: 'CANCELLED',
    intendedPayments: [],
    wasDraft: order.status === 'OPEN',
    saleError: undefined,
  });
}
