import { useEffect, useEffectEvent } from 'react';
import { CATALOG_PATHS } from '#src/catalog/paths.ts';
import { redirectTo } from '#src/core/routing/navigation.ts';
import { useLocationValue, useRouteParams } from '#src/core/routing/useRouterLocation.ts';
import { useProductListFilters } from './productListFilters.tsx';

/** The target of a notification about low stock. */
export function LocationLowStockRedirect() {
  const { locationId } = useRouteParams();
  useEffect(
    () => redirectTo(CATALOG_PATHS.PRODUCTS, { userState: { locationLowStock: locationId } }),
    [locationId],
  );
  return null;
}

/** Converts the redirect's values to normal filters, which can be seen, changed and shared. */
export function useLowStockEntry() {
  const { setFilters } = useProductListFilters();
  const locationId = useLocationValue(
    ({ state }) => (state as { locationLowStock?: string } | null)?.locationLowStock,
  );
  const filter = useEffectEvent(() => {
    if (!locationId) return;
    redirectTo(CATALOG_PATHS.PRODUCTS);
    setFilters({ locationIds: [locationId], lowStock: true });
  });
  useEffect(() => filter(), [locationId]);
}
