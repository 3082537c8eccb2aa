import { giveReward, spendReward } from '#sandbox/engines/rewards/giveReward.ts';
import { discountOfReward } from '#sandbox/engines/prices/rewards.ts';
import type { Cart, ItemType } from '#sandbox/model/orders.ts';
import type { Sale } from '#sandbox/model/sales.ts';
import type { Site } from '#sandbox/salons/Site.ts';
import { multiplyAmount, roundAmount } from '#src/localisation/money/money.ts';

/** A range of ids that nobody else uses. */
const FIRST_NUMBER = 300_000;

const VALUABLES: readonly ItemType[] = ['GIFT_CARD', 'VOUCHER'];

/** One point a pound. Of thousands of sales, this is quicker than what the program's rule gives in the end. */
const pointsOf = ({ items }: Sale) =>
  items.reduce((sum, { type, gross }) => sum + (VALUABLES.includes(type) ? 0 : Math.floor(Number(gross))), 0);

/** Past purchases that members paid for with points, never with more than they had on that day. */
export function openPurses({ tables, business: { id: businessId } }: Site) {
  const offer = tables
    .pointsOffersOf(businessId)
    .find(({ redemptionMethod }) => redemptionMethod === 'INCREMENTAL')!;
  const template = tables.rewardTemplates.need(offer.rewardTemplateId);
  const sales = tables.sales.where((sale) => sale.businessId === businessId && !sale.voidance);
  const refunded = new Set(sales.map(({ originalSaleId }) => originalSaleId));
  const earlier = sales
    .filter(({ id, originalSaleId }) => !originalSaleId && !refunded.has(id))
    .toSorted((one, other) => (one.createdAt < other.createdAt ? -1 : 1));
  const purses = new Map<string, number>();
  const move = (clientId: string, points: number) =>
    purses.set(clientId, (purses.get(clientId) ?? 0) + points);
  let seen = 0;
  let count = 0;

  return {
    /** How many steps of the reward a client could buy at this moment. Ask in the order of time. */
    stepsOf(clientId: string, at: string) {
      for (; earlier[seen] && earlier[seen]!.createdAt < at; seen++) {
        const sale = earlier[seen]!;
        if (sale.clientId) move(sale.clientId, pointsOf(sale));
      }
      return Math.floor((purses.get(clientId) ?? 0) / offer.basePoints);
    },

    worthOf: (steps: number) => Number(template.value) * steps,

    /** The sale gets the reward as a discount. */
    spend(cart: Cart & { clientId: string }, steps: number, at: string, sell: (cart: Cart) => Sale) {
      const { clientId } = cart;
      const points = -steps * offer.basePoints;
      move(clientId, points);
      tables.rewards.countFrom(FIRST_NUMBER + count++, businessId, () => {
        const value = roundAmount(multiplyAmount(template.value, steps), cart.places);
        const reward = giveReward(tables, template, clientId, at, { value });
        const discount = { ...discountOfReward(tables, reward), itemIds: cart.items.map(({ id }) => id) };
        spendReward(tables, reward.id, sell({ ...cart, discounts: [discount] }));
        tables.pointsEntries.add({
          id: reward.id,
          businessId,
          clientId,
          points,
          reason: 'reward',
          sourceId: reward.id,
          at,
        });
      });
    },
  };
}
