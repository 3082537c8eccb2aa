import { safeLocalStorage } from '#src/core/startup/localStorage.ts';

const KEY = 'locale';

/** The language chosen on this device, if any. Until it reloads, the page may still use another one. */
export const getSelectedLocale = (): string | undefined => safeLocalStorage.get(KEY) || undefined;

export const setLocale = (locale: string) => safeLocalStorage.set(KEY, locale);
