import { getNumberFormat } from '#src/localisation/numbers/formatNumber.ts';

/** A number as a screen hands it in, or the text that a field holds. */
export type DecimalValue = number | string | null | undefined;

/** A number gets exactly `precision` decimals, halves going up. A text stays as it was typed, but for its comma. */
export function formatToPrecision(value: DecimalValue, precision = 0): string {
  if (!Number.isInteger(precision) || precision < 0)
    throw new Error('Precision must be a non-negative integer');
  if (typeof value !== 'number') return (value ?? '').replace(',', '.');
  const factor = 10 ** precision;
  return (Math.round(value * factor) / factor).toFixed(precision);
}

export const isDecimalText = (text: string, precision: number, onlyPositive = false) =>
  new RegExp(`^${onlyPositive ? '' : '-?'}(\\d+[.,]?)?\\d{0,${precision}}$`).test(text);

/** What the language writes between thousands: "," in English, "." in German. */
const thousandsSign = () =>
  getNumberFormat({ useGrouping: true })
    .formatToParts(12_345)
    .find(({ type }) => type === 'group')!.value;

const GROUPED = /^(-?[1-9]\d*([.,])\d{3}(?:\2\d{3})*)((?!\2)[.,]\d*)?$/;

/** "1,200.50" is 1200.50. A lone sign that isn't the language's for thousands stands before decimals. */
export function joinThousands(text: string, precision: number): string {
  // Behind a whole number nothing but thousands can follow.
  if (precision === 0 && /\d.$/.test(text) && text.endsWith(thousandsSign())) return text.slice(0, -1);
  const [, whole, sign, decimals = ''] = GROUPED.exec(text) ?? [];
  if (!whole || !sign) return text;
  const isSure = decimals || whole.split(sign).length > 2 || (precision < 3 && sign === thousandsSign());
  return isSure ? whole.replaceAll(sign, '') + decimals : text;
}

/** A field shows every sign as a point. This gives `text` the one that was typed for the point in `shown`. */
export function withTypedSign(text: string, shown: string, typed?: string): string {
  const at = shown.indexOf('.');
  const isSamePoint = text.startsWith(shown.slice(0, at + 1)) || text.endsWith(shown.slice(at));
  if (at < 0 || !isSamePoint) return text;
  return text.replace('.', typed ?? (thousandsSign() === '.' ? ',' : '.'));
}

/** What a field holds after a keystroke: the text if it can become a number, else what it held before. */
export function acceptDecimalInput(text: string, previous: string, precision: number, onlyPositive = false) {
  const joined = joinThousands(text, precision);
  return isDecimalText(joined, precision, onlyPositive) ? joined.replaceAll(',', '.') : previous;
}

/** What a field holds once it is left. */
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
