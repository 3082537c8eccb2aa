import { visibilityFiltersStore } from '#src/calendar/state/visibilityFiltersStore.ts';
import { stableKey } from '#src/core/store/stableKey.ts';
import type { ColumnDay } from './columnDayStore.ts';

// Every column's and day's key includes this one, so it is calculated once per set of filters.
const fingerprints = new WeakMap<object, string>();

function getFingerprint(): string {
  const { visibilityFilters } = visibilityFiltersStore.getState();
  let fingerprint = fingerprints.get(visibilityFilters);
  if (fingerprint === undefined) {
    fingerprint = stableKey(visibilityFilters, { ignoreListOrder: true });
    fingerprints.set(visibilityFilters, fingerprint);
  }
  return fingerprint;
}

type Day = Pick<ColumnDay, 'locationId' | 'date'>;

/** Part of the cache keys, so that data loaded under other filters is never reused for these. */
export const dayCacheKeyBase = ({ locationId, date }: Day) => `${locationId},${date},`;

export const columnCacheKey = ({ bookableAsset: { type, id }, ...day }: ColumnDay) =>
  `${dayCacheKeyBase(day)}${type},${id},${getFingerprint()}`;

export const dayTotalCacheKey = (day: Day) => `${dayCacheKeyBase(day)}total:1,${getFingerprint()}`;
