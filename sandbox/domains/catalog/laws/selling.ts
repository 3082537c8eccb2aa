// Products that are sold, brought back, taken home before they are paid, and ordered in the online store.
import type { Action } from '#sandbox/laws/Field.ts';
import { add, addDays, cents, sumOf } from '#sandbox/laws/numbers.ts';
import { hiddenIn } from '#sandbox/laws/desk.ts';
import { Refused, SALON } from '#sandbox/laws/requests.ts';
import { OWNER, PLACES, type Way } from '#sandbox/laws/Salon.ts';
import type { RefundableFragment } from '#src/core/graphql/types.ts';
import { refundItems } from '#src/checkout/refund/refund.graphql.ts';
import type { Goods, Storeroom } from './storeroom.ts';

/**
 * Three records of the storeroom tie these actions together. A sale at the till goes into sales,
 * from which returns and voids are drawn. A product taken home goes into unpaid until its day
 * comes. Meanwhile missing holds the difference between the books and the shelf, which each of
 * those two steps must keep right.
 */
export function selling(storeroom: Storeroom): Record<string, Action> {
  const { salon, random, desk, firstDay, places, missing, sales, unpaid } = storeroom;
  const { drawProduct, drawClient, inBooks, onShelf } = storeroom;
  const { tables, today, write, cart, pay, send } = salon;
  const { below, pick, chance } = random;

  return {
    async 'products sold'() {
      const place = pick(places);
      // One product can come up twice here, and then makes two entries and two items on the order.
      const handed = Array.from({ length: 1 + below(3) }, (): Goods => [
        place,
        drawProduct().id,
        1 + below(3),
      ]);
      let order = await cart({ client: chance(0.6) ? drawClient().id : null, place });
      // Items are added one after another, since each answer is the order that the next steps go
      // on with.
      for (const [, itemId, quantity] of handed)
        order = await write('addItemToOrder', {
          orderId: order.id,
          itemType: 'PRODUCT',
          itemId,
          quantity,
          employeeId: pick(desk.team(place))?.id,
        });
      // The discount follows the items and is sent as text: a draw of 7 makes "12" percent.
      if (chance(0.2))
        order = await write('setOrderDiscount', {
          orderId: order.id,
          discount: { type: 'PERCENTAGE', value: String(5 + below(20)) },
        });
      // Only the first place can take payment by terminal.
      const ways: Way[] = place === PLACES[0] ? ['CASH', 'OTHER', 'TERMINAL'] : ['CASH', 'OTHER'];
      const way = pick(ways);
      const { saleId, status } = await pay(order, way);
      if (!saleId) throw new Refused(`not sold: ${status}`);
      // Reached only with a sale id, so whatever is in the list was really sold.
      sales.push({ id: saleId, date: today(), place, way });
      return { did: 'products sold', handed };
    },
    async 'products brought back'() {
      const sold = pick(sales.filter(({ date }) => date >= addDays(today(), -10)));
      const sale = sold && tables.sales.need(sold.id);
      // A void doesn't take the sale out of the list, so the table is asked whether it still
      // stands.
      if (!sale || sale.voidance) return;
      const left: RefundableFragment = await salon.refundable(sale.id);
      const item = pick(left.items);
      // Each unit comes back with a chance of 0.7. With no refundable item left, item is undefined
      // and the list is empty, which ends the action below.
      const units = item?.units.filter(() => chance(0.7)) ?? [];
      const amount = sumOf(units);
      // The money goes back the way it came, and only if that way can still take the whole amount.
      // Units worth 2400 pence don't fit a limit of 20.00, which is 2000.
      const way = left.paymentMethods.find(({ type, limit }) => type === sold.way && cents(limit) >= amount);
      if (!item || !units.length || !way) return;
      const details = {
        saleId: sale.id,
        seenAmount: left.amount,
        paymentMethodId: way.paymentMethodId,
        employeeId: OWNER,
        reason: 'other',
      };
      const items = [{ id: item.id, units: units.map(({ number }) => number) }];
      // Each refund gets a fresh key, so that two refunds of the same item aren't taken for one
      // request sent twice.
      await salon.graphql(refundItems, {
        input: { idempotencyKey: crypto.randomUUID(), details, items, serviceChargeIds: [], withTips: false },
      });
      // The refundable item has the id of the item on the sale, and that one knows the product.
      // The pieces are negative because they come back over the till.
      const { catalogId } = sale.items.find(({ id }) => id === item.id)!;
      return { did: 'products brought back', handed: [[sold.place, catalogId!, -units.length]] };
    },
    async 'rung up by mistake'() {
      // Looks at the latest sale that qualifies and no further: if that one is void already,
      // nothing happens, even if an older one still stands.
      const sale = sales.findLast(({ date, way }) => date === today() && way !== 'TERMINAL');
      if (!sale || tables.sales.need(sale.id).voidance) return;
      await desk.voidSale(sale.id);
      return { did: 'rung up by mistake', isVoid: true };
    },
    async 'taken home, paid later'() {
      const place = pick(places);
      const { id: productId } = drawProduct();
      // Asks for the real shelf, not the books: with 3 pieces in the books and 3 missing there is
      // nothing to take.
      if (onShelf(place, productId) < 1) return;
      const order = await cart({ client: drawClient().id, place });
      await write('addItemToOrder', {
        orderId: order.id,
        itemType: 'PRODUCT',
        itemId: productId,
        employeeId: OWNER,
      });
      // Read after the item is added and just before the order is kept, so that the difference
      // shows what keeping it does to the stock. If the books stay at 5, one piece is added to
      // missing; if they fall to 4, none is.
      const before = inBooks(place, productId);
      await write('keepOrder', { orderId: order.id });
      // As long as the books don't know of it, a count misses it.
      add(missing, `${place} ${productId}`, 1 - (before - inBooks(place, productId)));
      unpaid.push({ orderId: order.id, place, productId, due: addDays(today(), 1 + below(6)) });
      return { did: 'taken home, paid later', goods: [[place, productId, -1]] };
    },
    async 'paid for what was taken home'() {
      const at = unpaid.findIndex(({ due }) => due <= today());
      if (at < 0) return;
      // Taken off the list first, so an order that is no longer open, or whose payment fails,
      // isn't tried again.
      const { orderId, place, productId } = unpaid.splice(at, 1)[0]!;
      const order = await salon.readOrder(orderId);
      const before = inBooks(place, productId);
      if (order.status !== 'OPEN' || !(await pay(order, 'CASH')).saleId) return;
      // The reverse of the step above: if the payment moves the books from 5 to 4, missing changes
      // by -1, and the piece counted when it was taken home is settled. If the books had already
      // dropped by then and stay as they are, nothing changes.
      add(missing, `${place} ${productId}`, inBooks(place, productId) - before);
      // It is on a receipt now, and left the shelf long ago.
      return { did: 'paid for what was taken home', goods: [[place, productId, 1]] };
    },
    async 'ordered in the online store'() {
      if (!tables.storeOrdersOf(SALON).length || chance(0.4)) return;
      await salon.control('store-orders', { quantity: 1 + below(3) });
      return { did: 'ordered in the online store' };
    },
    async 'bought on the store’s page'() {
      const field = `item-${drawProduct().id}`;
      const quantity = String(1 + below(3));
      const address = `/buy/fern-and-fold/products?${field}=${quantity}`;
      const { html } = await salon.page(address);
      // Takes the first way to pay that the page offers.
      const way = /name="way" value="([^"]+)"/.exec(html)?.[1];
      // Sold out.
      if (!way) return;
      const { firstName, email } = drawClient();
      // The hidden fields come first, so the values typed here win where a name is in both. A
      // client without an email gets a stand-by address.
      const form = {
        ...hiddenIn(html),
        [field]: quantity,
        way,
        firstName,
        email: email ?? 'ida@mail.example',
      };
      const { to } = await salon.page(address, form);
      if (!to) throw new Refused('not sold online');
      const isPaid = chance(0.7);
      // The base only lets a relative address be parsed; just the path is used.
      await salon.page(new URL(to, 'http://salon').pathname, { answer: isPaid ? 'pay' : 'decline' });
      return { did: isPaid ? 'bought on the store’s page' : 'ordered there, and not paid' };
    },
    async 'store order goes on'() {
      const order = pick(
        tables
          .storeOrdersOf(SALON)
          .filter(
            (one) =>
              one.createdAt > firstDay && ['placed', 'ready_for_pickup', 'shipped'].includes(one.status),
          ),
      );
      if (!order) return;
      const isShipped = order.deliveryType === 'shipping';
      // A placed order is shipped or made ready for pickup, and after that completed. One in four
      // ends early instead: a placed order or a pickup is cancelled, while one that has been
      // shipped is refunded.
      const next = order.status === 'placed' ? (isShipped ? 'shipped' : 'ready_for_pickup') : 'completed';
      const end = order.status === 'placed' || !isShipped ? 'cancelled' : 'refunded';
      const status = chance(0.25) ? end : next;
      await send('PATCH', `/api/pannock-backoffice-orders/${order.orderNumber}`, { status });
      return { did: `store order ${status}` };
    },
  };
}
