import { readGeolocation } from './apiClient.ts';

/** Where the visitor's address is, or null: whoever asks has something better to do than wait. */
export const readGeolocationWithin5s = () =>
  Promise.race([readGeolocation(), new Promise<null>((resolve) => setTimeout(resolve, 5000, null))]);
