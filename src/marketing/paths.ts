/*
 * Holds the address patterns for marketing, online booking, automated messages and deals, with
 * functions that turn patterns into addresses. Longer patterns are built from shorter ones, so
 * changing a root moves what is built on it. `fillPattern` puts values in place of segments such
 * as `:id`; a `?` marks a segment that may be left out.
 */
import { QUORVEL_ROOT } from '#src/core/paths/generalPaths.ts';
import { fillPattern } from '#src/core/routing/patterns.ts';

const ROOT = '/marketing';

export const MARKETING_PATHS = {
  ROOT,
  NOTIFICATIONS: `${ROOT}/notifications`,
  REVIEWS: `${ROOT}/reviews`,
  BUTTONS_AND_LINKS: `${ROOT}/buttons-and-links`,
} as const;

const BLAST_CAMPAIGNS = `${ROOT}/blast-campaigns`;
/**
 * Lies beside `campaign/` and not below it, so "new" can't be taken for a campaign's id.
 */
export const BLAST_CAMPAIGN_CREATE_PATH = `${BLAST_CAMPAIGNS}/new`;

/**
 * `WIZARD` has a free `:kind` where the others have a fixed word, so it also fits the address of
 * an overview, with "overview" as the kind. Where the first match wins, it has to be tried after
 * the others.
 */
export const BLAST_CAMPAIGN_PATHS = {
  LIST: BLAST_CAMPAIGNS,
  OVERVIEW: `${BLAST_CAMPAIGNS}/campaign/:campaignId/overview/:tab?`,
  /** Explains what a text message after an email is for. */
  FOLLOW_UP: `${BLAST_CAMPAIGNS}/campaign/:campaignId/follow-up`,
  /** Sends a text message once more. */
  RETARGETING: `${BLAST_CAMPAIGNS}/campaign/:campaignId/retargeting/:step?`,
  /** The kind of wizard: "sms". */
  WIZARD: `${BLAST_CAMPAIGNS}/campaign/:campaignId/:kind/:step?`,
} as const;

/**
 * Without a tab the last segment is left out: campaign 12 gives
 * `/marketing/blast-campaigns/campaign/12/overview`.
 */
export const campaignOverviewPath = (campaignId: string, tab?: string) =>
  fillPattern(BLAST_CAMPAIGN_PATHS.OVERVIEW, { campaignId, tab });
export const campaignFollowUpPath = (campaignId: string) =>
  fillPattern(BLAST_CAMPAIGN_PATHS.FOLLOW_UP, { campaignId });
/**
 * Takes the kind first, although the id comes first in the address. Both are strings, so the type
 * checker won't notice a swap. "sms" and "12" give `/marketing/blast-campaigns/campaign/12/sms`.
 */
export const campaignWizardPath = (kind: string, campaignId: string) =>
  fillPattern(BLAST_CAMPAIGN_PATHS.WIZARD, { campaignId, kind });

const ONLINE_BOOKING = `${QUORVEL_ROOT}/online-booking`;
/**
 * The base of the pages for a single location; its `:id` is carried into each pattern built on it.
 */
const ONLINE_LOCATION = `${ONLINE_BOOKING}/locations/:id`;

export const ONLINE_BOOKING_PATHS = {
  ROOT: ONLINE_BOOKING,
  LOCATION: ONLINE_LOCATION,
  ACTIVITY: `${ONLINE_LOCATION}/activity`,
  PORTFOLIO: `${ONLINE_LOCATION}/portfolio`,
  /** One part of the profile. */
  EDIT: `${ONLINE_LOCATION}/edit/:step?`,
  /** All of them in turn, before the first publishing. */
  SETUP: `${ONLINE_LOCATION}/setup/:step?`,
  STORE: `${ONLINE_BOOKING}/store`,
  BUTTONS_AND_LINKS: `${ONLINE_BOOKING}/buttons-and-links`,
} as const;

/**
 * Takes the pattern once and returns the function that fills it. `step` has a place only in `EDIT`
 * and `SETUP`; the other patterns have no such segment.
 */
const forOnlineLocation = (pattern: string) => (id: string, step?: string) =>
  fillPattern(pattern, { id, step });

export const onlineLocationPath = forOnlineLocation(ONLINE_BOOKING_PATHS.LOCATION);
export const onlineLocationActivityPath = forOnlineLocation(ONLINE_BOOKING_PATHS.ACTIVITY);
export const onlineLocationPortfolioPath = forOnlineLocation(ONLINE_BOOKING_PATHS.PORTFOLIO);
export const onlineLocationEditPath = forOnlineLocation(ONLINE_BOOKING_PATHS.EDIT);
export const onlineLocationSetupPath = forOnlineLocation(ONLINE_BOOKING_PATHS.SETUP);

export const ONLINE_BOOKING_SETTINGS_PATH = '/setup/scheduling/online-booking';

/**
 * `ROOT` and `MARKETING_ROOT` are different addresses, as the first lies outside marketing.
 * `THANK_YOU_RULES` and `SERVICE_DELAYS` extend `CONFIGURE` with its type written out, so a change
 * to that pattern has to be made there too.
 */
export const AUTOMATED_MESSAGES_PATHS = {
  ROOT: '/automated-messages',
  MARKETING_ROOT: `${ROOT}/automated-messages`,
  OVERVIEW: `${ROOT}/automated-messages/overview/:type/:tab?`,
  CONFIGURE: `${ROOT}/automated-messages/configure/:type`,
  THANK_YOU_RULES: `${ROOT}/automated-messages/configure/appointment-thank-you/rules`,
  SERVICE_DELAYS: `${ROOT}/automated-messages/configure/reminder-to-rebook/service-delays`,
  TOP_UPS: '/automated-messages/text-messages-settings/setup-top-ups/',
} as const;

/** The key of a kind of message, as it stands in addresses. */
export const automatedMessageOverviewPath = (type: string, tab?: string) =>
  fillPattern(AUTOMATED_MESSAGES_PATHS.OVERVIEW, { type, tab });
export const automatedMessageConfigurePath = (type: string) =>
  fillPattern(AUTOMATED_MESSAGES_PATHS.CONFIGURE, { type });

/**
 * `NEW_DEAL_DETAILS` is `DEAL_ROUTES.CONFIGURATION` with "new" as the id and "details" as the
 * step, written out by hand; the two have to change together.
 */
export const MARKETING_DEALS_PATHS = {
  ROOT: `${ROOT}/deals`,
  NEW_DEAL_DETAILS: `${ROOT}/deals/configuration/new/details`,
  PEAK_PRICING: `${ROOT}/peak-pricing`,
} as const;

export const DEAL_ROUTES = {
  LIST: `${MARKETING_DEALS_PATHS.ROOT}/list`,
  DEAL: `${MARKETING_DEALS_PATHS.ROOT}/deal/:id`,
  /** "new" is a deal that doesn't exist yet. */
  CONFIGURATION: `${MARKETING_DEALS_PATHS.ROOT}/configuration/:id/:step?`,
  PEAK_PRICING_DETAILS: `${MARKETING_DEALS_PATHS.PEAK_PRICING}/details`,
  /** `:id` is a location, "new", or "bulk" for several at once. */
  PEAK_PRICING_CONFIGURATION: `${MARKETING_DEALS_PATHS.PEAK_PRICING}/configuration/:id/:step?`,
} as const;

export const dealPath = (id: string) => fillPattern(DEAL_ROUTES.DEAL, { id });
/**
 * Leaves out the step, so "new" gives `/marketing/deals/configuration/new`.
 */
export const dealConfigurationPath = (id: string) => fillPattern(DEAL_ROUTES.CONFIGURATION, { id });
export const peakPricingConfigurationPath = (id: string) =>
  fillPattern(DEAL_ROUTES.PEAK_PRICING_CONFIGURATION, { id });

export const DEAL_AGREEMENT_PATHS = {
  ROOT: '/deal-agreement',
  REDIRECTION: '/deal-agreement/redirection',
  REVIEW: '/deal-agreement/review',
} as const;

/**
 * The encoding keeps characters with a meaning in addresses inside the parameter: "a&b" becomes
 * `a%26b` instead of starting a second one.
 */
export const dealAgreementRedirectUrl = (reference: string) =>
  `${DEAL_AGREEMENT_PATHS.REDIRECTION}?dealRef=${encodeURIComponent(reference)}`;
