// The appointments' words, as they stand in the services' answers and requests.
import { BOOKING_STATUS, type BookingStatus, type ValueOf } from '#src/core/wire.ts';

/** The catalog's kinds of time as bookings carry them. */
export const BOOKING_TIME_SEGMENT_TYPE = {
  BLOCKED_TIME: 'BLOCKED',
  PROCESSING_TIME: 'PROCESSING',
  SERVICING_TIME: 'SERVICING',
} as const;
export type BookingTimeSegmentType = ValueOf<typeof BOOKING_TIME_SEGMENT_TYPE>;

export const isCancelledOrNoShow = (status: BookingStatus | null | undefined) =>
  status === BOOKING_STATUS.CANCELLED || status === BOOKING_STATUS.NO_SHOW;

/** The appointment is over, one way or another. */
export const isFinalBookingStatus = (status: BookingStatus | null | undefined) =>
  status === BOOKING_STATUS.COMPLETED || isCancelledOrNoShow(status);

export const CANCELLATION_KIND = { AUTO_CANCELLATION: 'auto_cancellation' } as const;

export const NOTE_MAX_LENGTH = 1000;
