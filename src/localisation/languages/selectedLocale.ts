import { safeLocalStorage } from '#src/core/startup/localStorage.ts';

const KEY = 'locale';

/** The language chosen on this device, or nothing. The page may still run in another until it reloads. */
export const getSelectedLocale = (): string | undefined => safeLocalStorage.get(KEY) || undefined;

export const setLocale = (locale: string) => safeLocalStorage.set(KEY, locale);
