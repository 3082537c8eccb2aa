// Visits that are paid for before their day. Until then, the money is a prepayment, and they stay open.
import { isPositive, smallerOf } from '#sandbox/engines/prices/amounts.ts';
import { cartOfAppointment, storePurchaseOrder } from '#sandbox/engines/prices/appointmentCart.ts';
import { manualDiscount } from '#sandbox/engines/prices/discounts.ts';
import { chargedFor, priceCart } from '#sandbox/engines/prices/priceCart.ts';
import type { Cart, Discount, Item, Order, ServiceCharge, Tip } from '#sandbox/model/orders.ts';
import type { Tables } from '#sandbox/world/tables.ts';
import { addAmounts, roundAmount, subtractAmounts } from '#src/localisation/money/money.ts';
import { appointmentIdsOf, balanceOf, balanceOfCart, depositsFor } from './balance.ts';
import { presentPlaceOf } from '#sandbox/engines/access/presentPlace.ts';
import { splitShares } from '#sandbox/engines/wallets/splitShares.ts';
import { addDeposit, keepOfDeposit } from './deposits.ts';
import type { Author } from '#sandbox/world/author.ts';

const dayOf = (tables: Tables, appointmentId: string) =>
  tables
    .bookingsOf(appointmentId)
    .map(({ date }) => date)
    .toSorted()[0] ?? '';

/** Discounts on the whole as fixed amounts, one for each item: so the items cost the same when they part. */
function discountsByItem(order: Order): Discount[] {
  const discounts = order.discounts.toSorted(
    (a, b) => Number(a.includeServiceCharges ?? false) - Number(b.includeServiceCharges ?? false),
  );
  const after = (count: number) =>
    priceCart({ ...order, discounts: discounts.slice(0, count) }).items.map((item) =>
      chargedFor(item, order),
    );
  return discounts.flatMap((discount, index) => {
    const [earlier, later] = [after(index), after(index + 1)];
    return order.items
      .map(({ id }, at) => ({
        id,
        value: roundAmount(subtractAmounts(earlier[at]!, later[at]!), order.places),
      }))
      .filter(({ value }) => isPositive(value))
      .map(({ id, value }, at): Discount => ({
        ...discount,
        // A reward is used once.
        ...(at > 0 && { id: `${discount.id}-${id}`, type: 'PREDEFINED' }),
        valueType: 'FIXED',
        value,
        itemIds: [id],
        includeServiceCharges: false,
      }));
  });
}

const chargesAsTaken = (order: Order): ServiceCharge[] =>
  priceCart(order).serviceCharges.map((taken, index) => ({
    ...order.serviceCharges[index]!,
    kinds: null,
    percentageRate: '0',
    flatRate: chargedFor(taken, order),
  }));

const isDoneBy = (items: readonly Item[], { employeeId }: Tip) =>
  items.some(
    (item) => item.type.startsWith('SERVICE') && item.employeeId === (employeeId ?? item.employeeId),
  );

type Part = Pick<Cart, 'items' | 'discounts' | 'serviceCharges' | 'tips'>;

/** What is sold now, then each of the visits. Service charges stay with the first part that has items. */
function partsOf(order: Order, visitIds: readonly string[]): Part[] {
  const itemsOf = [undefined, ...visitIds].map((visitId) =>
    order.items.filter(({ booked }) => {
      const id = booked?.appointmentId;
      return visitId ? id === visitId : !id || !visitIds.includes(id);
    }),
  );
  const filled = itemsOf.filter((items) => items.length);
  if (filled.length === 1) return itemsOf.map((items) => (items.length ? order : NOTHING));
  const discounts = discountsByItem(order);
  const serviceCharges = chargesAsTaken(order);
  const ownerOf = (tip: Tip) => filled.find((items) => isDoneBy(items, tip)) ?? filled[0];
  return itemsOf.map((items) => ({
    items,
    discounts: discounts.filter(({ itemIds }) => items.some(({ id }) => itemIds!.includes(id))),
    serviceCharges: items === filled[0] ? serviceCharges : [],
    tips: order.tips.filter((tip) => ownerOf(tip) === items),
  }));
}

const NOTHING: Part = { items: [], discounts: [], serviceCharges: [], tips: [] };

/** The discount that the visit was booked with can still be changed in its drawer. */
function asBooked(appointmentId: string, discounts: Discount[]): Discount[] {
  const [own, ...others] = discounts;
  if (own?.id !== `appointment-${appointmentId}` || others.length) return discounts;
  const { valueType, value } = own;
  return [{ ...own, ...manualDiscount({ valueType, value }) }];
}

/** The visit keeps the terms on which it was paid. What was left out of the cart is still to pay on its day. */
function agreeOn(tables: Tables, appointmentId: string, part: Part) {
  const { items, serviceCharges, tips } = part;
  const discounts = asBooked(appointmentId, part.discounts);
  const appointment = tables.appointments.need(appointmentId);
  const cart = cartOfAppointment(tables, appointment);
  const isIn = ({ booked }: Item) => items.some((item) => item.booked?.bookingId === booked?.bookingId);
  const others = cart.items.filter((item) => !isIn(item));
  const itemIds = items.map(({ id }) => id);
  const agreed = {
    ...cart,
    items: [...items, ...others],
    discounts: others.length
      ? discounts.map((one) => ({ ...one, itemIds: one.itemIds ?? itemIds }))
      : discounts,
    serviceCharges,
    tips,
  };
  const bookingIds = Object.fromEntries(agreed.items.map(({ id, booked }) => [id, booked!.bookingId]));
  storePurchaseOrder(tables, appointment, agreed, bookingIds);
  return { ...agreed, items, discounts };
}

/** Takes an amount out of what was paid for the order. Vouchers go first, as they only pay for services. */
function moveToDeposits(author: Author, order: Order, appointmentId: string, due: string) {
  const { tables } = author;
  const isVoucher = ({ paymentMethodType }: { paymentMethodType: string }) => paymentMethodType === 'VOUCHER';
  const payments = tables
    .paymentsOfOrder(order.id)
    .filter(({ status, isDeposit }) => status === 'COMPLETED' && !isDeposit)
    .toSorted((a, b) => Number(isVoucher(b)) - Number(isVoucher(a)));
  let left = due;
  for (const payment of payments) {
    const amount = roundAmount(smallerOf(payment.amount, left), order.places);
    if (!isPositive(amount)) continue;
    left = subtractAmounts(left, amount);
    const rest = roundAmount(subtractAmounts(payment.amount, amount), order.places);
    const shares = splitShares(payment.shares, amount, order.places);
    if (isPositive(rest)) {
      tables.payments.change(payment.id, { amount: rest, shares: shares.staying });
      const id = tables.payments.newId(order.businessId);
      tables.payments.add({
        ...payment,
        id,
        amount,
        shares: shares.leaving,
        change: roundAmount(0, order.places),
        isDeposit: true,
      });
    } else tables.payments.change(payment.id, { isDeposit: true });
    addDeposit(author, tables.appointments.need(appointmentId), {
      ...payment,
      amount,
      locationId: payment.locationId ?? presentPlaceOf(tables, order.locationId),
      clientId: order.clientId,
      paymentId: payment.id,
      shares: shares.leaving,
      isPrepayment: true,
    });
  }
}

/** For an order that is paid in full. Returns what is sold now: the order without the visits to come. */
export function payAhead(author: Author, order: Order): Order {
  const { tables, today } = author;
  const visitIds = appointmentIdsOf(order).filter((id) => dayOf(tables, id) > today);
  if (!visitIds.length) return order;
  const [now, ...parts] = partsOf(order, visitIds);
  const sold = { ...order, ...now, paidAheadIds: visitIds };
  const visits = visitIds.map((id, index) => {
    const deposits = depositsFor(tables, [id]);
    return { id, ...balanceOfCart(agreeOn(tables, id, parts[index]!), { deposits }) };
  });
  // A client may pay a deposit by its link while the counter takes everything.
  const dues = visits.map(({ due }) => due);
  let unneeded = subtractAmounts(0, addAmounts(balanceOf(tables, sold).due, ...dues));
  for (const { id, deposits, depositsUsed, due } of visits) {
    const extra = isPositive(unneeded) ? smallerOf(unneeded, depositsUsed) : '0';
    unneeded = subtractAmounts(unneeded, extra);
    let left = subtractAmounts(depositsUsed, extra);
    for (const deposit of deposits) {
      const kept = roundAmount(smallerOf(deposit.amount, left), order.places);
      left = subtractAmounts(left, kept);
      keepOfDeposit(author, deposit, kept);
    }
    moveToDeposits(author, order, id, addAmounts(due, extra));
  }
  return sold;
}
