/*
 * Builds a store that reads categories in pages and keeps them as one list without repeated ids. A
 * first load replaces the list, and each further page is appended from the stored cursor. The
 * flags and the cursor in the state decide whether another page may be read.
 */
import { createResettableStore } from '#src/core/store/createResettableStore.ts';
import { dropAfterReset } from '#src/core/store/dataEpoch.ts';

const PAGE_SIZE = 50;

type ReadPage<Category> = (paging: { first: number; after: string | null }) => Promise<{
  data?: {
    edges: readonly { node: Category }[];
    pageInfo: { hasNextPage: boolean; endCursor: string | null };
  };
  error?: unknown;
}>;

/** Categories, page by page. */
export const createCategoriesStore = <Category extends { id: string }>(read: ReadPage<Category>) =>
  createResettableStore(
    () => ({
      categories: [] as readonly Category[],
      hasNextPage: false,
      endCursor: null as string | null,
      error: null as unknown,
      isLoading: false,
      isLoadingMore: false,
    }),
    ({ get, set }) => {
      // Number of the latest read. An older read that finishes afterwards sees a different number
      // and leaves the state alone.
      let newest = 0;

      async function readPage(after: string | null) {
        const turn = ++newest;
        set({ error: null, isLoading: !after, isLoadingMore: Boolean(after) });
        const { data, error } = await dropAfterReset(read({ first: PAGE_SIZE, after }));
        if (turn !== newest) return;
        if (!data) {
          set({ error, isLoading: false, isLoadingMore: false });
          throw error;
        }
        const { edges, pageInfo } = data;
        const page = edges.map(({ node }) => node);
        // A category that is sent again moves to its place in the new page: [a, b] followed by [b,
        // c] gives [a, b, c]. Without a cursor nothing earlier is kept.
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
        // Adding a category whose id is already listed replaces it and puts it at the end.
        addCategory: (category: Category) =>
          set({ categories: [...get().categories.filter(({ id }) => id !== category.id), category] }),
      };
    },
  );
