/*
 * Reads the existing locations from the store for people with access to all of them, and otherwise
 * the employee's own; the permission is checked again at each render.
 */
import { useSelector } from 'react-redux';
import { usePermissions } from '#src/accounts/access/PermissionsContext.tsx';
import { locationSelectors } from '#src/core/entities/locationSelectors.ts';
import type { StoreState } from '#src/core/store/store.ts';

/** The locations whose figures this person may see. */
export function useReachableLocations() {
  const { allLocations } = usePermissions();
  return useSelector((state: StoreState) =>
    allLocations
      ? locationSelectors.getExistingLocationList(state)
      : locationSelectors.getEmployeeLocationList(state),
  );
}
