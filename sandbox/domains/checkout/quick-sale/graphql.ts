import { emptyCart, productItem, serviceItem } from '#sandbox/engines/prices/items.ts';
import { visibleLocation } from '#sandbox/engines/sight.ts';
import type { Resolvers } from '#sandbox/graphql/schema.ts';

export default {
  Query: {
    Checkout_quickSaleItems: (_, { locationId }: { locationId: string }, visit) => {
      const { tables } = visit;
      visit.demand('CAN_CHECKOUT_SALES');
      const cart = emptyCart(tables, visibleLocation(visit, locationId).id);
      return tables
        .quickSaleTilesAt(locationId)
        .toSorted((a, b) => a.sortingId - b.sortingId)
        .map((tile) => {
          const isProduct = tile.itemType === 'PRODUCT';
          const wanted = { id: tile.id, catalogId: tile.itemId, employeeId: null };
          const { name, listPrice, color } = (isProduct ? productItem : serviceItem)(tables, cart, wanted);
          const details = isProduct
            ? { __typename: 'Checkout_QuickSaleProductDetails', previewImageUrl: null }
            : { __typename: 'Checkout_QuickSaleServiceDetails', color };
          return { ...tile, name, listPrice, salePrice: listPrice, details };
        });
    },
  },
} satisfies Resolvers;
