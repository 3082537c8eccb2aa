export type QueryValue = string | string[];

/** "?status=a,b&page=2" gives {status: ['a', 'b'], page: '2'}; with `allowedKeys`, only those are read. */
export function parseQueryToObject(
  query: string,
  allowedKeys?: readonly string[],
): Record<string, QueryValue> {
  const entries = [...new URLSearchParams(query)]
    .filter(([key]) => !allowedKeys || allowedKeys.includes(key))
    .map(([key, value]) => [key, value.includes(',') ? value.split(',') : value] as const);
  return Object.fromEntries(entries);
}

export interface QueryEntry {
  key: string;
  value: unknown;
}

/** Sets the entries in a query text; gives "?…", or "" when no parameter is left. */
export function buildQueryString(query: string, entries: readonly QueryEntry[]): string {
  const params = new URLSearchParams(query);
  for (const { key, value } of entries) params.set(key, String(value));
  const text = params.toString();
  return text && `?${text}`;
}
