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

/** A reminder to look over the billing details. */
export const BILLING_NOTIFICATION_ID = { REVIEW_BILLING_DETAILS: 'reviewBillingDetails' } as const;
/** A callout that some of them are missing. */
export const MISSING_BILLING_NOTIFICATION_ID = {
  REVIEW_BILLING_DETAILS: 'reviewMissingBillingDetails',
} as const;

/** How far a business is with our own card payments. */
export const QUORVEL_SETTING = {
  DISABLED: 0,
  NO_PAYMENTS: 1,
  PAYMENTS_COMING_SOON: 2,
  PAYMENTS_ENABLED: 3,
} as const;

export const MARKETPLACE_LISTING_STATUS = {
  BLOCKED: 'blocked',
  PUBLISHED: 'published',
  UNLISTED: 'unlisted',
} as const;

export const SMART_CAMPAIGN_TYPE = {
  BIRTHDAY: 'birthday',
  RECENT_CUSTOMERS: 'recent_customers',
  BOOK_ONLINE: 'book_online',
  WIN_BACK: 'win_back',
  REWARD_REGULAR: 'reward_regulars',
} as const;
export const SMART_CAMPAIGN_UNLIMITED = 'unlimited';

export const ONBOARDING_STEP_STATUS = {
  COMPLETED: 'completed',
  PENDING: 'pending',
  NOT_APPLICABLE: 'not_applicable',
} as const;

/** Why the set-up is shown again. */
export const ONBOARDING_REASON = {
  UNFINISHED_STEPS: 'unfinishedSteps',
  UNFINISHED_CHECKLIST: 'unfinishedCheclist',
  UNFINISHED_GUIDES: 'unfinishedGuides',
} as const;

export const PRICE_TYPE = { FIXED: 'fixed', FREE: 'free', STARTS_AT: 'starts_at' } as const;
export type PriceType = ValueOf<typeof PRICE_TYPE>;

export const LEGAL_ENTITY_KIND = { BUSINESS: 'business', INDIVIDUAL: 'individual' } as const;

export const AMOUNT_TYPE = { PERCENTAGE: 'percentage', FIXED: 'fixed', DYNAMIC: 'dynamic' } as const;

export const CHECKOUT_ITEM_TYPE = {
  PRODUCT: 'product',
  SERVICE_PRICING_LEVEL: 'servicePricingLevel',
  PACKAGE_ITEM: 'packageItem',
  VOUCHER: 'voucher',
  PAID_PLAN: 'paidPlan',
  CANCELLATION: 'cancellation',
  NO_SHOW: 'noShow',
  GENERIC_ITEM: 'genericItem',
  SERVICE_VOUCHER: 'serviceVoucher',
  GIFT_VOUCHER: 'giftVoucher',
  BOOKING: 'booking',
} as const;

/** Where a client came from, where we know it ourselves. */
export const CLIENT_SOURCE = {
  WALK_IN: 'Walk-In',
  IMPORTED: 'Imported',
  BOOK_NOW_LINK: 'Book Now Link',
  QUORVEL_MARKETPLACE: 'Quorvel Marketplace',
  REFERRAL_LINK: 'Referral Link',
} as const;

export const ITEM_PRICING_RULE = {
  CATALOG_PRICE: 'catalog_price',
  CUSTOM_PRICE: 'custom_price',
  PERCENTAGE_DISCOUNT: 'percentage_discount',
  FREE: 'free',
} as const;

export const SERVICE_ORDER_MODE = { SEQUENTIAL: 'sequential', PARALLEL: 'parallel' } as const;
export const SERVICE_AUDIENCE = { EVERYONE: 'everyone', FEMALE: 'female', MALE: 'male' } as const;
export const EXTRA_TIME_TYPES = ['processing', 'blocking'] as const;

export const TAX_TYPE = { SINGLE: 'single', GROUP: 'group' } as const;
export const TAXABLE_ITEM_TYPE = { PRODUCT: 'Product', SERVICE: 'Service', PAID_PLAN: 'PaidPlan' } as const;
/** In place of a tax: the location's default one. */
export const DEFAULT_TAX_MARKER = 'useDefault';

export const PAYMENT_FLOW = {
  SALE_CHECKOUT: 'sale-checkout',
  PAY_BY_APP: 'pay-by-app',
  TERMINAL: 'terminal',
  ONLINE_TIPS: 'online-tips',
} as const;

export const VOUCHER_STATUS = {
  UNPAID: 'unpaid',
  ACTIVE: 'active',
  EXPIRED: 'expired',
  REDEEMED: 'redeemed',
  REFUNDED_SALE: 'refunded_sale',
  VOIDED_SALE: 'voided_sale',
} as const;

export const VOUCHER_EXPIRY = {
  end_of_month: 'end_of_month',
  custom: 'custom',
  months_1: 'months_1',
  months_2: 'months_2',
  months_3: 'months_3',
  months_4: 'months_4',
  months_6: 'months_6',
  years_1: 'years_1',
  years_3: 'years_3',
  years_5: 'years_5',
  never: 'never',
} as const;

export const VOUCHER_USAGE = { MULTIPLE_USE: 'multiple-use', SINGLE_USE: 'single-use' } as const;

export const VOUCHER_COLOUR = {
  BLUE: 'blue',
  GREEN: 'green',
  DARK: 'dark',
  PURPLE: 'purple',
  ORANGE: 'orange',
  METALLIC: 'metallic',
} as const;

export const FINANCE_ACCOUNT_OWNER_TYPE = { PROVIDER: 'provider', USER_ACCOUNT: 'user_account' } as const;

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
