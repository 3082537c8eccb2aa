/*
 * Finds the best deal for each service that is about to be booked. Every asked item becomes a cart
 * item, takes on the price of its hour, and is then priced with the deals that fit. The client
 * gets the winning deal and its price, and items without a deal are missing from the answer. The
 * resolvers at the end only rename the fields of that deal.
 */
import {
  atBestDeal,
  atPriceOfHour,
  dealsForVisit,
  discountOfDeal,
  PEAK_PRICING_NAME,
} from '#sandbox/engines/prices/deals.ts';
import { emptyCart, serviceItem } from '#sandbox/engines/prices/items.ts';
import { priceCart } from '#sandbox/engines/prices/priceCart.ts';
import { visibleLocation } from '#sandbox/engines/access/sight.ts';
import type { Resolvers } from '#sandbox/graphql/schema.ts';
import type { Item, Portion } from '#sandbox/model/orders.ts';
import { readDay } from '#sandbox/world/wallClock.ts';
import { compareAmounts } from '#src/localisation/money/money.ts';
import { authorOf } from '#sandbox/world/author.ts';

interface Asked {
  locationId: string;
  date: string;
  items: { uuid: string; itemId: string; employeeId?: string | null; startInSeconds: number }[];
}

interface NamedDeal extends Portion {
  id: string;
  name: string;
  kind: 'DISCOUNT' | 'SMART_INCREASE' | 'SMART_DECREASE';
}

export default {
  Query: {
    Deals_applyBestDeal: (_, { input }: { input: Asked }, visit) => {
      const { tables, demand, own, world, words } = visit;
      demand('CAN_BOOK_APPOINTMENTS');
      const cart = emptyCart(tables, visibleLocation(visit, input.locationId).id);
      const date = readDay(input.date).toString();
      const moment = { today: authorOf(visit).today, now: world.clock.milliseconds };
      // Prices a cart that holds this one item, so the other items of the request have no
      // influence on the amount. That also makes the first item of the result the right one.
      const priced = (deal: NamedDeal, item: Item) => ({
        deal,
        dealPrice: priceCart({ ...cart, items: [item] }).items[0]!.totalPrice,
      });

      const discountedItems = input.items.flatMap(({ uuid, itemId, employeeId = null, startInSeconds }) => {
        // An itemId is the id of a pricing level, so the service whose ownership is checked is
        // reached through that level.
        own(tables.services, tables.pricingLevels.get(itemId)?.serviceId);
        const usual = serviceItem(tables, cart, { id: uuid, catalogId: itemId, employeeId });
        const time = { date, startInSeconds };
        // The order matters: the price of the hour goes on first, and the deal is looked for on
        // the item that results.
        const item = atBestDeal(tables, cart, atPriceOfHour(tables, cart, usual, time), time, moment);
        const [decrease] = item.discounts;
        // A price that depends on the hour settles the matter, and no other deal is compared.
        // Without one, each fitting deal replaces the discounts of the item in turn, and the
        // cheapest result comes first: of 46.40 and 58.00, the 46.40 wins.
        const ofHour = item.increase ?? decrease;
        const name = words.sale(decrease?.name ?? PEAK_PRICING_NAME);
        const [best] = ofHour
          ? [priced({ ...ofHour, name, kind: item.increase ? 'SMART_INCREASE' : 'SMART_DECREASE' }, item)]
          : dealsForVisit(tables, cart, item, time, moment)
              .map((deal) => discountOfDeal(tables, cart, deal))
              .map((discount) =>
                priced({ ...discount, kind: 'DISCOUNT' }, { ...item, discounts: [discount] }),
              )
              .toSorted((a, b) => compareAmounts(a.dealPrice, b.dealPrice));
        // An empty list makes flatMap drop the item. The uuid lets the caller match the remaining
        // ones to its request.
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
    discountType: ({ valueType }: NamedDeal) => valueType,
    discountValue: ({ value }: NamedDeal) => value,
    versionId: ({ id }: NamedDeal) => id,
  },
} satisfies Resolvers;
