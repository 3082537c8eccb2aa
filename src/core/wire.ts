// The words that the services, the addresses and the stores share. They stand as they are sent, odd spellings
// included. The sandbox answers with the same tables.

/** The values of a table: `ValueOf<typeof PRICE_TYPE>` is 'fixed' | 'free' | 'starts_at'. */
export type ValueOf<Table> = Table[keyof Table];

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

/** The channel on which the live connection asks for subscriptions and hears of changes. */
export const SOCKET_CONTROL_TOPIC = 'graphql:control';
export const SOCKET_EVENT = {
  /** Asks for a subscription: {`query`, `variables`}, answered with {`subscriptionId`}, the topic of its results. */
  DOCUMENT: 'doc',
  DATA: 'subscription:data',
  UNSUBSCRIBE: 'unsubscribe',
  /** Somebody changed something of this business. */
  CHANGED: 'changed',
} as const;
