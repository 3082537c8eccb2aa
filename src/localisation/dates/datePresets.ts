type Options = Intl.DateTimeFormatOptions;

const NUMERIC = { year: 'numeric', month: 'numeric', day: 'numeric' } satisfies Options;
const SHORT_MONTH = { ...NUMERIC, month: 'short' } satisfies Options;
const TIME = { hour: 'numeric', minute: 'numeric' } satisfies Options;

/** Shared options for the platform's formatter. The language decides the clock, and the caller adds a time zone. */
export const DATE_FORMAT_PRESETS = {
  DATE_FORMAT_NUMERIC: NUMERIC,
  DATE_FORMAT_SHORT_MONTH: SHORT_MONTH,
  DATE_TIME_FORMAT_SHORT_MONTH: { ...SHORT_MONTH, ...TIME },
  DATE_FORMAT_SHORT_MONTH_WEEKDAY: { ...SHORT_MONTH, weekday: 'short' },
  DATE_TIME_FORMAT_SHORT_MONTH_WEEKDAY: { ...SHORT_MONTH, weekday: 'short', ...TIME },
  DATE_FORMAT_FULL: { dateStyle: 'full' },
  DATE_TIME_FORMAT_FULL: { dateStyle: 'full', timeStyle: 'short' },
} satisfies Record<string, Options>;
