import type { ValueOf } from '#src/core/wire.ts';

// The words that this area shares with the server. They stand as they are sent.

export const SMART_CAMPAIGN_TYPE = {
  BIRTHDAY: 'birthday',
  RECENT_CUSTOMERS: 'recent_customers',
  BOOK_ONLINE: 'book_online',
  WIN_BACK: 'win_back',
  REWARD_REGULAR: 'reward_regulars',
} as const;
export const SMART_CAMPAIGN_UNLIMITED = 'unlimited';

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

/** What can follow on a campaign that has gone out. */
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

/** Whether the number that sends a business's texts has been checked. Nothing where none is needed. */
export type NumberVerification = 'verified' | 'pending' | 'not-verified' | null;

export interface OfferConfiguration {
  discountType: 'percentage' | 'fixed';
  discountValue: string;
  allServices: boolean;
  includedServicePricingLevelIds: readonly string[];
  includedPackageIds: readonly string[];
}

export interface VoucherConfiguration {
  voucherTemplateIds: readonly string[];
}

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
} as const;

/** The JSON:API types of the image gallery. */
export const GALLERY_RESOURCE = {
  ICON: 'marketing-campaign-gallery-icons',
  IMAGE: 'marketing-campaign-gallery-images',
  PRESIGN: 'marketing-campaign-gallery-image-presigns',
  CROP: 'marketing-campaign-crop-configs',
} as const;

export const DEAL_TYPE = {
  /** The team gives it; clients may have a code for it. */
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

/** Pricing levels, and bundles of the menu. */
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

/** What somebody decides about a deal. */
export interface DealConfiguration {
  name: string;
  /** Empty for none. */
  code: string;
  discountType: 'percentage' | 'fixed';
  discountValue: string;
  startDate: string;
  /** Without one it runs on. */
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
  /** Off-peak: when the visit begins. */
  hours: DealHours | null;
  /** Last minute: how soon the visit is. */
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

/** How the prices of a location follow the hour. */
export interface PeakPricingConfiguration {
  services: Selection;
  packages: Selection;
  /** Every booking, or only what clients book themselves. */
  applyFor: ValueOf<typeof PEAK_PRICING_APPLIES_TO>;
  /** One for each weekday, from Sunday on. */
  timeRanges: readonly PeakDay[];
}
