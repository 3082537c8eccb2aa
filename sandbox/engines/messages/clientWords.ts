// How a business writes to its clients and its team: in their language or else its own, with the dates of its country
// and the clock of its settings.
import type { Business } from '#sandbox/model/business.ts';
import type { Client } from '#sandbox/model/clients.ts';
import type { Account, Employee } from '#sandbox/model/people.ts';
import type { Tables } from '#sandbox/world/tables.ts';
import type { Amount } from '#src/localisation/money/money.ts';
import { plainBlanks } from '#src/core/values/plainBlanks.ts';
import { writeFirstOfMonth } from '#src/localisation/dates/writeFirstOfMonth.ts';
import { hourCycleIn, languageFor, wordsIn } from './words.ts';

// Thousands of messages need them, and a formatter takes long to create.
const formatters = new Map<string, Intl.DateTimeFormat>();
function formatterFor(locale: string, options: Intl.DateTimeFormatOptions) {
  const key = `${locale} ${JSON.stringify(options)}`;
  const formatter = formatters.get(key) ?? new Intl.DateTimeFormat(locale, { ...options, timeZone: 'UTC' });
  formatters.set(key, formatter);
  return formatter;
}
function format(locale: string, options: Intl.DateTimeFormatOptions, time: Temporal.PlainDateTime) {
  const text = formatterFor(locale, options).format(time.toZonedDateTime('UTC').epochMilliseconds);
  if (locale.startsWith('es')) return inSpanishSentence(text);
  return writeFirstOfMonth(locale.startsWith('de') ? text.replace(/\d:\d\d$/, '$& Uhr') : text, locale);
}

/** "el viernes, 20 de marzo de 2026, 11:00" lacks its words: "el viernes 20 de marzo de 2026 a las 11:00". */
const inSpanishSentence = (text: string) =>
  text
    .replace(/, (?=\d+ de )/, ' ')
    .replace(/, (?=0?1:)/, ' a la ')
    .replace(/, (?=\d+:)/, ' a las ');

/** Mail programs turn "shop.example" into a link. With spaces in it, a name that somebody has typed stays a name. */
export const withoutLinks = (name: string) => name.replaceAll(/[.:/@]+(?=[^\s.:/@])/g, '$& ');

function wordsOf(
  localeCode: string,
  business: Pick<Business, 'countryCode' | 'currencyCode' | 'timeFormat'>,
) {
  const { countryCode, timeFormat } = business;
  const words = wordsIn(localeCode, countryCode);
  const { locale, language } = words;
  const hourCycle = hourCycleIn(locale, timeFormat);
  return {
    ...words,
    /** "Hannah, we’ll see you on …" The mark keeps Arabic right to left after a name such as "Hannah". */
    greet(firstName: string, text: string) {
      if (!firstName) return text.charAt(0).toLocaleUpperCase(locale) + text.slice(1);
      return language === 'ar'
        ? `\u200f${withoutLinks(firstName)}، ${text}`
        : `${withoutLinks(firstName)}, ${text}`;
    },
    /** "Thursday, 19 March 2026 at 11:45" */
    start(time: Temporal.PlainDateTime) {
      const text = format(locale, { dateStyle: 'full', timeStyle: 'short', hourCycle }, time);
      // British English writes "03:45 pm".
      return hourCycle === 'h12' ? text.replace(/\b0(?=\d:\d\d)/, '') : text;
    },
    /** "Thursday, 19 March 2026" */
    wholeDay: (date: string) =>
      format(locale, { dateStyle: 'full' }, Temporal.PlainDate.from(date).toPlainDateTime()),
    /** "19 March – 11 April 2026" */
    days: (first: string, last: string) =>
      writeFirstOfMonth(
        plainBlanks(
          formatterFor(locale, { dateStyle: 'long' }).formatRange(Date.parse(first), Date.parse(last)),
        ),
        locale,
      ),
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
    span: (count: number, unit: 'minute' | 'hour' | 'day' | 'week' | 'month' | 'year') =>
      count.toLocaleString(locale, { style: 'unit', unit, unitDisplay: 'long' }),
    /** "£14.00" */
    price: (amount: Amount) => words.money(amount, business),
    /** "£50", for the name of a gift card and a tip in a sentence. */
    faceValue: (amount: Amount) => words.faceValue(amount, business),
  };
}

export type ClientWords = ReturnType<typeof wordsOf>;
/** Something for a client to read, in whichever language that is. */
export type Telling = (words: ClientWords) => string;

export function clientWords(
  { businesses }: Tables,
  businessId: string,
  client?: Pick<Client, 'languageCode'>,
): ClientWords {
  const business = businesses.need(businessId);
  return wordsOf(languageFor(client, business), business);
}

/** A client, a colleague, or somebody whom a message about their account reaches wherever they work. */
export type Reader =
  | Pick<Client, 'businessId' | 'languageCode'>
  | Pick<Employee, 'businessId' | 'accountId'>
  | Pick<Account, 'localeCode' | 'countryCode' | 'currencyCode'>;

/** Who reads at an address that somebody has entered for their team. */
export const colleagueAt = ({ employeesOf }: Tables, businessId: string, email: string) =>
  employeesOf(businessId).find((one) => one.email === email && !one.deletedAt) ?? {
    businessId,
    accountId: null,
  };

/** Colleagues read the language of their account, and without one that of the team. */
export function readersWords(tables: Tables, reader: Reader): ClientWords {
  if ('localeCode' in reader) {
    const { localeCode, countryCode = 'GB', currencyCode = 'GBP' } = reader;
    return wordsOf(localeCode, { countryCode, currencyCode, timeFormat: '24h' });
  }
  if ('languageCode' in reader) return clientWords(tables, reader.businessId, reader);
  const business = tables.businesses.need(reader.businessId);
  const languageCode = tables.accounts.get(reader.accountId)?.localeCode ?? null;
  return wordsOf(
    languageFor({ languageCode }, { ...business, clientLanguage: business.teamLanguage }),
    business,
  );
}
