/*
 * Holds the quick sale tiles by location, reads them from the server and writes an edited set
 * back. Components get them through the hook at the end, which triggers the read and filters by
 * the search text. Reads and saves share one counter, so a read's answer is dropped once a later
 * read or save has overtaken it. A save merges with the stored list instead of overwriting it.
 */
import { quickSaleItems } from '#src/checkout/data/orderItems.graphql.ts';
import { foundIn } from '#src/checkout/items/useWholeList.ts';
import { useCheckoutOrderContext } from '#src/checkout/new-sale/CheckoutOrderContext.ts';
import { mainGraphqlClient } from '#src/core/graphql/mainGraphqlClient.ts';
import { queryAnew, readOrThrow } from '#src/core/graphql/queryAnew.ts';
import type { QuickSaleItemFieldsFragment } from '#src/core/graphql/types.ts';
import { useStoreRead } from '#src/core/hooks/useStoreRead.ts';
import { createResettableStore } from '#src/core/store/createResettableStore.ts';
import { joinChanges } from '#src/core/values/joinChanges.ts';
import { writeJoined } from '#src/core/rest/joinedWrites.ts';
import { setQuickSaleItems } from './quickSale.graphql.ts';

export type QuickSaleItem = QuickSaleItemFieldsFragment;

type Tile = Pick<QuickSaleItem, 'itemType' | 'itemId'>;

/**
 * Two tiles count as the same when type and id both match, whatever their name or price.
 */
export const keyOf = ({ itemType, itemId }: Tile) => `${itemType} ${itemId}`;

interface Tiles {
  items?: readonly QuickSaleItem[];
  error?: unknown;
}

type ByLocation = Partial<Record<string, Tiles>>;

/**
 * Shared by all locations: starting a read for one location also drops a pending answer for
 * another.
 */
let newest = 0;

/** The next sale shows a location's tiles at once, while they are read again. */
export const quickSaleStore = createResettableStore(
  (): ByLocation => ({}),
  ({ get, set, getGeneration }) => ({
    async read(locationId: string) {
      const [turn, generation] = [++newest, getGeneration()];
      const items = get()[locationId]?.items;
      // Clears an earlier error but keeps the known tiles on show while the query runs.
      set({ [locationId]: { items } });
      const { data, error } = await queryAnew(quickSaleItems, { locationId });
      // An overtaken read, or one from an earlier generation of the store, must not write. A
      // failed read keeps the old tiles next to its error.
      if (turn === newest && generation === getGeneration())
        set({ [locationId]: { items: data?.quickSaleItems ?? items, error } });
    },

    /** Keeps the tiles that a colleague has added or removed since `before`. */
    async save(locationId: string, before: readonly Tile[], chosen: readonly Tile[]) {
      const read = () => readOrThrow(quickSaleItems, { locationId });
      const { data, error } = await writeJoined(read, ({ quickSaleItems: stored }) => {
        // Chosen tiles come last, so they win over stored ones with the same key. Both lists go in
        // because a joined key may come from either.
        const byKey = new Map([...stored, ...chosen].map((tile) => [keyOf(tile), tile]));
        const [first, mine, now] = [before, chosen, stored].map((tiles) => tiles.map(keyOf));
        const { joined } = joinChanges({ before: first, mine, stored: now });
        const items = (joined ?? []).map((key) => byKey.get(key)!);
        const input = { locationId, items: items.map(({ itemType, itemId }) => ({ itemType, itemId })) };
        return mainGraphqlClient.mutation(setQuickSaleItems, { input }).toPromise();
      });
      if (!data) throw error;
      // Makes a read that began before this point lose, or its older list could replace the saved
      // one.
      newest += 1;
      set({ [locationId]: { items: data.quickSaleItems } });
    },
  }),
);

export function useFoundQuickSaleItems(search: string) {
  const { locationId } = useCheckoutOrderContext();
  const { items, error } = quickSaleStore((state) => state[locationId]) ?? {};
  useStoreRead(async () => locationId && quickSaleStore.read(locationId), locationId);
  return foundIn(items, search, {
    error: items ? undefined : error,
    retry: () => quickSaleStore.read(locationId),
  });
}
