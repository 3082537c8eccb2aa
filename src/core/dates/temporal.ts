/**
 * The one import point of the date types. They are looked up at each use: a browser without them gets them while the
 * page starts (loadTemporal.ts), and tests replace them to set the clock.
 */
export const Temporal = new Proxy({} as typeof globalThis.Temporal, {
  get: (_, name) => globalThis.Temporal[name as keyof typeof globalThis.Temporal],
});

/** The back end's names for the business's clock. */
export type TimeFormat = '12h' | '24h';

export type ZonedDateTime = Temporal.ZonedDateTime;

/** A day without a time, a time without a day, a moment: each value carries its kind. */
export type DateTimeValue =
  | Temporal.PlainDate
  | Temporal.PlainTime
  | Temporal.PlainDateTime
  | Temporal.ZonedDateTime
  | Temporal.Instant;
