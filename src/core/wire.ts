// The words that the services, the addresses and the stores share, exactly as they are sent, odd spellings included.
// The sandbox uses the same tables.

/** The values of a table: `ValueOf<typeof PRICE_TYPE>` is 'fixed' | 'free' | 'starts_at'. */
export type ValueOf<Table> = Table[keyof Table];

/**
 * The attributes in REST answers, by JSON:API type. Every wire.ts adds its own. The sandbox has to answer with exactly
 * these attributes, and the application reads them with these types.
 */
export interface WireRecords {
  'customer-avatars': {
    avatar: Record<'thumbUrl' | 'mediumUrl' | 'fullUrl', string> | null;
    firstName: string;
    customerBlocked: boolean;
    paymentMethodDefined: boolean;
    /** The addresses stop working some time after they were fetched. */
    fetchedTimestamp: string;
  };
  'legacy-customers': object;
  'provider-languages-configurations': {
    defaultCommunicationLanguageCode: string;
    defaultEmployeeLanguageCode: string;
    defaultCommunicationLanguageLocaleCode?: string;
    defaultEmployeeLanguageLocaleCode?: string;
    /** The channels on which the business can message clients. */
    enabledLanguages: readonly { code: string; name: string; localName: string }[];
  };
  /** Where to send a file, and the form fields to send with it. The file's record refers to it by this id. */
  presigns: {
    url: string;
    /** Where the file can be seen afterwards. */
    cdnUrl: string;
    key: string;
    policy: string;
  };
}

/** The types of the related records: `{ customer: 'customers' | null; rooms: 'rooms'[] }`. */
export interface WireRelationships {
  /** The last log entry is the client's current consent. */
  'legacy-customers': { customerMarketingConsentLogV2: 'customer-marketing-consent-logs'[] };
}

/** Metadata sent beside the records, or without any. Here the names are our own. */
export interface WireMeta {
  /** The total number of records, of which the answer is one page. */
  page: { total: number };
}

/**
 * The tables whose changes the server reports to open pages, by the area that owns them. Every wire.ts adds its own. The
 * sandbox can publish only these, and a view can follow only these.
 */
export interface WireTables {
  core: 'accounts' | 'businesses' | 'employees' | 'locations';
}
export type TableName = WireTables[keyof WireTables];

/** A write in any window of the business. */
export interface TableChange {
  table: TableName;
  ids: readonly string[];
  /** They have been deleted. */
  areGone?: boolean;
}

type RelationshipsOf<Type> = Type extends keyof WireRelationships ? WireRelationships[Type] : unknown;
type RelatedIds<Target> = Target extends string
  ? string
  : Target extends string[]
    ? readonly string[]
    : Target;

/** A record in the application's tables: with the ids of its related records. */
export type WireRow<Type extends keyof WireRecords> = { id: string } & WireRecords[Type] & {
    [Name in keyof RelationshipsOf<Type>]: RelatedIds<RelationshipsOf<Type>[Name]>;
  };

/** Slugs of the optional feature packs, also in the addresses of their pages. */
export const ADD_ON_ID = {
  AI_RECEPTIONIST: 'di-vezavoriz',
  QUORVEL_INSIGHTS: 'quorvel-insights',
  COMPENSATION: 'team-pay',
  GOOGLE_RATING_BOOST: 'google-rating-boost',
  PREMIUM_SUPPORT: 'premium-support',
  DATA_CONNECTOR: 'data-connector',
  TEAM_SUBSCRIPTION: 'team-subscription',
  LOYALTY: 'loyalty',
  E_INVOICING: 'e-invoicing',
  RESOURCES: 'bookable-resources',
  TEAM_CHAT: 'team-chat',
  XERO: 'xero',
  QUICKBOOKS: 'quickbooks',
} as const;

export const INTEGRATION_ID = {
  GOOGLE_RESERVE: 'google-reserve',
  FB_AND_IG_BOOKINGS: 'fb-and-ig-bookings',
  META_PIXEL_ADS: 'meta-pixel-ads',
  GOOGLE_ANALYTICS: 'google-analytics',
  MALL_GTO: 'mall-gto',
  E_INVOICING: 'e-invoicing',
} as const;

export const PRICE_TYPE = { FIXED: 'fixed', FREE: 'free', STARTS_AT: 'starts_at' } as const;
export type PriceType = ValueOf<typeof PRICE_TYPE>;

export const AMOUNT_TYPE = { PERCENTAGE: 'percentage', FIXED: 'fixed', DYNAMIC: 'dynamic' } as const;

export const BOOKING_STATUS = {
  PENDING: 'PENDING',
  UNCONFIRMED: 'UNCONFIRMED',
  CONFIRMED: 'CONFIRMED',
  ARRIVED: 'ARRIVED',
  STARTED: 'STARTED',
  COMPLETED: 'COMPLETED',
  NO_SHOW: 'NO_SHOW',
  CANCELLED: 'CANCELLED',
} as const;
export type BookingStatus = ValueOf<typeof BOOKING_STATUS>;

/** The channel on which the live connection requests subscriptions and learns of changes. */
export const SOCKET_CONTROL_TOPIC = 'graphql:control';
export const SOCKET_EVENT = {
  /** Requests a subscription: {`query`, `variables`}, answered with {`subscriptionId`}, the topic of its results. */
  DOCUMENT: 'doc',
  DATA: 'subscription:data',
  UNSUBSCRIBE: 'unsubscribe',
  /** Somebody changed something of this business. */
  CHANGED: 'changed',
} as const;
