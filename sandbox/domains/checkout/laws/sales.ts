// Things are sold without a visit, and sales are corrected.
import type { Action } from '#sandbox/laws/Field.ts';
import { cents, pounds } from '#sandbox/laws/numbers.ts';
import { Refused, SALON } from '#sandbox/laws/requests.ts';
import { MAIN, type Till } from './till.ts';

/**
 * In cents. It is both the price of a card and what giftCards starts from.
 */
const GIFT_CARD = 5000;

export function salesAt(till: Till): Record<string, Action> {
  const { salon, random, desk, clients, sales, saleSince, sell, somebody, levelOf } = till;
  const { tables, today, write, cart, pay } = salon;
  const { below, pick, chance } = random;
  /** By the sale, what is left on the gift cards that were sold here. */
  const giftCards = new Map<string | null, number>();

  return {
    async 'sold to a walk-in'() {
      const who = somebody(MAIN);
      // What itemId means depends on the type: a product, the value of a gift card or a pricing
      // level. It is missing if the employee has nothing on the menu, and then no order is opened.
      const [itemType, itemId] = pick([
        ['PRODUCT', String(5000001 + below(15))],
        ['GIFT_CARD', pounds(GIFT_CARD)],
        ['SERVICE_PRICING_LEVEL', levelOf(who, MAIN)?.id],
      ] as const);
      if (!itemId) return;
      const { id: orderId } = await cart({ client: chance(0.5) ? pick(clients).id : null, place: MAIN });
      const order = await write('addItemToOrder', { orderId, itemType, itemId, employeeId: who.id });
      const isGiftCard = itemType === 'GIFT_CARD';
      const did = isGiftCard ? 'a gift card sold' : 'something sold';
      const step = await sell(order, pick(['CASH', 'TERMINAL'] as const), { place: MAIN, did });
      // sell adds its sale to the end of the list, so this must follow it directly to get the
      // right one.
      if (isGiftCard) giftCards.set(sales.at(-1)!.id, GIFT_CARD);
      return step;
    },
    async 'paid with a gift card'() {
      // Only cards whose sale was noted in giftCards will do, because what is left on others isn't
      // known here.
      const card = pick(
        tables
          .giftCardsOf(SALON)
          .filter(
            ({ saleId }) => saleId && giftCards.has(saleId) && desk.isAsSold(tables.sales.need(saleId)),
          ),
      );
      const who = somebody(MAIN);
      const level = levelOf(who, MAIN);
      if (!card || !level) return;
      const { id: orderId } = await cart({ client: pick(clients).id, place: MAIN });
      const order = await write('addItemToOrder', {
        orderId,
        itemType: 'SERVICE_PRICING_LEVEL',
        itemId: level.id,
        employeeId: who.id,
      });
      const left = giftCards.get(card.saleId)!;
      // With 5000 on the card, an order of 3000 uses 3000 and leaves 2000. The next order of 3000
      // uses those 2000, and 1000 is paid in cash.
      const use = Math.min(cents(order.leftToPay), left);
      if (use < 100) return;
      const details = { giftCard: { giftCardCode: card.code } };
      // The card is charged first, so that cash covers only the rest.
      const rest = await salon.addPayment(order, 'GIFT_CARD', pounds(use), details);
      const { saleId, status } = await pay(rest, 'CASH');
      if (!saleId) throw new Refused(`not sold: ${status}`);
      // Lowered only once the sale is made. That sale isn't added to the till's sales, so the
      // actions below, which choose from that list, don't pick it.
      giftCards.set(card.saleId, left - use);
      return {
        did: 'paid with a gift card',
        moved: [
          [MAIN, 'GIFT_CARD', use],
          [MAIN, 'CASH', cents(rest.leftToPay)],
        ],
        isEnding: true,
      };
    },

    async refunded() {
      const sale = saleSince(6);
      if (!sale) return;
      const left = await salon.refundable(sale.id);
      const ways: { type: string; paymentMethodId: string }[] = left.paymentMethods;
      // Ways such as GIFT_CARD are left out. Without a fitting way there is no refund.
      const way = pick(ways.filter(({ type }) => ['CASH', 'TERMINAL', 'OTHER'].includes(type)));
      // Sometimes all that is left, otherwise a smaller sum that can't exceed it: with 1500 left,
      // a draw of 800 refunds 900 and a draw of 1800 refunds 1500.
      const amount = chance(0.3) ? cents(left.amount) : Math.min(cents(left.amount), 100 + below(2000));
      if (!way || amount <= 0) return;
      await salon.refund(sale.id, left.amount, way.paymentMethodId, pounds(amount));
      return { did: `refunded by ${way.type}`, moved: [[sale.place, way.type, -amount]] };
    },
    async voided() {
      // The latest cash sale of today. One that is voided already stays in the list, hence the
      // check of voidance.
      const sale = sales.findLast(({ date, way }) => date === today() && way === 'CASH');
      if (!sale || chance(0.7) || tables.sales.need(sale.id).voidance) return;
      await desk.voidSale(sale.id);
      // With isVoid the laws on unexplained money, on movements, on past days and on the diary
      // pass over the step. Those on wallets still hold.
      return { did: 'voided', isVoid: true };
    },
    async 'credited to a colleague'() {
      // No moved is returned: the credit changes who did the work, and payments must stay as they
      // are.
      const sale = saleSince(3, ({ id }) => desk.isAsSold(tables.sales.need(id)));
      if (!sale) return;
      await desk.creditTo(tables.sales.need(sale.id), pick(desk.team(MAIN)).id);
      return { did: 'credited to a colleague' };
    },
    async 'a price goes up'() {
      if (chance(0.7)) return;
      const { id } = pick(desk.menu);
      // Ten percent more, rounded to whole cents: 1999 becomes 2199. Prices that were named before
      // stay as they are in the till's map, so visits booked earlier are still held to them.
      const price = pounds(Math.round(cents(tables.pricingLevels.need(id).price) * 1.1));
      tables.pricingLevels.change(id, { price });
      return { did: 'a price goes up' };
    },
  };
}
