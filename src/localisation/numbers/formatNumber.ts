import { plainBlanks } from '#src/core/values/plainBlanks.ts';
import { keepFormatters } from '#src/localisation/locale/keepFormatters.ts';

/** A number, or its decimal text, which keeps more digits than a number can. */
export type Numeric = number | string;

export const getNumberFormat = keepFormatters<Intl.NumberFormatOptions, Intl.NumberFormat>(Intl.NumberFormat);

/** As decimal text 1.005 rounds to 1.01; as a binary number it lies a little lower and would give 1.00. */
export const asExact = (value: Numeric) => String(value) as Intl.StringNumericLiteral;

/** What is below zero has a real minus, as wide as a plus; many languages' formatters write a hyphen. */
export const plainSigns = (text: string) => plainBlanks(text).replace(/-(?=\D*\d)/, '−');

/** A number or count in the way of the user's language: "1,234.5". */
export function formatNumber(value: Numeric, options: Intl.NumberFormatOptions = {}): string {
  return plainSigns(getNumberFormat(options).format(asExact(value)));
}

/** The short form of an amount, without currency: "12.3K". */
export const formatFinancialUnit = (value: Numeric) =>
  formatNumber(value, { notation: 'compact', maximumFractionDigits: 1 });

/** The number of a percentage, for a text that brings its own percent sign. Otherwise `formatPercentage`. */
export const formatPercentNumber = (value: Numeric) => formatNumber(value, { maximumFractionDigits: 4 });
