import type { ValueOf } from '#src/core/wire.ts';

// The values that this area shares with the server, written as they are sent.

export const SMART_CAMPAIGN_TYPE = {
  BIRTHDAY: 'birthday',
  RECENT_CUSTOMERS: 'recent_customers',
  BOOK_ONLINE: 'book_online',
  WIN_BACK: 'win_back',
  REWARD_REGULAR: 'reward_regulars',
} as const;

export const CAMPAIGN_CHANNEL = { EMAIL: 'email', SMS: 'sms' } as const;
export type CampaignChannel = ValueOf<typeof CAMPAIGN_CHANNEL>;

export const CAMPAIGN_STATUS = {
  DRAFT: 'draft',
  AWAITING_APPROVAL: 'awaiting-approval',
  SCHEDULED: 'scheduled',
  /** It is going out. */
  PENDING: 'pending',
  COMPLETED: 'completed',
} as const;
export type CampaignStatus = ValueOf<typeof CAMPAIGN_STATUS>;

/** Somebody has handed them over. */
export const SUBMITTED_CAMPAIGN_STATUSES = [
  CAMPAIGN_STATUS.AWAITING_APPROVAL,
  CAMPAIGN_STATUS.SCHEDULED,
  CAMPAIGN_STATUS.PENDING,
  CAMPAIGN_STATUS.COMPLETED,
] as const;

export const CAMPAIGN_TYPE = {
  EMAIL_COMPOSER: 'email-composer',
  QUICK_UPDATE: 'quick-update',
  SPECIAL_OFFER: 'special-offer',
  VOUCHER: 'voucher',
} as const;
export type CampaignType = ValueOf<typeof CAMPAIGN_TYPE>;

/** The keys in the location's state that say how a new campaign begins. */
export const CAMPAIGN_LOCATION_STATE_KEYS = {
  CREATION_SOURCE: 'creationSource',
  CREATE_NEW_CAMPAIGN: 'createNewCampaign',
  CREATE_WITH_SELECTED_AUDIENCE: 'createNewCampaignWithSelectedAudience',
  UPSELLED_FROM_CAMPAIGN_ID: 'upselledFromCampaignId',
  SEGMENT_ID: 'segmentId',
} as const;

export const CAMPAIGN_AUDIENCE = {
  ALL_CLIENTS: 'all-clients',
  NEW_CLIENTS: 'new-clients',
  RECENT_CLIENTS: 'recent-clients',
  LOYAL_CLIENTS: 'loyal-clients',
  LAPSED_CLIENTS: 'lapsed-clients',
  CLIENTS_BY_CHANNEL: 'clients-by-channel',
  CLIENTS_WITH_APPOINTMENTS: 'clients-with-appointments',
  CLIENTS_WITH_SALES: 'clients-with-sales',
} as const;
export type CampaignAudience = ValueOf<typeof CAMPAIGN_AUDIENCE>;

export const RECIPIENT_STATUS = {
  BOOKED: 'booked',
  PURCHASED: 'purchased',
  SENT: 'sent',
  DELIVERED: 'delivered',
  CLICKED: 'clicked',
  OPENED: 'opened',
} as const;
export type RecipientStatus = ValueOf<typeof RECIPIENT_STATUS>;

/** Where the link of a text message leads. */
export const CAMPAIGN_LINK_TYPE = {
  BOOK_NOW_LINK: 'book-now-link',
  /** To another campaign. */
  SMS_BOOST_LINK: 'sms-boost-link',
  /** To an address that somebody wrote. */
  CUSTOM_LINK: 'custom-link',
} as const;
export type CampaignLinkType = ValueOf<typeof CAMPAIGN_LINK_TYPE>;

/** What can follow a campaign that has gone out. */
export const UPSELLING_ACTION = {
  CREATE_EMAIL_CAMPAIGN: 'create-email-campaign',
  CREATE_SMS_CAMPAIGN: 'create-sms-campaign',
  RESEND_CAMPAIGN: 'resend-campaign',
} as const;

/** Every client but the excluded ones, or exactly the included ones. */
export interface AudienceSelection {
  allSelected: boolean;
  includedCustomerIds: readonly string[];
  excludedCustomerIds: readonly string[];
}

/** Whether the number that sends a business's texts has been verified. Null where that isn't needed. */
export type NumberVerification = 'verified' | 'pending' | 'not-verified' | null;

export interface OfferConfiguration {
  discountType: 'percentage' | 'fixed';
  discountValue: string;
  allServices: boolean;
  includedServicePricingLevelIds: readonly string[];
  includedPackageIds: readonly string[];
  /** The last day for a visit with it. Missing in the deals of automated messages, which last for some time. */
  lastDay?: string;
}

/** How long an offer lasts if nobody chooses its last day. */
export const OFFER_DAYS = 30;

export interface VoucherConfiguration {
  voucherTemplateIds: readonly string[];
}

/** The contents that a new mail can start from. */
export const CAMPAIGN_TEMPLATE_ID = {
  ANNOUNCE_NEW_TREATMENTS: 'announceNewTreatments',
  ANNOUNCE_ONLINE_BOOKINGS: 'announceOnlineBookings',
  BLANK: 'blank',
  BOOST_COUPLE_BOOKINGS: 'boostCoupleBookings',
  DEAL_PROMOTION: 'dealPromotion',
  FLASH_SALE_DEAL: 'flashSaleDeal',
  INCREASE_MEMBERSHIP_REVENUE: 'increaseMembershipRevenue',
  INTRODUCE_NEW_TEAM_MEMBERS: 'introduceNewTeamMembers',
  LAST_MINUTE_DEAL: 'lastMinuteDeal',
  OFFPEAK_DEAL: 'offpeakDeal',
  PROMOTE_VALENTINES_VOUCHERS: 'promoteValentinesVouchers',
  PROMOTE_YOUR_ONLINE_STORE: 'promoteYourOnlineStore',
  RUN_PROMOTION: 'runPromotion',
  SEND_LIMITED_TIME_OFFER: 'sendLimitedTimeOffer',
  SEND_UPDATE: 'sendUpdate',
  SHARE_HELPFUL_TIPS: 'shareHelpfulTips',
  UPDATE_YOUR_OPENING_HOURS: 'updateYourOpeningHours',
  LINK_BUILDER_ENTIRE_MENU: 'linkBuilderEntireMenu',
  LINK_BUILDER_PUBLISHED_PROFILE: 'linkBuilderPublishedProfile',
  LINK_BUILDER_BOOKING_LINK: 'linkBuilderBookingLink',
  LINK_BUILDER_SPECIFIC_VOUCHER: 'linkBuilderSpecificVoucher',
  LINK_BUILDER_ALL_VOUCHERS: 'linkBuilderAllVouchers',
  LINK_BUILDER_MEMBERSHIPS: 'linkBuilderMemberships',
  LINK_BUILDER_SINGLE_MEMBERSHIP: 'linkBuilderSingleMembership',
  LINK_BUILDER_PACKAGES: 'linkBuilderPackages',
  LINK_BUILDER_SINGLE_PACKAGE: 'linkBuilderSinglePackage',
} as const;
export type CampaignTemplateId = (typeof CAMPAIGN_TEMPLATE_ID)[keyof typeof CAMPAIGN_TEMPLATE_ID];

/** The values that fill in a template when a link, a deal or a voucher suggests the email. */
export interface EmailTemplateParams {
  /** What clients get to see behind the button. */
  link?: string;
  /** What the link, the deal or the voucher is called. */
  name?: string;
  dealId?: string;
  /** What the mail says of the deal. */
  dealTexts?: Partial<Record<'titleText' | 'bodyText' | 'buttonText' | 'footerText', string>>;
}

/** An email's texts, besides its blocks. */
export interface EmailDetails {
  emailSubject: string;
  emailSenderName: string;
  emailReplyTo: string;
  emailPreviewLine: string;
}

/** Why a mail isn't saved: somebody else has saved it since. */
export const MAIL_OUTDATED = 'outdated';

/** The email can't go out at that time, because a deal in it will have ended. The error's details name the deal. */
export const DEAL_ENDED = 'deal-ended';
export const OFFER_ENDED = 'offer-ended';
/** What the email says about a deal was written before the deal was changed. */
export const DEAL_CHANGED = 'deal-changed';

/** In characters. */
export const EMAIL_FIELD_LIMITS = {
  title: 60,
  emailSubject: 60,
  emailSenderName: 100,
  emailPreviewLine: 120,
} as const;

/** The JSON:API types of a campaign and of what comes with it. */
export const CAMPAIGN_RESOURCE = {
  CAMPAIGN: 'blast-marketing-campaigns',
  OFFER: 'blast-marketing-offer-configuration',
  VOUCHER: 'blast-marketing-voucher-configuration',
  STATISTICS: 'blast-marketing-campaign-statistics',
  REVENUE: 'blast-marketing-campaign-revenue',
  RECIPIENTS: 'blast-marketing-campaign-recipients',
  SETTINGS: 'blast-marketing-settings',
  ALLOWANCE: 'blast-marketing-campaign-allowances',
  INITIALIZE: 'blast-marketing-initialize-campaign-requests',
  INITIALIZE_FOR_AUDIENCE: 'blast-marketing-initialize-campaign-with-selected-audience-requests',
  AUDIENCE: 'blast-marketing-campaign-audiences',
  ESTIMATE: 'blast-marketing-campaign-estimated-audiences',
  VALIDATE_SMS: 'blast-marketing-validate-sms-body-requests',
  COSTS: 'blast-marketing-campaign-costs',
  RETARGETING: 'blast-marketing-retargeting-requests',
  RETARGETING_FINALIZE: 'blast-marketing-campaign-retargeting-finalize-payload',
  FINALIZE: 'blast-marketing-campaign-finalize-payload',
  DUPLICATE: 'blast-marketing-duplicate-campaign-requests',
  CANCEL: 'blast-marketing-cancel-campaign-requests',
  END_OFFER: 'blast-marketing-end-offer-requests',
  EMAIL_TEMPLATE: 'email-composer-templates',
  TEMPLATE_PRESET: 'email-composer-template-presets',
  PRESET_CONTENTS: 'email-composer-template-preset-contents',
  EMAIL_HTML: 'blast-marketing-campaign-email-contents',
  TEST_EMAIL: 'blast-marketing-campaign-test-email-requests',
  SMS_BOOST: 'blast-marketing-update-sms-composer-campaign-requests',
} as const;

/** The JSON:API types of the image gallery. */
export const GALLERY_RESOURCE = {
  ICON: 'marketing-campaign-gallery-icons',
  IMAGE: 'marketing-campaign-gallery-images',
  PRESIGN: 'marketing-campaign-gallery-image-presigns',
  CROP: 'marketing-campaign-crop-configs',
} as const;

/** What an invited business gets done, in this order. */
export const REFERRAL_MILESTONE = {
  ACCOUNT_CREATED: 'account_created',
  PAYMENTS_ENABLED: 'payments_enabled',
  PAYMENTS_PROCESSED: 'payments_processed',
} as const;

export interface ReferralMilestoneStep {
  name: string;
  data?: {
    /** The card payments that it takes. */
    collectedValue?: number;
  };
}

export interface Referral {
  /** The id of the invited business. */
  id: string;
  name: string;
  createdAt: string;
  steps: readonly (ReferralMilestoneStep & { isReached: boolean })[];
}

/** How a business brings others to the platform. */
export interface ReferralProgram {
  /** Ends the invite link. */
  code: string;
  steps: readonly ReferralMilestoneStep[];
  /** The newest first. */
  referrals: readonly Referral[];
}

/** The JSON:API types of the online store. */
export const STORE_RESOURCE = {
  SHOP: 'pannock-backoffice-shops',
  FILTERS: 'pannock-backoffice-product-selection-filters',
  PRODUCT: 'pannock-storefront-products',
  FLUSH_OFFERS: 'pannock-flush-offers-request',
  REARRANGE_CATEGORIES: 'pannock-rearrange-categories-request',
  DEFAULT_SORT: 'pannock-default-sort-request',
} as const;

export const STORE_STATE = { PUBLISHED: 'published', UNPUBLISHED: 'unpublished' } as const;

/** What the store offers of a category: all but some products, or only some. */
export interface CategoryOffers {
  /** Null for the products without a category. */
  categoryId: string | null;
  include?: readonly number[];
  exclude?: readonly number[];
}

/** How the products of a listing follow each other. */
export interface StoreSort {
  sortBy: 'name' | 'retail_price' | 'created_at';
  sortOrder: 'asc' | 'desc';
}
export const DEFAULT_STORE_SORT: StoreSort = { sortBy: 'name', sortOrder: 'asc' };

/** Missing categories use the default order. */
export interface StoreSorting {
  allProducts: StoreSort;
  categories: readonly (StoreSort & { id: number })[];
}

/** A product as clients see it in the store. */
export interface StoreProduct {
  id: string;
  name: string;
  retailPrice: number;
  /** Higher than `retailPrice` if there is a discount. */
  nonDiscountedPrice: number;
  available: boolean;
  shortDescription: string;
  description: string;
  measureType: string | null;
  measureValue: number | null;
  category: { id: string; name: string } | null;
  brand: { id: string; name: string } | null;
  images: readonly { url: string }[];
}

export const DEAL_TYPE = {
  /** The team applies it; clients may have a code for it. */
  MANUAL: 'manual',
  OFF_PEAK: 'off_peak',
  LAST_MINUTE: 'last_minute',
  FLASH_SALE: 'flash_sale',
} as const;
export type DealType = ValueOf<typeof DEAL_TYPE>;

export const DEAL_STATUS = { ENABLED: 'enabled', DISABLED: 'disabled' } as const;
export type DealStatus = ValueOf<typeof DEAL_STATUS>;

export const DEAL_RESOURCE = {
  DEAL: 'deals',
  UPDATE: 'deals-update-deal-request',
  PEAK_PRICING: 'peak-pricing-settings',
  PAUSE: 'peak-pricing-pause',
  RESUME: 'peak-pricing-resumption',
  APPOINTMENT: 'peak-pricing-appointments',
} as const;

/** With `all` it means everything, whatever the ids are. */
export interface Selection {
  all: boolean;
  ids: readonly string[];
}

/** Pricing levels and bundles. */
export interface SelectedServices {
  services: Selection;
  packages?: Selection;
}

export interface DealHours {
  /** 0 is Sunday. */
  weekdays: readonly number[];
  fromSeconds: number;
  toSeconds: number;
}

/** The fields of a deal that a person sets. */
export interface DealConfiguration {
  name: string;
  /** Empty for none. */
  code: string;
  discountType: 'percentage' | 'fixed';
  discountValue: string;
  startDate: string;
  /** Without an end date, the deal continues. */
  endDate: string | null;
  /** It is offered at these locations only. */
  servicesByLocation: Readonly<Record<string, SelectedServices>>;
  /** With `allSelected`, the ids are exceptions. */
  products: { allSelected: boolean; ids: readonly string[] };
  memberships: Selection;
  vouchers: Selection;
  employees: Selection;
  /** Only for visits between these days. */
  appointmentDates: { start: string; end: string | null } | null;
  oncePerClient: boolean;
  /** For off-peak deals: when the visit begins. */
  hours: DealHours | null;
  /** For last-minute deals: how soon the visit is. */
  hoursAhead: number | null;
}

export const PEAK_PRICE_KIND = { DECREASE: 'smart_decrease', INCREASE: 'smart_increase' } as const;

/** Seconds after midnight, as decimal text. */
export interface PeakTimeRange {
  startTimeInSeconds: string;
  endTimeInSeconds: string;
  kind: ValueOf<typeof PEAK_PRICE_KIND>;
  value: { number: string; type: 'percentage' };
}

export interface PeakDay {
  enabled: boolean;
  ranges: readonly PeakTimeRange[];
}

export const PEAK_PRICING_APPLIES_TO = { ALL: 'all', ONLINE: 'online' } as const;

/** How a location's prices depend on the time. */
export interface PeakPricingConfiguration {
  services: Selection;
  packages: Selection;
  /** Every booking, or only what clients book themselves. */
  applyFor: ValueOf<typeof PEAK_PRICING_APPLIES_TO>;
  /** One for each weekday, from Sunday on. */
  timeRanges: readonly PeakDay[];
}

/** The JSON:API types of what clients see of a business, and of how they book. */
export const ONLINE_BOOKING_RESOURCE = {
  PROFILE: 'marketplace-profiles',
  PUBLICATION: 'marketplace-publications',
  FIGURES: 'marketplace-figures',
  ACTIVITY: 'marketplace-activities',
  FEES: 'marketplace-fee-settings',
  SETTINGS: 'online-booking-settings-plus',
  SERVICES_SETTINGS: 'services-settings',
  /** The outcome after asking whether a location should leave the marketplace. */
  RETENTION: 'marketplace-retention-outcomes',
} as const;

export const PROFILE_TEXT_LIMIT = 2000;
export const PROFILE_PICTURE_LIMIT = 10;

/** What a profile needs before clients may see it. */
export const PROFILE_PARTS = [
  'about',
  'address',
  'opening-hours',
  'business-types',
  'images',
  'team',
] as const;
export type ProfilePart = (typeof PROFILE_PARTS)[number];

/** What clients see of a location, beside the location's own details. Its id is the location's. */
export interface MarketplaceProfile {
  id: string;
  slug: string;
  isPublished: boolean;
  /** Gives access to the page before it is published. */
  previewToken: string;
  about: string;
  /** The first one stands at the top of the page. */
  images: readonly { id: string; url: string }[];
  /** Clients can't book them here. */
  hiddenEmployeeIds: readonly string[];
  /** What must be there before the profile can be published. */
  missingParts: readonly ProfilePart[];
}

export const MARKETPLACE_ACTIVITY = {
  PUBLISHED: 'published',
  TAKEN_OFFLINE: 'taken_offline',
  OFFER_ACCEPTED: 'offer_accepted',
  BOOKED: 'booked',
  REVIEWED: 'reviewed',
} as const;

export interface MarketplaceActivity {
  id: string;
  type: ValueOf<typeof MARKETPLACE_ACTIVITY>;
  at: string;
  /** The name of the team member or client who did it. */
  name: string | null;
  serviceName?: string | null;
  rating?: number;
}

/** What the marketplace costs. Rates are in per cent. */
export interface MarketplaceFeeSettings {
  newMarketplaceCustomerFeeRate: number;
  newMarketplaceCustomerMinFeeValue: number;
  commissionBase: number;
  commissionRate: number;
  quorvelAppointmentsFeeEnabled: boolean;
}

export const RETENTION_OUTCOME = {
  /** The locations leave the marketplace. */
  OFFLINE: 'offline',
  /** They stay, for a lower fee. */
  OFFER_ACCEPTED: 'offer_accepted',
  /** They stay, and somebody calls. */
  CALL: 'call',
  /** They stay, and somebody answers. */
  MESSAGE: 'message',
} as const;
export type RetentionOutcome = ValueOf<typeof RETENTION_OUTCOME>;

export const RETENTION_REASONS = [
  'fees',
  'few_clients',
  'wrong_clients',
  'too_busy',
  'closing',
  'other',
] as const;
export type RetentionReason = (typeof RETENTION_REASONS)[number];

export interface RetentionAnswers {
  outcome: RetentionOutcome;
  reason: RetentionReason;
  note: string;
  locationIds: readonly string[];
  phoneNumber?: string;
}

export const PORTFOLIO_ACCEPTED_TYPES = ['image/jpeg', 'image/jpg', 'image/png', 'image/webp', 'image/avif'];
export const PORTFOLIO_MAX_FILE_SIZE = 10 * 2 ** 20;
/** Of width and height, in pixels. */
export const PORTFOLIO_MIN_DIMENSION = 500;
/** For each location. */
export const PORTFOLIO_IMAGE_LIMIT = 30;

/** How clients book online. */
export interface OnlineBookingSettingsValues {
  /** Shown to clients who book or buy. */
  marketplaceInfo: string;

  /** Who hears of an online booking: the team members it concerns, and these addresses. */
  snMembersEnabled: boolean;
  snCustomEnabled: boolean;
  snCustomEmails: readonly string[];

  /** How soon before its start an appointment can still be booked. */
  advanceNoticeTimeInSeconds: number;
  /** How far ahead clients can book. */
  widgetMaxAdvanceTimeInMonths: number;
  /** How soon before its start a client can still cancel. */
  advanceTimeInMinutes: number;

  widgetAllowsEmployeeSelection: boolean;
  groupAppointmentsEnabledOnline: boolean;
  showStaffRatings: boolean;
  showFeaturedInBookingFlowDirectlink: boolean;
  displayProfessionalProfileModals: boolean;
  displayContactNumber: boolean;
  displayTaggedPortfolioImagesOnServices: boolean;
  displayRecommendedTeamMembers: boolean;

  displayTeamMembersPortfolioImages: boolean;
  /** Whose own pictures clients see. */
  portfolioAllowedEmployeeIds: readonly number[];
  /** Who serves a client who comes back. */
  stickyBookingSetting: StickyBookingSetting;
}

export const STICKY_BOOKING_SETTINGS = ['anybody', 'same_team_member'] as const;
export type StickyBookingSetting = (typeof STICKY_BOOKING_SETTINGS)[number];

/** What else a client is offered. */
export interface ServicesSettingsValues {
  serviceUpsellingEnabled: boolean;
  paidPlansUpsellingEnabled: boolean;
  paidPlansUpsellingType: PaidPlansUpsellingType;
  /** The membership's id where the business has named one. */
  paidPlansUpsellingPlanId: string | null;
}
export const PAID_PLANS_UPSELLING_TYPES = ['cheapest', 'most_expensive', 'chosen'] as const;
export type PaidPlansUpsellingType = (typeof PAID_PLANS_UPSELLING_TYPES)[number];

export const REASSIGNMENT_LEAD_TIMES = [60, 120, 240, 720, 1440, 2880];

declare module '#src/core/wire.ts' {
  interface WireTables {
    marketing:
      | 'businessReferrals'
      | 'campaigns'
      | 'deals'
      | 'emailTemplates'
      | 'marketplaceProfiles'
      | 'onlineBookingSettings'
      | 'peakPricings'
      | 'portfolioImages'
      | 'shops';
  }
}
