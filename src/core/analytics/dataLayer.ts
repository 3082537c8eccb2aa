declare global {
  var dataLayer: unknown[] | undefined;
}

/** Leaves an entry for the tag manager, whether the page has one or not. */
export const pushToDataLayer = (entry: unknown) => void (globalThis.dataLayer ??= []).push(entry);
