/*
 * Builds the drawer's title from an appointment: the start time as the heading, with the date and
 * duration below. `businessClock` supplies the conversion and the time format, and the converted
 * start feeds both the time and the date. The browser tab gets a longer title of its own.
 */
import { nameOfClient } from '#src/appointments/data/nameOfClient.ts';
import type { AppointmentSummary } from '#src/appointments/shared/AppointmentSummary.ts';
import { __ } from '#src/appointments/texts.ts';
import { formatDate, formatTime } from '#src/core/dates/formatDate.ts';
import { formatDuration } from '#src/core/dates/formatDuration.ts';
import { Drawer } from '#src/design-system/drawer/Drawer.tsx';
import { comma } from '#src/localisation/texts/comma.ts';
import { businessClock } from './businessClock.ts';

/** The start and length of the appointment, short enough to fit beside the status. */
export function AppointmentTitle({ appointment }: { appointment: AppointmentSummary }) {
  const { at, timeFormat } = businessClock(appointment);
  // Carries its time zone along, and the date below is formatted in that same zone so that time
  // and day can't disagree.
  const start = at(appointment.appointmentStart);
  const time = formatTime(start, { timeFormat });
  const date = formatDate(start, {
    format: 'weekday-short-date',
    showYear: 'auto',
    displayTimeZone: start.timeZoneId,
  });
  // Taken from the summary's own figure in seconds, not from the difference between start and end.
  const duration = formatDuration({ seconds: appointment.summary.durationInSeconds });
  // In the browser's tab, the time alone wouldn't tell appointments apart.
  const inTab = [nameOfClient(appointment.customer), time].join(comma());
  return (
    <Drawer.Title.Content
      title={<Drawer.Title.Title label={time} data-title={inTab} />}
      description={__('%{date}\u00a0· %{duration}', { date, duration })}
    />
  );
}
