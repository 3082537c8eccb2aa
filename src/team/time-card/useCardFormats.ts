import { formatTime } from '#src/core/dates/formatDate.ts';
import type { Timesheet } from '#src/team/timesheets/Timesheet.ts';
import { useTimesheetWorkspace } from '#src/team/timesheets/timesheetWorkspace.ts';

/** Formats times and the location's name as in the workspace of a timesheet. */
export function useCardFormats({ providerId, locationId }: Timesheet) {
  const { timeFormat, nameOfLocation } = useTimesheetWorkspace(providerId);
  return {
    formatTimeFn: (time: string) => formatTime(time, { timeFormat }),
    locationName: nameOfLocation(locationId),
  };
}
