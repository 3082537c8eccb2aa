/*
 * Sells small carts of two services, dated yesterday, and files the resulting sales under case
 * names. Paris and Riyadh get one plain cash sale each, while the main salon gets a refund, a
 * void, a failed refund and a sale with tips. The carts come from cartOf, which turns service
 * names into taxed items, and each sale is written by the same past till.
 */
import { emptyCart, serviceItem, withTaxes } from '#sandbox/engines/prices/items.ts';
import type { Cart } from '#sandbox/model/orders.ts';
import type { Sale } from '#sandbox/model/sales.ts';
import type { Filling } from '#sandbox/salons/Filling.ts';
import type { Site } from '#sandbox/salons/Site.ts';
import { BY_CARD, openPast } from '#sandbox/salons/pastSales.ts';

/** A few sales of yesterday, each with something to see. */
export default {
  tables: ['sales'],
  salons: ['main', 'Paris', 'Riyadh'],
  fill(site) {
    const { salon, cases, day } = site;
    const past = openPast(site, 400_000, 'B');
    const cash = past.paidBy('Cash')!;
    const sell = (cart: Cart, paid = cash) => past.sell(cart, paid, `${day(-1)}T14:20:00Z`);
    const keep = (name: string, { id }: Sale) => (cases[name] = { saleId: id });
    const twoServices = () => cartOf(site, ['Cut and finish', 'Skin fade']);
    if (salon !== 'main') return void keep(`a sale in ${salon}`, sell(twoServices()));

    const refunded = sell(twoServices());
    past.takeBack(refunded);
    // This case holds the original sale. The failed refund below holds what takeBack returns
    // instead.
    keep('a refunded sale', refunded);
    keep('a voided sale', past.cancel(sell(twoServices())));
    keep('a failed refund', past.takeBack(sell(twoServices(), BY_CARD), true));

    const cart = twoServices();
    // One tip for each item, to the employee who did it: 6.00 for the first and 3.00 for the
    // second.
    const tips = cart.items.map(({ id, employeeId }, index) => ({
      id: `${id}-tip`,
      employeeId,
      amount: index ? '3.00' : '6.00',
      channel: 'SALE' as const,
    }));
    keep('split tips, by card', sell({ ...cart, tips }, BY_CARD));
  },
} satisfies Filling;

/**
 * Uses the first location, the first pricing level and the first employee able to do the service.
 * A service that isn't found, or that nobody offers, throws.
 */
function cartOf({ tables, business: { id: businessId } }: Site, names: string[]): Cart {
  const empty = emptyCart(tables, tables.locationsOf(businessId)[0]!.id);
  const items = names.map((wanted) => {
    const service = tables.servicesOf(businessId).find(({ name }) => name === wanted)!;
    const employeeId = tables
      .employeesOf(businessId)
      .find(({ serviceIds }) => serviceIds.includes(service.id))!.id;
    return serviceItem(tables, empty, {
      id: tables.orderParts.newId(businessId),
      catalogId: tables.pricingLevelsOf(service.id)[0]!.id,
      employeeId,
    });
  });
  // Taxes are worked out once all items are in the cart.
  return withTaxes(tables, { ...empty, items });
}
