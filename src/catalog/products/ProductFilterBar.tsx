/*
 * Shows the toolbar above the product list and holds the drawer in which its filters are edited.
 * Search, sorting, chips and drawer all work on the one context behind useProductListFilters, so
 * they need ProductListFiltersProvider above them. The drawer route passes its form to
 * ProductFilters, while the chips get their texts from getProductListFilterLabel.
 */
import { useProductLabels } from '#src/catalog/inventory/useProductLabels.ts';
import { useStockLocations } from '#src/catalog/inventory/useStockLocations.ts';
import { __ } from '#src/catalog/texts.ts';
import { loadableWithRetry } from '#src/core/registry/loadableWithRetry.tsx';
import { FiltersButton } from '#src/shared-ui/filters-drawer/FiltersButton.tsx';
import { FiltersDrawer } from '#src/shared-ui/filters-drawer/FiltersDrawer.tsx';
import { ActiveFilterChips } from '#src/shared-ui/filters/ActiveFilterChips.tsx';
import { ListToolbar } from '#src/shared-ui/filters/filterFrames.tsx';
import { FilterSearch } from '#src/shared-ui/list-toolbar/FilterSearch.tsx';
import { FilterSortDropdown } from '#src/shared-ui/list-toolbar/FilterSortDropdown.tsx';
import {
  getProductListFilterLabel,
  PRODUCT_LIST_FILTER_KEYS,
  PRODUCT_LIST_SORT_OPTIONS,
  type ProductListFilters,
  useProductListFilters,
} from './productListFilters.tsx';

/**
 * The import runs when the loader is called, not when the toolbar's module loads, so the drawer's
 * fields don't delay the list.
 */
const ProductFilters = loadableWithRetry(() => import('./ProductFilters.tsx'));

/**
 * Shared by button, chips and drawer so that they cover the same keys. Search and sorting are not
 * among these and have their own controls.
 */
const binding = { useFiltersContext: useProductListFilters, keys: PRODUCT_LIST_FILTER_KEYS };

export function ProductFilterBar() {
  // Chips for these three keys take their names from the product labels. Locations come from their
  // own hook, and the stock filters have fixed texts.
  const labels = useProductLabels(
    useProductListFilters().hasEffectiveFilters(['brandIds', 'categoryIds', 'supplierIds']),
  );
  const getLabel = getProductListFilterLabel({ ...labels, locations: useStockLocations() });
  const sorting = (
    <FilterSortDropdown useFiltersContext={useProductListFilters} filters={PRODUCT_LIST_SORT_OPTIONS} />
  );
  return (
    <>
      <ListToolbar
        prefix={
          <>
            <FilterSearch
              useFiltersContext={useProductListFilters}
              searchKey="search"
              placeholder={__('Name, SKU or barcode')}
            />
            <FiltersButton {...binding} />
          </>
        }
        suffix={sorting}
      >
        <ActiveFilterChips {...binding} getLabel={getLabel} />
      </ListToolbar>
      <FiltersDrawer.Route<ProductListFilters> {...binding}>
        {(form) => <ProductFilters form={form} />}
      </FiltersDrawer.Route>
    </>
  );
}
