import type { ReactNode } from 'react';
import { returnToList } from '#src/catalog/lists/returnToList.ts';
import { CATALOG_PATHS } from '#src/catalog/paths.ts';
import { createFiltersContext } from '#src/shared-ui/filters/createFiltersContext.ts';
import { FiltersProvider } from '#src/shared-ui/filters/FiltersProvider.tsx';

const PREFIX = 'stocktake-count';
const DEFAULTS = { page: 1, pageSize: 10, search: '', sortOrder: 'asc', sortBy: 'product_name', status: '' };

const stocktakeCountFilters = createFiltersContext<typeof DEFAULTS>();
export const useStocktakeCountFilters = stocktakeCountFilters.useContext;

export const StocktakeCountFiltersProvider = ({ children }: { children: ReactNode }) => (
  <FiltersProvider
    ContextInstance={stocktakeCountFilters.Context}
    prefix={PREFIX}
    useQsImplementation
    defaultValues={DEFAULTS}
  >
    {children}
  </FiltersProvider>
);

export const returnToStocktakes = () => returnToList(CATALOG_PATHS.STOCKTAKES, PREFIX);
