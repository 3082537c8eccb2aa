import { ofBusiness } from '#sandbox/world/keys.ts';
import { Table } from '#sandbox/world/Table.ts';
import type { CropBox } from '#src/core/files/loadAndCropImage.ts';
import type {
  MARKETPLACE_ACTIVITY,
  OnlineBookingSettingsValues,
  RetentionAnswers,
  ServicesSettingsValues,
} from '#src/marketing/wire.ts';

/** What clients see of a location, beside its own details. Its id is the location's. */
export interface StoredProfile {
  id: string;
  businessId: string;
  about: string;
  /** The ids of stored files. */
  imageIds: readonly string[];
  hiddenEmployeeIds: readonly string[];
  /** The secret in the address at which the page can be previewed before it is published. */
  previewToken: string;
}

/** A picture of a location's work. Its id is the stored file's. */
export interface PortfolioImage {
  id: string;
  businessId: string;
  locationId: string;
  /** Grows with every picture of the location. */
  number: number;
  crop: CropBox | null;
  serviceId: string | null;
}

/** Changes that the team made to a profile. Bookings and reviews are read from their own tables. */
export interface ProfileEvent {
  id: string;
  businessId: string;
  locationId: string;
  type: (typeof MARKETPLACE_ACTIVITY)['PUBLISHED' | 'TAKEN_OFFLINE' | 'OFFER_ACCEPTED'];
  at: string;
  employeeId: string;
}

/** Somebody has opened a location's public page. */
export interface ProfileView {
  id: string;
  businessId: string;
  locationId: string;
  at: string;
  /** How many in that hour, if more than one: people who reload the page all night must not fill the disk. */
  count?: number;
}

/** A lower fee for new clients, for as long as it was promised. */
export interface FeePromotion {
  id: string;
  businessId: string;
  /** In per cent of the first visit. */
  newClientFeePercentage: number;
  from: string;
  until: string;
}

/** Somebody wanted to leave the marketplace, and what became of it. */
export interface RetentionTalk extends RetentionAnswers {
  id: string;
  businessId: string;
  at: string;
  employeeId: string;
}

type OfBusiness<Values> = Values & { id: string };

export interface StoredReassignment {
  id: string;
  shouldReassignOnlineBookings: boolean;
  shouldReassignTeamBookings: boolean;
  leadTimeMinutes: number;
}

export function createTables() {
  const portfolioImages = new Table<PortfolioImage>('portfolioImages');
  const profileEvents = new Table<ProfileEvent>('profileEvents');
  const profileViews = new Table<ProfileView>('profileViews');
  const feePromotions = new Table<FeePromotion>('feePromotions');
  return {
    marketplaceProfiles: new Table<StoredProfile>('marketplaceProfiles'),
    portfolioImages,
    portfolioImagesAt: portfolioImages.by((image) => image.locationId),
    profileEvents,
    profileEventsAt: profileEvents.by((event) => event.locationId),
    profileViews,
    profileViewsAt: profileViews.by((view) => view.locationId),
    feePromotions,
    feePromotionsOf: feePromotions.by(ofBusiness),
    retentionTalks: new Table<RetentionTalk>('retentionTalks'),
    // Their ids are the businesses'.
    onlineBookingSettings: new Table<OfBusiness<OnlineBookingSettingsValues>>('onlineBookingSettings'),
    upsellingSettings: new Table<OfBusiness<ServicesSettingsValues> & { packagesUpsellingEnabled: boolean }>(
      'upsellingSettings',
    ),
    reassignmentSettings: new Table<StoredReassignment>('reassignmentSettings'),
  };
}

declare module '#sandbox/world/tables.ts' {
  interface Tables extends ReturnType<typeof createTables> {}
}
