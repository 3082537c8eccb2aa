import { emptyCart, increaseFor, isInScope, serviceItem } from '#sandbox/engines/prices/items.ts';
import { priceCart } from '#sandbox/engines/prices/priceCart.ts';
import { visibleLocation } from '#sandbox/engines/sight.ts';
import type { Resolvers } from '#sandbox/graphql/schema.ts';
import type { Deal } from '#sandbox/model/deals.ts';
import type { Item } from '#sandbox/model/orders.ts';
import { readDay } from '#sandbox/world/wallClock.ts';
import { compareAmounts } from '#src/localisation/money/money.ts';

interface Asked {
  locationId: string;
  date: string;
  items: { uuid: string; itemId: string; employeeId?: string | null; startInSeconds: number }[];
}

export default {
  Query: {
    Deals_applyBestDeal: (_, { input }: { input: Asked }, visit) => {
      const { tables, demand, own } = visit;
      demand('CAN_BOOK_APPOINTMENTS');
      const cart = emptyCart(tables, visibleLocation(visit, input.locationId).id);
      const date = readDay(input.date).toString();
      const discounts = tables
        .dealsOf(cart.businessId)
        .filter(({ kind, active }) => active && kind === 'DISCOUNT');
      const priced = (deal: Deal, item: Item) => ({
        deal,
        dealPrice: priceCart({ ...cart, items: [item] }).items[0]!.totalPrice,
      });

      const discountedItems = input.items.flatMap(({ uuid, itemId, employeeId = null, startInSeconds }) => {
        own(tables.services, tables.pricingLevels.get(itemId)?.serviceId);
        const item = serviceItem(tables, cart, { id: uuid, catalogId: itemId, employeeId });
        const increase = increaseFor(tables, cart, item, date, startInSeconds);
        const [best] = increase
          ? [priced(tables.deals.need(increase.id), { ...item, increase })]
          : discounts
              .filter((deal) => isInScope(deal, item))
              .map((deal) => priced(deal, { ...item, discounts: [{ ...deal, type: 'PREDEFINED' }] }))
              .toSorted((a, b) => compareAmounts(a.dealPrice, b.dealPrice));
        return best
          ? {
              ...best,
              uuid,
              itemId,
              itemType: item.type,
              employeeIds: employeeId ? [employeeId] : [],
              subItems: [],
            }
          : [];
      });
      return { discountedItems };
    },
  },

  Deals_Deal: {
    discountType: ({ valueType }: Deal) => valueType,
    discountValue: ({ value }: Deal) => value,
    versionId: ({ id }: Deal) => id,
  },
} satisfies Resolvers;
