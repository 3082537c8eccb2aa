import { clockedInKeepers } from '#src/calendar/shared/clockedIn.ts';
import { useCalendar } from '#src/calendar/state/useCalendar.ts';
import { AsideBoundary } from '#src/core/registry/AsideBoundary.tsx';

/** Keeps the list of clocked-in people up to date. If it fails, only the green dots on the columns are missing. */
export function ClockedInKeepers() {
  const locationId = useCalendar('params', ({ calendarLocationId }) => calendarLocationId);
  if (!locationId) return null;
  return clockedInKeepers.map((Keeper, index) => (
    <AsideBoundary key={index}>
      <Keeper locationId={locationId} />
    </AsideBoundary>
  ));
}
