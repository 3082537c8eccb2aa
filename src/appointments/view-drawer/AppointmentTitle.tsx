import type { AppointmentSummary } from '#src/appointments/shared/AppointmentSummary.ts';
import { __ } from '#src/appointments/texts.ts';
import { formatDate, formatTime } from '#src/core/dates/formatDate.ts';
import { formatDuration } from '#src/core/dates/formatDuration.ts';
import { Drawer } from '#src/design-system/drawer/Drawer.tsx';
import { businessClock } from './businessClock.ts';

/** The start and length of the appointment, short enough to fit beside the status. */
export function AppointmentTitle({ appointment }: { appointment: AppointmentSummary }) {
  const { at, timeFormat } = businessClock(appointment);
  const start = at(appointment.appointmentStart);
  const date = formatDate(start, {
    format: 'weekday-short-date',
    showYear: 'auto',
    displayTimeZone: start.timeZoneId,
  });
  const duration = formatDuration({ seconds: appointment.summary.durationInSeconds });
  return (
    <Drawer.Title.Content
      title={formatTime(start, { timeFormat })}
      description={__('%{date} · %{duration}', { date, duration })}
    />
  );
}
