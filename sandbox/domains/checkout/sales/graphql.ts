import {
  correlationIdOf,
  discountNameOf,
  wholeDiscountOnWire,
} from '#sandbox/domains/checkout/itemsOnWire.ts';
import { connection, type Paging } from '#sandbox/domains/clients/connection.ts';
import { standingSalesOf } from '#sandbox/engines/clientSales.ts';
import { visibleSale } from '#sandbox/engines/orders/counter.ts';
import { sumOf } from '#sandbox/engines/prices/amounts.ts';
import { groupTaxes } from '#sandbox/engines/prices/priceCart.ts';
import type { Resolvers } from '#sandbox/graphql/schema.ts';
import type { Visit } from '#sandbox/http/Visit.ts';
import type { Sale } from '#sandbox/model/sales.ts';

function saleOnWire({ tables }: Visit, sale: Sale) {
  const { items, serviceCharges, tips, places } = sale;
  const payments = tables.paymentsOfSale(sale.id);
  const groupedTaxes = groupTaxes([...items, ...serviceCharges], places);
  return {
    ...sale,
    title: sale.originalSaleId ? 'Refund' : 'Sale',
    invoiceDate: sale.createdAt,
    locationName: tables.locations.need(sale.locationId).name,
    locationInternalName: tables.locations.need(sale.locationId).internalName,
    customer: tables.clients.get(sale.clientId) ?? null,
    voided: sale.voidance !== null,
    items: items.map((item) => ({
      ...item,
      serviceAddOnCorrelationId: correlationIdOf(item, items),
      discountName: discountNameOf(item),
      valueGross: item.gross,
    })),
    discounts: sale.discounts.map(wholeDiscountOnWire),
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

export default {
  Query: {
    Partners_sales: (
      _,
      { customerId, statuses, ...paging }: Paging & { customerId: string; statuses?: string[] },
      visit,
    ) => {
      const { tables, demand, own } = visit;
      demand('CAN_SEE_CUSTOMER_DETAILS', 'INVOICES');
      const sales = standingSalesOf(tables, own(tables.clients, customerId).id)
        .filter(({ paymentStatus }) => !statuses || statuses.includes(paymentStatus))
        .toReversed();
      return connection(
        sales.map((sale) => saleOnWire(visit, sale)),
        paging,
      );
    },

    Partners_sale: (_, { id }: { id: string }, visit) => saleOnWire(visit, visibleSale(visit, id)),
    Partners_linkedSales: (_, { saleIdOrRefundId }: { saleIdOrRefundId: number }, visit) => {
      const asked = visibleSale(visit, String(saleIdOrRefundId));
      const original = visit.tables.sales.get(asked.originalSaleId) ?? asked;
      return [original, ...visit.tables.refundsOf(original.id)].map((sale) => saleOnWire(visit, sale));
    },
  },
} satisfies Resolvers;
