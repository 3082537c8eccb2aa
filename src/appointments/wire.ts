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

export type DiscountType = 'MANUAL' | 'PREDEFINED' | 'PAID_PLAN_INSTANCE' | 'REWARD' | 'BUNDLE';

export const DISCOUNT_ORIGINS = [
  'manual',
  'blast_marketing',
  'discount',
  'marketing',
  'package',
  'paid_plan_instance',
  'service_upselling',
  'no_discount',
] as const;
export type DiscountOrigin = (typeof DISCOUNT_ORIGINS)[number];

export const MANUAL_ITEM_PRICE_MODIFIER_ID = 'pm_bWFudWFsOml0ZW0';
export const MANUAL_BASKET_PRICE_MODIFIER_ID = 'pm_bWFudWFsOmJhc2tldA';
