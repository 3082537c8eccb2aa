// The parts of services and bundles, in a format that REST and GraphQL share, so that the same rules calculate both
// prices.
import type { AppointmentColor } from '#src/shared-ui/employee-avatar/appointmentColors.ts';
import type { ServiceTimeSegment } from './serviceTimeSegments.ts';

export interface OfferCategory {
  id: string;
  name: string;
  sortingId: number;
  appointmentColor: AppointmentColor;
}

/** At this location, the service needs one resource of a type. */
export interface ResourceRequirement {
  id: string;
  locationId: string;
  resourceTypeId: string;
  resourceTypeName: string;
  /** Empty if any resource of the type will do. */
  resourceIds: readonly string[];
}

export interface ServiceTerms {
  id: string;
  name: string;
  description: string;
  onlineBookingEnabled: boolean;
  voucherEnabled: boolean;
  employeeRequired: boolean;
  patchTestRequired: boolean;
  serviceAddOnGroupIds: readonly string[];
  resourceRequirements: readonly ResourceRequirement[];
  /** Every resource that meets one of its requirements. */
  rooms: readonly { id: string }[];
  archivedAt?: string | null;
  deletedAt?: string | null;
}

/** The differences for one team member or location. */
interface Override {
  /** The total of all segments, in minutes. */
  duration?: number | null;
  price?: string | null;
  priceType?: string | null;
}

/** One length and price of a service. */
export interface LevelTerms {
  id: string;
  name: string;
  price: string;
  priceType: string;
  /** The total of all segments, in minutes. */
  duration: number;
  timeSegments: readonly ServiceTimeSegment[];
  extraTimeInSeconds?: number | null;
  extraTimeType?: string | null;
  employeeOverrides?: readonly (Override & { employee: { id: string } })[] | null;
  locationOverrides?: readonly (Override & { location: { id: string } })[] | null;
  deletedAt?: string | null;
}

export interface BundleItemTerms {
  id: string;
  sortingId?: number | null;
  servicePricingLevel?: (LevelTerms & { service?: ServiceTerms }) | null;
}

/** One version of a bundle: services that are booked together. */
export interface BundleTerms<Item = BundleItemTerms> {
  id: string;
  name: string;
  description: string;
  onlineBookingEnabled: boolean;
  type: 'SEQUENTIAL' | 'PARALLEL';
  /** If both are missing, the bundle costs as much as its services. */
  customPrice?: string | null;
  percentageDiscount?: string | null;
  /** Set once a newer version has replaced this one. */
  validTo?: string | null;
  items: readonly Item[];
}

/** The team member and location for which a length or price is needed. */
export interface OfferedBy {
  employeeId?: string | null;
  locationId?: string | null;
}
