/** Hands an entry to the page's tag manager. */
export function pushToDataLayer(entry: unknown) {
  const page = window as { dataLayer?: unknown[] };
  (page.dataLayer ??= []).push(entry);
}
