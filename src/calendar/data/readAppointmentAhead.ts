import { reloadAppointmentSummary } from '#src/appointments/shared/appointmentChanges.ts';
import { findBookingNear } from '#src/calendar/rules/findNextBooking.ts';
import { calendarClock } from '#src/calendar/timeline/calendarClock.ts';
import { readAheadDrawers } from '#src/core/registry/openedNext.ts';
import { getShownTimelines } from './calendarTimelinesStore.ts';

/** Loads the appointment that begins nearest to now, so that the appointment drawer can be rendered in advance. */
export async function readAppointmentAhead() {
  const next = findBookingNear(getShownTimelines(), 0, calendarClock.getState().nowSeconds);
  if (!next) return;
  const { id, record } = next.event;
  await reloadAppointmentSummary(record.details.appointmentId);
  readAheadDrawers.add(`/appointments/${encodeURIComponent(id)}`);
}
