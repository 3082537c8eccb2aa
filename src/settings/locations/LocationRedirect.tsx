/*
 * Swaps the list prefix of the current path for the singular one, once on mount, keeping the rest
 * and the query. It draws nothing.
 */
import { useEffect } from 'react';
import { currentHistory } from '#src/core/routing/history.ts';
import { redirectTo } from '#src/core/routing/navigation.ts';
import { LOCATION_SETUP_PATHS } from '#src/settings/paths.ts';

/** "/setup/locations/7/…" shows what "/setup/location/7/…" does. */
export default function LocationRedirect() {
  useEffect(() => {
    const { pathname, search } = currentHistory().location;
    redirectTo(`/setup/location${pathname.slice(LOCATION_SETUP_PATHS.LIST.length)}${search}`);
  }, []);
  return null;
}
