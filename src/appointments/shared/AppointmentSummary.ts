import type { FormRequestStatus } from '#src/clients/wire.ts';
import type { appointments_appointmentQuery } from '#src/core/graphql/types.ts';

export type AppointmentQueryResult = appointments_appointmentQuery;
type Delivered = NonNullable<AppointmentQueryResult['appointment']>;

export type AppointmentStatus = Pick<Delivered, 'status' | 'statusLabelId'>;
export type AppointmentRecurrence = NonNullable<Delivered['recurrenceInfo']>;

/** The appointment's prices, as the server sent them. */
export type AppointmentPricing = NonNullable<Delivered['pricing']>;

/** One service of an appointment. Status and notes are the same on all of them. */
export type SummaryBooking = Delivered['bookings'][number] & AppointmentStatus & { notes: string };

export interface AppointmentForm {
  id: string;
  name: string;
  status: FormRequestStatus;
}

type CarriedFields =
  | 'appointmentGroupId'
  | 'appointmentGroupOwnerId'
  | 'cancellation'
  | 'customer'
  | 'isClaimed'
  | 'location'
  | 'emailToConfirm'
  | 'numberToConfirm'
  | 'needsTextMessages'
  | 'provider'
  | 'recurrenceInfo'
  | 'saleId'
  | 'isRefunded'
  | 'salesOrderId'
  | 'purchaseOrderId'
  | 'safetyStatus'
  | 'summary'
  | 'typedEmail';

/** What the drawers know about an appointment: its client, place, times, bookings, and its sale or order. */
export interface AppointmentSummary extends Pick<Delivered, CarriedFields> {
  appointmentId: string;
  /** Moments, as the server wrote them. */
  appointmentStart: string;
  appointmentEnd: string;
  appointmentVersion: number;
  /** By start. */
  bookings: readonly SummaryBooking[];
  primaryBooking: SummaryBooking;
  /** Loaded from another service once the drawer is open. */
  consultationForms: readonly AppointmentForm[];
}

/** Returns nothing if the result contains no appointment. */
export function mapGQLDataToAppointmentSummary(
  { appointment }: AppointmentQueryResult,
  { consultationForms }: Pick<AppointmentSummary, 'consultationForms'>,
): AppointmentSummary | undefined {
  if (!appointment) return undefined;
  const { status, statusLabelId, note: notes, primaryBookingId } = appointment;
  const bookings = appointment.bookings.map((booking) => ({ ...booking, status, statusLabelId, notes }));
  const primaryBooking = bookings.find(({ id }) => id === primaryBookingId) ?? bookings[0];
  if (!primaryBooking) return undefined;
  return {
    appointmentId: appointment.id,
    appointmentStart: appointment.startDatetime,
    appointmentEnd: appointment.endDatetime,
    appointmentVersion: appointment.version,
    appointmentGroupId: appointment.appointmentGroupId,
    appointmentGroupOwnerId: appointment.appointmentGroupOwnerId,
    bookings,
    primaryBooking,
    cancellation: appointment.cancellation,
    customer: appointment.customer,
    isClaimed: appointment.isClaimed,
    location: appointment.location,
    emailToConfirm: appointment.emailToConfirm,
    numberToConfirm: appointment.numberToConfirm,
    needsTextMessages: appointment.needsTextMessages,
    provider: appointment.provider,
    consultationForms,
    recurrenceInfo: appointment.recurrenceInfo,
    saleId: appointment.saleId,
    isRefunded: appointment.isRefunded,
    salesOrderId: appointment.salesOrderId,
    purchaseOrderId: appointment.purchaseOrderId,
    safetyStatus: appointment.safetyStatus,
    summary: appointment.summary,
    typedEmail: appointment.typedEmail,
  };
}
