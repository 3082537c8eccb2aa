import type {
  AutoCancellation,
  BookingTimeSegmentType,
  DiscountOrigin,
  DiscountType,
  ProtectionStrategy,
} from '#src/appointments/wire.ts';
import type { AppointmentColor } from '#src/shared-ui/employee-avatar/appointmentColors.ts';

/** The repeat rule as the repeat settings read it. */
export interface BookingSequence {
  id: string;
  type: 'booking-sequences';
  attributes: {
    intervalBase: 'daily' | 'weekly' | 'monthly';
    intervalMultiplier: number;
    endType: 'ongoing' | 'by_date' | 'by_occurrences';
    endDate: string | null;
    occurrences: number | null;
  };
}

export interface BookingTimeSegment {
  type: BookingTimeSegmentType;
  durationInSeconds: number;
  /** Where a service takes from one length to another. */
  maxDurationInSeconds?: number | null;
  sortingId: number;
  /** True for exactly one segment of an item. */
  isMainServicingTime: boolean;
}

export interface SmartIncrease {
  value: string;
  amount: string;
  dealVersionId: string;
  origin: 'SMART_INCREASE';
  type: 'PERCENTAGE' | 'FIXED';
}

interface Priced {
  /** Its item in the appointment's order, once there is one. */
  purchaseOrderItemId?: string | null;
  discountInfoForPurchaseOrder?: { smartIncrease?: SmartIncrease };
  /** Of one piece, in the place of the offered price. */
  manualPrice?: string | null;
  /** Without price modifiers. Null is none; until somebody chooses, the server decides. */
  discountDetails?: DiscountDetails | null;
}

export interface ServiceAddOnFields extends Priced {
  /** The catalog's add-on. */
  id: string;
  name: string;
  quantity: number;
  /** Of one. */
  durationInSeconds: number;
  /** "0.00" means no charge. */
  price: string;
}

export interface BookingItemServiceAddOn extends ServiceAddOnFields {
  /** What has been changed in the drawer. */
  updatedServiceAddOn?: Partial<ServiceAddOnFields>;
}

/** One resource that a service needs, and the one chosen for it. */
export interface ResourceSelection {
  /** Null on one that was read from a booking. */
  requirementId: string | null;
  resourceTypeId: string;
  resourceTypeName?: string;
  resourceId: string | null;
  resourceName: string | null;
}

/** So much money, or so many per cent. */
export interface ManualDiscount {
  type: 'FIXED' | 'PERCENTAGE';
  value: string;
}

/** An item's one discount: given by hand, one of the business's, or a membership. */
export interface DiscountDetails {
  id: string;
  name?: string;
  longName?: string;
  shortName?: string;
  origin: DiscountOrigin;
  originSpecific: string | null;
  specialDiscountId: null;
  type: 'fixed' | 'percentage';
  value: number;
  predefinedDiscountType?: DiscountType;
}

/** One service of an appointment under edit. While it is being picked, all but its key may be missing. */
export interface BookingItem extends Priced {
  key: string;
  /** Null until it has been saved. */
  bookingId?: string | null;
  serviceId?: string;
  serviceName?: string;
  servicePricingLevelId?: string;
  servicePricingLevelName?: string;

  /** It is part of a bundle when all three ids are there. */
  packageInstanceId?: string | null;
  packageItemId?: string | null;
  packageVersionId?: string | null;
  packageInstanceName?: string | null;

  employeeId?: string | null;
  employeeName?: string | null;
  employeeIsRequested?: boolean;
  /** Whom the client asked for, when booking or on the waitlist. */
  requestedEmployeeId?: string | null;
  /** False when the service needs no team member. */
  employeeRequired?: boolean;

  /** A reading of the business's clock on the appointment's day. 0 is midnight; null while it has no time. */
  startInSeconds?: number | null;
  /** In a bundle whose services are done side by side. */
  startsWithPrevious?: boolean;
  /** In the order of their `sortingId`. */
  bookingTimeSegments?: readonly BookingTimeSegment[];
  /** The main servicing time as the catalog gives it, before any change in the drawer. */
  baseMainSegmentDurationInSeconds?: number;
  serviceAddOns?: readonly BookingItemServiceAddOn[];

  /** `NO_RESOURCE_ID` when somebody has chosen none. */
  resourceId?: string | null;
  resourceSelections?: readonly ResourceSelection[];
  /** Resources that a person has chosen stay, even when they are taken. */
  areResourcesChosen?: boolean;

  /** Of the service as it was booked, which may have left the menu since. */
  booked?: { appointmentColor: AppointmentColor };

  paidPlanInstanceId?: string | null;
}

/** What somebody has chosen in place of the business's policy. It holds only for the client it was chosen for. */
export interface ProtectionChoice {
  customerId: string | null;
  strategy: ProtectionStrategy;
  ownPolicy?: { feeAmount: string; clientConsent: boolean; autoCancellation: AutoCancellation | null };
  isCollectedInStore?: boolean;
}

/** The appointment that is being put together. */
export interface AppointmentDetails {
  /** Those that the drawer shows and edits. */
  bookingItems: readonly BookingItem[];
  completeBookingItems: readonly BookingItem[];
  /** Null for a walk-in. */
  customerId: string | null;
  /** "2026-03-19", the business's day. */
  startDate: string;
  bookingSequence: BookingSequence | null;
  bookingNotes: string;
  protection?: ProtectionChoice;
  /** On the whole. */
  discount?: ManualDiscount | null;
  bookingSaleId: string | null;
  /** Null while the appointment is new. */
  primaryBookingId: string | null;
  /** The client's memberships that are offered on this appointment. */
  customerPaidPlans: readonly { id: string }[];
  /** The waitlist entry that a new appointment fulfils. */
  waitlistEntryId?: string;
  /** Where the drawer was entered: "view" from an existing appointment. */
  entryPoint: string;
}
