import type { BookableAsset, CalendarColumn } from '#src/calendar/state/CalendarState.ts';
import { BOOKABLE_ASSET_TYPE, type BookableAssetType } from '#src/calendar/wire.ts';

interface Person {
  id: string;
  name: string;
  sortingId?: number | null;
  lastAppointmentOn?: string | null;
}

/**
 * The columns that a choice stands for: team members in their order, then resources in theirs. "working" keeps the
 * whole team here; the hours of each day show who is off.
 */
export function resolveCalendarColumns(
  assets: readonly BookableAsset[],
  employees: readonly Person[],
  resources: readonly Person[],
): CalendarColumn[] {
  const columnsOf = (type: BookableAssetType, candidates: readonly Person[]) => {
    const ids = new Set(assets.flatMap((asset) => (asset.type === type ? [asset.id] : [])));
    const areAllWanted = ids.has('all') || (type === BOOKABLE_ASSET_TYPE.EMPLOYEE && ids.has('working'));
    return (
      candidates
        .filter(({ id }) => areAllWanted || ids.has(id))
        // People who have left one of their locations are listed a second time. Only their first column counts.
        .filter(({ id }, place, all) => all.findIndex((one) => one.id === id) === place)
        .toSorted((a, b) => (a.sortingId ?? 0) - (b.sortingId ?? 0))
        .map(({ id, name, lastAppointmentOn }) => ({
          type,
          id,
          name,
          ...(lastAppointmentOn && { isFormer: true }),
        }))
    );
  };
  return [
    ...columnsOf(BOOKABLE_ASSET_TYPE.EMPLOYEE, employees),
    ...columnsOf(BOOKABLE_ASSET_TYPE.RESOURCE, resources),
  ];
}
