// How a business writes to its clients: in their language or else its own, with the dates of its country and the clock
// of its settings.
import type { Client } from '#sandbox/model/clients.ts';
import type { Tables } from '#sandbox/world/tables.ts';
import type { Amount } from '#src/localisation/money/money.ts';
import { describeMoney } from './prices/amounts.ts';
import { languageFor, wordsIn } from './words.ts';

// Thousands of messages need them, and a formatter takes long to create.
const formatters = new Map<string, Intl.DateTimeFormat>();
function format(locale: string, options: Intl.DateTimeFormatOptions, time: Temporal.PlainDateTime) {
  const key = `${locale} ${JSON.stringify(options)}`;
  const formatter = formatters.get(key) ?? new Intl.DateTimeFormat(locale, { ...options, timeZone: 'UTC' });
  formatters.set(key, formatter);
  return formatter.format(time.toZonedDateTime('UTC').epochMilliseconds);
}

export function clientWords(
  { businesses }: Tables,
  businessId: string,
  client?: Pick<Client, 'languageCode'>,
) {
  const business = businesses.need(businessId);
  const { countryCode, currencyCode, timeFormat } = business;
  const words = wordsIn(languageFor(client, business), countryCode);
  const { locale, language } = words;
  const hourCycle = timeFormat === '12h' ? 'h12' : 'h23';
  return {
    ...words,
    /** "Hannah, we’ll see you on …" The mark keeps Arabic right to left after a name such as "Hannah". */
    greet: (firstName: string, text: string) =>
      language === 'ar' ? `\u200f${firstName}، ${text}` : `${firstName}, ${text}`,
    /** "Thursday, 19 March 2026 at 11:45" */
    start(time: Temporal.PlainDateTime) {
      const text = format(locale, { dateStyle: 'full', timeStyle: 'short', hourCycle }, time);
      // British English writes "03:45 pm".
      return hourCycle === 'h12' ? text.replace(/\b0(?=\d:\d\d)/, '') : text;
    },
    /** "Thursday, 19 March 2026" */
    wholeDay: (date: string) =>
      format(locale, { dateStyle: 'full' }, Temporal.PlainDate.from(date).toPlainDateTime()),
    /** One of several, after the first has named the year. */
    laterDay: (time: Temporal.PlainDateTime, { hasYear = false, hasTime = false } = {}) =>
      format(
        locale,
        {
          day: 'numeric',
          month: 'long',
          ...(hasYear && { year: 'numeric' }),
          ...(hasTime && { hour: 'numeric', minute: 'numeric', hourCycle }),
        },
        time,
      ),
    list: (parts: readonly string[]) => new Intl.ListFormat(locale).format(parts),
    /** "4 weeks" */
    span: (count: number, unit: 'day' | 'week') =>
      count.toLocaleString(locale, { style: 'unit', unit, unitDisplay: 'long' }),
    price: (amount: Amount) =>
      language === 'en' ? describeMoney(amount, currencyCode) : words.money(Number(amount), currencyCode),
  };
}

export type ClientWords = ReturnType<typeof clientWords>;
/** Something for a client to read, in whichever language that is. */
export type Telling = (words: ClientWords) => string;
