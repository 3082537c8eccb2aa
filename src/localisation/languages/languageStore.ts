/*
 * Keeps the language list in a zustand store and a copy of it in local storage. The two are
 * separate: `setLanguages` doesn't save, and `saveCache` doesn't update the store, so a caller
 * does both. Whether a copy is too old is also for the caller to decide.
 */
import * as v from 'valibot';
import { createStore } from 'zustand/vanilla';
import { safeLocalStorage } from '#src/core/startup/localStorage.ts';
import { readStoredJson } from '#src/core/startup/storedJson.ts';

/** A language that the server offers for the interface. */
export interface Language {
  localeCode: string;
  name: string;
  localName: string;
  flag: string;
}

/**
 * `Language` doesn't exist at run time, so stored data needs this schema. Change both together.
 */
const LANGUAGE = v.object({
  localeCode: v.string(),
  name: v.string(),
  localName: v.string(),
  flag: v.string(),
});
const CACHED_LANGUAGES = v.object({ version: v.string(), timeStamp: v.number(), data: v.array(LANGUAGE) });

const CACHE_KEY = 'localizationLanguages';

const store = createStore<{ languages: Language[] }>(() => ({ languages: [] }));

/** The list of interface languages, also stored in this browser. */
export const languageStore = {
  ...store,

  setLanguages: (languages: Language[]) => store.setState({ languages }),

  readCache: () => readStoredJson(CACHE_KEY, CACHED_LANGUAGES),

  saveCache(version: string, data: Language[]) {
    safeLocalStorage.set(CACHE_KEY, JSON.stringify({ version, data, timeStamp: Date.now() }));
  },

  clearCache: () => safeLocalStorage.remove(CACHE_KEY),
};
