import { useEffect } from 'react';
import { CATALOG_PATHS } from '#src/catalog/paths.ts';
import { redirectTo } from '#src/core/routing/navigation.ts';
import { useLocationValue, useRouteParams } from '#src/core/routing/useRouterLocation.ts';
import { useProductListFilters } from './productListFilters.tsx';

/** Where a notice of low stock leads. */
export function LocationLowStockRedirect() {
  const { locationId } = useRouteParams();
  useEffect(
    () => redirectTo(CATALOG_PATHS.PRODUCTS, { userState: { locationLowStock: locationId } }),
    [locationId],
  );
  return null;
}

/** Turns what the redirect has brought into filters, which can be seen, changed and passed on. */
export function useLowStockEntry() {
  const { setFilters } = useProductListFilters();
  const locationId = useLocationValue(
    ({ state }) => (state as { locationLowStock?: string } | null)?.locationLowStock,
  );
  useEffect(() => {
    if (!locationId) return;
    redirectTo(CATALOG_PATHS.PRODUCTS);
    setFilters({ locationIds: [locationId], lowStock: true });
  }, [locationId]);
}
