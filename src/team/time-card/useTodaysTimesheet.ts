import { momentIn } from '#src/core/entities/momentIn.ts';
import { useNewestRead } from '#src/core/hooks/useNewestRead.ts';
import { fetchCurrentTimesheet } from '#src/team/timesheets/currentTimesheet.ts';
import { isOnShift } from '#src/team/timesheets/Timesheet.ts';
import { useNow } from '#src/core/hooks/useNow.ts';
import { useTimeZone } from './countdowns.ts';

interface Question {
  employeeId: string;
  /** The locations where the person may be at work. */
  locationIds: readonly string[];
}

/** The location where the person is at work now, otherwise where they are planned today. */
async function readTodays({ employeeId, locationIds }: Question) {
  const known = await Promise.all(
    locationIds.map((locationId) => fetchCurrentTimesheet({ employeeId, locationId })),
  );
  const timesheets = known.filter((timesheet) => timesheet !== null);
  return (
    timesheets.find(isOnShift) ??
    timesheets.find(({ scheduledShiftDate }) => scheduledShiftDate) ??
    timesheets[0] ??
    null
  );
}

/** Loaded again the next day, for a tablet that is always on. */
export function useTodaysTimesheet(question: Question) {
  const timeZone = useTimeZone();
  useNow(60_000);
  const today = momentIn(timeZone).toPlainDate().toString();
  const { lastData, ...read } = useNewestRead({ ...question, today }, readTodays);
  return { ...read, data: lastData };
}
