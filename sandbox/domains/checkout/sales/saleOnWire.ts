import { correlationIdOf, discountNameOf, wholeDiscountOnWire } from '#sandbox/engines/onWire/itemsOnWire.ts';
import { ownReceiptTitle } from '#sandbox/engines/sales/receiptDetails.ts';
import { sumOf } from '#sandbox/engines/prices/amounts.ts';
import { groupTaxes } from '#sandbox/engines/prices/priceCart.ts';
import type { Visit } from '#sandbox/http/Visit.ts';
import type { Sale } from '#sandbox/model/sales.ts';

export function saleOnWire({ tables, words }: Visit, sale: Sale) {
  const { items, serviceCharges, tips, places } = sale;
  const payments = tables.paymentsOfSale(sale.id);
  const groupedTaxes = groupTaxes([...items, ...serviceCharges], places);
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
