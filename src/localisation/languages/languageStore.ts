import { createStore } from 'zustand/vanilla';
import { safeLocalStorage } from '#src/core/startup/localStorage.ts';

/** A language that the server offers for the interface. */
export interface Language {
  localeCode: string;
  name: string;
  localName: string;
  flag: string;
}

interface CachedLanguages {
  version: string;
  timeStamp: number;
  data: Language[];
}

const CACHE_KEY = 'localizationLanguages';

const store = createStore<{ languages: Language[] }>(() => ({ languages: [] }));

/** The list of interface languages, with its copy in this browser. */
export const languageStore = {
  ...store,

  setLanguages: (languages: Language[]) => store.setState({ languages }),

  readCache(): CachedLanguages | undefined {
    try {
      const cached = JSON.parse(safeLocalStorage.get(CACHE_KEY, 'null')) as CachedLanguages | null;
      return Array.isArray(cached?.data) ? cached : undefined;
    } catch {
      return undefined;
    }
  },

  saveCache(version: string, data: Language[]) {
    safeLocalStorage.set(CACHE_KEY, JSON.stringify({ version, data, timeStamp: Date.now() }));
  },

  clearCache: () => safeLocalStorage.remove(CACHE_KEY),
};
