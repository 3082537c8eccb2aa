import { useSelector } from 'react-redux';
import { locationSelectors } from '#src/core/entities/locationSelectors.ts';
import type { StoreState } from '#src/core/store/store.ts';
import { usePermissions } from './PermissionsContext.tsx';

/** The locations whose sales, reports and stock this person may see. */
export function useReachableLocations() {
  const { allLocations } = usePermissions();
  return useSelector((state: StoreState) =>
    allLocations
      ? locationSelectors.getExistingLocationList(state)
      : locationSelectors.getEmployeeLocationList(state),
  );
}
