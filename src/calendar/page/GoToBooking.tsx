import { useEffect, useEffectEvent } from 'react';
import { useAppointmentSummary } from '#src/appointments/shared/useAppointmentSummary.ts';
import { readClockMoment } from '#src/calendar/data/clockReading.ts';
import { isCalendarOpen } from '#src/calendar/rules/openCalendar.ts';
import { useAccessibleLocations } from '#src/calendar/state/calendarLocationsStore.ts';
import { useCalendar, useCalendarState } from '#src/calendar/state/useCalendar.ts';

/** Turns the calendar to a booking's day and location, once both the booking and the calendar are there. */
export default function GoToBooking({ bookingId, onDone }: { bookingId: string; onDone: () => void }) {
  const { redirect } = useCalendarState();
  const { appointmentSummary } = useAppointmentSummary({ bookingId });
  const isOpen = useCalendar('params', isCalendarOpen);
  const selectedId = useCalendar('selection', ({ selectedBookingId }) => selectedBookingId);
  const locations = useAccessibleLocations();

  const go = useEffectEvent(() => {
    const booking = appointmentSummary?.bookings.find(({ id }) => id === bookingId);
    const location = locations.find(({ id }) => id === appointmentSummary?.location.id);
    // If the person has moved on in the meantime, the calendar stays where they are.
    if (booking && location && selectedId === bookingId)
      redirect({
        calendarDate: readClockMoment(booking.startDatetime).dayKey,
        calendarLocationId: location.id,
      });
    onDone();
  });
  const isReady = isOpen && appointmentSummary !== undefined;
  useEffect(() => {
    if (isReady) go();
  }, [isReady]);
  return null;
}
