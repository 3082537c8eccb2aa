import { readGeolocation } from './apiClient.ts';

/** Where the visitor is, or null: callers shouldn't have to wait long for it. */
export const readGeolocationWithin5s = () =>
  Promise.race([readGeolocation(), new Promise<null>((resolve) => setTimeout(resolve, 5000, null))]);
