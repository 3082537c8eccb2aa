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
  /** Set when a service's length varies. */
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
  /** The id of its line in the appointment's order, once there is one. */
  purchaseOrderItemId?: string | null;
  discountInfoForPurchaseOrder?: { smartIncrease?: SmartIncrease };
  /** The price of one unit, replacing the offered one. */
  manualPrice?: string | null;
  /** Used without price modifiers. Null means no discount; undefined leaves it to the server. */
  discountDetails?: DiscountDetails | null;
}

export interface ServiceAddOnFields extends Priced {
  /** The catalog's add-on. */
  id: string;
  name: string;
  quantity: number;
  /** The price of one unit. */
  durationInSeconds: number;
  /** "0.00" if the add-on is free. */
  price: string;
}

export interface BookingItemServiceAddOn extends ServiceAddOnFields {
  /** The values that were changed in the drawer. */
  updatedServiceAddOn?: Partial<ServiceAddOnFields>;
}

/** One resource that a service needs, and the one chosen for it. */
export interface ResourceSelection {
  /** Null for a selection that comes from a stored booking. */
  requirementId: string | null;
  resourceTypeId: string;
  resourceTypeName?: string;
  resourceId: string | null;
  resourceName: string | null;
}

/** An amount of money, or a percentage. */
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

/** One service of the appointment being edited. While it is being picked, everything except its key may be missing. */
export interface BookingItem extends Priced {
  key: string;
  /** Null until it has been saved. */
  bookingId?: string | null;
  serviceId?: string;
  serviceName?: string;
  servicePricingLevelId?: string;
  servicePricingLevelName?: string;

  /** The item is part of a bundle if all three ids are set. */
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

  /** The start in seconds after midnight on the business's clock, or null while the item has no time. */
  startInSeconds?: number | null;
  /** For a bundle whose services are done at the same time. */
  startsWithPrevious?: boolean;
  /** In the order of their `sortingId`. */
  bookingTimeSegments?: readonly BookingTimeSegment[];
  /** The main servicing time as the catalog gives it, before any change in the drawer. */
  baseMainSegmentDurationInSeconds?: number;
  serviceAddOns?: readonly BookingItemServiceAddOn[];

  /** `NO_RESOURCE_ID` if somebody chose to use no resource. */
  resourceId?: string | null;
  resourceSelections?: readonly ResourceSelection[];
  /** Resources that a person has chosen stay, even when they are taken. */
  areResourcesChosen?: boolean;

  /** The colour from the booking, since the service may no longer be on the menu. */
  booked?: { appointmentColor: AppointmentColor };

  paidPlanInstanceId?: string | null;
}

/** What somebody has chosen instead of the business's policy. It applies only to the client it was chosen for. */
export interface ProtectionChoice {
  customerId: string | null;
  strategy: ProtectionStrategy;
  ownPolicy?: { feeAmount: string; clientConsent: boolean; autoCancellation: AutoCancellation | null };
  isCollectedInStore?: boolean;
}

/** The appointment that is being put together. */
export interface AppointmentDetails {
  /** The items that the drawer shows and edits. */
  bookingItems: readonly BookingItem[];
  completeBookingItems: readonly BookingItem[];
  /** Null for a walk-in. */
  customerId: string | null;
  /** "2026-03-19", the business's day. */
  startDate: string;
  bookingSequence: BookingSequence | null;
  bookingNotes: string;
  protection?: ProtectionChoice;
  /** The discount on the whole appointment. */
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
