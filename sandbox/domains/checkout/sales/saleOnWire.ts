/*
 * Builds the object in which a sale is sent out, joining the stored record with names, payments
 * and rewards from other tables and adding up its totals. An unpaid order takes the same path: it
 * is dressed as a sale, sent through saleOnWire, and then given the amount that is still owed.
 * Nothing here writes to the tables.
 */
import { correlationIdOf, discountNameOf, wholeDiscountOnWire } from '#sandbox/engines/onWire/itemsOnWire.ts';
import { clientOfLine } from '#sandbox/engines/sales/clientOfLine.ts';
import { ownReceiptTitle } from '#sandbox/engines/sales/receiptDetails.ts';
import { sumOf } from '#sandbox/engines/prices/amounts.ts';
import { appointmentIdsOf, balanceOf } from '#sandbox/engines/orders/balance.ts';
import type { OwedOrder } from '#sandbox/engines/orders/owed.ts';
import { groupTaxes } from '#sandbox/engines/prices/priceCart.ts';
import type { Visit } from '#sandbox/http/Visit.ts';
import type { Sale } from '#sandbox/model/sales.ts';
import { roundAmount } from '#src/localisation/money/money.ts';

export function saleOnWire(visit: Visit, sale: Sale) {
  const { tables, words } = visit;
  const { items, serviceCharges, tips, places } = sale;
  const payments = tables.paymentsOfSale(sale.id);
  // Taxes of items and service charges are grouped once, and totalTaxes adds up these same groups,
  // so the total agrees with the list. The net and gross totals further down add up the items
  // alone.
  const groupedTaxes = groupTaxes([...items, ...serviceCharges], places);
  // One line of several that is refunded is still named as on the sale.
  const clientOf = clientOfLine(visit, (tables.sales.get(sale.originalSaleId) ?? sale).items);
  // The stored sale is spread first, so that the items, discounts and tips below replace its own.
  // A sale counts as a refund if it has an originalSaleId. All its payments are listed, but
  // totalPayments adds only the COMPLETED ones: with 20.00 completed and 5.00 in another state it
  // is 20.00.
  return {
    ...sale,
    title: words.sale(sale.originalSaleId ? 'Refund' : 'Sale'),
    invoiceDate: sale.createdAt,
    locationName: tables.locations.need(sale.locationId).name,
    locationInternalName: tables.locations.need(sale.locationId).internalName,
    customer: tables.clients.get(sale.clientId) ?? null,
    customInvoiceTitle: sale.originalSaleId ? null : ownReceiptTitle(tables, sale.businessId),
    voided: sale.voidance !== null,
    voidedAt: sale.voidance?.at,
    voidedById: sale.voidance?.employeeId,
    refundReason: sale.refund?.reason,
    refundKey: sale.refund?.key,
    postTipRefundTransactionStatus:
      tips.some(({ channel }) => channel === 'POST_TIP') && sale.originalSaleId
        ? tables.paymentsOfSale(sale.id).at(-1)?.status
        : null,
    items: items.map((item) => ({
      ...item,
      serviceAddOnCorrelationId: correlationIdOf(item, items),
      customerName: clientOf(item),
      discountName: discountNameOf(item, words),
      valueGross: item.gross,
      template: tables.rewardTemplates.get(
        tables.rewards.get(item.discounts.find(({ type }) => type === 'REWARD')?.id)?.templateId,
      ),
    })),
    discounts: sale.discounts.map(wholeDiscountOnWire(words)),
    appliedServiceCharges: serviceCharges.map((charge) => ({
      ...charge,
      valueNet: charge.net,
      valueGross: charge.gross,
    })),
    groupedTaxes,
    tips: tips.map((tip) => ({ ...tip, paid: sale.paymentStatus === 'PAID' })),
    payments,
    totalPayments: sumOf(
      payments.flatMap(({ status, amount }) => (status === 'COMPLETED' ? [amount] : [])),
      places,
    ),
    leftToPay: roundAmount(0, places),
    totalNet: sumOf(
      items.map(({ net }) => net),
      places,
    ),
    totalGross: sumOf(
      items.map(({ gross }) => gross),
      places,
    ),
    totalTaxes: sumOf(
      groupedTaxes.map(({ amount }) => amount),
      places,
    ),
    totalTips: sumOf(
      tips.map(({ amount }) => amount),
      places,
    ),
  };
}

/** What somebody saved as unpaid is a draft: for who asks what a client owes, it is like a sale. */
export function owedOrderOnWire(visit: Visit, { order, amount, paymentStatus }: OwedOrder) {
  const { items, discounts, serviceCharges } = balanceOf(visit.tables, order);
  // Order 42 gets the id 'order-42' and keeps 42 as its orderId. Items, discounts and service
  // charges come from balanceOf and replace the order's own. Its tips carry no time here, so they
  // take that of the opening. With originalSaleId and voidance null it is titled a sale and isn't
  // voided.
  const likeSale: Sale = {
    ...order,
    // A sale may have the same number.
    id: `order-${order.id}`,
    orderId: order.id,
    items,
    discounts,
    serviceCharges,
    paymentStatus,
    appointmentIds: appointmentIdsOf(order),
    receiptNumber: '',
    createdAt: order.openedAt,
    tips: order.tips.map((tip) => ({ ...tip, at: order.openedAt })),
    originalSaleId: null,
    voidance: null,
  };
  // Has to come after the spread, because saleOnWire puts zero in leftToPay.
  return { ...saleOnWire(visit, likeSale), leftToPay: amount };
}
