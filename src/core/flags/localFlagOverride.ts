/*
 * Keeps a forced state for a flag on this device, which isFlagOn puts before the service's answer.
 */
import { safeLocalStorage, STORAGE_KEYS } from '#src/core/startup/localStorage.ts';

const keyOf = (flag: string) => `feature$$${flag}`;

/** A tester's override on this device: on, off, or null for no override. */
export function getLocalFlagOverride(flag: string): boolean | null {
  const stored = STORAGE_KEYS.get(keyOf(flag));
  // Any stored text other than '1' forces the flag off.
  return stored === null ? null : stored === '1';
}

export function setLocalFlagOverride(flag: string, isOn: boolean | null | undefined) {
  if (typeof window === 'undefined') {
    throw new Error('Method not supported in SSR. Please stick to using useFlag() and <Feature />');
  }
  // Removing the key hands the decision back to the service, whereas '0' would keep the flag off.
  if (isOn === null || isOn === undefined) safeLocalStorage.remove(keyOf(flag));
  else safeLocalStorage.set(keyOf(flag), isOn ? '1' : '0');
}
