import { clockedInKeepers } from '#src/calendar/shared/clockedIn.ts';
import { useCalendar } from '#src/calendar/state/useCalendar.ts';
import { AsideBoundary } from '#src/core/registry/AsideBoundary.tsx';

/** Without them no column has a green dot; everything else stays as it is. */
export function ClockedInKeepers() {
  const locationId = useCalendar('params', ({ calendarLocationId }) => calendarLocationId);
  if (!locationId) return null;
  return clockedInKeepers.map((Keeper, index) => (
    <AsideBoundary key={index}>
      <Keeper locationId={locationId} />
    </AsideBoundary>
  ));
}
