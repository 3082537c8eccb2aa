import { withoutKeys } from '#src/shared-ui/filters/filterValues.ts';
import { getSelectedCount, type RowsConfig } from '#src/shared-ui/row-selection/rowsConfig.ts';

export interface BulkProductOperation {
  operationFilters: object;
  /** With 0 it must not be sent: empty filters could be taken for every product. */
  count: number;
}

/** "All but these" means the filtered list, so its filters go along. */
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
