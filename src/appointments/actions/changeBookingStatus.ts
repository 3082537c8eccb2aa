import { partnersRestActions } from '#src/core/entities/providerApi.ts';
import type { BookingStatus } from '#src/core/wire.ts';

/** `onDone` is a holder, so that the caller can put another callback in while the request runs. */
export async function changeBookingStatus(
  bookingId: string,
  status: BookingStatus,
  onDone?: { current?: (() => unknown) | null },
  notifyClient?: boolean,
): Promise<void> {
  await partnersRestActions.createBookingStatus({
    data: {
      type: 'booking-status-create-requests',
      attributes: { status, ...(notifyClient !== undefined && { skipNoShowNotification: !notifyClient }) },
      relationships: { booking: { data: { type: 'bookings', id: bookingId } } },
    },
  });
  onDone?.current?.();
}
