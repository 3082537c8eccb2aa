import { safeLocalStorage } from '#src/core/startup/localStorage.ts';
import { generateId } from '#src/core/values/generateId.ts';

const KEY = 'visitorId';

/** Identifies this browser to the services, no matter who is using it. */
export function getVisitorId(): string {
  const known = safeLocalStorage.get(KEY);
  if (known) return known;
  const visitorId = generateId();
  safeLocalStorage.set(KEY, visitorId);
  return visitorId;
}
