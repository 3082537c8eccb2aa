/*
 * Describes the lists of sold gift cards, vouchers, packages and store orders for the engine that
 * runs list reports. A description names the rights, fetches the workspace's rows, and turns a row
 * into cells by key. The keys in searched and totalled refer to those cells, so renaming a cell
 * means renaming it there too. The three prepaid lists share SOLD and soldCells, while store
 * orders have a shape of their own.
 */
import { packageStateOf, usesOf } from '#sandbox/engines/prices/packageState.ts';
import { withdrawalOf } from '#sandbox/engines/prices/sold.ts';
import { redeemedValueOf, remainingValueOf, valuableStatusOf } from '#sandbox/engines/prepaid/valuables.ts';
import { leftOfStoreOrder } from '#sandbox/engines/refunds/refundedStoreOrder.ts';
import type { Visit } from '#sandbox/http/Visit.ts';
import type { GiftCard, PackageInstance, Sold, SoldVoucher } from '#sandbox/model/soldPrepaid.ts';
import type { StoreOrder } from '#sandbox/model/storeOrders.ts';
import {
  counted,
  namedCells,
  saleCell,
  text,
  type Cells,
  type Report,
} from '#sandbox/engines/sales/listReport.ts';
import { authorOf } from '#sandbox/world/author.ts';

/**
 * Place and time for whatever was sold in advance. The time is in milliseconds, read from the
 * moment of sale and not from the expiry.
 */
const SOLD = {
  locationOf: ({ locationId }: Sold) => locationId,
  timeOf: ({ soldAt }: Sold) => Date.parse(soldAt),
};

/**
 * The cells that the prepaid lists have in common. They are built once for a visit, and then
 * called for the rows.
 */
function soldCells(visit: Visit): Cells<Sold> {
  const { client } = namedCells(visit);
  return {
    id: ({ id }) => text(id),
    client: ({ clientId }) => client(clientId),
    date: ({ soldAt }) => text(soldAt),
    // The sale is looked up with need, so a row is expected to belong to an existing sale.
    sale: ({ saleId }) => saleCell(visit.tables.sales.need(saleId)),
  };
}

/**
 * Adds to the shared cells what a gift card and a voucher both have: a value that is used up bit
 * by bit. Redeemed and remaining are worked out from the tables for each row, not read from it.
 */
function valuableCells(visit: Visit): Cells<GiftCard | SoldVoucher> {
  const { tables } = visit;
  const author = authorOf(visit);
  return {
    ...soldCells(visit),
    status: (one) => text(valuableStatusOf(author, one)),
    expiry: ({ expiresOn }) => text(expiresOn),
    // The flag is false for one that was withdrawn. The row keeps its value in the cell either
    // way.
    total: (one) => counted(one.value, !withdrawalOf(tables, one)),
    redeemed: (one) => text(redeemedValueOf(tables, one)),
    remaining: (one) => text(remainingValueOf(tables, one)),
  };
}

export const giftCards: Report<GiftCard> = {
  ...SOLD,
  rights: ['DISPLAY_VOUCHER_LIST'],
  rows: ({ tables, workspace }) => tables.giftCardsOf(workspace.id),
  cells(visit) {
    const { client } = namedCells(visit);
    return {
      ...valuableCells(visit),
      code: ({ id, code }) => ({ value: code, type: 'gift_card', recordId: id }),
      // The owner can be someone other than the client who bought the card, so both have a cell
      // and both are searched.
      owner: ({ ownerId }) => client(ownerId),
    };
  },
  searched: ['code', 'client', 'owner', 'sale'],
  totalled: ['total', 'redeemed', 'remaining'],
};

export const vouchers: Report<SoldVoucher> = {
  ...SOLD,
  rights: ['DISPLAY_VOUCHER_LIST'],
  rows: ({ tables, workspace }) => tables.soldVouchersOf(workspace.id),
  cells: (visit) => ({
    ...valuableCells(visit),
    code: ({ id, code }) => ({ value: code, type: 'voucher', recordId: id }),
    // A voucher has a title of its own and no owner, which is why its searched keys differ from
    // those of gift cards.
    name: ({ title }) => text(title),
  }),
  searched: ['code', 'name', 'client', 'sale'],
  totalled: ['total', 'redeemed', 'remaining'],
};

export const packages: Report<PackageInstance> = {
  ...SOLD,
  rights: ['CAN_VIEW_PACKAGES_SOLD_REPORT'],
  rows: ({ tables, workspace }) => tables.packageInstancesOf(workspace.id),
  cells(visit) {
    const { tables } = visit;
    const author = authorOf(visit);
    return {
      ...soldCells(visit),
      name: ({ id, name }) => ({ value: name, interlink: { id, target: 'PACKAGE_DRAWER' } }),
      status: (sold) => text(packageStateOf(author, sold)),
      expiry: ({ expiresAt }) => text(expiresAt),
      // Adds up the uses over all benefits of the package: 2 of one and 3 of another give 5, and a
      // package without benefits gives 0.
      uses: (sold) => text(sold.benefits.reduce((sum, benefit) => sum + usesOf(tables, sold, benefit), 0)),
      // As with gift cards, a withdrawn package passes false, here with the price it was sold for.
      total: (sold) => counted(sold.price, !withdrawalOf(tables, sold)),
    };
  },
  searched: ['name', 'client', 'sale'],
  totalled: ['total'],
};

export const storeOrders: Report<StoreOrder> = {
  rights: ['PANNOCK_ORDERS'],
  rows: ({ tables, workspace }) => tables.storeOrdersOf(workspace.id),
  locationOf: ({ locationId }) => locationId,
  // A store order has no soldAt, so SOLD doesn't fit and its time is that of its creation.
  timeOf: ({ createdAt }) => Date.parse(createdAt),
  cells(visit) {
    const { client } = namedCells(visit);
    return {
      id: ({ id }) => text(id),
      // The order number serves as the record's id here, unlike the codes above, which carry the
      // row's id.
      order: ({ orderNumber }) => ({ value: orderNumber, type: 'store_order', recordId: orderNumber }),
      client: ({ clientId }) => client(clientId),
      status: ({ status }) => text(status),
      type: ({ deliveryType }) => text(deliveryType),
      date: ({ createdAt }) => text(createdAt),
      // The names are joined into one text, so a search can find an order by any of its items.
      items: ({ items }) => text(items.map(({ name }) => name).join(', ')),
      sale: ({ saleId }) => saleCell(visit.tables.sales.need(saleId)),
      total: (order) =>
        counted(
          leftOfStoreOrder(visit.tables, order).total,
          order.status !== 'cancelled' && order.status !== 'refunded',
        ),
    };
  },
  searched: ['order', 'client', 'items'],
  totalled: ['total'],
  // Without a type in the query every order passes. With one, it has to equal the delivery type
  // exactly.
  passes: ({ deliveryType }, { type }) => !type || deliveryType === type,
};
