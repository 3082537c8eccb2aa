/**
 * Builds the options that fetch calls start from, marks a copy of some options as JSON, and turns
 * an answer into its parsed body.
 */
interface FetchDefaults extends RequestInit {
  credentials: 'include';
  headers: Headers;
  mode: 'cors';
}

export const getFetchDefaults = (): FetchDefaults => ({
  credentials: 'include',
  headers: new Headers({ 'X-Requested-With': 'XMLHttpRequest' }),
  mode: 'cors',
});

export function withJsonContentType<T extends RequestInit>(options: T): T & { headers: Headers } {
  const headers = new Headers(options.headers);
  headers.append('Content-Type', 'application/json');
  return { ...options, headers };
}

/**
 * A 204 has no body, and json() would reject on it.
 */
export const readJsonBody = (response: Response): Promise<unknown> =>
  response.status === 204 ? Promise.resolve(null) : response.json();
