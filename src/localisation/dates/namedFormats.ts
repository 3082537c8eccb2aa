/**
 * Builds a table of named `Intl.DateTimeFormat` options from a few shared groups of parts,
 * combined by spreading. `satisfies` checks the entries against the Intl options but keeps their
 * exact keys, which lets `NamedFormat` be the union of the names.
 */
type Options = Intl.DateTimeFormatOptions;

/**
 * Also part of SHORT_DATE and of several entries below, so a change here reaches all of them.
 */
const DAY = { day: 'numeric', month: 'short' } satisfies Options;
const LONG_DAY = { day: 'numeric', month: 'long' } satisfies Options;
const SHORT_DATE = { ...DAY, year: 'numeric' } satisfies Options;
const LONG_DATE = { ...LONG_DAY, year: 'numeric' } satisfies Options;
/**
 * Has no `hour12`, so the table leaves the choice between the 12-hour and 24-hour clock open.
 */
const TIME = { hour: 'numeric', minute: '2-digit' } satisfies Options;

/** Every date and time format of the product, with its parts. The language decides their order and punctuation. */
export const NAMED_FORMATS = {
  timeOfDay: TIME,
  hour: { hour: 'numeric' },
  mediumDateFormat: SHORT_DATE,
  longDateFormat: LONG_DATE,
  monthYearDate: { month: 'long', year: 'numeric' },
  mediumDateTimeFormat: { ...SHORT_DATE, ...TIME },
  veryLongDateTimeFormat: { weekday: 'long', ...LONG_DATE, ...TIME },
  'day-numeric': { day: 'numeric' },
  'day-numeric-month-long-year-numeric': LONG_DATE,
  'day-numeric-month-long': LONG_DAY,
  'day-numeric-month-short': DAY,
  'month-long': { month: 'long' },
  'month-short': { month: 'short' },
  'weekday-long': { weekday: 'long' },
  'weekday-short': { weekday: 'short' },
  'weekday-narrow': { weekday: 'narrow' },
  'weekday-long-date': { weekday: 'long', ...LONG_DATE },
  'weekday-short-date': { weekday: 'short', ...SHORT_DATE },
  'weekday-long-day': { weekday: 'long', ...LONG_DAY },
  'weekday-short-day': { weekday: 'short', ...DAY },
  'weekday-short-day-time': { weekday: 'short', ...DAY, ...TIME },
} satisfies Record<string, Options>;

/**
 * Derived from the table, so a new entry there is enough to make its name valid.
 */
export type NamedFormat = keyof typeof NAMED_FORMATS;
