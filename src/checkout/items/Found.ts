/** The search results of one kind of item. They always match the text in the search field, never an earlier one. */
export interface Found<Item> {
  items: readonly Item[];
  /** The total over all pages; missing while loading. */
  count?: number;
  error?: unknown;
  retry: () => unknown;
  /** Set if there is another page. */
  loadMore?: () => void;
}
