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

/** What a field holds after a keystroke: the text if it can become a number, else what it held before. */
export const acceptDecimalInput = (text: string, previous: string, precision: number, onlyPositive = false) =>
  isDecimalText(text, precision, onlyPositive) ? text.replaceAll(',', '.') : previous;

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
