import { ofBusiness } from '#sandbox/world/keys.ts';
import { Table } from '#sandbox/world/Table.ts';
import type { TimeRange } from './shifts.ts';

export interface ServiceGroup {
  id: string;
  businessId: string;
  name: string;
  description?: string;
  appointmentColor: string;
  sortingId: number;
  archivedAt?: string | null;
  /** The category is kept, because bookings still use its colour. */
  isDeleted?: boolean;
}

/** The fields that services and bundles share as entries of the menu. */
export interface MenuEntry {
  archivedAt?: string | null;
  /** The service or category that took it off the menu, and puts it back. */
  archivedWith?: string | null;
  /** Deleted entries are archived, too, because bookings and sales still refer to them. */
  isDeleted?: boolean;
  /** Its place in the order in which online bookings are made. */
  bookingSortingId?: number | null;
  gender?: string;
}

export interface Service extends MenuEntry {
  id: string;
  businessId: string;
  groupId: string;
  name: string;
  description: string;
  sortingId: number;
  archived: boolean;
  /**
   * Null for every location, also future ones. The people who provide it are known from the team members'
   * `serviceIds`.
   */
  locationIds: string[] | null;
  employeeRequired: boolean;
  onlineBookingEnabled: boolean;
  voucherEnabled: boolean;
  patchTestRequired: boolean;
  addOnGroupIds: string[];
  resourceNeeds: ResourceNeed[];
  /** When it is offered, by weekday (0 is Sunday); without one, at any time. */
  weeklySchedule?: Record<number, TimeRange[]>;
  /** By location; one that is missing takes the location's default, null is "no tax". */
  taxRateIds: Record<string, string | null>;
  aftercare?: string;
  sku?: string;
  commissionEnabled?: boolean;
  /** What is suggested with it online. */
  upselling?: { discountValue: string; selectedServices: string[] } | null;
  upsellMembershipIds?: string[];
}

/** A service takes one resource of a type at this location. */
export interface ResourceNeed {
  locationId: string;
  resourceTypeId: string;
  /** Empty for any of that type. */
  resourceIds: string[];
}

export interface Segment {
  type: 'SERVICING' | 'PROCESSING' | 'BLOCKED';
  durationInSeconds: number;
  isMainServicingTime: boolean;
}

/** What is booked and sold: a service at one length and price. */
export interface PricingLevel {
  id: string;
  serviceId: string;
  name: string;
  price: string;
  priceType: PriceType;
  segments: Segment[];
  /** By the team member's id. */
  employeeOverrides: Record<string, Override>;
  /** By the location's id. */
  locationOverrides: Record<string, Override>;
  deletedAt: string | null;
}

export type PriceType = 'FIXED' | 'FREE' | 'STARTS_AT';

/** What differs for one person or place. The length is that of the main servicing time. */
export interface Override {
  price?: string;
  priceType?: PriceType;
  durationInSeconds?: number;
}

/** Extras to choose from with a service; 0 is no limit. */
export interface AddOnGroup {
  id: string;
  businessId: string;
  name: string;
  description: string;
  minimumRequiredSelections: number;
  maximumAllowedSelections: number;
  allowsQuantityGreaterThanOne: boolean;
  discountEnabled: boolean;
  membershipEnabled: boolean;
  promptToClient?: string;
  isDeleted?: boolean;
  onlineBookingEnabled?: boolean;
  internalUseOnly?: boolean;
  commissionEnabled?: boolean;
}

export interface AddOn {
  id: string;
  businessId: string;
  groupId: string;
  name: string;
  description: string;
  price: string;
  durationInSeconds: number;
  sortingId: number;
  cost?: string;
  isDeleted?: boolean;
  sku?: string;
  itemLocationTaxRates?: { locationId: string; taxRateId?: string | null }[];
}

/** Several services that are booked and sold together; on the wire a "package". */
export interface Bundle extends MenuEntry {
  id: string;
  businessId: string;
  groupId: string;
  name: string;
  description: string;
  sortingId: number;
  archived: boolean;
  onlineBookingEnabled: boolean;
  type: 'SEQUENTIAL' | 'PARALLEL';
  items: { id: string; pricingLevelId: string }[];
  /** Without either, its price is the sum of its services. */
  percentageDiscount: string | null;
  retailPrice: string | null;
  resourceAllocation?: string;
}

export interface ResourceType {
  id: string;
  businessId: string;
  name: string;
  icon: string;
  isDeleted?: boolean;
  description?: string;
  sortingId: number;
}

/** A room, a chair, a machine. */
export interface Resource {
  id: string;
  businessId: string;
  locationId: string;
  typeId: string;
  name: string;
  color: string;
  sortingId: number;
  description?: string;
  /** How many bookings it takes at a time; one unless it says so. */
  capacity?: number;
  /** While one of these is booked, this one is taken, too. Both name each other. */
  linkedResourceIds?: string[];
  /** By weekday, 0 is Sunday. Without one it is free while its location is open. */
  week?: TimeRange[][];
  /** By date, in place of the week. */
  ownDays?: Record<string, TimeRange[]>;
  /** It can't be booked and has no column. Existing bookings still refer to it. */
  state?: 'DISABLED' | 'DELETED';
}

export function createTables() {
  const serviceGroups = new Table<ServiceGroup>('serviceGroups');
  const services = new Table<Service>('services');
  const pricingLevels = new Table<PricingLevel>('pricingLevels');
  const addOnGroups = new Table<AddOnGroup>('addOnGroups');
  const addOns = new Table<AddOn>('addOns');
  const bundles = new Table<Bundle>('bundles');
  const resources = new Table<Resource>('resources');
  return {
    serviceGroups,
    serviceGroupsOf: serviceGroups.by(ofBusiness),
    services,
    servicesOf: services.by(ofBusiness),
    addOnGroups,
    addOnGroupsOf: addOnGroups.by((group) => (group.isDeleted ? '' : group.businessId)),
    addOns,
    addOnsOf: addOns.by((addOn) => (addOn.isDeleted ? '' : addOn.groupId)),
    bundles,
    bundlesOf: bundles.by(ofBusiness),
    pricingLevels,
    pricingLevelsOf: pricingLevels.by((level) => level.serviceId),
    resourceTypes: new Table<ResourceType>('resourceTypes'),
    resources,
    resourcesAt: resources.by((resource) => (resource.state ? '' : resource.locationId)),
  };
}

declare module '#sandbox/world/tables.ts' {
  interface Tables extends ReturnType<typeof createTables> {}
}
