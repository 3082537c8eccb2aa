/** One way to sort an inventory list, as `FilterSortDropdown` takes it. */
export const sortOption = (sortBy: string, sortOrder: 'asc' | 'desc', readLabel: () => string) => ({
  sortBy,
  sortOrder,
  values: { sortBy, sortOrder },
  qaType: `${sortBy}-${sortOrder}`,
  get label() {
    return readLabel();
  },
});
