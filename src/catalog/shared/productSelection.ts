/** With `allSelected`, `ids` are the exceptions. */
export interface ProductSelection {
  allSelected: boolean;
  ids: readonly string[];
}

export const countSelected = ({ allSelected, ids }: ProductSelection, total: number) =>
  allSelected ? Math.max(0, total - ids.length) : ids.length;

export const toggleProduct = ({ allSelected, ids }: ProductSelection, id: string): ProductSelection => ({
  allSelected,
  ids: ids.includes(id) ? ids.filter((other) => other !== id) : [...ids, id],
});

/** If every product is selected, the selection becomes "all"; if every one is excluded, it becomes empty. */
export const simplified = (selection: ProductSelection, total: number): ProductSelection =>
  total > 0 && selection.ids.length === total ? { allSelected: !selection.allSelected, ids: [] } : selection;
