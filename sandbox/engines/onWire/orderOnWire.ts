/*
 * Joins an order with its calculated balance in one object that has the field names of the wire.
 * The balance is worked out once and then feeds the lines, discounts, charges, taxes, totals and
 * the tip base, so these agree with each other. What can still be refunded is asked separately for
 * each service charge and tip, by matching its id.
 */
import { appointmentIdsOf, balanceOf } from '#sandbox/engines/orders/balance.ts';
import { hasPayments } from '#sandbox/engines/prices/ledgers.ts';
import { addUpAlike } from '#sandbox/engines/prices/priceCart.ts';
import { tipBaseOf, tipSettingsAt } from '#sandbox/engines/tips/tipSettings.ts';
import type { Visit } from '#sandbox/http/Visit.ts';
import type { Order } from '#sandbox/model/orders.ts';
import { leftToRefund, lineOnWire } from './itemsOnWire.ts';

export type OrderOnWire = ReturnType<typeof orderOnWire>;

/** An order with its amounts, calculated once for all the fields that are asked for. */
export function orderOnWire(visit: Visit, order: Order) {
  const { tables, may } = visit;
  const balance = balanceOf(tables, order);
  // The order matters: the first id decides whose group `groupOwnerId` names. Appointments of the
  // items come before those paid ahead, and an id that is in both lists appears twice.
  const appointmentIds = [...appointmentIdsOf(order), ...(order.paidAheadIds ?? [])];
  // Service charges stay editable only for somebody with the permission, and only until the order
  // has a sale or payments.
  const isEditable = may('CAN_EDIT_CHECKOUT_PRICES') && !order.saleId && !hasPayments(tables, order.id);
  // Each line carries the discounts it took. They are flattened here and then added up by type and
  // id, so one discount spread over several lines is not listed per line.
  const itemDiscounts = balance.items.flatMap(({ takenDiscounts }) => takenDiscounts);
  // The order is spread first so that calculated fields such as `items` and `tips` replace the
  // stored ones, while `record` still gives the order as it was passed in. A planned payment hides
  // the terminal of a tip request. `leftToPay` can be negative, which means change.
  return {
    ...order,
    record: order,
    customerId: order.clientId,
    customer: tables.clients.get(order.clientId) ?? null,
    groupOwnerId:
      tables.appointmentGroups.get(tables.appointments.get(appointmentIds[0])?.groupId)?.organiserId ?? null,
    appointmentIds,
    items: balance.items.map((line) => ({ ...lineOnWire(line, order, visit), line, order })),
    itemDiscounts: addUpAlike(itemDiscounts, ({ type, id }) => `${type} ${id}`, order.places),
    wholeDiscounts: balance.discounts,
    serviceCharges: balance.serviceCharges.map((charge) => ({
      ...charge,
      serviceChargeTemplateId: charge.templateId,
      displayValue: charge.net,
      editable: isEditable,
      metadata: {
        toRefund: leftToRefund(tables, order, ({ serviceCharges }) =>
          serviceCharges.filter(({ id }) => id === charge.id).map(({ gross }) => gross),
        ),
      },
    })),
    tips: order.tips.map((tip) => ({
      ...tip,
      metadata: {
        toRefund: leftToRefund(tables, order, ({ tips }) =>
          tips.filter(({ id }) => id === tip.id).map(({ amount }) => amount),
        ),
      },
    })),
    totalAmountBeforeDiscounts: balance.totalBeforeDiscounts,
    subtotalAmount: balance.subtotal,
    groupedTaxes: balance.taxes,
    totalTaxes: balance.totalTaxes,
    totalAmount: balance.total,
    totalPriceType: order.type === 'PURCHASE_ORDER' ? balance.priceType : 'FIXED',
    tipBaseAmount: tipBaseOf(tipSettingsAt(tables, order), order, balance),
    tipTerminalId: order.intendedPayments.length ? null : (order.tipRequest?.terminalId ?? null),
    totalTipAmount: balance.totalTips,
    deposits: balance.deposits,
    leftToPay: balance.leftToPay,
    overpaidDepositAmount: balance.overpaidDeposit,
    orderSales: [
      ...(order.saleId ? [{ __typename: 'Checkout_OrderSale', saleId: order.saleId }] : []),
      ...(order.saleError ? [{ __typename: 'Checkout_OrderSaleError', ...order.saleError }] : []),
    ],
  };
}
