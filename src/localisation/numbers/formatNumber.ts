import { tightBlanks } from '#src/core/values/plainBlanks.ts';
import { keepFormatters } from '#src/localisation/locale/keepFormatters.ts';

/** A number, or its decimal text, which can contain more digits than a number. */
export type Numeric = number | string;

export const getNumberFormat = keepFormatters<Intl.NumberFormatOptions, Intl.NumberFormat>(Intl.NumberFormat);

/** The text "1.005" rounds to 1.01; as a binary number it is slightly smaller and would give 1.00. */
export const asExact = (value: Numeric) => String(value) as Intl.StringNumericLiteral;

/** Negative numbers get a real minus sign, as wide as a plus; the formatters of many languages write a hyphen. */
export const plainSigns = (text: string) => tightBlanks(text).replace(/-(?=\D*\d)/, '−');

/** A number or count in the format of the person's language: "1,234.5". */
export function formatNumber(value: Numeric, options: Intl.NumberFormatOptions = {}): string {
  return plainSigns(getNumberFormat(options).format(asExact(value)));
}

/** The short form of an amount, without the currency: "12.3K". */
export const formatFinancialUnit = (value: Numeric) =>
  formatNumber(value, { notation: 'compact', maximumFractionDigits: 1 });

/** The number of a percentage, for texts that contain their own percent sign. Otherwise use `formatPercentage`. */
export const formatPercentNumber = (value: Numeric) => formatNumber(value, { maximumFractionDigits: 4 });
