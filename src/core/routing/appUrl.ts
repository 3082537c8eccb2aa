import { currentHistory } from './history.ts';

// Only used to parse a path; it never appears in a request.
const BASE = 'https://app.invalid';

type QueryValue = string | number | boolean | null | undefined;
export interface AppUrlOptions {
  keepQueryParams?: boolean;
  queryParams?: string | Record<string, QueryValue>;
}

/** An address inside the application: path, query and fragment, never a host. */
export function buildAppUrl(path: string, { keepQueryParams, queryParams }: AppUrlOptions = {}): string {
  const [, pathname = '', rest = ''] = /^([^?#]*)(.*)$/s.exec(path) ?? [];
  const url = new URL(`${BASE}/${pathname.replaceAll('\\', '%5C').replace(/^\/+/, '')}${rest}`);
  url.pathname = url.pathname.replace(/\/{2,}/g, '/');

  if (keepQueryParams) {
    const own = [...url.searchParams];
    url.search = currentHistory().location.search;
    for (const [name, value] of own) url.searchParams.set(name, value);
  }
  if (typeof queryParams === 'string') {
    for (const [name, value] of new URLSearchParams(queryParams)) url.searchParams.set(name, value);
  } else {
    for (const [name, value] of Object.entries(queryParams ?? {})) {
      if (value === undefined || value === '') url.searchParams.delete(name);
      else url.searchParams.set(name, String(value));
    }
  }
  return url.pathname + url.search + url.hash;
}

/** Every link target from outside goes through here: returns a path of this application, or the fallback. */
export function getSafeRedirectPath(target: string | null | undefined, fallback = '/'): string {
  // Browsers read a backslash as a slash and drop control characters before they look at an address.
  if (!target || !/^\/(?!\/)/.test(target) || /[\\\p{Cc}]/u.test(target)) return fallback;
  try {
    const url = new URL(target, BASE);
    const isOwn = url.origin === BASE && !url.pathname.startsWith('//');
    return isOwn ? url.pathname + url.search + url.hash : fallback;
  } catch {
    return fallback;
  }
}
