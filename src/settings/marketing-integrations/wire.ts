/** Who counts the visitors of the business's public pages. */
export const TRACKING_PROVIDERS = ['google', 'facebook'] as const;
export type TrackingProvider = (typeof TRACKING_PROVIDERS)[number];

/** The id becomes part of pages that everybody opens, so it must contain nothing else. */
const FORMS: Record<TrackingProvider, RegExp> = {
  google: /^G-[A-Z0-9]{10}$/,
  facebook: /^\d{15,16}$/,
};

export const isTrackingId = (provider: TrackingProvider, id: unknown): id is string =>
  typeof id === 'string' && FORMS[provider].test(id);

/** The lowest number of stars at which a client is asked to rate the business on Google, too. */
export const DEFAULT_MIN_RATING = 4;
