/*
 * Builds the addresses of help articles, legal pages and other outside pages from the hosts named
 * in `settings`. The constants are computed once, when this module is first loaded, so the
 * settings must be filled before that; a later change doesn't reach them. `helpArticleUrl` reads
 * the settings at each call instead. A host that isn't set makes its links undefined, which
 * callers have to check before they show one.
 */
import { settings } from '#src/core/startup/settings.ts';

/**
 * Returns a missing or empty `site` unchanged, so the result is falsy exactly when there is no
 * site. One slash at the end of the site is dropped: `/help` and `/help/` with the page `packages`
 * both give `/help/packages`. The page must come without a slash at its start, or the address gets
 * two.
 */
const below = (site: string | undefined, page: string) => site && `${site.replace(/\/$/, '')}/${page}`;

/** An article by its place in the help centre; nothing while the page's settings name no help centre. */
export const helpArticleUrl = (path: string) => below(settings.HELP_CENTRE_URL, path);

/** Articles of the help centre; none while the page's settings name no help centre. */
export const HELP_CENTER_LINKS = {
  APPOINTMENT_STATUSES: below(settings.HELP_CENTRE_URL, 'calendar/appointment-statuses'),
  DYNAMIC_REASSIGNMENT: below(settings.HELP_CENTRE_URL, 'dynamic-reassignment'),
  EDITING_SALES: below(settings.HELP_CENTRE_URL, 'sales/editing-a-sale'),
  GIFT_CARDS: below(settings.HELP_CENTRE_URL, 'sales/gift-cards'),
  VOUCHERS: below(settings.HELP_CENTRE_URL, 'sales/vouchers'),
  SERVICE_MENU: below(settings.HELP_CENTRE_URL, 'catalog/service-menu'),
  OPENING_HOURS: below(settings.HELP_CENTRE_URL, 'locations/opening-hours'),
  PAYMENT_POLICY: below(settings.HELP_CENTRE_URL, 'payments/payment-policy'),
  TAP_TO_PAY_ANDROID: below(settings.HELP_CENTRE_URL, 'payments/tap-to-pay-on-android'),
  TAP_TO_PAY_IPHONE: below(settings.HELP_CENTRE_URL, 'payments/tap-to-pay-on-iphone'),
  LOAN_ELIGIBILITY: below(settings.HELP_CENTRE_URL, 'payments/loan-eligibility'),
  PREPAYMENTS: below(settings.HELP_CENTRE_URL, 'payments/prepayments'),
  BLOCKED_CLIENTS: below(settings.HELP_CENTRE_URL, 'clients/blocking-clients'),
  CLIENT_REFERRALS: below(settings.HELP_CENTRE_URL, 'clients/referrals'),
  CLIENT_MESSAGES: below(settings.HELP_CENTRE_URL, 'clients/messages'),
  CLIENT_SEGMENTS: below(settings.HELP_CENTRE_URL, 'clients/client-segments'),
  DATA_CONNECTOR: below(settings.HELP_CENTRE_URL, 'reports/data-connector'),
  PACKAGES: below(settings.HELP_CENTRE_URL, 'packages'),
  PROFESSIONAL_PROFILES: below(settings.HELP_CENTRE_URL, 'professional-profiles'),
  PAYMENTS: below(settings.HELP_CENTRE_URL, 'payments'),
  PAID_FEATURES: below(settings.HELP_CENTRE_URL, 'billing/paid-features'),
  CAMPAIGN_REVIEW: below(settings.HELP_CENTRE_URL, 'marketing/campaign-review'),
  CONTENT_GUIDELINES: below(settings.HELP_CENTRE_URL, 'marketplace/content-guidelines'),
  IMAGE_GUIDELINES: below(settings.HELP_CENTRE_URL, 'marketplace/image-guidelines'),
  MARKETPLACE_FEES: below(settings.HELP_CENTRE_URL, 'marketplace/fees'),
  TEXT_MESSAGES: below(settings.HELP_CENTRE_URL, 'marketing/text-messages'),
  CALL_FORWARDING: below(settings.HELP_CENTRE_URL, 'di-vezavoriz/call-forwarding'),
  TEAM_CONNECT: below(settings.HELP_CENTRE_URL, 'team-connect'),
  NUMBER_VERIFICATION: below(settings.HELP_CENTRE_URL, 'marketing/number-verification'),
};

/**
 * Undefined without a terms site, like the legal pages in `OUTSIDE_LINKS`.
 */
export const REFERRAL_TERMS_URL = below(settings.TERMS_SITE_URL, 'referrals');

/**
 * Both hosts are read here once. `publicSite` is also offered as it stands, so there a slash at
 * its end is kept, while the pages below it go through `below`.
 */
const { TERMS_SITE_URL: termsSite, QUORVEL_SPA_URL: publicSite } = settings;

/** Pages outside the application. If the page's settings don't name the host, the link is missing and isn't offered. */
export const OUTSIDE_LINKS = {
  appStore: settings.APP_STORE_URL,
  playStore: settings.PLAY_STORE_URL,
  privacyPolicy: below(termsSite, 'privacy-policy'),
  termsOfService: below(termsSite, 'terms-service'),
  partnerTerms: below(termsSite, 'partner-terms'),
  termsOfUse: below(termsSite, 'terms-use'),
  competitionTerms: below(termsSite, 'competition-terms-and-conditions'),
  publicSite,
  cookiePolicy: below(publicSite, 'cookies'),
  storeRedirect: below(publicSite, 'partners-app-store-redirect'),
  forBusiness: below(publicSite, 'for-business'),
  diVezavoriz: below(publicSite, 'for-business/features/di-vezavoriz'),
};
