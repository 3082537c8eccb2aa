// What the services write themselves, in the language of who reads it. Names that a salon chose stay as they are.
import { readFileSync } from 'node:fs';
import { basename } from 'node:path';
import { tightBlanks } from '#src/core/values/plainBlanks.ts';
import { writeFirstOfMonth } from '#src/localisation/dates/writeFirstOfMonth.ts';
import { LOCALES } from '#src/localisation/languages/locales.ts';
import { formatFaceValue, formatMoney } from '#src/localisation/money/formatMoney.ts';
import type { Amount } from '#src/localisation/money/money.ts';
import { moneyLocale } from '#src/localisation/money/moneyLocale.ts';
import type { Business } from '#sandbox/model/business.ts';
import { phoneInSentence } from '#src/localisation/phones/phoneInSentence.ts';
import { suitValues } from '#src/localisation/texts/suitValues.ts';
import { findFiles, importAll } from '#sandbox/world/findFiles.ts';

const LANGUAGES = ['en', 'de', 'cs', 'ar'];
/** What comes before a past period. */
const LAST = ['in the last', 'in den letzten', 'za posledních', 'خلال آخر'];

const table = (lines: string) =>
  lines
    .trim()
    .split('\n')
    .map((line) => line.split('|').map((text) => text.trim()));

/** The texts of all areas, one on each line of their `words.ts`. */
const ROWS = (await importAll<{ default: string }>('domains/**/words.ts')).flatMap((module) =>
  table(module.default),
);

// The ways to pay that every salon has. A code may follow: "Gift card MAYA-8K3D".
const PAYMENTS = table(`
  Cash | Bar | Hotovost | نقدًا
  QR code | QR-Code | QR kód | رمز QR
  Self checkout | Zahlungslink | Samoobslužná platba | الدفع الذاتي
  Card terminal | Kartenterminal | Platební terminál | جهاز الدفع
  Other | Sonstiges | Jiné | أخرى
  Deposit | Anzahlung | Záloha | العربون
  Prepayment | Vorauszahlung | Platba předem | الدفع المسبق
  Gift card | Geschenkkarte | Dárková karta | بطاقة الهدية
  Quorvel gift card | Quorvel-Geschenkkarte | Dárková karta Quorvel | بطاقة هدية Quorvel
  Voucher | Gutschein | Poukaz | القسيمة`);

const SALES = table(`
  Sale | Verkauf | Prodej | عملية بيع
  Refund | Erstattung | Vrácení peněz | استرداد
  Peak pricing | Stoßzeitenpreise | Ceny ve špičce | أسعار الذروة
  Manual discount | Eigener Rabatt | Ruční sleva | خصم يدوي
  Cart discount | Warenkorbrabatt | Sleva na košík | خصم السلة
  Appointment discount | Rabatt auf den Termin | Sleva na termín | خصم الموعد`);

const PREPAID = table(`
  Gift card | Geschenkkarte | Dárková karta | بطاقة هدية
  $1 gift card | Geschenkkarte über $1 | Dárková karta v hodnotě $1 | بطاقة هدية بقيمة $1
  Worth $1 | Wert: $1 | V hodnotě $1 | بقيمة $1
  Valid for $1 | $1 gültig | Platí $1 | مدة الصلاحية: $1
  For $1, renewable | Für $1, verlängerbar | Na $1, lze prodloužit | لمدة $1، قابلة للتجديد
  No expiry date | Kein Ablaufdatum | Bez omezení platnosti | بدون تاريخ انتهاء`);

/**
 * Languages that came later have a file each, from the English text to theirs, which counts once the application offers
 * them. What is missing there is shown in English.
 */
const LATER = findFiles('languages/*.json')
  .map((file) => ({
    locale: basename(file, '.json').replace('_', '-'),
    texts: JSON.parse(readFileSync(file, 'utf8')) as Record<string, string>,
  }))
  .filter(({ locale }) => LOCALES.includes(locale));
const laterIn = (locale: string) =>
  LATER.find((language) => language.locale === locale) ??
  LATER.find((language) => language.locale.slice(0, 2) === locale.slice(0, 2));

// Thousands of messages look up their words. Of two rows with the same text, the first applies.
const LAST_FIRST = ROWS.toReversed();
const rowOf = new Map(LAST_FIRST.map((row) => [row[0]!, row]));
const keyOf = new Map([
  ...LATER.flatMap(({ texts }) => Object.entries(texts).map(([english, text]) => [text, english] as const)),
  ...LAST_FIRST.flatMap((row) => row.map((text) => [text, row[0]!] as const)),
]);

const UNITS = ['day', 'week', 'month', 'year'];

/** Every English text with its German, for whoever adds a language. */
export const wordsToTranslate = (): Record<string, string> =>
  Object.fromEntries([
    ...[...ROWS, ...PAYMENTS, ...SALES, ...PREPAID].map(([english, german]) => [english!, german!]),
    ...UNITS.flatMap((unit) => [
      [`in the last ${unit}`, ''],
      [`in the last $1 ${unit}s`, ''],
    ]),
  ]);

/** The English text behind one that the services have worded in any language. Others stay as they are. */
export const keyOfWords = (text: string) => keyOf.get(text) ?? text;

/** Languages without "AM" keep to 24 hours, whichever clock the salon has set. */
export const hourCycleIn = (locale: string, timeFormat?: string) =>
  timeFormat === '12h' && !/^(de|cs|fr|it|pt)/.test(locale) ? 'h12' : 'h23';

export const isTranslated = (english: string) =>
  LANGUAGES.every((_, column) => Boolean(rowOf.get(english)?.[column]));

const canWriteIn = (locale: string | null | undefined) =>
  Boolean(locale && (LANGUAGES.includes(locale.slice(0, 2)) || laterIn(locale)));

/** In which language a business writes to a client: theirs, if it is among those here, or else its own. */
export const languageFor = (
  client: { languageCode: string | null } | undefined,
  { countryCode, clientLanguage }: { countryCode: string; clientLanguage?: string },
) =>
  (canWriteIn(client?.languageCode) && client?.languageCode) ||
  (clientLanguage ?? new Intl.Locale('und', { region: countryCode }).maximize().language);

/** The texts here are in US English, which other countries spell differently: "canceled", "CANCELED", "colors". */
export const spellFor = (countryCode: string, text: string) =>
  countryCode === 'US'
    ? text
    : text
        .replace(/cancel(?=ed)/gi, (word) => word + word.at(-1))
        .replace(/\b(colo|favo)(?=r)/gi, '$1u')
        .replace(/authoriz/g, 'authoris')
        .replace(/(?<=loyalty )program\b/g, 'programme');

/** Both decide how money is written. */
export type MoneyPlace = Pick<Business, 'currencyCode' | 'countryCode'>;

/** The country decides how English writes a date, and how it spells. */
export function wordsIn(locale: string, country?: string) {
  const countryCode = country ?? 'GB';
  const isBritish = locale.startsWith('en-GB');
  const spellingOf = country ?? (isBritish ? 'GB' : 'US');
  const column = Math.max(0, LANGUAGES.indexOf(locale.slice(0, 2)));
  const later = laterIn(locale);
  const language = `${later?.locale ?? (isBritish ? 'en-GB' : LANGUAGES[column])}-u-nu-latn`;
  const textOf = (row: string[] | undefined) => later?.texts[row?.[0] ?? ''] ?? row?.[column];
  const translate = (english: string) =>
    later?.texts[english] ??
    (column ? (rowOf.get(english)?.[column] ?? english) : spellFor(spellingOf, english));
  const say = (english: string, ...values: (string | number)[]) =>
    suitValues(translate(english), language, (place) => values[Number(place) - 1]).replace(
      /\$(\d)(\.(?!\.))?/g,
      (mark, place, stop = '') => {
        const value = phoneInSentence(String(values[place - 1] ?? mark.slice(0, 2)), language);
        // After "20 Min." or "Blum & Co.", the sentence needs no full stop of its own.
        return value.endsWith('.') ? value : value + stop;
      },
    );
  const unit = (count: number, name: string, unitDisplay: 'short' | 'long') =>
    tightBlanks(count.toLocaleString(language, { style: 'unit', unit: name, unitDisplay }));
  const period = (count: number, units: string) =>
    unit(count, units.toLowerCase().slice(0, -1), 'long')
      .replace(/(Tag|Monat|Jahr)e$/, '$&n')
      .replace(/ان$/, 'ين')
      .replace(/^1 (?=(day|week|month|year)$)/, '');
  const money = (amount: Amount, { currencyCode, countryCode: place }: MoneyPlace) =>
    formatMoney(amount, { currencyCode }, moneyLocale(language, place));
  const faceValue = (amount: Amount, { currencyCode, countryCode: place }: MoneyPlace) =>
    formatFaceValue(amount, currencyCode, moneyLocale(language, place));
  const spoken = language.replace(/^en(-GB)?/, `en-${countryCode}`);
  return {
    language: language.slice(0, 2),
    /** For dates. */
    locale: spoken,
    /** "19 March 2026", as papers write it. */
    date: (moment: string, timeZone = 'UTC') =>
      writeFirstOfMonth(new Date(moment).toLocaleDateString(spoken, { dateStyle: 'long', timeZone }), spoken),
    /** "19 March 2026 at 11:38", by the business's clock. */
    moment: (moment: string, { timeZone, timeFormat }: { timeZone: string; timeFormat?: string }) =>
      writeFirstOfMonth(
        new Date(moment).toLocaleString(spoken, {
          day: 'numeric',
          month: 'long',
          year: 'numeric',
          hour: hourCycleIn(spoken, timeFormat) === 'h12' ? 'numeric' : '2-digit',
          minute: '2-digit',
          timeZone,
          hourCycle: hourCycleIn(spoken, timeFormat),
        }),
        spoken,
      ),
    /** "March 2026" */
    month: (year: number, month: number) =>
      new Date(Date.UTC(year, month - 1)).toLocaleDateString(spoken, {
        month: 'long',
        year: 'numeric',
        timeZone: 'UTC',
      }),
    /** `$1`, `$2` … stand for the values. */
    say,
    /** The title of a sale, or a discount that the salon hasn't named. */
    sale: (name: string) => textOf(SALES.find(([text]) => text === name)) ?? name,
    payment: (name: string) =>
      name.replace(
        /^.+?(?=( [A-Z\d-]{4,})?$)/,
        (way) => textOf(PAYMENTS.find(([text]) => text === way)) ?? way,
      ),
    money,
    /** "£50", for the name of a gift card and a tip in a sentence. */
    faceValue,
    /** "8.25%" */
    percent: (rate: string | number) =>
      (Number(rate) / 100).toLocaleString(language, { style: 'percent', maximumFractionDigits: 4 }),
    /** "9 Mar", or what else of a day is asked for. */
    day: (date: string, parts: Intl.DateTimeFormatOptions) =>
      writeFirstOfMonth(new Date(date).toLocaleDateString(spoken, { ...parts, timeZone: 'UTC' }), spoken),
    /** A period such as 3 and "MONTHS", in the form that follows "in the last". */
    period,
    /** "in the last 3 months" */
    past: (count: number, units: string) =>
      later
        ? say(
            count === 1
              ? `in the last ${units.toLowerCase().slice(0, -1)}`
              : `in the last $1 ${units.toLowerCase()}`,
            count,
          )
        : `${LAST[column]} ${period(count, units)}`
            .replace('in den letzten 1 Tag', 'am letzten Tag')
            .replace('den letzten 1 Woche', 'der letzten Woche')
            .replace('in den letzten 1 ', 'im letzten ')
            .replace(/posledních (1 |(?=[2-4] ))/, 'poslední '),
    /** Translates a length such as "1 hr, 15 min", as it is stored in a sale's line. */
    length: (english: string) =>
      (later ? english.replace(', ', ' ') : english).replace(/(\d+) (hr|min)\b/g, (_, count, short) =>
        unit(Number(count), short === 'hr' ? 'hour' : 'minute', 'short'),
      ),
    /** Translates "£25 gift card" or "Valid for 1 year", as it is stored in a line of a cart or sale. */
    prepaid(english: string, business: MoneyPlace) {
      const VALUE = /[^ ]*\d[^ ]*( (day|week|month|year)s?)?/;
      const row = PREPAID.find(([text]) => text === english.replace(VALUE, () => '$1'));
      if (!row) return english;
      const [amount = '', units] = VALUE.exec(english)?.[0].split(' ') ?? [];
      const value = units
        ? unit(Number(amount), units.replace(/s$/, ''), 'long')
        : (row[0] === '$1 gift card' ? faceValue : money)(amount.replace(/[^\d.]/g, ''), business);
      return textOf(row)!.replace('$1', () => value);
    },
  };
}

export type Words = ReturnType<typeof wordsIn>;
