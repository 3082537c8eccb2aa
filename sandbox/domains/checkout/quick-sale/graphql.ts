/*
 * Reads and replaces the quick sale tiles of a location. Stored tiles hold just what to sell and
 * where it stands. Name, prices and details are worked out on reading, by putting the item in an
 * empty cart and pricing it. The same trial decides whether an item may be saved, so a tile is
 * accepted on the terms by which it is shown.
 */
import { offeredItems } from '#sandbox/engines/orders/fillCart.ts';
import { refusedOrder, sumOf } from '#sandbox/engines/prices/amounts.ts';
import { emptyCart } from '#sandbox/engines/prices/items.ts';
import { priceCart } from '#sandbox/engines/prices/priceCart.ts';
import { visibleLocation } from '#sandbox/engines/access/sight.ts';
import type { Resolvers } from '#sandbox/graphql/schema.ts';
import { Refusal } from '#sandbox/http/answers.ts';
import type { Visit } from '#sandbox/http/Visit.ts';
import type { Item, QuickSaleTile } from '#sandbox/model/orders.ts';
import type { Tables } from '#sandbox/world/tables.ts';
import { MOST_QUICK_SALE_ITEMS } from '#src/checkout/wire.ts';
import { authorOf } from '#sandbox/world/author.ts';

type Wanted = Pick<QuickSaleTile, 'itemType' | 'itemId'>;

/**
 * Besides building the details, the keys serve as the list of item types that a tile may have when
 * tiles are saved.
 */
const DETAILS: Record<Wanted['itemType'], (tables: Tables, itemId: string, first: Item) => object> = {
  SERVICE_PRICING_LEVEL: (_, __, { color }) => ({ __typename: 'Checkout_QuickSaleServiceDetails', color }),
  SERVICE_PACKAGE: (_, __, { color }) => ({ __typename: 'Checkout_QuickSaleBundleDetails', color }),
  PRODUCT: () => ({ __typename: 'Checkout_QuickSaleProductDetails', previewImageUrl: null }),
  MEMBERSHIP: (tables, id) => ({
    ...tables.membershipTemplates.need(id),
    __typename: 'Checkout_QuickSaleMembershipDetails',
  }),
  PACKAGE: (tables, id) => ({
    ...tables.packageTemplates.need(id),
    __typename: 'Checkout_QuickSalePackageDetails',
  }),
};

/** The item with the price it would have in an empty cart; nothing if it is no longer on sale. */
function offerOf(visit: Visit, locationId: string, wanted: Wanted) {
  const { tables } = visit;
  // This cart exists for pricing and isn't saved.
  const cart = emptyCart(tables, locationId);
  try {
    const offered = offeredItems(authorOf(visit), cart, wanted);
    const { items, totalBeforeDiscounts } = priceCart({ ...cart, items: offered });
    return {
      name: wanted.itemType === 'SERVICE_PACKAGE' ? tables.bundles.need(wanted.itemId).name : items[0]!.name,
      listPrice: totalBeforeDiscounts,
      salePrice: sumOf(
        items.map(({ totalPrice }) => totalPrice),
        cart.places,
      ),
      details: DETAILS[wanted.itemType](tables, wanted.itemId, items[0]!),
    };
  } catch (error) {
    // A refusal means the item can't be sold here. Other errors are passed on, so that a fault
    // doesn't look like a missing tile.
    if (error instanceof Refusal) return undefined;
    throw error;
  }
}

/**
 * A tile whose item is off sale is left out but stays stored, so it shows again once the item is
 * back.
 */
const tilesAt = (visit: Visit, locationId: string) =>
  visit.tables
    .quickSaleTilesAt(locationId)
    .toSorted((a, b) => a.sortingId - b.sortingId)
    .flatMap((tile) => {
      const offer = offerOf(visit, locationId, tile);
      return offer ? [{ ...tile, ...offer }] : [];
    });

export default {
  Query: {
    Checkout_quickSaleItems: (_, { locationId }: { locationId: string }, visit) => {
      visit.demand('CAN_CHECKOUT_SALES');
      return tilesAt(visit, visibleLocation(visit, locationId).id);
    },
  },

  Mutation: {
    Checkout_setQuickSaleItems: (_, { input }: { input: { locationId: string; items: Wanted[] } }, visit) => {
      const { quickSaleTiles, quickSaleTilesAt } = visit.tables;
      visit.demand('POINT_OF_SALE_SETTINGS');
      const { id: locationId, businessId } = visibleLocation(visit, input.locationId);
      // Duplicates are dropped before counting: A, B, A becomes A, B and uses two places.
      const items = [
        ...new Map(input.items.map((item) => [`${item.itemType} ${item.itemId}`, item])).values(),
      ];
      // The type is checked first, since pricing looks it up in the table of details.
      const isOffered = (item: Wanted) => item.itemType in DETAILS && offerOf(visit, locationId, item);
      if (items.length > MOST_QUICK_SALE_ITEMS || !items.every(isOffered))
        throw refusedOrder('ITEM_UNAVAILABLE', 'These items can’t be used for quick sale at this location.');
      // The old tiles go only after the new ones have passed, so a refusal leaves them untouched.
      // The list is copied because removing tiles could change it during the loop.
      for (const { id } of [...quickSaleTilesAt(locationId)]) quickSaleTiles.remove(id);
      for (const [index, item] of items.entries()) {
        const id = quickSaleTiles.newId(businessId);
        // Positions follow the list that was sent and start at 1. The fields after the spread win
        // over anything of the same name in the input.
        quickSaleTiles.add({ ...item, id, businessId, locationId, sortingId: index + 1 });
      }
      return tilesAt(visit, locationId);
    },
  },
} satisfies Resolvers;
