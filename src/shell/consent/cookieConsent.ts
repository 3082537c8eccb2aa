import { useSyncExternalStore } from 'react';
import { type ConsentPreferences, getConsentCookie } from '#src/core/consent/consentPreferences.ts';
import { cookieStore } from '#src/core/consent/cookieStore.ts';
import { importWithRetry } from '#src/core/registry/importWithRetry.ts';
import { currentIdentity } from '#src/core/session/identity.ts';
import { safeLocalStorage } from '#src/core/startup/localStorage.ts';
import { UNSENT, VISITOR, writeCookie } from './consentCookie.ts';

export const COOKIE_SETTINGS_WORD = 'cookie-settings';

export const useConsentCookie = () => useSyncExternalStore(cookieStore.subscribe, getConsentCookie);

/** The back end only stores the choices of signed-in people. */
export const loadPersistedConsent = () => importWithRetry(() => import('./persistedConsent.ts'));

/** Applies in this browser immediately, even if the back end can't be reached. */
export function chooseConsent(preferences: ConsentPreferences) {
  const { userId } = currentIdentity();
  safeLocalStorage.set(UNSENT, userId ?? VISITOR);
  writeCookie(preferences);
  // A choice that can't be sent now is sent at the next visit.
  if (userId)
    loadPersistedConsent().then(
      ({ sendConsent }) => sendConsent(preferences),
      () => {},
    );
}
