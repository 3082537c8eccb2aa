import type { LocationBillingDetails } from '#src/settings/wire.ts';
import { ofBusiness } from '#sandbox/world/keys.ts';
import { Table } from '#sandbox/world/Table.ts';

export interface Business {
  id: string;
  name: string;
  slug: string;
  countryCode: string;
  currencyCode: string;
  timeZone: string;
  /** When the time zone was last corrected, and what the clock showed when it was last looked at before. */
  clockCorrected?: { at: number; from: string };
  timeFormat: '12h' | '24h';
  /** 0 is Sunday. */
  weekStart: number;
  /** Since when weeks have begun on which day, once that has changed. */
  weekStarts?: { from: string | null; weekStart: number }[];
  timeSlotMinutes: number;
  /** How far the business takes cards through the platform: 0 not at all, 3 fully. */
  quorvelSetting: number;
  /** "not_set" before card payments are set up; then "enabled", or "disabled" when switched off. */
  quorvelPayStatus: string;
  /** The business has switched them off itself, and may switch them on again. */
  hasPausedCardPayments?: boolean;
  /** Who handles its card payments. */
  paymentsProvider: string;
  /** What colours an appointment on the calendar. */
  appointmentColorSource: 'EMPLOYEE' | 'SERVICE_GROUP' | 'STATUS';
  displayProcessingTimeSegments: boolean;
  highlightBlockedTimeSegments: boolean;
  showCrossLocationBookings: boolean;
  genericFeatureAnnouncements: string[];
  primaryBusinessTypeId?: string;
  website?: string;
  /** The languages in which new team members and clients are written to. */
  teamLanguage?: string;
  clientLanguage?: string;
  socialLinks?: { facebookPage?: string; instagramPage?: string; twitterPage?: string };
  /** The day of the sign-up. Missing for the demo salons, which have always existed. */
  signedUpOn?: string;
}

export interface OpeningHours {
  /** 0 is Sunday. */
  weekday: number;
  start: string;
  end: string;
}

export interface Location {
  id: string;
  businessId: string;
  name: string;
  internalName: string | null;
  slug: string;
  sortingId: number;
  address: string;
  postcode: string;
  city: string;
  contactNumber: string;
  email?: string;
  /** The rest of the address. */
  apartment?: string;
  district?: string;
  region1?: string;
  region2?: string;
  directions?: string;
  latitude?: number;
  longitude?: number;
  /** Clients are not served there: the team comes to them, or works online. */
  isMobileOnly?: boolean;
  /** The primary one first. */
  businessTypeIds?: string[];
  customBusinessTypeId?: string;
  customBusinessTypeName?: string;
  billing?: LocationBillingDetails;
  /** The legal entity that runs it and is paid for it. */
  legalEntityId?: string;
  bankAccountId?: string;
  /** Shown on the marketplace. */
  isOnline: boolean;
  deletedAt: string | null;
  /** The location that has taken over since it closed: its stock, and its receipts and past visits. */
  successorId?: string;
  openingHours: OpeningHours[];
  /** True until somebody changes the opening hours that every new location has. */
  hasFirstHours?: boolean;
}

/** What the team calls it. */
export const teamNameOf = ({ name, internalName }: Location) => internalName || name;

/** Days on which a business, or some of its locations, stay closed; both ends included. */
export interface ClosedDate {
  id: string;
  businessId: string;
  start: string;
  end: string;
  description: string;
  /** Empty for all of them. */
  locationIds: string[];
}

/** News of the platform. */
export interface Alert {
  id: string;
  title: string;
  description: string;
  link: string;
  buttonLabel: string;
  imageCdnUrl?: string;
  openNewWindow: boolean;
  createdAt: string;
}

export function createTables() {
  const locations = new Table<Location>('locations');
  const closedDates = new Table<ClosedDate>('closedDates');
  return {
    businesses: new Table<Business>('businesses'),
    locations,
    locationsOf: locations.by(ofBusiness),
    closedDates,
    closedDatesOf: closedDates.by(ofBusiness),
    alerts: new Table<Alert>('alerts'),
  };
}

declare module '#sandbox/world/tables.ts' {
  interface Tables extends ReturnType<typeof createTables> {}
}
