/*
 * Writes cookies and tells subscribers about it. `set` and `remove` both end in `syncCookies`,
 * which calls the listeners that the whole module shares; after a change made elsewhere, somebody
 * has to call `syncCookies`.
 */
import { getCookie } from '#src/core/browser/cookies.ts';

interface CookieOptions {
  /** In days. */
  expires?: number;
  path?: string;
  domain?: string;
  secure?: boolean;
  sameSite?: 'strict' | 'lax' | 'none';
}

const DAY = 24 * 60 * 60;
const listeners = new Set<() => void>();

function set(name: string, value: string | number, options: CookieOptions = {}) {
  const { expires = 365, path = '/', domain, secure, sameSite } = options;
  document.cookie = [
    `${name}=${encodeURIComponent(value)}`,
    `max-age=${Math.round(expires * DAY)}`,
    `path=${path}`,
    domain && `domain=${domain}`,
    secure && 'secure',
    sameSite && `samesite=${sameSite}`,
  ]
    .filter(Boolean)
    .join('; ');
  syncCookies();
}

function syncCookies() {
  for (const listener of listeners) listener();
}

/** Cookies that views can subscribe to: the browser itself doesn't report changes. */
export const cookieStore = {
  get: getCookie,
  set,
  // `expires: 0` follows the spread so that it wins; the resulting `max-age=0` makes the browser
  // drop the cookie. Path and domain must equal those it was set with.
  remove: (name: string, options?: CookieOptions) => set(name, '', { ...options, expires: 0 }),
  subscribe(listener: () => void) {
    listeners.add(listener);
    return () => void listeners.delete(listener);
  },
  syncCookies,
};
