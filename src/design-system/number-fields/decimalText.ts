import { getNumberFormat } from '#src/localisation/numbers/formatNumber.ts';

/** A number from a screen, or the text of a field. */
export type DecimalValue = number | string | null | undefined;

/** "25.00" is 25 in a field without decimals. People can't type that many, so typing is never cut short. */
const withoutSpareZeros = (text: string, precision: number) =>
  text.replace(precision ? new RegExp(`(?<=\\.\\d{${precision}})0+$`) : /\.0+$/, '');

/** A number gets exactly `precision` decimals, rounding half up. A text stays as typed, except for its comma. */
export function formatToPrecision(value: DecimalValue, precision = 0): string {
  if (!Number.isInteger(precision) || precision < 0)
    throw new Error('Precision must be a non-negative integer');
  if (typeof value !== 'number') return withoutSpareZeros((value ?? '').replace(',', '.'), precision);
  const factor = 10 ** precision;
  return (Math.round(value * factor) / factor).toFixed(precision);
}

export const isDecimalText = (text: string, precision: number, onlyPositive = false) =>
  new RegExp(`^${onlyPositive ? '' : '-?'}(\\d+[.,]?)?\\d{0,${precision}}$`).test(text);

/** The language's separator for thousands: "," in English, "." in German. */
const thousandsSign = () =>
  getNumberFormat({ useGrouping: true })
    .formatToParts(12_345)
    .find(({ type }) => type === 'group')!.value;

const GROUPED = /^(-?[1-9]\d*([.,])\d{3}(?:\2\d{3})*)((?!\2)[.,]\d*)?$/;

/** "1,200.50" is 1200.50. A single separator is a decimal point unless the language uses it for thousands. */
export function joinThousands(text: string, precision: number): string {
  // If no decimals are allowed, a separator can only be one for thousands.
  if (precision === 0 && /\d.$/.test(text) && text.endsWith(thousandsSign())) return text.slice(0, -1);
  const [, whole, sign, decimals = ''] = GROUPED.exec(text) ?? [];
  if (!whole || !sign) return text;
  const isSure = decimals || whole.split(sign).length > 2 || (precision < 3 && sign === thousandsSign());
  return isSure ? whole.replaceAll(sign, '') + decimals : text;
}

/** A field shows every separator as a point. This puts back the one that was typed for the point in `shown`. */
export function withTypedSign(text: string, shown: string, typed?: string): string {
  const at = shown.indexOf('.');
  const isSamePoint = text.startsWith(shown.slice(0, at + 1)) || text.endsWith(shown.slice(at));
  if (at < 0 || !isSamePoint) return text;
  return text.replace('.', typed ?? (thousandsSign() === '.' ? ',' : '.'));
}

/** The field's text after a keystroke: the new one if it can become a number, otherwise the previous one. */
export function acceptDecimalInput(text: string, previous: string, precision: number, onlyPositive = false) {
  // ".75" is 0.75. Without its point it would be 75.
  const joined = joinThousands(precision ? text.replace(/^-?(?=[.,])/, '$&0') : text, precision);
  return isDecimalText(joined, precision, onlyPositive) ? joined.replaceAll(',', '.') : previous;
}

/** The field's text after leaving it. */
export function normalizeDecimalInput(
  text: string | null | undefined,
  precision: number,
  noZeroesAllowed = false,
  allowEmpty = false,
): string {
  const number = Number((text ?? '').replace(',', '.'));
  if (Number.isNaN(number)) return '';
  if (number === 0 && (noZeroesAllowed || (allowEmpty && !text))) return '';
  return formatToPrecision(number, precision);
}
