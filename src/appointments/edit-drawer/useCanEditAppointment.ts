/*
 * Allows editing only for people who may book appointments, and only as long as the booking status
 * isn't a final one.
 */
import { usePermissions } from '#src/accounts/access/PermissionsContext.tsx';
import { isFinalBookingStatus } from '#src/appointments/wire.ts';
import type { BookingStatus } from '#src/core/wire.ts';

export function useCanEditAppointment({ bookingStatus }: { bookingStatus?: BookingStatus | null }) {
  const { canBookAppointments } = usePermissions();
  return { canEditAppointment: Boolean(canBookAppointments) && !isFinalBookingStatus(bookingStatus) };
}
