// Who and what is taken at which time.
import { serviceOf } from '#sandbox/engines/calendar/calendarDay.ts';
import { openDay } from '#sandbox/engines/calendar/conflicts.ts';
import { SALON } from '#sandbox/laws/requests.ts';
import type { Salon } from '#sandbox/laws/Salon.ts';
import type { Booking } from '#sandbox/model/appointments.ts';

const OVER = ['CANCELLED', 'NO_SHOW', 'COMPLETED'];

export function diaryOf({ tables, today }: Salon) {
  /** Each service to come, with when, where, by whom and with what it is done. */
  function read() {
    const day = today();
    const toCome = tables
      .bookingsIn(SALON)
      .filter(
        ({ date, appointmentId }) =>
          date >= day && !OVER.includes(tables.appointments.need(appointmentId).status),
      );
    return new Map(
      toCome.map((booking) => {
        const { date, startInSeconds, locationId, employeeId, resourceIds, segments } = booking;
        const lengths = segments.map(({ durationInSeconds }) => durationInSeconds);
        const takes = JSON.stringify([date, startInSeconds, locationId, employeeId, resourceIds, lengths]);
        return [booking.id, { booking, takes }];
      }),
    );
  }
  /** Why a service can't be done as it is planned. */
  function conflictsOf(booking: Booking) {
    const { id, appointmentId, locationId, date } = booking;
    const day = openDay(tables, { locationId, date, excludeAppointmentId: appointmentId });
    const others = tables.bookingsOf(appointmentId).filter((other) => other.id !== id && other.date === date);
    return day.conflictsOf(serviceOf(tables, booking.pricingLevelId).service, booking, others);
  }
  return { read, conflictsOf };
}
