/*
 * Holds the menu used for booking and selling, and turns it into offer items for a team member and
 * a location. `fetch` loads everything in one query and derives the list, the groups by location
 * and the dictionary of pricing levels from the same entries, so the three agree. Readers get
 * their items either from these lists or, if `shouldUseDmlSelectors` is set, from the entity
 * tables in the Redux store. `getOfferItems` does this once on demand, while `useOfferItems`
 * subscribes a component to it.
 */
import { useMemo } from 'react';
import { useSelector } from 'react-redux';
import {
  buildCatalogItemsDictBySplId,
  type CatalogItem,
  groupCatalogItemsByLocation,
  type PricingLevelRow,
  toOfferItems,
} from '#src/catalog/services/catalogItems.ts';
import { keepWholeEntries } from '#src/catalog/services/menuGaps.ts';
import { offerCatalogItemSelectors } from '#src/catalog/services/offerCatalogItemSelectors.ts';
import { n__ } from '#src/catalog/texts.ts';
import { providerSelectors } from '#src/core/entities/providerSelectors.ts';
import { queryAnew } from '#src/core/graphql/queryAnew.ts';
import { createResettableStore } from '#src/core/store/createResettableStore.ts';
import { dropAfterReset } from '#src/core/store/dataEpoch.ts';
import { store, type StoreState } from '#src/core/store/store.ts';
import { catalog_catalogItems } from './catalogItems.graphql.ts';
import type { OfferedBy } from './catalogTerms.ts';
import type { OfferItem } from './OfferItem.ts';

const { getOfferCatalogItemList } = offerCatalogItemSelectors;

/**
 * The query asks for the first so many entries and no further page is requested, so this number
 * must stay above the size of any menu.
 */
const WHOLE_MENU = 99_999;

export const formatServicesCount = (servicesCount: number) =>
  n__('%{servicesCount} service', '%{servicesCount} services', servicesCount, { servicesCount });

interface OfferCatalogState {
  /** If true, selectors read the entity tables filled by `readOfferCatalog`, instead of the lists here. */
  shouldUseDmlSelectors: boolean;
  catalogItemsList: readonly CatalogItem[];
  catalogItemsPerLocationDict: Readonly<Record<string, readonly CatalogItem[]>>;
  catalogItemsDictBySplId: Readonly<Record<string, PricingLevelRow>>;
  isLoading: boolean;
  isFetched: boolean;
  error: unknown;
}

type Read = () => OfferCatalogState;

/**
 * An empty or null `employeeId` becomes undefined, so "anyone" has a single form for
 * `toOfferItems`. One catalog item can yield several offers or none, hence `flatMap`. A location
 * without entries gives an empty list.
 */
const offersOf = (
  items: readonly CatalogItem[] = [],
  places: number,
  { employeeId, locationId }: OfferedBy,
) => items.flatMap((item) => toOfferItems(item, places, { employeeId: employeeId || undefined, locationId }));

/**
 * Takes `get` instead of using the store directly, so it works with any holder of this state. It
 * reads a snapshot and returns a new array each time in list mode; components that need a stable
 * object use `useOfferItems`.
 */
export function getOfferItemsForEmployeeAndLocation(get: Read, by: OfferedBy): OfferItem[] {
  const { shouldUseDmlSelectors, catalogItemsPerLocationDict } = get();
  return shouldUseDmlSelectors
    ? getOfferCatalogItemList(store.getState(), by.employeeId, by.locationId)
    : offersOf(
        catalogItemsPerLocationDict[by.locationId ?? ''],
        providerSelectors.getCurrencyPlaces(store.getState()),
        by,
      );
}

/** Leaves the lists by location as they are. */
export function upsertCatalogItems(
  items: readonly CatalogItem[],
  get: Read,
  set: (values: Partial<OfferCatalogState>) => void,
) {
  // The list is read again for every item, so an id that occurs twice in `items` is added once and
  // then replaced, and the last one wins. A known item keeps its position and a new one goes to
  // the end. `with` copies the array, so earlier snapshots don't change.
  for (const item of items) {
    const list = get().catalogItemsList;
    const place = list.findIndex(({ id }) => id === item.id);
    set({ catalogItemsList: place < 0 ? [...list, item] : list.with(place, item) });
  }
  // Rebuilt once after the loop, from the complete list, because replacing an item may also remove
  // pricing levels.
  set({ catalogItemsDictBySplId: buildCatalogItemsDictBySplId(get().catalogItemsList) });
}

/** The menu for booking and selling. */
export const offerCatalogStore = createResettableStore(
  (): OfferCatalogState => ({
    shouldUseDmlSelectors: false,
    catalogItemsList: [],
    catalogItemsPerLocationDict: {},
    catalogItemsDictBySplId: {},
    isLoading: false,
    isFetched: false,
    error: null,
  }),
  ({ get, set, getGeneration }) => {
    // Remembers the request in progress together with the store generation in which it began, so
    // that `fetch` can tell whether it may be joined.
    let running: { generation: number; done: Promise<void> } | undefined;

    async function read() {
      set({ isLoading: true, error: null });
      const { data, error } = await dropAfterReset(queryAnew(catalog_catalogItems, { first: WHOLE_MENU }));
      // Cleared before the result is examined, so that after a failure the next `fetch` sends a
      // new request instead of returning the rejected promise.
      running = undefined;
      if (!data) {
        set({ isLoading: false, error });
        // The error is both kept in the state for display and thrown, so whoever awaits `fetch`
        // must handle the rejection. The previous lists are left untouched.
        throw error;
      }
      const items = keepWholeEntries(data.catalogItems.edges.map(({ node }) => node));
      set({
        isLoading: false,
        isFetched: true,
        catalogItemsList: items,
        catalogItemsPerLocationDict: groupCatalogItemsByLocation(items),
        catalogItemsDictBySplId: buildCatalogItemsDictBySplId(items),
      });
    }

    return {
      /** Reloads the whole menu, or joins a request that is already running. The known menu stays until then. */
      fetch() {
        // A request from before a reset has another generation and isn't joined. `read` runs up to
        // its first `await` before `running` is assigned, and clears it only afterwards, so the
        // two can't overtake each other.
        if (running?.generation !== getGeneration()) running = { generation: getGeneration(), done: read() };
        return running.done;
      },
      setShouldUseDmlSelectors: (shouldUseDmlSelectors: boolean) => set({ shouldUseDmlSelectors }),
      getOfferItems: (by: OfferedBy) => getOfferItemsForEmployeeAndLocation(get, by),
      upsert(items: readonly CatalogItem[]) {
        // `upsertCatalogItems` leaves the groups by location alone, so they are rebuilt here from
        // the merged list; otherwise `useOfferItems` would go on showing the old entries.
        upsertCatalogItems(items, get, set);
        set({ catalogItemsPerLocationDict: groupCatalogItemsByLocation(get().catalogItemsList) });
      },
    };
  },
);
export const useOfferCatalogStore = offerCatalogStore;

/**
 * What can be booked with a team member, or with anyone, at a location. The list stays the same object until the menu
 * changes.
 */
export function useOfferItems({ employeeId, locationId }: OfferedBy): OfferItem[] {
  const usesTables = useOfferCatalogStore((state) => state.shouldUseDmlSelectors);
  const items = useOfferCatalogStore((state) => state.catalogItemsPerLocationDict[locationId ?? '']);
  const places = useSelector(providerSelectors.getCurrencyPlaces);
  // Returns undefined while the lists are in use, so changes to the entity tables cause no render
  // then.
  const stored = useSelector((state: StoreState) =>
    usesTables ? getOfferCatalogItemList(state, employeeId, locationId) : undefined,
  );
  // `employeeId` and `locationId` are listed one by one because the object that holds them may be
  // new on each render.
  return useMemo(
    () => stored ?? offersOf(items, places, { employeeId, locationId }),
    [stored, items, places, employeeId, locationId],
  );
}
