import type { Business } from '#sandbox/model/business.ts';

/** The address of the booking page with these answers. Empty ones are left out. */
export function bookingPath(
  { slug }: Business,
  query: Record<string, string | null | undefined>,
  target = 'services',
) {
  const given = Object.entries(query).filter((entry): entry is [string, string] => Boolean(entry[1]));
  const search = new URLSearchParams(given).toString();
  return `/book-now/${encodeURIComponent(slug)}/${target}${search && `?${search}`}`;
}
