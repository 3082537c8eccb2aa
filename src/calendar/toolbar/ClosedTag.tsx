import { Tag } from '#src/design-system/badges/Tag.tsx';
import { closedPeriodsStore, findClosedPeriod } from '#src/calendar/data/closedDatesStore.ts';
import { useCalendar } from '#src/calendar/state/useCalendar.ts';
import { __ } from '#src/calendar/texts.ts';
import { CALENDAR_VIEW } from '#src/calendar/wire.ts';

/** Says that the location is closed on the day, and why. */
export function ClosedTag({ className }: { className?: string }) {
  const periods = closedPeriodsStore(({ data }) => data);
  const locationId = useCalendar('params', ({ calendarLocationId }) => calendarLocationId);
  const date = useCalendar('params', ({ calendarDate }) => calendarDate);
  // Views of several days mark closed days in the grid.
  const isDay = useCalendar('params', ({ calendarView }) => calendarView === CALENDAR_VIEW.DAY);
  const closed = isDay && locationId && date && findClosedPeriod(periods, locationId, date);
  if (!closed) return null;
  const { description } = closed;
  return (
    <div className={className}>
      <Tag>{description ? __('Closed: %{reason}', { reason: description }) : __('Closed')}</Tag>
    </div>
  );
}
