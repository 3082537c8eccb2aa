import { queryAnew } from '#src/core/graphql/queryAnew.ts';
import { createResettableStore } from '#src/core/store/createResettableStore.ts';
import { dropAfterReset } from '#src/core/store/dataEpoch.ts';
import { catalog_serviceGroups } from './catalogItems.graphql.ts';
import type { OfferCategory } from './catalogTerms.ts';

const PAGE_SIZE = 50;

export type ServiceCategory = OfferCategory & { description: string };

/** The menu's categories, page by page. */
export const serviceCategoriesStore = createResettableStore(
  () => ({
    categories: [] as readonly ServiceCategory[],
    hasNextPage: false,
    endCursor: null as string | null,
    error: null as unknown,
    isLoading: false,
    isLoadingMore: false,
  }),
  ({ get, set }) => {
    let newest = 0;

    async function readPage(after: string | null) {
      const turn = ++newest;
      set({ error: null, isLoading: !after, isLoadingMore: Boolean(after) });
      const { data, error } = await dropAfterReset(
        queryAnew(catalog_serviceGroups, { first: PAGE_SIZE, after }),
      );
      if (turn !== newest) return;
      if (!data) {
        set({ error, isLoading: false, isLoadingMore: false });
        throw error;
      }
      const { edges, pageInfo } = data.serviceGroups;
      const page = edges.map(({ node }) => node);
      const before = after ? get().categories.filter(({ id }) => !page.some((sent) => sent.id === id)) : [];
      set({
        categories: [...before, ...page],
        hasNextPage: pageInfo.hasNextPage,
        endCursor: pageInfo.endCursor,
        isLoading: false,
        isLoadingMore: false,
      });
    }

    return {
      loadCategories: () => readPage(null),
      async loadMoreCategories() {
        const { hasNextPage, endCursor, isLoading, isLoadingMore } = get();
        if (hasNextPage && !isLoading && !isLoadingMore) await readPage(endCursor);
      },
      addCategory: (category: ServiceCategory) =>
        set({ categories: [...get().categories.filter(({ id }) => id !== category.id), category] }),
    };
  },
);
export const useServiceCategoriesStore = serviceCategoriesStore;
