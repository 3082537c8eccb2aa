import { useMemo } from 'react';
import { useSelector } from 'react-redux';
import { useReachableLocations } from '#src/accounts/access/useReachableLocations.ts';
import { teamNameOf } from '#src/core/entities/Location.ts';
import { locationSelectors } from '#src/core/entities/locationSelectors.ts';

/** The locations whose stock the person may change, by the names that the team uses. */
export function useStockLocations() {
  const locations = useReachableLocations();
  return useMemo(() => locations.map((place) => ({ ...place, name: teamNameOf(place) })), [locations]);
}

/** For past events, which may concern a location that has since closed. */
export function useLocationNames() {
  const locations = useSelector(locationSelectors.getLocationList);
  return (id: string) => {
    const place = locations.find((one) => one.id === id);
    return place ? teamNameOf(place) : '';
  };
}
