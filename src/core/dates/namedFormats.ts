/**
 * Names date and time layouts as `Intl` options. Shared pieces are reused in the larger formats,
 * and the type of the names is derived from the table, so a new entry becomes a valid name by
 * itself.
 */
type Options = Intl.DateTimeFormatOptions;

const SHORT_DATE = { day: 'numeric', month: 'short', year: 'numeric' } satisfies Options;
const LONG_DATE = { day: 'numeric', month: 'long', year: 'numeric' } satisfies Options;
/**
 * No `hour12` here: the choice of clock is left to whoever builds the formatter.
 */
const TIME = { hour: 'numeric', minute: '2-digit' } satisfies Options;

/** What each format shows; the user's language decides order and signs. */
export const NAMED_FORMATS = {
  timeOfDay: TIME,
  mediumDateFormat: SHORT_DATE,
  longDateFormat: LONG_DATE,
  monthYearDate: { month: 'long', year: 'numeric' },
  mediumDateTimeFormat: { ...SHORT_DATE, ...TIME },
  veryLongDateTimeFormat: { weekday: 'long', ...LONG_DATE, ...TIME },
  'day-numeric-month-long-year-numeric': LONG_DATE,
  'day-numeric-month-long': { day: 'numeric', month: 'long' },
  'day-numeric-month-short': { day: 'numeric', month: 'short' },
  'weekday-long': { weekday: 'long' },
  'weekday-short': { weekday: 'short' },
} satisfies Record<string, Options>;

export type NamedFormat = keyof typeof NAMED_FORMATS;
export type DateFormat = NamedFormat | Options;
