let address: string | undefined;

export const setAnalyticsApiUrl = (url: string | undefined) => void (address = url);

// Sign-in links and the ways back from banks carry their tokens behind the path.
const withoutQueries = (_key: string, value: unknown) =>
  typeof value === 'string' ? value.replace(/((?:^|https?:\/)\/[^\s?#]*)[?#]\S*/g, '$1') : value;

/** Never fails and is never waited for. It also arrives from a page that is closing. */
export function postAnalytics(record: object) {
  if (address && navigator.onLine) navigator.sendBeacon(address, JSON.stringify(record, withoutQueries));
}
