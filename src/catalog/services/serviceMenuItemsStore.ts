import { menuChanges } from '#src/catalog/shared/menuChanges.ts';
import { ORDER_BY_SORTING_ID } from '#src/core/entities/orderBySortingId.ts';
import { queryAnew } from '#src/core/graphql/queryAnew.ts';
import type { MenuEntryFragment } from '#src/core/graphql/types.ts';
import { askFor, createRead } from '#src/core/rest/openReads.ts';
import { createResettableStore } from '#src/core/store/createResettableStore.ts';
import { dropAfterReset } from '#src/core/store/dataEpoch.ts';
import { isWholeEntry } from './menuGaps.ts';
import { type MenuCategory, type MenuItem, toMenuItem } from './MenuItem.ts';
import { services_serviceMenu } from './serviceMenu.graphql.ts';

/** The menu, whoever asks for it. */
export const menuRead = createRead();

/** The whole menu, archived entries included, for the pages that edit it. */
export const serviceMenuItemsStore = createResettableStore(
  () => ({
    catalogItems: [] as readonly MenuCategory[],
    isFetched: false,
    hasGaps: false,
    error: null as unknown,
  }),
  ({ get, set }) => {
    let newest = 0;
    return {
      /** Never rejects: after a failure `error` is set, and the known menu stays. */
      async refetchCatalogMenu() {
        const turn = ++newest;
        const { data, error } = await dropAfterReset(
          askFor(menuRead, () => queryAnew(services_serviceMenu, {})),
        );
        if (turn !== newest) return;
        if (!data) return set({ error });
        const entries = data.items.edges.map(({ node }) => node);
        const items = Map.groupBy(
          entries.filter(isWholeEntry).map(toMenuItem),
          ({ categoryId }) => categoryId,
        );
        set({
          catalogItems: data.categories.edges.map(({ node }) => ({
            ...node,
            items: items.get(node.id) ?? [],
          })),
          isFetched: true,
          hasGaps: !entries.every(isWholeEntry),
          error: null,
        });
      },

      /** Adds or replaces one saved entry; all other rows stay as they are. */
      putEntry(entry: MenuEntryFragment) {
        const saved = toMenuItem(entry);
        const isOther = ({ catalogItemId }: MenuItem) => catalogItemId !== saved.catalogItemId;
        const catalogItems = get().catalogItems.map((category) => {
          const items = category.items.filter(isOther);
          if (category.id === saved.categoryId)
            return { ...category, items: [...items, saved].toSorted(ORDER_BY_SORTING_ID) };
          return items.length < category.items.length ? { ...category, items } : category;
        });
        set({ catalogItems });
        menuChanges.announce();
      },
    };
  },
);
export const useServiceMenuItemsStore = serviceMenuItemsStore;

export const useMenuCategories = () => useServiceMenuItemsStore((state) => state.catalogItems);

export const allMenuItems = (categories: readonly MenuCategory[]) => categories.flatMap(({ items }) => items);

export const findMenuItem = (categories: readonly MenuCategory[], kind: MenuItem['kind'], id: string) =>
  allMenuItems(categories).find((item) => item.kind === kind && item.id === id);

/** Call it after a change. If reloading fails, the list shows that, and the change still counts as saved. */
export async function refetchServiceList() {
  menuChanges.announce();
  await serviceMenuItemsStore.refetchCatalogMenu();
}

/** The current menu from the server. */
export async function readMenu() {
  await serviceMenuItemsStore.refetchCatalogMenu();
  const { catalogItems, error } = serviceMenuItemsStore.getState();
  if (error) throw error;
  return catalogItems;
}

/** Whether the server has an entry of this name by now. */
export async function isOnMenu(kind: MenuItem['kind'], name: string) {
  menuChanges.announce();
  const items = allMenuItems(await readMenu());
  return items.some((item) => item.kind === kind && item.name === name.trim());
}
