import { plainBlanks } from '#src/core/values/plainBlanks.ts';
import {
  asExact,
  getNumberFormat,
  type Numeric,
  plainSigns,
} from '#src/localisation/numbers/formatNumber.ts';

export interface MoneyOptions {
  /** Without a currency the plain number is written. */
  currencyCode?: string | null;
  /** Exactly this many decimals. Else the currency decides. */
  precision?: number;
  minimumFractionDigits?: number;
  maximumFractionDigits?: number;
  /** The short form: "£1.2M". */
  notation?: 'compact';
}

export function getMoneyFormat(options: MoneyOptions, locale?: string): Intl.NumberFormat {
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

/** Arabic has no short signs: it writes "UK£" and "US$" where a salon reads "£" and "$". Taiwan's is "NT$" everywhere. */
const shortSign = (text: string) => text.replace(/(?!NT)[A-Z]{2}(?=[$£¥])/, '');

// Right to left, the sign of "R$" would part from its letters and stand at the amount's other end.
const keepSignWithLetters = (text: string) =>
  text.replace(/[A-Z]\p{Sc}$/u, (sign) => (text.startsWith('\u200f') ? `${sign}\u200e` : sign));

// Right to left, a minus would turn the whole amount round, and the currency would change sides.
const keepCurrencySide = (text: string) => text.replace(/^\u200f\u200e−\S+\s(?=[A-Z])/u, '$&\u200f');

/** Halves round away from zero. */
export const formatMoney = (amount: Numeric, options: MoneyOptions) =>
  keepCurrencySide(
    keepSignWithLetters(shortSign(plainSigns(getMoneyFormat(options).format(asExact(amount))))),
  );

/** The pieces of `formatMoney`, for texts that write the decimals smaller. */
export const formatMoneyToParts = (amount: Numeric, options: MoneyOptions, locale?: string) =>
  getMoneyFormat(options, locale)
    .formatToParts(asExact(amount))
    .map(({ type, value }) => ({ type, value: type === 'minusSign' ? '−' : shortSign(plainBlanks(value)) }));
