/*
 * Holds the addresses of the settings and add-on pages, so that registrations and links use the
 * same strings. Some constants are fixed addresses, others are patterns with parameters such as
 * `:id`, which need filling before anybody can go there. The add-on builders join strings, while
 * the location builders fill a pattern through `fillPattern`. Changing a value here changes a
 * public address, so bookmarks to the old one stop matching.
 */
import { fillPattern } from '#src/core/routing/patterns.ts';

/** A sub-page is its section and its name in kebab case. */
export const SETTINGS_PATHS = {
  ROOT: '/setup',
  BUSINESS_DETAILS: '/setup/business/business-details',
  FISCAL_RECORDS: '/setup/business/fiscal-records',
  SCHEDULING: '/setup/scheduling',
  TIME_AND_CALENDAR: '/setup/scheduling/time-and-calendar',
  WAITLIST: '/setup/scheduling/waitlist',
  CLOSED_PERIODS: '/setup/scheduling/closed-periods',
  APPOINTMENT_STATUSES: '/setup/scheduling/appointment-statuses',
  BLOCKED_TIME_TYPES: '/setup/scheduling/blocked-time-types',
  CANCELLATION_REASONS: '/setup/scheduling/cancellation-reasons',
  TAXES: '/setup/sales/taxes',
  RECEIPTS: '/setup/sales/receipts',
  SERVICE_CHARGES: '/setup/sales/service-charges',
  PAYMENT_METHODS: '/setup/sales/payment-methods',
  PAY_NOW: '/setup/sales/pay-now',
  TIPPING: '/setup/sales/tipping',
  PERMISSION_ROLES: '/setup/team/roles',
  PIN_SWITCHING: '/setup/team/pin-switching',
  TIMESHEETS: '/setup/team/timesheets',
  TIME_OFF_TYPES: '/setup/team/time-off-types',
  COMMISSIONS: '/setup/team/commissions',
  PAY_RUNS: '/setup/team/pay-runs',
  PAYMENT_POLICY: '/setup/payments/payment-policy',
  CARD_TERMINALS: '/setup/payments/card-terminals',
} as const;

/** The same pages in the settings and at an address of their own. */
export const BILLING_PATHS = {
  ROOT: '/setup/billing',
  STANDALONE: '/billing',
  DETAILS: '/setup/billing/business-details',
  BANK_ACCOUNTS: '/setup/billing/bank-accounts',
  PAYMENT_METHODS: '/setup/billing/payment-methods',
  LINKED_LOCATIONS: '/setup/billing/linked-locations',
  COMMUNICATION_BALANCE: '/setup/billing/communication-balance',
  INVOICES: '/setup/billing/invoices-and-fees',
} as const;

export const CARD_TERMINAL_STEPS = {
  LOCATION: 'location',
  REQUEST: 'terminal-request',
  COMPLETE: 'terminal-complete',
  PURCHASE: 'purchase',
} as const;
/**
 * The parameter type allows only the values of `CARD_TERMINAL_STEPS`: `purchase` gives
 * `/setup/payments/card-terminals/purchase`.
 */
export const cardTerminalsPath = (step: (typeof CARD_TERMINAL_STEPS)[keyof typeof CARD_TERMINAL_STEPS]) =>
  `${SETTINGS_PATHS.CARD_TERMINALS}/${step}`;

export const SERVICES_SETTINGS_PATH = '/setup/services-settings';

const ADD_ONS = '/add-ons';
const INTEGRATIONS = `${ADD_ONS}/integrations`;
/**
 * A missing word and an empty one both give the page itself, without a slash at the end.
 */
const below = (page: string, word?: string) => (word ? `${page}/${word}` : page);

/** Slugs are those of `ADD_ON_ID` and `INTEGRATION_ID`. */
export const ADD_ONS_PATHS = {
  ROOT: ADD_ONS,
  // A tab can't be called `inactive`, because the result would be the address that `inactiveAddOn`
  // gives for the same slug. The slug goes in as it is, without encoding.
  addOn: (slug: string, tab?: string) => below(`${ADD_ONS}/${slug}`, tab),
  /** The page of an add-on that is switched off. */
  inactiveAddOn: (slug: string) => `${ADD_ONS}/${slug}/inactive`,
  // `setup`, `done`, `disable` and `disabled` are taken as tab names, as the builders below use
  // them in the same place.
  integration: (slug: string, tab?: string) => below(`${INTEGRATIONS}/${slug}`, tab),
  setup: (slug: string, step?: string) => below(`${INTEGRATIONS}/${slug}/setup`, step),
  afterWizard: (slug: string) => `${INTEGRATIONS}/${slug}/done`,
  disable: (slug: string) => `${INTEGRATIONS}/${slug}/disable`,
  afterDisable: (slug: string) => `${INTEGRATIONS}/${slug}/disabled`,
} as const;

/**
 * The list lives under the plural `locations` and a single location under the singular `location`,
 * so neither address is a prefix of the other's sub-pages.
 */
const LIST = '/setup/locations';
const LOCATION = '/setup/location/:id';
/**
 * Shared by both forms of the address page and exported as a suffix, so the ending is the same
 * however the page is reached.
 */
const ADDRESS_EDIT = '/address/edit';

/**
 * In `NEW_STEP` the step is optional, so the pattern covers `NEW` as well. The edit patterns under
 * `LOCATION` end in a slash.
 */
export const LOCATION_SETUP_PATHS = {
  LIST,
  LIST_NEW: `${LIST}/new`,
  ADDRESS_EDIT_SUFFIX: ADDRESS_EDIT,
  LOCATION,
  NEW: '/setup/location/new',
  NEW_STEP: '/setup/location/new/:step?',
  BASIC_INFO_EDIT: `${LOCATION}/basic-info/edit/`,
  BUSINESS_TYPES_EDIT: `${LOCATION}/business-types/edit/`,
  ADDRESS_EDIT: `${LOCATION}${ADDRESS_EDIT}/`,
  OPENING_HOURS_EDIT: `${LOCATION}/opening-hours/edit/`,
  MARKETPLACE_RETENTION: '/locations/marketplace-activation-retention',
} as const;

/**
 * Takes the pattern once and returns a builder that needs only the id: for `LOCATION`, the id 42
 * gives `/setup/location/42`.
 */
const forLocation = (pattern: string) => (id: string) => fillPattern(pattern, { id });

export const locationPath = forLocation(LOCATION);
export const locationBasicInfoEditPath = forLocation(LOCATION_SETUP_PATHS.BASIC_INFO_EDIT);
export const locationBusinessTypesEditPath = forLocation(LOCATION_SETUP_PATHS.BUSINESS_TYPES_EDIT);
export const locationAddressEditPath = forLocation(LOCATION_SETUP_PATHS.ADDRESS_EDIT);
export const locationOpeningHoursEditPath = forLocation(LOCATION_SETUP_PATHS.OPENING_HOURS_EDIT);

// The same pages as they are reached from the list.
export const locationsOpeningHoursEditPath = forLocation(`${LIST}/:id/opening-hours/edit`);
/**
 * Gives `/setup/locations/42/address/edit` for the id 42, without the closing slash that
 * `locationAddressEditPath` has.
 */
export const locationsAddressEditPath = forLocation(`${LIST}/:id${ADDRESS_EDIT}`);
