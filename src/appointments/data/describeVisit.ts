/*
 * Joins the client's name, the day and the time of an appointment into one line, with the day and
 * the time both formatted from the same start value.
 */
import type { AppointmentSummary } from '#src/appointments/shared/AppointmentSummary.ts';
import { businessClock } from '#src/appointments/view-drawer/businessClock.ts';
import { formatDate, formatTime } from '#src/core/dates/formatDate.ts';
import { comma } from '#src/localisation/texts/comma.ts';
import { nameOfClient } from './nameOfClient.ts';

/** Whose visit it is and when, for questions about it: "Ana Murphy, Fri, Mar 20, 10:00 AM". */
export function describeVisit(
  appointment: Pick<AppointmentSummary, 'provider' | 'appointmentStart'> & {
    /**
     * May be missing: `nameOfClient` then gives the walk-in text.
     */
    customer?: { fullName: string } | null;
  },
) {
  const { at, timeFormat } = businessClock(appointment);
  const start = at(appointment.appointmentStart);
  // The zone goes along with `start`, because the same moment can fall on different days in two
  // zones.
  const day = formatDate(start, {
    format: 'weekday-short-date',
    showYear: 'auto',
    displayTimeZone: start.timeZoneId,
  });
  return [nameOfClient(appointment.customer), day, formatTime(start, { timeFormat })].join(comma());
}
