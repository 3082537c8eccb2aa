// The appointments' terms, as used in the services' requests and answers.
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

/** The appointment has ended, whether it took place or not. */
export const isFinalBookingStatus = (status: BookingStatus | null | undefined) =>
  status === BOOKING_STATUS.COMPLETED || isCancelledOrNoShow(status);

export const CANCELLATION_KIND = { AUTO_CANCELLATION: 'auto_cancellation' } as const;

export const NOTE_MAX_LENGTH = 1000;

export type DiscountType =
  | 'MANUAL'
  | 'PREDEFINED'
  | 'PAID_PLAN_INSTANCE'
  | 'REWARD'
  | 'PACKAGE_BENEFIT'
  | 'BUNDLE'
  | 'SMART_DECREASE';

/** A bundle's share and an off-peak price apply automatically. Choosing another discount doesn't remove them. */
export const isPartOfPrice = (type: string) => type === 'BUNDLE' || type === 'SMART_DECREASE';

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

export const PROTECTION_STRATEGY = {
  NO_PROTECTION: 'NO_PROTECTION',
  DEPOSIT: 'DEPOSIT',
  CARD_CONFIRMATION: 'CARD_CONFIRMATION',
} as const;
export type ProtectionStrategy = ValueOf<typeof PROTECTION_STRATEGY>;

/** An amount of money, or a percentage of the price. */
export interface FeeValue {
  type: 'FIXED' | 'PERCENTAGE';
  value: string;
}

export interface AutoCancellation {
  deadlineWindowInHours: number;
  variant: 'AFTER_APPOINTMENT_CREATED_DATETIME' | 'BEFORE_APPOINTMENT_START_DATETIME';
}

export const AUTO_CANCELLATION_HOURS = [1, 2, 3, 4, 5, 6, 12, 24, 48, 72];

/** The two special values, which aren't lengths of time. */
export const CANCELLATION_WINDOW = { NON_REFUNDABLE: 0, NO_ONLINE_RESCHEDULING: -1 } as const;

export const DEPOSIT_TERMS_MAX_LENGTH = 1000;

/** A date of a series on which something is in the way. The server names them all, until `isConfirmed` is sent. */
export interface TakenDate {
  date: string;
  /**
   * The location is closed, the team member doesn't work then or has something else to do, the room is taken, or the
   * service isn't offered at that time.
   */
  reason: 'CLOSED' | 'OFF' | 'BUSY' | 'TAKEN' | 'UNOFFERED';
  /** That of the team member, the room or the service; empty if the location is closed. */
  name: string;
}

/** The code with which the server refuses a drop until somebody has seen what it does besides moving the booking. */
export const UNSEEN_EFFECTS = 'unseen-effects';

/** What the client pays for the visit before and after a drop. */
export interface PriceChange {
  from: string;
  to: string;
}

/** What is in the way of a booking where it was dropped. The name is that of the person, the room or the service. */
export interface DropConflict {
  type:
    | 'LOCATION_CLOSED'
    | 'OUTSIDE_SERVICE_SCHEDULE'
    | 'SERVICE_NOT_PROVIDED'
    | 'OUTSIDE_SHIFT'
    | 'TIME_OFF'
    | 'BLOCKED_TIME'
    | 'EMPLOYEE_BOOKED'
    | 'CLIENT_BOOKED'
    | 'RESOURCE_UNAVAILABLE';
  name: string;
}

/** What a drop does besides moving the booking. The server has tried it out, and its questions name it. */
export interface DropEffects {
  price?: PriceChange;
  /** The name of the client who gets a message about it, unless the team decides against that. */
  told?: string;
  /** The same client, if they are asked to confirm or pay whatever the team decides. */
  asked?: string;
  conflicts: readonly DropConflict[];
}

/** What a team member already has at the time of a new appointment. */
export interface DoubleBooking {
  member: string;
  /** Nobody for a walk-in. */
  client: string | null;
  /** Those of the other appointment; none if the person may not see it. */
  bookingIds: string[];
}

export const SERVICE_SCHEDULING_ORDER = { SEQUENTIAL: 'sequential', PARALLEL: 'parallel' } as const;

export const LINKED_SALE_PAYMENT_STATUS = {
  INITIAL: 'INITIAL',
  PENDING_AUTHORIZATION: 'PENDING_AUTHORIZATION',
  PROCESSING: 'PROCESSING',
  COMPLETED: 'COMPLETED',
  FAILED: 'FAILED',
  CANCELLED: 'CANCELLED',
} as const;

/** The kinds of entries in an appointment's activity. */
export const APPOINTMENT_ACTIVITY_TYPES = [
  'created',
  'changed',
  'note_changed',
  'client_changed',
  'rescheduled',
  'reassigned',
  'dynamically_reassigned',
  'status_changed',
  'confirmed',
  'confirmation_undone',
  'arrived',
  'arrival_undone',
  'started',
  'start_undone',
  'completed',
  'sale_voided',
  'no_show',
  'no_show_undone',
  'cancelled',
  'added_to_group',
  'removed_from_group',
  'notification',
  'review_left',
  'deposit_refunded',
] as const;
export type AppointmentActivityType = (typeof APPOINTMENT_ACTIVITY_TYPES)[number];

export const APPOINTMENT_ACTIVITY_CODES = {
  NOTIFICATION_SENT: 'NOTIFICATION_SENT',
  CLIENT_NOTIFICATION_SENT: 'CLIENT_NOTIFICATION_SENT',
} as const;

export type ActivityActor = 'EMPLOYEE' | 'CUSTOMER' | 'SYSTEM';

export type WaitlistEntryStatus = 'REQUESTED' | 'BOOKED' | 'EXPIRED';
export type WaitlistType = 'MANUAL' | 'AUTOMATIC';
export type WaitlistPriority = 'FIRST_IN_LINE' | 'OFFER_TO_ALL' | 'HIGHEST_VALUE';
export const MOST_PREFERRED_TIMES = 60;

declare module '#src/core/wire.ts' {
  interface WireTables {
    appointments: 'appointments' | 'bookings' | 'cancellationReasons' | 'statusLabels' | 'waitlistEntries';
  }

  interface WireRecords {
    /** One booked service. */
    bookings: {
      status: BookingStatus;
      statusLabelId: string | null;
      note: string;
      price: string;
      pricingLevelId: string;
      /** The client asked for this team member. */
      employeeRequested: boolean;
      /** On the business's clock. */
      start: string;
      end: string;
      /** When the last work on the client ends; after that there is only waiting time. */
      endOfService: string;
      bookingTimeSegments: readonly {
        type: BookingTimeSegmentType;
        totalDurationInSeconds: number;
        /** Without the add-ons. */
        baseDurationInSeconds: number;
        sortingId: number;
        isMainServicingTime: boolean;
      }[];
    };
    'booking-status-create-requests': { status: BookingStatus };
    'recently-booked-appointments': {
      date: string;
      items: readonly {
        servicePricingLevelId: string;
        serviceName: string;
        packageId: string | null;
        employeeId: string | null;
      }[];
    };
    /** The platform's fee for a client's first visit. */
    'marketplace-customer-fee-values': { calculatedFeeValue: string };
    /** One of the business's own reasons for a cancellation. */
    'cancellation-reasons': { name: string; sortingId: number };
  }

  interface WireRelationships {
    bookings: {
      appointment: 'appointments';
      customer: 'customers' | null;
      employee: 'employees' | null;
      location: 'locations';
      /** The other bookings of the appointment. */
      relatedBookings: 'bookings'[];
      rooms: 'rooms'[];
    };
  }
}
