import { NAMED_FORMATS, type NamedFormat } from '#src/localisation/dates/namedFormats.ts';
import type { Temporal } from './temporal.ts';

interface FormatterOptions {
  format: NamedFormat | Intl.DateTimeFormatOptions;
  timeZone?: string;
  /** By default, the language decides between 12 and 24 hours. */
  hour12?: boolean;
  showYear?: boolean;
}

const LIMIT = 50;
const formatters = new Map<string, Intl.DateTimeFormat>();

function findNamedFormat(name: string): Intl.DateTimeFormatOptions {
  if (!Object.hasOwn(NAMED_FORMATS, name)) throw new TypeError(`There is no date format "${name}".`);
  return NAMED_FORMATS[name as NamedFormat];
}

function buildFormatter(locale: string, { format, timeZone, hour12, showYear = true }: FormatterOptions) {
  const options = { ...(typeof format === 'string' ? findNamedFormat(format) : format) };
  if (!showYear) delete options.year;
  if (timeZone) options.timeZone = timeZone;
  // `hour12: false` writes midnight as 24:00 in some browsers.
  if (hour12 === false) options.hourCycle = 'h23';
  else if (hour12) options.hour12 = true;
  // Pickers, addresses and servers count Gregorian years, so the texts beside them do as well.
  options.calendar ??= 'gregory';

  const formatter = new Intl.DateTimeFormat(locale, options);
  const has24Hours = formatter.resolvedOptions().hourCycle === 'h23';
  // Times appear in columns, so the hour's width is fixed: "09:05" on the 24-hour clock, "9:05 AM" on the other.
  return has24Hours && options.hour === 'numeric'
    ? new Intl.DateTimeFormat(locale, { ...options, hour: '2-digit' })
    : formatter;
}

/** Formatters are costly to build and used hundreds of times a screen, so the latest 50 stay. */
export function getCachedDateTimeFormat(locale: string, options: FormatterOptions): Intl.DateTimeFormat {
  const { format, timeZone = '', hour12, showYear = true } = options;
  const formatKey = typeof format === 'string' ? format : JSON.stringify(format);
  const key = `${locale}|${timeZone}|${formatKey}|${hour12}|${showYear}`;

  const known = formatters.get(key);
  const formatter = known ?? buildFormatter(locale, options);
  if (known) formatters.delete(key);
  else if (formatters.size >= LIMIT) formatters.delete(formatters.keys().next().value!);
  // A map keeps the order of insertion, so the first entry is the least recently used.
  formatters.set(key, formatter);
  return formatter;
}

/** For a formatter in UTC, which shows these values unchanged: a clock reading is never moved to another zone. */
export const dayInUtc = ({ year, month, day }: Temporal.PlainDate) => Date.UTC(year, month - 1, day);
export const timeInUtc = ({ hour, minute, second }: Temporal.PlainTime) =>
  Date.UTC(1970, 0, 1, hour, minute, second);
