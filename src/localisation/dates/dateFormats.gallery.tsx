/*
 * Gallery entries for looking over how dates are written in the supported languages. Three of them
 * share one table, which is given a list of names and a function that writes one moment under a
 * name. The table calls that function once for each name and language, inside `inLanguage`, so the
 * writers take no locale themselves. The other two list the labels of the date ranges and the
 * differences that `findFormatFaults` reports in this browser.
 */
import { formatDate, formatDateTime } from '#src/core/dates/formatDate.ts';
import { dateRangePresets } from '#src/core/dates/dateRangePresets.ts';
import { getCurrentLanguage } from '#src/localisation/languages/currentLanguage.ts';
import { getDatePattern } from './datePatterns.ts';
import { DATE_FORMAT_PRESETS } from './datePresets.ts';
import { findFormatFaults, FORMAT_LOCALES, inLanguage } from './formatCases.ts';
import { formatDateWithPattern } from './formatDateWithPattern.ts';
import { NAMED_FORMATS, type NamedFormat } from './namedFormats.ts';

const MOMENT = '2026-05-03T14:05:00Z';
/**
 * Keys without their "moment." prefix. A pattern with a time must name its clock and one without
 * must not, or `getDatePattern` throws. In English the last one gives "h:mm", so the moment's
 * 14:05 reads 2:05.
 */
const PATTERNS = [
  'date',
  'month_title',
  'day_of_year_short',
  'day_of_year_with_time.24h',
  'time_no_meridiem.12h',
];

const cell = { padding: '6px 20px 6px 0', textAlign: 'start' } as const;

/** One row for each name, one column for each language. */
function FormatTable({ names, write }: { names: string[]; write: (name: string) => string }) {
  return (
    <table>
      <thead>
        <tr>
          {['', ...FORMAT_LOCALES].map((locale) => (
            <th key={locale} scope="col" style={cell}>
              {locale}
            </th>
          ))}
        </tr>
      </thead>
      <tbody>
        {names.map((name) => (
          <tr key={name}>
            <th scope="row" style={cell}>
              {name}
            </th>
            {FORMAT_LOCALES.map((locale) => (
              <td key={locale} lang={locale} dir="auto" style={cell}>
                {inLanguage(locale, () => write(name))}
              </td>
            ))}
          </tr>
        ))}
      </tbody>
    </table>
  );
}

/**
 * Formats with an hour go to the function that takes a time zone and a clock; the others are
 * written as mere dates.
 */
function writeNamedFormat(name: string): string {
  const format = name as NamedFormat;
  return 'hour' in NAMED_FORMATS[format]
    ? formatDateTime(MOMENT, { format, displayTimeZone: 'UTC', timeFormat: '24h' })
    : formatDate(MOMENT, { format });
}

/**
 * The formatter is made on each call because the current language differs from column to column.
 * `format` takes a number or a date object, not an ISO text, hence the parsing.
 */
const writeWithPreset = (name: string) =>
  new Intl.DateTimeFormat(getCurrentLanguage(), {
    ...DATE_FORMAT_PRESETS[name as keyof typeof DATE_FORMAT_PRESETS],
    timeZone: 'UTC',
  }).format(Date.parse(MOMENT));

export default {
  'Date ranges': () => (
    <ul>
      {dateRangePresets.map(({ value, label }) => (
        <li key={value}>{label}</li>
      ))}
    </ul>
  ),
  'Named formats': () => <FormatTable names={Object.keys(NAMED_FORMATS)} write={writeNamedFormat} />,
  "The platform's own formats": () => (
    <FormatTable names={Object.keys(DATE_FORMAT_PRESETS)} write={writeWithPreset} />
  ),
  'Date patterns': () => (
    <FormatTable
      names={PATTERNS}
      write={(name) => formatDateWithPattern(MOMENT, getDatePattern(`moment.${name}`), 'UTC')}
    />
  ),
  'This browser against the unit tests': () => <p>{findFormatFaults().join('; ') || 'No difference'}</p>,
};
