import { deepEqual } from '#src/core/values/deepEqual.ts';
import { __ } from '#src/team/texts.ts';

/** Times of day: "09:30:00". */
type Shift = readonly [start: string, end: string];

interface Recorded {
  roundedClockInTime?: string | null;
  roundedClockOutDate?: string | null;
  roundedClockOutTime?: string | null;
}

interface EditedDay {
  formIsDirty: boolean;
  scheduledShifts: readonly Shift[];
  shiftDate: string;
  /** The date in the business's time zone. */
  today: string;
  timesheets: readonly Recorded[];
  updatedShifts: readonly Shift[];
}

const later = (a: string, b: string) => (a > b ? a : b);
const earlier = (a: string, b: string) => (a < b ? a : b);

/** The recorded time that was also planned. Coming a little early doesn't count as working outside a shift. */
function plannedParts(
  { roundedClockInTime, roundedClockOutDate, roundedClockOutTime }: Recorded,
  day: EditedDay,
) {
  const clockIn = roundedClockInTime ?? '';
  const clockOut = roundedClockOutDate === day.shiftDate ? roundedClockOutTime : roundedClockOutDate && '24';
  return day.scheduledShifts.flatMap(([from, to]): Shift[] => {
    const start = later(clockIn, from);
    const end = earlier(clockOut || start, to);
    return start <= end ? [[start, end]] : [];
  });
}

/** How today's new shifts affect the hours already recorded; nothing if the shifts haven't changed. */
export function timesheetShiftWarningText(day: EditedDay): string | undefined {
  const { formIsDirty, scheduledShifts, shiftDate, today, timesheets, updatedShifts } = day;
  const clocked = timesheets.filter(({ roundedClockInTime }) => roundedClockInTime);
  if (!formIsDirty || !clocked.length || shiftDate !== today || deepEqual(scheduledShifts, updatedShifts))
    return undefined;
  const isCovered = (recorded: Recorded) =>
    plannedParts(recorded, day).every(([start, end]) =>
      updatedShifts.some(([from, to]) => from <= start && end <= to),
    );
  return clocked.every(isCovered)
    ? __('Recorded hours won’t change.')
    : __('Recorded hours won’t change, even those outside the new shifts.');
}
