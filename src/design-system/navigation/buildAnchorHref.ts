/** The target of a link: an address, or its parts. */
export interface LinkTarget {
  pathname: string;
  query?: Record<string, string>;
  search?: string;
  hash?: string;
}

// Only needed for parsing paths; it never appears in the result.
const PLACEHOLDER = 'https://path.invalid';

/** The address of a link target. A path stays a path; whole addresses are accepted only with `allowAbsolute`. */
export function buildAnchorHref(
  { pathname, query = {}, search = '', hash = '' }: LinkTarget,
  allowAbsolute = false,
): string {
  const url = allowAbsolute && URL.canParse(pathname) ? new URL(pathname) : new URL(pathname, PLACEHOLDER);
  if (search) url.search = search;
  if (hash) url.hash = hash;
  for (const [name, value] of Object.entries(query)) url.searchParams.set(name, value);
  return url.href.startsWith(`${PLACEHOLDER}/`) ? url.href.slice(PLACEHOLDER.length) : url.href;
}
