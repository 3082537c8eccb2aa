/*
 * Remembers in local storage which kind of identifier was used last; whatever is stored other than
 * `phone` reads as `email`.
 */
import { safeLocalStorage, STORAGE_KEYS } from '#src/core/startup/localStorage.ts';

export type IdentifierType = 'email' | 'phone';

export const getLastIdentifierType = (): IdentifierType =>
  safeLocalStorage.get(STORAGE_KEYS.lastIdentifierType) === 'phone' ? 'phone' : 'email';

export const setLastIdentifierType = (source: string) =>
  void safeLocalStorage.set(STORAGE_KEYS.lastIdentifierType, source);
