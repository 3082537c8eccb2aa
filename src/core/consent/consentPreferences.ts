/*
 * Packs the optional consents into the bits of one number and unpacks them again.
 * `parseConsentPreferences` takes the given text or else the cookie, and hands a readable number
 * to `decodeConsent`.
 */
import { reportError } from '#src/core/monitoring/reportError.ts';
import { cookieStore } from './cookieStore.ts';

export interface ConsentPreferences {
  necessary: boolean;
  advertising: boolean;
  analytics: boolean;
}

export const CONSENT_COOKIE_NAME = 'cc';
const ADVERTISING = 1;
const ANALYTICS = 2;

/**
 * `necessary` has no bit, since decoding sets it to true anyway. Accepting both others gives 1 | 2
 * = 3.
 */
export const encodeConsent = ({ advertising, analytics }: Omit<ConsentPreferences, 'necessary'>) =>
  (advertising ? ADVERTISING : 0) | (analytics ? ANALYTICS : 0);

export const decodeConsent = (bits: number): ConsentPreferences => ({
  necessary: true,
  advertising: Boolean(bits & ADVERTISING),
  analytics: Boolean(bits & ANALYTICS),
});

export const NECESSARY_ONLY = decodeConsent(0);
export const ALL_ACCEPTED = decodeConsent(ADVERTISING | ANALYTICS);

export const getConsentCookie = () => cookieStore.get(CONSENT_COOKIE_NAME);

export function parseConsentPreferences({
  cookie,
  fallback = NECESSARY_ONLY,
}: { cookie?: string; fallback?: ConsentPreferences } = {}): ConsentPreferences {
  try {
    const text = cookie ?? getConsentCookie();
    // `Number('')` is 0, so an empty text is caught first and gives the fallback, while "0" is a
    // real refusal and ignores it.
    return !text || Number.isNaN(Number(text)) ? fallback : decodeConsent(Number(text));
  } catch (error) {
    reportError(error, { message: 'Failed to parse cookie consent preferences' });
    return fallback;
  }
}
