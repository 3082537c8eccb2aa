/** What one kind of item has for the text in the search field, never for an earlier one. */
export interface Found<Item> {
  items: readonly Item[];
  /** Of all pages; not known while it loads. */
  count?: number;
  error?: unknown;
  retry: () => unknown;
  /** There while a further page waits. */
  loadMore?: () => void;
}
