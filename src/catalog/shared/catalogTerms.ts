// What services and bundles consist of. REST and GraphQL tell it alike, so one set of rules prices both.
import type { AppointmentColor } from '#src/shared-ui/employee-avatar/appointmentColors.ts';
import type { ServiceTimeSegment } from './serviceTimeSegments.ts';

export interface OfferCategory {
  id: string;
  name: string;
  sortingId: number;
  appointmentColor: AppointmentColor;
}

/** A service takes one resource of a type at this location. */
export interface ResourceRequirement {
  id: string;
  locationId: string;
  resourceTypeId: string;
  resourceTypeName: string;
  /** Empty for any of that type. */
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

/** What differs for one person or place. */
interface Override {
  /** In minutes, with all segments. */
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
  /** In minutes, with all segments. */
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
  /** With neither, it costs what its services cost. */
  customPrice?: string | null;
  percentageDiscount?: string | null;
  /** Set once another version has taken its place. */
  validTo?: string | null;
  items: readonly Item[];
}

/** For whom and where a length or a price is asked. */
export interface OfferedBy {
  employeeId?: string | null;
  locationId?: string | null;
}
