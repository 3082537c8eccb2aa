/** 0 for an empty text or one that isn't a number. */
export const parseNumberOrZero = (value: unknown) => Number(value) || 0;

export const clamp = (value: number, lowest: number, highest: number) =>
  Math.min(Math.max(value, lowest), highest);

/**
 * Cleans the text of a percentage field: a number up to 100 with at most two decimals. A point at the end stays,
 * because the decimals may follow.
 */
export function sanitizePercentInput(input: string, integersOnly = true): string {
  if (!input) return input;
  const [whole = '', fraction] = input.replace(/[^\d.]/g, '').split('.');
  if (Number(whole) >= 100) return '100';
  if (fraction === undefined || integersOnly || fraction.startsWith('00'))
    return whole && String(Number(whole));
  return `${whole || '0'}.${fraction.slice(0, 2)}`;
}

/** The number of decimals: 0.125 gives 3, 1e-7 gives 7. */
export function countDecimalPlaces(value: number): number {
  if (Number.isInteger(value)) return 0;
  const [digits = '', exponent] = String(Math.abs(value)).split('e-');
  return exponent ? Number(exponent) : (digits.split('.')[1]?.length ?? 0);
}
