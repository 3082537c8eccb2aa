/*
 * Places one more order in the online store of the home salon, modelled on its latest order. The
 * route picks a product and the next order number, and placeOrder records the sale and the order.
 * Ledgers, points, the message to the team and the published change come after that, because they
 * work with the finished sale or order.
 */
import { readCommand } from '#sandbox/control/readCommand.ts';
import { openPast } from '#sandbox/salons/pastSales.ts';
import { placeOrder } from '#sandbox/domains/checkout/store-orders/placeOrder.ts';
import { earnWithSale } from '#sandbox/engines/loyalty/earning.ts';
import { moveLedgers } from '#sandbox/engines/orders/pay.ts';
import { json, Refusal } from '#sandbox/http/answers.ts';
import { restDomain } from '#sandbox/http/routes.ts';
import type { Product } from '#sandbox/model/products.ts';
import { siteOf } from '#sandbox/salons/Site.ts';
import { authorFor } from '#sandbox/world/author.ts';

export default restDomain(
  {
    'POST /store-orders': (request) => {
      const { world, tables, body } = request;
      const { quantity = 1 } = readCommand(body, 'quantity') as { quantity?: number };
      const business = tables.businesses.need(world.home);
      const last = tables.storeOrdersOf(business.id).at(-1);
      if (!last) throw new Refusal(404, 'This salon has no online store.');
      const orderNumber = String(Number(last.orderNumber) + 1);
      // Prefers a product whose stock is tracked and that has a reorder point at the location of
      // the last order. If none fits, the first product of the last order is sold again.
      const isWatched = ({ reorderPoints, trackQuantity }: Product) =>
        trackQuantity && reorderPoints.some(({ location }) => location === last.locationId);
      const product = tables.productList(business.id, {}).rows.find(isWatched);
      // What the past has earned is worked out first, without this order.
      tables.pointsHistories.all();
      const site = siteOf({ tables, clock: world.clock, salon: '', counts: {}, cases: {} }, business);
      // The order number goes into both arguments, so each order gets its own: 1042 gives 391042
      // and S1042-.
      const past = openPast(site, 390_000 + Number(orderNumber), `S${orderNumber}-`);
      // Client, location and address come from the last order. The fields after the spread replace
      // its number, time and products.
      const { order, sale } = placeOrder(tables, past, {
        ...last,
        orderNumber,
        createdAt: world.clock.now().toString(),
        products: [{ id: product?.id ?? last.items[0]!.productId, quantity }],
      });
      const author = authorFor(request.world, business.id, null);
      moveLedgers(author, sale);
      earnWithSale(author, sale);
      const { businessId, locationId, clientId } = order;
      const concerned = { businessId, locationId, clientId, employeeIds: [] };
      author.tellTeam!({ ...concerned, type: 'store_order_placed', orderNumber });
      world.publish({ table: 'storeOrders', businessId, ids: [order.id] });
      return json(order);
    },
  },
  '/__sandbox',
);
