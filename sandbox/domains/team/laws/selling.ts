// Work that is sold, and what becomes of it: commissions and tips follow.
import type { Action } from '#sandbox/laws/Field.ts';
import { cents, dateOf, pounds } from '#sandbox/laws/numbers.ts';
import { Refused } from '#sandbox/laws/requests.ts';
import { PLACES, type Way } from '#sandbox/laws/Salon.ts';
import type { Crew } from './crew.ts';

const WAYS = ['CASH', 'TERMINAL', 'OTHER'];

export function selling({ salon, random, desk, team, isEmployed, shiftsOf }: Crew): Record<string, Action> {
  const { tables, known, today, write } = salon;
  const { below, pick, chance } = random;
  const sales: string[] = [];
  // Draws from the last sales made by this set of actions, and gives nothing unless the desk still
  // finds the sale as it was sold. Callers have to expect undefined, as before the first sale.
  const pickRecent = (count: number) => {
    const sale = tables.sales.get(pick(sales.slice(-count)));
    return sale && desk.isAsSold(sale) ? sale : undefined;
  };

  return {
    async 'work sold'() {
      const seller = pick(
        team().filter((one) => one.serviceIds.length && isEmployed(one, today()) && shiftsOf(one).length),
      );
      if (!seller) return;
      const { place } = shiftsOf(seller)[0]!;
      const menu = desk.menuOf(seller, place);
      if (!menu.length) return;
      // Every write answers with the changed order, which replaces the former one, so that the
      // payment is made on the order with its items, discount and tip.
      let order = await salon.cart({ place });
      for (let count = 1 + below(2); count; count--) {
        const item = chance(0.8)
          ? { itemType: 'SERVICE_PRICING_LEVEL', itemId: pick(menu).id }
          : { itemType: 'PRODUCT', itemId: String(5000001 + below(15)) };
        order = await write('addItemToOrder', { orderId: order.id, ...item, employeeId: seller.id });
      }
      const discount = chance(0.25) ? pick([10, 20, 50]) : 0;
      if (discount)
        order = await write('setOrderDiscount', {
          orderId: order.id,
          discount: { type: 'PERCENTAGE', value: String(discount) },
        });
      if (chance(0.4))
        order = await write('setTipAmount', { orderId: order.id, amount: pounds(100 * (1 + below(10))) });
      // Only the first place takes the terminal, and there it is listed twice, which makes it two
      // draws in four.
      const ways: Way[] = place === PLACES[0] ? ['CASH', 'OTHER', 'TERMINAL', 'TERMINAL'] : ['CASH', 'OTHER'];
      const { saleId, status } = await salon.pay(order, pick(ways));
      // Thrown before the sale is remembered, so the list holds only ids of completed sales.
      if (!saleId) throw new Refused(`not sold: ${status}`);
      sales.push(saleId);
      // Also kept when it is 0, so each sale made here has an entry.
      known.discounts.set(saleId, discount);
      return { did: 'work sold' };
    },
    async 'work refunded'() {
      // Doesn't go through pickRecent: a sale that was refunded in part may come up again, and
      // what is left of it is asked for anew.
      const sale = tables.sales.get(pick(sales.slice(-40)));
      if (!sale || sale.voidance) return;
      const left = await salon.refundable(sale.id);
      const way = left.paymentMethods.find(({ type }: { type: string }) => WAYS.includes(type));
      // In pence, and never more than is left: with 12.50 left and 2000 drawn, Math.min(1250,
      // 2100) refunds 1250.
      const amount = chance(0.4) ? cents(left.amount) : Math.min(cents(left.amount), 100 + below(3000));
      if (!way || amount <= 0) return;
      await salon.refund(sale.id, left.amount, way.paymentMethodId, pounds(amount));
      return { did: 'work refunded' };
    },
    async 'work voided'() {
      const sale = pickRecent(12);
      if (!sale) return;
      await desk.voidSale(sale.id);
      return { did: 'work voided' };
    },
    async 'work credited to a colleague'() {
      const sale = pickRecent(25);
      if (!sale) return;
      const heir = pick(
        team().filter(
          ({ locationIds, serviceIds }) => serviceIds.length && locationIds.includes(sale.locationId),
        ),
      );
      if (!heir) return;
      // Whoever had the work is read before it is credited to the heir, as both may see their pay
      // change.
      const both = [heir.id, sale.items[0]!.employeeId];
      await desk.creditTo(sale, heir.id);
      return {
        did: 'work credited to a colleague',
        // The change reaches back to the day of the sale: for one of 3 March credited on 10 March,
        // the pay of these two may change from 3 March on, and nobody else's.
        mayChangePay: (id, day) => both.includes(id) && day >= dateOf(sale.createdAt),
      };
    },
  };
}
