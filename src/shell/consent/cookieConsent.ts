import { useSyncExternalStore } from 'react';
import {
  CONSENT_COOKIE_NAME,
  type ConsentPreferences,
  encodeConsent,
  getConsentCookie,
} from '#src/core/consent/consentPreferences.ts';
import { cookieStore } from '#src/core/consent/cookieStore.ts';
import { importWithRetry } from '#src/core/registry/importWithRetry.ts';
import { currentIdentity } from '#src/core/session/identity.ts';
import { safeLocalStorage, STORAGE_KEYS } from '#src/core/startup/localStorage.ts';

export const COOKIE_SETTINGS_WORD = 'cookie-settings';

/** Holds who made a choice that the back end hasn't got yet. */
export const UNSENT = STORAGE_KEYS.unsentCookieConsent;
export const VISITOR = 'visitor';

export const useConsentCookie = () => useSyncExternalStore(cookieStore.subscribe, getConsentCookie);

export const writeCookie = (preferences: ConsentPreferences) =>
  cookieStore.set(CONSENT_COOKIE_NAME, encodeConsent(preferences), { sameSite: 'lax' });

/** Only who is signed in has a choice at the back end. */
export const loadPersistedConsent = () => importWithRetry(() => import('./persistedConsent.ts'));

/** Holds in this browser at once, whatever the back end makes of it. */
export function chooseConsent(preferences: ConsentPreferences) {
  const { userId } = currentIdentity();
  safeLocalStorage.set(UNSENT, userId ?? VISITOR);
  writeCookie(preferences);
  // A choice that isn't sent now is sent at the next visit.
  if (userId)
    loadPersistedConsent().then(
      ({ sendConsent }) => sendConsent(preferences),
      () => {},
    );
}
