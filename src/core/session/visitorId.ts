import { safeLocalStorage } from '#src/core/startup/localStorage.ts';
import { generateId } from '#src/core/values/generateId.ts';

const KEY = 'visitorId';

/** Names this browser to the services, whoever sits in front of it. */
export function getVisitorId(): string {
  const known = safeLocalStorage.get(KEY);
  if (known) return known;
  const visitorId = generateId();
  safeLocalStorage.set(KEY, visitorId);
  return visitorId;
}
