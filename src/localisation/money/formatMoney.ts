import { tightBlanks } from '#src/core/values/plainBlanks.ts';
import {
  asExact,
  getNumberFormat,
  type Numeric,
  plainSigns,
} from '#src/localisation/numbers/formatNumber.ts';
import { moneyLocale } from './moneyLocale.ts';

export interface MoneyOptions {
  /** Without a currency, only the number is shown. */
  currencyCode?: string | null;
  /** The exact number of decimals; by default, the currency decides. */
  precision?: number;
  minimumFractionDigits?: number;
  maximumFractionDigits?: number;
  /** The short form: "£1.2M". */
  notation?: 'compact';
}

export function getMoneyFormat(options: MoneyOptions, locale = moneyLocale()): Intl.NumberFormat {
  const { currencyCode, precision, minimumFractionDigits, maximumFractionDigits, notation } = options;
  const digits = {
    minimumFractionDigits: precision ?? minimumFractionDigits,
    maximumFractionDigits: precision ?? maximumFractionDigits,
    notation,
  };
  // A salon in Sydney reads "$20", not "A$20".
  const currency = { style: 'currency', currency: currencyCode!, currencyDisplay: 'narrowSymbol' } as const;
  return getNumberFormat(currencyCode ? { ...currency, ...digits } : digits, locale);
}

/** In Arabic, the formatter writes "UK£" and "US$" where a salon expects "£" and "$". Taiwan's is always "NT$". */
const shortSign = (text: string) => text.replace(/(?!NT)[A-Z]{2}(?=[$£¥])/, '');

// In right-to-left text, the sign of "R$" would be separated from its letter and move to the other end.
const keepSignWithLetters = (text: string) =>
  text.replace(/[A-Z]\p{Sc}$/u, (sign) => (text.startsWith('\u200f') ? `${sign}\u200e` : sign));

// In right-to-left text, a minus would reverse the whole amount and move the currency to the other side.
const keepCurrencySide = (text: string) => text.replace(/^\u200f\u200e−\S+\s(?=[A-Z])/u, '$&\u200f');

/** Rounds halves away from zero. */
export const formatMoney = (amount: Numeric, options: MoneyOptions, locale?: string) =>
  keepCurrencySide(
    keepSignWithLetters(shortSign(plainSigns(getMoneyFormat(options, locale).format(asExact(amount))))),
  );

/**
 * For the name of a gift card and a tip in a sentence, which say "£50" and "£5.50". Whatever somebody pays has all
 * decimals of its currency.
 */
export const formatFaceValue = (amount: Numeric, currencyCode: string | null | undefined, locale?: string) =>
  formatMoney(amount, { currencyCode, precision: Number.isInteger(Number(amount)) ? 0 : undefined }, locale);

/** The parts of `formatMoney`, for texts that show the decimals smaller. */
export const formatMoneyToParts = (amount: Numeric, options: MoneyOptions, locale?: string) =>
  getMoneyFormat(options, locale)
    .formatToParts(asExact(amount))
    .map(({ type, value }) => ({ type, value: type === 'minusSign' ? '−' : shortSign(tightBlanks(value)) }));
