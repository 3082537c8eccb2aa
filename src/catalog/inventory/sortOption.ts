/** An option for sorting an inventory list, in the format of `FilterSortDropdown`. */
export const sortOption = (sortBy: string, sortOrder: 'asc' | 'desc', readLabel: () => string) => ({
  sortBy,
  sortOrder,
  values: { sortBy, sortOrder },
  qaType: `${sortBy}-${sortOrder}`,
  get label() {
    return readLabel();
  },
});
