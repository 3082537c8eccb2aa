/**
 * Gives the application its typed settings, which the page supplies through a global object. The
 * names of services are kept apart from other addresses and keys, because only they are accepted
 * by serviceAt and graphqlAt, which return a marked text where a setting is missing. The startup
 * check covers just two of them, and getAppVersion reads the global directly.
 */
type ServiceAddress =
  | 'API_URL'
  | 'LEGACY_API_URL'
  | 'PARTNERS_GRAPHQL_GATEWAY_URL'
  | 'PAYMENTS_API_URL'
  | 'CHECKOUT_API_URL'
  | 'GIFT_CARDS_API_URL'
  | 'MEMBERSHIPS_API_URL'
  | 'GROUP_APPOINTMENTS_API_URL'
  | 'REFRESH_API_URL'
  | 'SALE_ACTIVITY_API_URL'
  | 'PAY_RUNS_API_URL'
  | 'COMMISSIONS_API_URL'
  | 'STAFF_WORKING_HOURS_API_URL'
  | 'TIMESHEETS_API_URL'
  | 'PARTNERS_REPORTING_URL'
  | 'REPORTS_URL'
  | 'PREMIUM_SUPPORT_API_URL'
  | 'MERCHANTS_API_URL'
  | 'CUSTOMERS_API_URL'
  | 'CONSULTATION_FORMS_API_URL'
  | 'ADYEN_WALLETS_API_URL'
  | 'WALLET_TRANSFERS_API_URL'
  | 'WALLET_TOP_UPS_API_URL'
  | 'ANALYTICS_API_URL'
  | 'SOCKET_URL'
  | 'TEAM_CHAT_URL'
  | 'SUPPORT_CHAT_URL';

type PublicAddress =
  | 'APP_URL'
  | 'ASSET_URL'
  | 'AWS_S3_ROOT'
  | 'QUORVEL_SPA_URL'
  | 'QUORVEL_IMAGE_URL'
  | 'BRAMTIC_IFRAME_URL'
  | 'PUBLIC_ASSETS_URL'
  | 'MAPS_SCRIPT_URL'
  | 'ADYEN_SCRIPT_URL'
  | 'CARD_FRAMES_SCRIPT_URL'
  | 'GOOGLE_AUTH_URL'
  | 'HELP_CENTRE_URL'
  | 'TERMS_SITE_URL'
  | 'ZATCA_PORTAL_URL'
  | 'QUICKBOOKS_AUTH_URL'
  | 'QUICKBOOKS_APP_URL'
  | 'XERO_AUTH_URL'
  | 'XERO_APP_URL'
  | 'META_AUTH_URL'
  | 'APP_STORE_URL'
  | 'PLAY_STORE_URL'
  | 'SUPPORT_EMAIL_ADDRESS'
  | 'MARKETING_SUPPORT_EMAIL'
  | 'PROFESSIONALS_VIDEO_URL'
  | 'LOYALTY_VIDEO_URL'
  | 'PROFESSIONAL_PROFILE_INSTAGRAM_OAUTH_EMBED_URL';

type KeyOrSwitch =
  | 'APP_VERSION'
  | 'NF525_DEADLINE'
  | 'AMPLITUDE_ENV'
  | 'MONITORING_URL'
  | 'UNLEASH_PROXY_URL'
  | 'UNLEASH_PROXY_CLIENT_KEY'
  | 'UNLEASH_NAMESPACE'
  | 'GMAPS_API_KEY'
  | 'CARD_FRAMES_PUBLIC_KEY'
  | 'PARTNERS_MAPBOX_TOKEN'
  | 'SNOWPLOW_ID'
  | 'SNOWPLOW_APP_ID'
  | 'SERVER_GOOGLE_APP_CLIENT_ID'
  | 'GOOGLE_IOS_CLIENT_ID'
  | 'FACEBOOK_APP_ID'
  | 'FACEBOOK_CLIENT_TOKEN';

/** The page's settings for the application: every outside address, key and switch. A missing key is undefined. */
type PageSettings = Readonly<
  Partial<Record<ServiceAddress | PublicAddress | KeyOrSwitch, string>> & {
    DEBUG_MODE?: boolean;
    HAS_DEVELOPER_MENU?: boolean;
    /** The services store nothing. */
    KEEPS_NOTHING?: boolean;
    META_RETURN_HOSTS?: string[];
    SNOWPLOW_FIRST_HEARTBEAT?: number;
    SNOWPLOW_HEARTBEAT_INTERVAL?: number;
  }
>;

/**
 * Declared with var, because let and const don't become members of globalThis.
 */
declare global {
  var BRAMTIC_VARS: PageSettings | undefined;
}

/**
 * Read once, when this module is first loaded, so the global must be set before that. Without it,
 * every setting is undefined, but the import still succeeds.
 */
export const settings: PageSettings = globalThis.BRAMTIC_VARS ?? {};

/**
 * With no SOCKET_URL, serviceAt('SOCKET_URL') gives 'missing:SOCKET_URL', and graphqlAt adds
 * '/graphql' to that. An empty setting counts as missing, too.
 */
export const MISSING = 'missing:';

/** A service's address, or a stand-in for it that names the missing setting: nothing is ever sent there. */
export const serviceAt = (setting: ServiceAddress) => settings[setting] || MISSING + setting;
export const graphqlAt = (setting: ServiceAddress) => `${serviceAt(setting)}/graphql`;

/** Without these settings, the application can't start. */
export const findMissingSettings = () =>
  (['API_URL', 'PARTNERS_GRAPHQL_GATEWAY_URL'] as const).filter((name) => !settings[name]);

/**
 * Reads the global at each call, unlike settings, so a global that is replaced after loading
 * counts, too. Without a version, addClientParams sends 'unknown'.
 */
export const getAppVersion = () => globalThis.BRAMTIC_VARS?.APP_VERSION ?? '';
