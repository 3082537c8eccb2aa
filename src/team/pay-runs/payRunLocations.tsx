/*
 * Works out which locations can be chosen for a pay run, and offers a notice with a retry for when
 * the check of closed locations fails.
 */
import { useSelector } from 'react-redux';
import { locationSelectors } from '#src/core/entities/locationSelectors.ts';
import { ReloadFailure } from '#src/shared-ui/loading/ReloadFailure.tsx';
import { __ } from '#src/team/texts.ts';
import { COMPENSATION_TYPES } from '#src/team/wire.ts';
import { openTotalOf } from './payRunItems.ts';
import { usePayRunItems } from './payRuns.ts';

/** The open locations, and those that have closed but still owe somebody money for this period. */
export function usePayRunLocations(periodId: string | undefined) {
  const locations = useSelector(locationSelectors.getLocationList);
  const hasClosed = locations.some(({ deletedAt }) => deletedAt);
  // Without a closed location there is nothing to check, so no question is asked. While there is
  // no answer yet the list is empty, and closed locations stay hidden.
  const { data = [], lastData = data, error, retry } = usePayRunItems(hasClosed ? { periodId } : undefined);
  // Any open amount other than zero counts, a negative one too.
  const owes = new Set(
    lastData
      .filter((item) => Number(openTotalOf(item, COMPENSATION_TYPES)) !== 0)
      .map(({ locationId }) => locationId),
  );
  return {
    locations: locations.filter(({ id, deletedAt }) => !deletedAt || owes.has(id)),
    onRetry: error ? retry : undefined,
  };
}

export const ClosedLocationsMissing = ({ onRetry }: { onRetry: () => unknown }) => (
  <ReloadFailure
    onRetry={onRetry}
    description={__('We couldn’t check whether closed locations still owe somebody money.')}
  />
);
