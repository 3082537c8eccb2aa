// Taking the money. Everything is checked before anything is written, so that a refusal leaves all as it was.
import { withCommissionTerms } from '#sandbox/engines/wages/commissionBase.ts';
import { reviseAppointment } from '#sandbox/engines/calendar/appointmentActivity.ts';
import { thankForVisit } from '#sandbox/engines/automatedMessages/afterVisit.ts';
import { earnWithSale } from '#sandbox/engines/loyalty/earning.ts';
import { settleSale } from '#sandbox/engines/wallets/cardMoney.ts';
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
import { isRunning, keepsAppointments, refuseIfPaying, saveOrder } from './counter.ts';
import { coverOwn } from './coverOwn.ts';
import { endDepositPayment, keepOfDeposit, stopDepositPayments } from './deposits.ts';
import { refuseUnlessFree } from './fillCart.ts';
import { followPrices, leaveOtherCarts } from './followAppointment.ts';
import { methodFor } from './lineUp.ts';
import { payAhead } from './payAhead.ts';
import { missingPieces } from './takenGoods.ts';
import { tellOfLinkPayment } from './tellPayer.ts';
import { type Till, counterFor, type Counter } from '#sandbox/world/counter.ts';
import { ledgerAt } from '#sandbox/world/ledger.ts';

/**
 * Takes what is lined up: cash and the like at once, electronic payments one after the other, each ending later in
 * `endPayment`. Paid in full, the order becomes a sale; with less, it stays a draft with its payments.
 */
export function takePayments(counter: Counter, order: Order): Order {
  const { tables, now } = counter;
  const { businessId, places } = order;
  const balance = balanceOf(tables, order);
  refuseUnlessPayable(counter, refuseIfPaying(counter, order));
  const change = roundAmount(
    isPositive(balance.leftToPay) ? 0 : multiplyAmount(balance.leftToPay, -1),
    places,
  );
  const cash = order.intendedPayments.find(({ paymentMethodType }) => paymentMethodType === 'CASH');
  if (compareAmounts(change, cash?.amount ?? 0) > 0)
    throw refusedOrder('INVALID_AMOUNT', 'These payments add up to more than what’s left to pay.');

  for (const id of appointmentIdsOf(order)) stopDepositPayments(counter, id);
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
    redeemPayment(counter, taken);
  }
  const intendedPayments = order.intendedPayments.filter(isElectronic);
  const isUnsaved = order.status === 'INITIALIZED' && intendedPayments.length > 0;
  return carryOn(counter, { ...order, status: 'OPEN', intendedPayments, isUnsaved, isIdle: undefined });
}

/**
 * Starts the next electronic payment. With none left, and nothing left to pay, it makes the sale. Visits to come aren't
 * sold before their day.
 */
function carryOn(counter: Counter, order: Order): Order {
  const [next, ...later] = order.intendedPayments;
  if (next) {
    awaitAnswer(counter, openCharge(counter, order, next));
    return holdAppointments(counter, { ...order, intendedPayments: later });
  }
  const balance = balanceOf(counter.tables, order);
  if (isPositive(balance.leftToPay)) return holdAppointments(counter, { ...order, isOwed: true });
  const sold = payAhead(counter, order);
  if (sold === order) {
    const saleId = sell(counter, order, balance).id;
    return holdAppointments(counter, { ...order, status: 'COMPLETED', saleId, saleError: undefined });
  }
  leaveOtherCarts(counter, sold.paidAheadIds!, order.id);
  if (sold.items.length) return carryOn(counter, sold);
  return saveOrder(counter, { ...sold, status: 'COMPLETED', saleError: undefined });
}

/** Saves an order, and takes its appointments out of the carts of other desks. */
function holdAppointments(counter: Counter, changed: Order): Order {
  const order = saveOrder(counter, changed);
  if (keepsAppointments(counter, order)) leaveOtherCarts(counter, appointmentIdsOf(order), order.id);
  return order;
}

/** Lets the bank or the terminal answer in its own time. */
export function awaitAnswer(counter: Counter, payment: Payment) {
  const { outside, tables, employeeId } = counter;
  const answer = payment.status === 'PROCESSING' && answerTo(counter, payment);
  if (!outside || !answer) return;
  outside.world.clock.after(answer.after, () => {
    const later = counterFor(outside, payment.businessId, employeeId);
    // After a reset of the world, this id is another payment's.
    if (later.tables === tables) endPayment(later, payment.id, answer.outcome);
  });
}

/**
 * Somebody at the till sees a failure there. The team is only notified of payments that clients make elsewhere, by
 * link or code.
 */
function tellOfFailure({ tellTeam }: Counter, order: Order, payment: Payment) {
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
export function endPayment(counter: Counter, paymentId: string, outcome: Outcome): Order {
  const { tables } = counter;
  const running = tables.payments.need(paymentId);
  const order = tables.orders.need(running.orderId);
  if (!isRunning(running)) return order;
  const ended = settleCharge(counter, paymentId, outcome);
  if (order.purchase && outcome.status !== 'COMPLETED') return cancelOrder(counter, order);
  if (outcome.status === 'FAILED') tellOfFailure(counter, order, ended);
  if (order.type === 'PURCHASE_ORDER') return endDepositPayment(counter, order, ended);
  if (outcome.status !== 'COMPLETED') {
    // Saved, it reminds the team that the card may have been charged.
    const isCartAgain = order.isUnsaved && !hasPayments(tables, order.id) && !ended.unansweredPhoneId;
    return isCartAgain
      ? saveOrder(counter, { ...order, status: 'INITIALIZED', isUnsaved: false })
      : holdAppointments(counter, { ...order, status: 'OPEN', isUnsaved: false });
  }
  // Whoever buys online gets the receipt.
  if (counter.outside && ended.paymentMethodType === 'PAY_BY_LINK' && !order.purchase)
    tellOfLinkPayment(counter.outside.world, order, ended);
  if (order.intendedPayments.length || isPositive(balanceOf(tables, order).leftToPay))
    return carryOn(counter, order);
  return behaviourOf(running.card).failsSaleOnce
    ? withSaleError(counter, order, 'SALES_UNAVAILABLE', true)
    : sellPaid(counter, order);
}

/** Makes only the sale. No money moves here, however often it is asked for. */
export function repeatSale(counter: Counter, order: Order): Order {
  if (order.saleId) return order;
  if (!order.saleError?.isRepeatable) throw refusedOrder('ORDER_CLOSED', 'You can’t retry this sale.');
  return sellPaid(counter, order);
}

/** While a payment ran, its appointment may have been canceled. The money is in all the same. */
function sellPaid(counter: Counter, order: Order): Order {
  try {
    refuseUnlessPayable(counter, order);
  } catch (error) {
    if (!(error instanceof Refusal)) throw error;
    return withSaleError(counter, order, String(error.body?.code ?? 'SALE_REFUSED'), false);
  }
  return carryOn(counter, order);
}

const withSaleError = (counter: Counter, order: Order, code: string, isRepeatable: boolean) =>
  holdAppointments(counter, { ...order, saleError: { code, createdAt: counter.now, isRepeatable } });

export function keepOrder(
  counter: Counter,
  order: Order,
  { isIdle = false, isOwed = order.isOwed }: Pick<Order, 'isIdle' | 'isOwed'> = {},
): Order {
  refuseUnlessPayable(counter, order);
  return holdAppointments(counter, { ...order, status: 'OPEN', isUnsaved: false, isIdle, isOwed });
}

function refuseUnlessPayable(counter: Counter, order: Order) {
  const { tables } = counter;
  if (!order.items.length) throw refusedOrder('EMPTY_ORDER', 'Add something to the cart first.');
  for (const id of appointmentIdsOf(order)) refuseUnlessFree(tables, tables.appointments.get(id), order);
  tables.locationSelling.need(order.locationId);
  refuseUnlessIssuable(tables, order);
  for (const payment of order.intendedPayments) {
    if (isPrepaid(payment)) refuseUnlessRedeemable(counter, order, payment);
    else methodFor(counter, order, payment);
    instrumentFor(counter, order, payment.paymentMethodType, payment.instrumentId);
  }
  // Benefits that a partly paid draft uses have been reserved for it.
  if (hasPayments(tables, order.id)) return;
  const countOf = ({ items, discounts }: Order) => [
    discounts.length,
    items.map((item) => item.discounts.length),
  ];
  const valid = withValidBenefits(counter, order);
  const isUsedUp = !deepEqual(countOf(valid), countOf(order));
  // A saved draft keeps the prices at which it was saved.
  const followed = order.status === 'INITIALIZED' ? followPrices(counter, order) : order;
  if (!isUsedUp && followed === order) return;
  // Until the cart costs what it costs now, nobody could pay for it. Something else may cover what was used up.
  const ofNow = coverOwn(counter, withValidBenefits(counter, followed));
  evenIfRefused(() => saveOrder(counter, { ...ofNow, intendedPayments: [] }));
  throw isUsedUp
    ? refusedOrder('DISCOUNT_UNAVAILABLE', 'A discount in this sale has already been used up.')
    : refusedOrder('ORDER_CHANGED', 'This order has changed.');
}

function sell(counter: Counter, order: Order, balance: Balance): Sale {
  const { tables, now, publish } = counter;
  const { businessId, locationId, clientId, note, places, pricesIncludeTax } = order;
  const sale = tables.sales.add({
    id: tables.sales.newId(businessId),
    businessId,
    locationId,
    orderId: order.id,
    clientId,
    appointmentIds: appointmentIdsOf(order),
    employeeId: counter.employeeId,
    receiptNumber: takeReceiptNumber(counter, order),
    createdAt: now,
    paymentStatus: 'PAID',
    note,
    seller: counter.outside && sellerAt(counter.outside.world, tables.locations.need(locationId)),
    merchantSellers:
      counter.outside && merchantSellersAt(counter.outside.world, tables.businesses.need(businessId)),
    isReported: reportsSales(tables, businessId),
    places,
    pricesIncludeTax,
    items: withCommissionTerms(tables, balance.items),
    discounts: balance.discounts,
    serviceCharges: balance.serviceCharges,
    tips: order.tips.map((tip) => ({ ...tip, at: now })),
    originalSaleId: null,
    voidance: null,
  });
  spendDeposits(counter, sale, balance);
  for (const { id, isDeposit } of tables.paymentsOfOrder(order.id))
    if (!isDeposit) tables.payments.change(id, { saleId: sale.id });
  for (const id of rewardIdsIn(order)) spendReward(tables, id, sale);
  // It may pay for services of the same sale.
  issuePrepaid(counter, sale);
  moveLedgers(counter, sale);
  spendBenefits(counter, sale);
  completeAppointments(counter, sale);
  if (counter.outside) settleSale(ledgerAt(counter), sale);
  for (const { employeeId, amount } of sale.tips)
    counter.tellTeam?.({
      type: 'tip_received',
      businessId,
      locationId,
      clientId,
      amount,
      appointmentId: sale.appointmentIds[0],
      employeeIds: employeeId ? [employeeId] : [],
    });
  publish({ table: 'sales', businessId, ids: [sale.id] });
  earnWithSale(counter, sale);
  if (counter.outside) thankForVisit(counter.outside, sale);
  if (order.purchase) handOverPurchase(counter, order.purchase, sale);
  return sale;
}

function spendBenefits(counter: Counter, sale: Sale) {
  for (const item of sale.items) {
    for (const { id } of item.discounts.filter(({ type }) => type === 'PACKAGE_BENEFIT')) {
      const { sold, benefit } = findBenefit(counter.tables, id);
      bookBenefit(counter, sold, benefit, { sale, item });
    }
  }
}

/** Locations may repeat each other's numbers, but never their own. */
export const isNumberTaken = (tables: Tables, locationId: string, receiptNumber: string) =>
  tables.salesNumbered(`${locationId} ${receiptNumber}`).length > 0;

export function takeReceiptNumber({ tables }: Counter, { locationId }: Pick<Order, 'locationId'>): string {
  const { receiptPrefix, nextReceiptNumber } = tables.locationSelling.need(locationId);
  let number = nextReceiptNumber;
  while (isNumberTaken(tables, locationId, `${receiptPrefix}${number}`)) number++;
  tables.locationSelling.change(locationId, { nextReceiptNumber: number + 1 });
  return `${receiptPrefix}${number}`;
}

/** The part of the deposits that exceeds the sale goes back to the client. */
function spendDeposits(counter: Counter, sale: Sale, balance: Balance) {
  const { tables } = counter;
  const { id: saleId, businessId, places } = sale;
  const isForFee = Boolean(tables.orders.get(sale.orderId)?.feeForId);
  let left = balance.depositsUsed;
  for (const deposit of balance.deposits) {
    const { id, description, createdAt } = deposit;
    const amount = roundAmount(smallerOf(deposit.amount, left), places);
    left = subtractAmounts(left, amount);
    keepOfDeposit(counter, deposit, amount, { unneededById: saleId }, !isForFee);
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
  counter: Counter,
  { id, orderId, businessId, locationId, clientId, items }: Sale,
  reason: 'sale' | 'refund' | 'void' = 'sale',
) {
  const { tables, now } = counter;
  const line = { businessId, reason, sourceId: id, at: now };
  // What the client has had since the draft left the stock with it.
  const moved = missingPieces(tables, reason === 'sale' ? orderId : null, items);
  moveStock(
    counter,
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
    if (reason !== 'sale') moveBenefitsBack(counter, id, item, reason);
    for (const { id: membershipId } of discounts.filter((discount) => discount.type === 'PAID_PLAN_INSTANCE'))
      tables.sessionMovements.add({
        ...line,
        id: tables.sessionMovements.newId(businessId),
        membershipId,
        quantity: -Math.sign(quantity),
      });
  }
}

function completeAppointments(counter: Counter, { businessId, appointmentIds }: Sale) {
  const { tables } = counter;
  const label = tables.statusLabels.find(
    (one) => one.businessId === businessId && one.systemStatus === 'COMPLETED',
  );
  for (const one of appointmentIds.map((id) => tables.appointments.need(id))) {
    const { status, statusLabelId } = one;
    reviseAppointment(counter, one.id, {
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

export function givePaymentBack(counter: Counter, payment: Payment, places: number) {
  const { tables, now, employeeId } = counter;
  const back = tables.payments.add({
    ...payment,
    ...wayBackOf(counter, payment),
    id: tables.payments.newId(payment.businessId),
    refundOfId: payment.id,
    amount: roundAmount(multiplyAmount(payment.amount, -1), places),
    change: roundAmount(0, places),
    employeeId,
    createdAt: now,
  });
  redeemPayment(counter, back);
}

/** What was paid goes back the way it came. Appointments and their deposits are as they were before the checkout. */
export function cancelOrder(counter: Counter, order: Order): Order {
  const { tables } = counter;
  const payments = tables.paymentsOfOrder(order.id);
  refuseUnlessAllGoBack(
    counter,
    payments.filter(({ status }) => status === 'COMPLETED'),
  );
  for (const payment of payments) {
    if (isRunning(payment)) tables.payments.change(payment.id, { status: 'CANCELLED' });
    if (payment.status === 'COMPLETED') givePaymentBack(counter, payment, order.places);
  }
  // A cart that was thrown away before it was ever saved isn't in any list of canceled drafts.
  return saveOrder(counter, {
    ...order,
    status: 'CANCELLED',
    intendedPayments: [],
    wasDraft: order.status === 'OPEN',
    saleError: undefined,
  });
}
