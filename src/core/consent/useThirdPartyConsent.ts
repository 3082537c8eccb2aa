import { pushToDataLayer } from '#src/core/analytics/dataLayer.ts';
import { allowTracking } from '#src/core/analytics/trackingStore.ts';
import { setTrackingConsent } from '#src/core/monitoring/reportError.ts';
import { type ConsentPreferences, NECESSARY_ONLY } from './consentPreferences.ts';

const TAG_SETTINGS = [
  ['advertising', ['ad_user_data', 'ad_personalization', 'ad_storage']],
  ['analytics', ['analytics_storage']],
] as const;

let announced = NECESSARY_ONLY;

/** Tells the tag manager, monitoring, the analytics client and the web tracker what was allowed or withdrawn. */
function updateThirdPartyConsent(preferences: ConsentPreferences) {
  for (const [kind, names] of TAG_SETTINGS) {
    if (preferences[kind] === announced[kind]) continue;
    const verdict = preferences[kind] ? 'granted' : 'denied';
    pushToDataLayer(['consent', 'update', Object.fromEntries(names.map((name) => [name, verdict]))]);
  }
  announced = preferences;
  setTrackingConsent(preferences.analytics ? 'granted' : 'not-granted');
  allowTracking(preferences.analytics);
}

/** Until it is known who is using the application. */
function pauseTracking() {
  setTrackingConsent('not-granted');
  allowTracking(false);
}

export const useThirdPartyConsent = () => ({ updateThirdPartyConsent, pauseTracking });
