/*
 * Hands configuration and functions down to the core layers, which therefore need no import from
 * the shell. One synchronous call sets up the REST clients first, then the module registry, then
 * analytics. Answers of two of the clients flow on into the Redux store. Only the debugging handle
 * arrives later, once the browser is idle.
 */
import { setAnalyticsApiUrl } from '#src/core/analytics/analyticsApi.ts';
import { startWebTracker } from '#src/core/analytics/webTracker.ts';
import { whenIdle } from '#src/core/browser/timers.ts';
import { deviceDetails } from '#src/core/browser/deviceDetails.ts';
import { getS3FileUrl } from '#src/core/files/getS3FileUrl.ts';
import { reportError } from '#src/core/monitoring/reportError.ts';
import { moduleRegistry } from '#src/core/registry/moduleRegistry.ts';
import { giftCardsClientCore, initApiClient, membershipsClientCore } from '#src/core/rest/apiClient.ts';
import { navigateBack, navigateTo, navigateToWithSearch, redirectTo } from '#src/core/routing/navigation.ts';
import { serviceAt, settings } from '#src/core/startup/settings.ts';
import { jsonApiOrmUpdate } from '#src/core/store/ormReducer.ts';
import { store } from '#src/core/store/store.ts';

/**
 * Success callback of a client: just the third argument, the answer, matters, and it is merged
 * into the store's records.
 */
const keepRecords = (_operation: string, _request: unknown, answer: unknown) =>
  store.dispatch(jsonApiOrmUpdate(answer));

/**
 * The first row has no third element, so its successCallback is undefined and its answers are not
 * put into the store from here.
 */
const CLIENTS = [
  [initApiClient, serviceAt('API_URL')],
  [membershipsClientCore.init, serviceAt('MEMBERSHIPS_API_URL'), keepRecords],
  [giftCardsClientCore.init, serviceAt('GIFT_CARDS_API_URL'), keepRecords],
] as const;

const SHARED_SETTINGS = [
  'PARTNERS_MAPBOX_TOKEN',
  'APP_URL',
  'SERVER_GOOGLE_APP_CLIENT_ID',
  'GOOGLE_IOS_CLIENT_ID',
  'FACEBOOK_APP_ID',
  'FACEBOOK_CLIENT_TOKEN',
] as const;

/** Passes the page's settings and the shell's functions to the layers below. */
export function startServices() {
  // Each init is called detached from its client object, so it must not depend on "this".
  for (const [init, rootUrl, successCallback] of CLIENTS) init({ rootUrl, successCallback });

  // Builds name and value pairs, which Object.fromEntries turns back into an object. A setting
  // without a value is still passed on, as undefined.
  const shared = SHARED_SETTINGS.map((name) => [name, settings[name]]);
  moduleRegistry.registerEnvs({ ROOT_ID: '#react', ...Object.fromEntries(shared) });
  moduleRegistry.registerUtils({
    navigateBack,
    navigateTo,
    navigateToWithSearch,
    redirectTo,
    imageSource: getS3FileUrl,
  });

  const { SNOWPLOW_ID, SNOWPLOW_APP_ID, SNOWPLOW_FIRST_HEARTBEAT, SNOWPLOW_HEARTBEAT_INTERVAL } = settings;
  // Needs both an ID and a web platform; with either missing, no tracker starts.
  if (SNOWPLOW_ID && deviceDetails.platformDetails.isWeb())
    startWebTracker(SNOWPLOW_ID, SNOWPLOW_APP_ID, SNOWPLOW_FIRST_HEARTBEAT, SNOWPLOW_HEARTBEAT_INTERVAL);
  setAnalyticsApiUrl(settings.ANALYTICS_API_URL);

  if (settings.DEBUG_MODE)
    whenIdle()
      .then(() => import('./debugHandle.ts'))
      .then(({ quorvelPartner }) => Object.assign(globalThis, { quorvelPartner }))
      .catch(reportError);
}
