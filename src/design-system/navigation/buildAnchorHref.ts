/** Where a link leads: an address, or its parts. */
export interface LinkTarget {
  pathname: string;
  query?: Record<string, string>;
  search?: string;
  hash?: string;
}

// Only there to let the parser read paths; it never reaches the result.
const PLACEHOLDER = 'https://path.invalid';

/** The address of a link target. A path stays a path; a whole address is read as such with `allowAbsolute`. */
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
