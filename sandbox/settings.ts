/**
 * Builds the settings that point a page at one sandbox origin. `SERVICES` pairs a setting's key
 * with the last part of its path, and `settingsFor` spreads the finished addresses into the rest:
 * `PAYMENTS_API_URL` becomes the origin followed by `/services/payments`. Keys written after the
 * spread would win over the same key in `SERVICES`. The socket address swaps only the first `http`
 * for `ws`, so an `https` origin gives `wss`. The origin must not end in a slash, because each
 * path brings its own.
 */
const SERVICES = {
  PAYMENTS_API_URL: 'payments',
  CHECKOUT_API_URL: 'checkout',
  GIFT_CARDS_API_URL: 'gift-cards',
  MEMBERSHIPS_API_URL: 'memberships',
  GROUP_APPOINTMENTS_API_URL: 'group-appointments',
  REFRESH_API_URL: 'refresh',
  SALE_ACTIVITY_API_URL: 'sale-activity',
  PAY_RUNS_API_URL: 'pay-runs',
  COMMISSIONS_API_URL: 'commissions',
  STAFF_WORKING_HOURS_API_URL: 'staff-working-hours',
  PARTNERS_REPORTING_URL: 'reporting',
  REPORTS_URL: 'reports',
  PREMIUM_SUPPORT_API_URL: 'premium-support',
  MERCHANTS_API_URL: 'merchants',
  CUSTOMERS_API_URL: 'customers',
  CONSULTATION_FORMS_API_URL: 'consultation-forms',
  ADYEN_WALLETS_API_URL: 'wallets',
  WALLET_TRANSFERS_API_URL: 'wallet-transfers',
  WALLET_TOP_UPS_API_URL: 'wallet-top-ups',
  TEAM_CHAT_URL: 'team-chat',
  SUPPORT_CHAT_URL: 'support-chat',
};

/** The page's settings that make the application talk to a sandbox at this origin. */
export const settingsFor = (origin: string): Record<string, unknown> => ({
  API_URL: `${origin}/api`,
  LEGACY_API_URL: `${origin}/api`,
  PARTNERS_GRAPHQL_GATEWAY_URL: origin,
  ...Object.fromEntries(Object.entries(SERVICES).map(([key, name]) => [key, `${origin}/services/${name}`])),
  // The one address that the application uses unchanged.
  TIMESHEETS_API_URL: `${origin}/services/timesheets/graphql`,
  SOCKET_URL: `${origin.replace('http', 'ws')}/socket`,
  UNLEASH_PROXY_URL: `${origin}/flags`,
  UNLEASH_PROXY_CLIENT_KEY: 'sandbox',
  MONITORING_URL: `${origin}/monitoring`,
  ANALYTICS_API_URL: `${origin}/analytics`,
  DEBUG_MODE: true,
});
