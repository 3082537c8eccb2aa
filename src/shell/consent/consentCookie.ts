/*
 * Shared by the code that makes a choice and the code that synchronises it.
 */
import {
  CONSENT_COOKIE_NAME,
  type ConsentPreferences,
  encodeConsent,
} from '#src/core/consent/consentPreferences.ts';
import { cookieStore } from '#src/core/consent/cookieStore.ts';
import { STORAGE_KEYS } from '#src/core/startup/localStorage.ts';

/** Stores whose choice hasn't reached the back end yet. */
export const UNSENT = STORAGE_KEYS.unsentCookieConsent;
/**
 * Marks a choice made while signed out, which reconcileConsent accepts for whoever signs in.
 */
export const VISITOR = 'visitor';

export const writeCookie = (preferences: ConsentPreferences) =>
  cookieStore.set(CONSENT_COOKIE_NAME, encodeConsent(preferences), { sameSite: 'lax' });
