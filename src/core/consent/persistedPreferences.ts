/*
 * Translates between stored times of acceptance and yes-or-no preferences, and compares the two
 * sides.
 */
import { type ConsentPreferences, encodeConsent } from './consentPreferences.ts';

/** When each kind was accepted; empty for a kind that was not. */
type ConsentTimestamps = Partial<Record<keyof ConsentPreferences, string | null>>;

/** Null for somebody who has never chosen. */
export function normalizePersistedConsent(record?: ConsentTimestamps | null): ConsentPreferences | null {
  const { advertising, analytics, necessary } = record ?? {};
  if (!advertising && !analytics && !necessary) return null;
  return { advertising: Boolean(advertising), analytics: Boolean(analytics), necessary: Boolean(necessary) };
}

export function toConsentTimestamps(preferences?: ConsentPreferences): ConsentTimestamps {
  const now = new Date().toISOString();
  // Refused kinds get no key at all, and accepted ones share one time. Without preferences the
  // result is `{}`, which `normalizePersistedConsent` reads as null.
  const accepted = Object.entries(preferences ?? {}).filter(([, isAccepted]) => isAccepted);
  return Object.fromEntries(accepted.map(([kind]) => [kind, now]));
}

/**
 * `necessary` is compared by itself because `encodeConsent` leaves it out.
 */
export const isSameConsent = (own: ConsentPreferences, persisted: ConsentPreferences | null) =>
  persisted !== null &&
  own.necessary === persisted.necessary &&
  encodeConsent(own) === encodeConsent(persisted);
