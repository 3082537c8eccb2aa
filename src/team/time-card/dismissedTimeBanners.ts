/*
 * Remembers in local storage which banners were hidden today. One entry holds all ids under a
 * single expiry, and reading it after that time, or when it can't be parsed, removes it.
 */
import * as v from 'valibot';
import { safeLocalStorage, STORAGE_KEYS } from '#src/core/startup/localStorage.ts';
import { readStoredJson } from '#src/core/startup/storedJson.ts';

const KEY = STORAGE_KEYS.dismissedTimeBanners;
const SHAPE = v.object({ banners: v.array(v.string()), expiry: v.number() });

function readDismissed(): readonly string[] {
  const stored = readStoredJson(KEY, SHAPE);
  if (stored && stored.expiry >= Date.now()) return stored.banners;
  safeLocalStorage.remove(KEY);
  return [];
}

export const isTimeBannerDismissed = (id: string) => readDismissed().includes(id);

/** Hides the banner until the end of the day in the device's time zone. */
export function dismissTimeBanner(id: string) {
  // The Set keeps a repeated dismissal from storing an id twice.
  const banners = [...new Set([...readDismissed(), id])];
  const expiry = new Date().setHours(23, 59, 59, 0);
  safeLocalStorage.set(KEY, JSON.stringify({ banners, expiry }));
}
