/*
 * Turns a basket into a paid sale and the store order that points to it. The products become
 * priced items in an empty cart, sell makes the sale from that cart, and the order is then stored
 * with the same items. The sale has to come first, since the order needs its id and takes its
 * total from its payments.
 */
import { BY_CARD, type openPast } from '#sandbox/salons/pastSales.ts';
import { emptyCart, productItem, withTaxes } from '#sandbox/engines/prices/items.ts';
import type { StoreOrder } from '#sandbox/model/storeOrders.ts';
import type { Tables } from '#sandbox/world/tables.ts';
import { addUp } from '#sandbox/engines/prices/amounts.ts';

interface Basket extends Pick<
  StoreOrder,
  'orderNumber' | 'clientId' | 'locationId' | 'shippingAddress' | 'createdAt'
> {
  products: { id: string; quantity: number }[];
}

/** Paid by card, as every order of the online store. */
export function placeOrder(tables: Tables, { sell }: ReturnType<typeof openPast>, basket: Basket) {
  const { products, ...facts } = basket;
  const { orderNumber, clientId, locationId, shippingAddress, createdAt } = facts;
  const cart = emptyCart(tables, locationId, clientId);
  // The line number keeps ids apart when a product occurs twice: order 1042 has store-1042-0 and
  // store-1042-1.
  const items = products.map(({ id: catalogId, quantity }, line) =>
    productItem(tables, cart, { id: `store-${orderNumber}-${line}`, catalogId, employeeId: null, quantity }),
  );
  const sale = sell(withTaxes(tables, { ...cart, items }), BY_CARD, createdAt);
  // The caller may spread a whole earlier order into the basket, so facts can hold an old id, sale
  // or status. The fields below must follow it to replace them.
  const order = tables.storeOrders.add({
    ...facts,
    id: tables.storeOrders.newId(cart.businessId),
    businessId: cart.businessId,
    saleId: sale.id,
    status: 'placed',
    deliveryType: shippingAddress ? 'shipping' : 'click_and_collect',
    shippingPrice: '0.00',
    items: items.map(({ id, catalogId: productId, name, quantity, listPrice: price }) => ({
      id,
      productId,
      name,
      quantity,
      price,
    })),
    total: addUp(tables.paymentsOfSale(sale.id), sale.places),
    history: [{ status: 'placed', at: createdAt, employeeId: null }],
  });
  return { order, sale };
}
