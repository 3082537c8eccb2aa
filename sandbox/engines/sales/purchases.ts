// What clients buy on the salon's page, once it is paid: the buyer gets by email what the desk would hand over, and the
// team is told.
import type { Order, Purchase } from '#sandbox/model/orders.ts';
import type { Sale } from '#sandbox/model/sales.ts';
import type { StoreOrder } from '#sandbox/model/storeOrders.ts';
import type { Tables } from '#sandbox/world/tables.ts';
import { mailPaper, receiptOf, voucherPaperOf } from './receipt.ts';
import { addUp } from '#sandbox/engines/prices/amounts.ts';
import { buyerOf } from '#sandbox/engines/calendar/companions.ts';
import { proveAddress } from '#sandbox/engines/calendar/unprovenEmail.ts';
import { bookingPath } from '#sandbox/engines/messages/salonsPage.ts';
import type { Author } from '#sandbox/world/author.ts';

/** Nobody at the desk needs to see it before it is paid, or if it never is. */
export const isUnpaidPurchase = (tables: Tables, { id, purchase, saleId }: Order) =>
  purchase !== undefined &&
  !saleId &&
  !tables.paymentsOfOrder(id).some(({ status }) => status === 'COMPLETED');

/**
 * Makes a shop order only for a purchase with a `delivery`; any other gives undefined, which
 * `handOverPurchase` uses to choose what it tells the team. The sale's payments must be stored
 * first, because the order's total is added up from them and not from the items.
 */
function addStoreOrder(
  { tables, now, publish }: Author,
  { delivery }: Purchase,
  sale: Sale,
): StoreOrder | undefined {
  if (!delivery) return undefined;
  const { id: saleId, businessId, locationId, clientId, places } = sale;
  // The next number is one above the highest that the business has, and 1001 at the least: no
  // orders give 1001, while 1001 and 1007 give 1008. Gaps aren't filled.
  const numbers = tables.storeOrdersOf(businessId).map(({ orderNumber }) => Number(orderNumber));
  const added = tables.storeOrders.add({
    id: tables.storeOrders.newId(businessId),
    businessId,
    orderNumber: String(Math.max(1000, ...numbers) + 1),
    clientId: clientId!,
    locationId,
    saleId,
    status: 'placed',
    deliveryType: delivery.address ? 'shipping' : 'click_and_collect',
    shippingAddress: delivery.address,
    shippingPrice: delivery.price,
    items: sale.items.map(({ id, catalogId: productId, name, quantity, basePrice: price }) => ({
      id,
      productId,
      name,
      quantity,
      price,
    })),
    total: addUp(tables.paymentsOfSale(saleId), places),
    createdAt: now,
    history: [{ status: 'placed', at: now, employeeId: null }],
  });
  publish({ table: 'storeOrders', businessId, ids: [added.id] });
  return added;
}

/** Whoever types a client's number learns nothing about them, so the papers only have the name that was typed. */
function mailPapers({ tables, world, now }: Author, purchase: Purchase, sale: Sale) {
  // Without a world nothing can be sent, so there is no mail and no event that claims one.
  if (!world) return;
  const { email, firstName } = purchase;
  const { id: saleId, businessId } = sale;
  const client = tables.clients.get(sale.clientId);
  const reader = client && buyerOf(tables, client, purchase);
  const workspace = tables.businesses.need(businessId);
  // The buyer has none of the team's rights, so `may` answers no to everything and `receiptOf`
  // leaves out the client's postal address. `reader` decides the language.
  const visit = { world, addressOf: world.addressOf, tables, workspace, may: () => false, reader };
  mailPaper(visit, sale, receiptOf(visit, sale, firstName), email);
  // Each voucher goes in a mail of its own. The empty name and message add no lines to the paper.
  for (const voucher of tables.vouchersOfSale(saleId)) {
    const paper = voucherPaperOf(visit, sale, [voucher], '', '', world.addressOf(bookingPath(businessId)));
    mailPaper(visit, sale, paper, email);
  }
  const id = tables.saleEvents.newId(businessId);
  // One event stands for the receipt and all vouchers together.
  tables.saleEvents.add({
    id,
    businessId,
    saleId,
    kind: 'EMAIL_SENT',
    employeeId: null,
    at: now,
    text: email,
  });
}

/**
 * The sale, its payments and its vouchers have to be in the tables by now, as the steps below look
 * them up by the sale's id.
 */
export function handOverPurchase(author: Author, purchase: Purchase, sale: Sale) {
  const { businessId, locationId, clientId, places, id: saleId } = sale;
  const { tables } = author;
  mailPapers(author, purchase, sale);
  if (clientId) proveAddress(tables, clientId, purchase.email);
  const orderNumber = addStoreOrder(author, purchase, sale)?.orderNumber;
  // The message has either the number of the new shop order or the sale with the amount paid,
  // never both.
  author.tellTeam?.({
    type: 'store_order_placed',
    businessId,
    locationId,
    clientId,
    employeeIds: [],
    ...(orderNumber ? { orderNumber } : { saleId, amount: addUp(tables.paymentsOfSale(saleId), places) }),
  });
}
