/*
 * Renders the toolbar above the stock order list: search, filter button, sorting and a chip for
 * each active filter, plus the drawer in which the filters are edited. The parts share no props
 * about the current values. Each is handed the hook `useStockOrdersFilters` and reads or changes
 * the same filters through it, so the bar must be rendered inside their provider.
 */
import {
  getStockOrderFilterLabel,
  STOCK_ORDER_FILTER_KEYS,
  STOCK_ORDER_SORT_OPTIONS,
  useStockOrdersFilters,
} from '#src/catalog/inventory/stockOrderFilters.tsx';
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
import { useIsMobile } from '#src/shared-ui/viewport/useIsMobile.ts';

/**
 * Loaded separately, because the contents are needed only when the drawer route renders them.
 */
const StockOrderFilters = loadableWithRetry(() => import('./StockOrderFilters.tsx'));

/**
 * The button, the chips and the drawer must agree on the same filter keys, so they get them from
 * one object.
 */
const binding = { useFiltersContext: useStockOrdersFilters, keys: STOCK_ORDER_FILTER_KEYS };

export function StockOrderFilterBar() {
  const isMobile = useIsMobile();
  // Supplier names are needed here only to label chips, so the hook is told whether a supplier
  // filter is in effect.
  const { productSuppliers } = useProductLabels(useStockOrdersFilters().hasEffectiveFilters(['supplierIds']));
  const labelOf = getStockOrderFilterLabel({ productSuppliers, locations: useStockLocations() });
  const sorting = (
    <FilterSortDropdown useFiltersContext={useStockOrdersFilters} filters={STOCK_ORDER_SORT_OPTIONS} />
  );
  const search = (
    <FilterSearch
      useFiltersContext={useStockOrdersFilters}
      searchKey="search"
      placeholder={__('Order number or supplier')}
    />
  );
  return (
    <>
      <ListToolbar
        prefix={
          <>
            {search}
            <FiltersButton {...binding} />
            {isMobile && sorting}
          </>
        }
        suffix={!isMobile && sorting}
      >
        <ActiveFilterChips {...binding} getLabel={(key, value) => labelOf(key, String(value))} />
      </ListToolbar>
      <FiltersDrawer.Route {...binding}>{() => <StockOrderFilters />}</FiltersDrawer.Route>
    </>
  );
}
