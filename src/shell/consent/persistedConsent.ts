import {
  type ConsentPreferences,
  getConsentCookie,
  parseConsentPreferences,
} from '#src/core/consent/consentPreferences.ts';
import {
  isSameConsent,
  normalizePersistedConsent,
  toConsentTimestamps,
} from '#src/core/consent/persistedPreferences.ts';
import { mainGraphqlClient } from '#src/core/graphql/mainGraphqlClient.ts';
import { safeLocalStorage } from '#src/core/startup/localStorage.ts';
import { UNSENT, VISITOR, writeCookie } from './consentCookie.ts';
import { getPersistedCookieConsent, persistCookieConsent } from './cookieConsent.graphql.ts';

let sending: Promise<void> = Promise.resolve();

// Sent one after another, so that the last choice is the one that remains.
export function sendConsent(preferences: ConsentPreferences) {
  const input = toConsentTimestamps(preferences);
  sending = Promise.race([sending, new Promise((resolve) => setTimeout(resolve, 10_000))]).then(async () => {
    const { error } = await mainGraphqlClient.mutation(persistCookieConsent, { input });
    if (!error && isSameConsent(parseConsentPreferences(), preferences)) safeLocalStorage.remove(UNSENT);
  });
}

/**
 * Synchronises the cookie and the back end for the signed-in person; returns false if the back end didn't answer. On a
 * salon's shared computer, the cookie may be a colleague's, so it wins only with a choice that hasn't been sent yet.
 */
export async function reconcileConsent(userId: string): Promise<boolean> {
  const before = getConsentCookie();
  const { data } = await mainGraphqlClient.query(
    getPersistedCookieConsent,
    {},
    { requestPolicy: 'network-only' },
  );
  const isChosenMeanwhile = getConsentCookie() !== before;
  if (isChosenMeanwhile) return true;
  if (!data) return false;

  const persisted = normalizePersistedConsent(data.cookiePolicyConsent);
  const own = before ? parseConsentPreferences() : null;
  const isUnsent = [userId, VISITOR].includes(safeLocalStorage.get(UNSENT));
  if (own && isSameConsent(own, persisted)) safeLocalStorage.remove(UNSENT);
  else if (own && (isUnsent || !persisted)) sendConsent(own);
  else if (persisted) {
    safeLocalStorage.remove(UNSENT);
    writeCookie(persisted);
  }
  return true;
}
