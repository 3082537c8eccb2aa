import { withoutKeys } from '#src/shared-ui/filters/filterValues.ts';
import { getSelectedCount, type RowsConfig } from '#src/shared-ui/row-selection/rowsConfig.ts';

export interface BulkProductOperation {
  operationFilters: object;
  /** Must not be 0: with empty filters the server could take that for all products. */
  count: number;
}

/** "All except these" refers to the filtered list, so its filters are sent too. */
export function toBulkProductOperation(
  selection: RowsConfig | null | undefined,
  filters: object,
  total: number,
): BulkProductOperation {
  if (!selection) return { operationFilters: {}, count: 0 };
  const operationFilters = selection.allSelected
    ? {
        excludedProductIds: selection.excluded,
        ...withoutKeys(filters, ['page', 'pageSize', 'sortBy', 'sortOrder']),
      }
    : { productIds: selection.included };
  return { operationFilters, count: getSelectedCount(selection, total) };
}
