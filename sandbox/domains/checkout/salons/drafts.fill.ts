/*
 * Prepares a handful of open orders, each stopped at a different stage: payments lined up but not
 * taken, a cart discount, a part payment, a card payment that waits for a code. Each starts as a
 * cart from cartOf, goes through the payment helpers if it needs them, and ends in keep, which
 * saves it. Salons other than the main one get the discounted cart only.
 */
import { balanceOf } from '#sandbox/engines/orders/balance.ts';
import { newOrder, saveOrder } from '#sandbox/engines/orders/orders.ts';
import { addItem, addServiceCharge } from '#sandbox/engines/orders/fillCart.ts';
import { lineUp, paymentMethodsOf } from '#sandbox/engines/orders/lineUp.ts';
import { takePayments } from '#sandbox/engines/orders/pay.ts';
import { TEST_CARDS } from '#sandbox/engines/payments/cards.ts';
import { manualDiscount, settle } from '#sandbox/engines/prices/discounts.ts';
import type { Order } from '#sandbox/model/orders.ts';
import type { Filling } from '#sandbox/salons/Filling.ts';
import type { Site } from '#sandbox/salons/Site.ts';
import type { Author } from '#sandbox/world/author.ts';

/** A few draft sales, each with something to see. */
export default {
  tables: ['orders', 'payments'],
  salons: ['main', 'Budapest', 'New York'],
  fill(site) {
    const { tables, business, salon, cases } = site;
    const author: Author = {
      tables,
      today: site.today,
      now: `${site.day(-1)}T15:00:00Z`,
      employeeId: null,
      publish() {},
    };
    // Clients and service charges are picked by their position, so another order in the tables
    // changes who and what these drafts show. Without a first or second client the draft is a
    // walk-in's.
    const [first, second, third] = tables.clientsOf(business.id);
    const [greenFee, outOfHours] = tables.serviceChargeTemplatesOf(business.id);
    // The cases are noted for the main salon only, so the other salons can't overwrite an entry of
    // the same name.
    const keep = (name: string, order: Order) => {
      const { id } = saveOrder(author, { ...order, status: 'OPEN' });
      if (salon === 'main') cases[name] = { orderId: id };
    };
    // Only lines the payment up; no money moves until takePayments. The method is found by its
    // name, and a salon without it makes this throw.
    const pay = (order: Order, name: string, amount: string) => {
      const { id, type } = paymentMethodsOf(author, order).find((method) => method.name === name)!;
      return lineUp(author, order, { amount, paymentMethodId: id, paymentMethodType: type });
    };
    const discounted = (order: Order, value: string): Order => ({
      ...order,
      discounts: [{ ...manualDiscount({ valueType: 'FIXED', value }), name: 'Cart discount' }],
    });

    // The discount equals the list price of one of three equal items, so two are left to pay.
    const threeForTwo = () => {
      const three = cartOf(site, author, null, ['Kids’ fringe', 'Kids’ fringe', 'Kids’ fringe']);
      return discounted(three, three.items[0]!.listPrice);
    };
    if (salon !== 'main')
      return keep('a cart discount', addServiceCharge(author, threeForTwo(), outOfHours!));

    const cared = cartOf(site, author, first?.id ?? null, ['Scalp treatment', 'Kids’ fringe']);
    // The charge is a copy with its own flat rate; the salon's template keeps the rate it had.
    const charged = addServiceCharge(author, cared, { ...greenFee!, flatRate: '0.50' });
    keep('payments lined up', pay(pay(charged, 'Card machine', '10.00'), 'Bank transfer', '5.50'));
    keep('a cart discount', threeForTwo());
    const coloured = cartOf(site, author, second?.id ?? null, ['Toner and blow-dry', 'Fringe trim']);
    keep('a part-paid draft', takePayments(author, pay(coloured, 'Cash', '20.00')));

    const card = tables
      .cardsNamingClient(third?.id ?? '')
      .find(({ last4 }) => last4 === TEST_CARDS.asksForCode.last4);
    // The last draft needs the test card that asks for a code. If the third client has none, it is
    // left out.
    if (!card) return;
    const trimmed = cartOf(site, author, card.clientId, ['Fringe trim']);
    const byCard = lineUp(author, trimmed, {
      amount: balanceOf(tables, trimmed).due,
      paymentMethodType: 'QUORVEL_PAY',
      paymentDetails: { quorvelPay: { cardId: card.id } },
    });
    keep('a pending code', takePayments(author, { ...byCard, status: 'OPEN' }));
  },
} satisfies Filling;

/**
 * Adds the named services one after another, each at its first level and by the first employee who
 * gives it, and settles the cart once at the end. A name that isn't on the menu throws.
 */
function cartOf({ tables, business }: Site, author: Author, clientId: string | null, names: string[]): Order {
  const [location] = tables.locationsOf(business.id);
  const filled = names.reduce(
    (order, wanted) => {
      const service = tables.servicesOf(business.id).find(({ name }) => name === wanted)!;
      const employeeId = tables
        .employeesOf(business.id)
        .find(({ serviceIds }) => serviceIds.includes(service.id))?.id;
      const itemId = tables.pricingLevelsOf(service.id)[0]!.id;
      return addItem(author, order, { itemType: 'SERVICE_PRICING_LEVEL', itemId, employeeId });
    },
    newOrder(author, location!.id, clientId),
  );
  return settle(author, filled);
}
