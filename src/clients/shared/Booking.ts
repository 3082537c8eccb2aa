import type { AppointmentSummary, SummaryBooking } from '#src/appointments/shared/AppointmentSummary.ts';
import { ApiModel, relation } from '#src/core/store/ApiModel.ts';
import type { BookingStatus } from '#src/core/wire.ts';

/** One booked service. Its times and add-ons stand in its own row, and go with it. */
export interface Booking {
  id: string;
  appointment: string;
  status: BookingStatus;
  statusLabelId: string | null;
  /** The booking that stands for the appointment; nothing on that one itself. */
  parent?: string | null;
  /** The other bookings of the appointment. */
  relatedBookings: readonly string[];
  historyEntries?: readonly string[];
  bookingTimeSegments: SummaryBooking['bookingTimeSegments'];
  bookingServiceAddOns?: SummaryBooking['serviceAddOns'];
}

export const Booking = new ApiModel<Booking>({
  modelName: 'Booking',
  jsonApiType: 'bookings',
  fields: {
    appointment: relation('appointments'),
    parent: relation('bookings'),
    relatedBookings: relation('bookings'),
  },
});

export interface Appointment {
  id: string;
  groupAppointment: string | null;
  /** The rest, as the appointment query gave it last. */
  lastRead?: AppointmentSummary;
}

export const Appointment = new ApiModel<Appointment>({
  modelName: 'Appointment',
  jsonApiType: 'appointments',
  fields: { groupAppointment: relation('group-appointments') },
});
