// The words that the account pages share with the services.

/** A cookie that the public site sets for people who open another business's invite link. */
export const REFERRAL_CODE_COOKIE = 'referral_code';

/** Permissions in a workspace, by the area that they open. */
export const PERMISSION_IDS = {
  calendar: [
    'OWN_CALENDAR',
    'ALL_CALENDARS',
    'CAN_BOOK_APPOINTMENTS',
    'CAN_DISCOUNT_APPOINTMENTS',
    'MANAGE_OWN_BLOCKED_TIMES',
    'MANAGE_ALL_BLOCKED_TIMES',
    'MANAGE_BLOCKED_TIME_TYPES',
    'CAN_BOOK_EMPLOYEES_NOT_ASSIGNED_TO_SERVICE',
    'CAN_BOOK_ROOMS_NOT_ASSIGNED_TO_SERVICE',
    'CLOSED_DAYS',
  ],
  sales: [
    'CAN_CHECKOUT_SALES',
    'CAN_ADD_TIPS_AT_CHECKOUT',
    'CAN_EDIT_CHECKOUT_PRICES',
    'CAN_DISCOUNT_ORDERS',
    'CAN_DISCOUNT_ORDER_ITEMS',
    'INVOICES',
    'ACCESS_OWN_SALES_INVOICES',
    'DELETE_INVOICES',
    'CAN_EDIT_SALE',
    'CAN_REFUND_SALES',
    'CAN_COLLECT_CASH',
    'CAN_USE_TAP_TO_PAY',
    'DAILY_SALES',
    'BOOKING_SALES',
    'DISPLAY_VOUCHER_LIST',
    'CAN_EXPORT_REPORTS',
  ],
  clients: [
    'CUSTOMERS',
    'CAN_SEE_CUSTOMER_DETAILS',
    'CAN_SEE_CUSTOMER_FULL_NAME',
    'CAN_SEE_CUSTOMER_CONTACT_DETAILS',
    'VIEW_NOTES',
    'MANAGE_OWN_NOTES',
    'MANAGE_ALL_NOTES',
    'DISPLAY_CLIENT_RESPONSES',
    'EDIT_CLIENT_RESPONSES',
    'MANAGE_CONSULTATION_FORMS',
    'MANAGE_CUSTOMER_CONNECT',
    'VIEW_CUSTOMER_CONNECT_AT_ALL_LOCATIONS',
    'APPOINTMENT_REVIEW_REPLY',
    'MANAGE_CLIENT_REWARDS',
    'DOWNLOAD_CUSTOMERS',
    'VIEW_LOYALTY_SETTINGS',
    'MANAGE_LOYALTY_SETTINGS',
    'MANAGE_CLIENT_LOYALTY',
    'CLIENT_SETTINGS',
  ],
  catalog: [
    'SERVICES',
    'PRODUCTS',
    'PRODUCT_IMPORT',
    'INVENTORY_BULK_OPERATIONS',
    'VOUCHERS',
    'MANAGE_VOUCHERS',
    'PAID_PLANS',
    'CAN_MANAGE_PACKAGES',
    'PAID_PLAN_SALES',
    'CAN_VIEW_PACKAGES_SOLD_REPORT',
  ],
  onlineProfile: ['ONLINE_BOOKING', 'PANNOCK_STORE', 'PANNOCK_ORDERS'],
  marketing: ['MARKETING', 'DEALS_VIEW', 'DEALS_MANAGEMENT', 'SMART_PRICING_MANAGEMENT'],
  team: [
    'EMPLOYEES',
    'ROSTER_SEE_OWN',
    'ROSTER',
    'ROSTER_MANAGE_OWN',
    'EDIT_OWN_TIMESHEETS',
    'EDIT_OTHER_TEAM_MEMBER_TIMESHEETS',
    'MANAGE_PAY_RUNS',
    'MANAGE_MERCHANT_AGREEMENTS',
    'PERMISSIONS',
    'ADMINISTRATE_PIN_SWITCHING',
    'MANAGE_TIMESHEETS_SETTINGS',
    'MANAGE_PROVIDER_ONBOARDING_DRAWER',
  ],
  reports: ['ACCESS_REPORTS', 'CAN_SEE_ALL_EMPLOYEES_DATA', 'DATA_CONNECTOR'],
  payments: [
    'PAYMENTS',
    'EDIT_BILLING_INFO',
    'POINT_OF_SALE_SETTINGS',
    'VIEW_BUSINESS_LOANS',
    'MANAGE_BUSINESS_LOANS',
  ],
  workspace: ['BUSINESS_SETTINGS', 'HOME', 'ALL_LOCATIONS', 'NOTIFICATIONS', 'TIPS_NOTIFICATIONS'],
  other: [
    'CLIENT_SEGMENTS',
    'VIEW_COMPENSATION_SETTINGS',
    'CAN_ACCESS_PARTNER_CONNECT',
    'CAN_MANAGE_PARTNER_CONNECT_PUBLIC_CHANNELS',
    'CAN_MANAGE_PARTNER_CONNECT_PRIVATE_CHANNELS',
  ],
} as const;

export type PermissionId = (typeof PERMISSION_IDS)[keyof typeof PERMISSION_IDS][number];

/** The roles that every workspace has, from no access to full access. All others have custom names. */
export const PERMISSION_ROLES = ['none', 'basic', 'low', 'medium', 'high', 'owner'] as const;
export type PermissionRole = (typeof PERMISSION_ROLES)[number];

/** They mean full access and no access in every business, so no custom role may have these names. */
export const RESERVED_ROLE_NAMES = ['owner', 'none'] as const;

export const EMAIL_VERIFICATION_STATUS = { REQUIRED: 'REQUIRED', CONFIRMED: 'CONFIRMED' } as const;
export const MOBILE_VERIFICATION_STATUS = {
  REQUIRED: 'REQUIRED',
  /** Offered once; the person may return to it later. */
  ASKED: 'ASKED',
  CONFIRMED: 'CONFIRMED',
} as const;

export const SOCIAL_PROVIDERS = ['facebook', 'google', 'apple'] as const;
export type SocialProviderId = (typeof SOCIAL_PROVIDERS)[number];
/** "quorvel" means the email address with its password. */
export type IdentityProvider = SocialProviderId | 'quorvel';

export const CODE_LENGTH = 6;
export type CodeChannel = 'EMAIL' | 'SMS' | 'WHATSAPP';

export const ABOUT_MAX_LENGTH = 400;

/** The reasons for rejecting a change to one's own account. */
export const ACCOUNT_ERRORS = {
  IDENTITY_TAKEN: 'identity-taken',
  /** It was sent to an address that this person doesn't want to confirm. */
  NOT_YOUR_LINK: 'not-your-link',
  LAST_WAY_IN: 'last-sign-in-method',
  OWNS_WORKSPACE: 'owns-workspace',
} as const;

/** The reasons for rejecting a sign-in. */
export const SIGN_IN_ERRORS = {
  WRONG_PASSWORD: 'invalid-credentials',
  WRONG_CODE: 'invalid-code',
  CODE_EXPIRED: 'code-expired',
  TOO_MANY_ATTEMPTS: 'too-many-attempts',
  TWO_FACTOR_REQUIRED: 'two-factor-required',
  TWO_FACTOR_TOKEN_INVALID: 'two-factor-token-invalid',
} as const;

/** The reasons for rejecting a new account. */
export const SIGN_UP_ERRORS = {
  EMAIL_TAKEN: 'email-taken',
  EMAIL_ALREADY_INVITED: 'email-already-invited',
  INVALID_EMAIL_CHARACTERS: 'invalid-characters-in-email',
  /** The address belongs to an account with social identities; the error's meta is a `MergeOffer`. */
  MERGE_REQUIRED: 'merge-required',
  /** The token of a link or a social account. */
  INVALID_TOKEN: 'invalid-token',
} as const;

export interface MergeOffer {
  quorvelIdToken: string;
  firstName: string;
  externalIdentities: { identityProvider: IdentityProvider }[];
}

export const INVITATION_TOKEN_ERRORS = {
  EXPIRED: 'expired-token',
  ALREADY_ACCEPTED: 'invitation-already-accepted',
} as const;
export const ACCEPT_INVITATION_ERRORS = {
  HAS_ACTIVE_WORKSPACE: 'user-already-has-active-workspace',
  EMPLOYEE_NOT_UPDATED: 'employee-update-error',
} as const;

export const MAGIC_LINK_ERROR_REASONS = [
  'INVALID_TOKEN',
  'TOKEN_EXPIRED',
  'TOKEN_ALREADY_USED',
  'NO_ACTIVE_FLOW',
] as const;

/** The next step of a sign-in by link, with the data it needs. */
export type MagicLinkOutcome =
  | { nextStep: 'session'; signInToken: string }
  | { nextStep: 'login' | 'sign_up'; email: string }
  | { nextStep: 'verify_otp'; mobileNumber: string; otpFlowId: string; resendInSeconds: number };

export type LockScreenTheme = 'LIGHT' | 'DARK';
export type LockReason = 'inactivity' | 'post_checkout_inactivity' | 'shortcut';

/** The state of a shared device, sent with the session and after each lock, unlock and heartbeat. */
export interface PinSwitchingState {
  /** The session's team member or, if it is locked, the one before the lock. */
  employeeId: string;
  /** Whether it is on for that person in that workspace. */
  isEnabled: boolean;
  isLocked: boolean;
  /** Client mode: the form request that the locked screen shows in place of the keypad. */
  formId: string | null;
  isPinSession: boolean;
  pinLength: number;
  theme: LockScreenTheme;
  workspaceName: string;
  /** Changes with every change to the workspace's configuration. */
  configuredAt: number | null;
}

export const UNLOCK_REFUSALS = {
  WRONG_PIN: 'wrong-pin',
  /** Nobody who may set up PINs has signed in on this device. */
  ONLY_OWN_PIN: 'only-own-pin',
  DISABLED_FOR_USER: 'pin-switching-disabled-for-user',
  DISABLED_FOR_PROVIDER: 'pin-switching-disabled-for-provider',
} as const;

/** These appear in a GraphQL error's message. */
export const PIN_VIEW_ERRORS = {
  INVALID_TOKEN: 'invalid_token',
  NO_PIN: 'no_pin',
  UNKNOWN: 'unknown',
} as const;
export const PIN_VIEW_WRONG_PASSWORD = 'invalid_password';

declare module '#src/core/wire.ts' {
  interface WireTables {
    accounts: 'calendarSyncs' | 'joinRequests' | 'pinConfigurations' | 'professionalProfiles';
  }
}
