import { tightBlanks } from '#src/core/values/plainBlanks.ts';
import { asExact, getNumberFormat } from './formatNumber.ts';

interface PercentageOptions {
  places?: number;
  locale?: string;
}

/** The number of decimals that the value really has, up to four. */
const countDecimals = (value: number) => value.toFixed(4).replace(/0+$/, '').split('.')[1]!.length;

/** `percentage` is in per cent: 12.5 gives "12.5%". */
export function formatPercentage({
  percentage,
  places = countDecimals(percentage),
  locale,
}: PercentageOptions & { percentage: number }): string {
  const formatter = getNumberFormat({ style: 'percent', minimumFractionDigits: places }, locale);
  return tightBlanks(formatter.format(asExact(`${percentage}e-2`)));
}

export function formatPercentageOrNull({
  percentage,
  ...options
}: PercentageOptions & { percentage?: number | null }): string | null {
  return percentage ? formatPercentage({ percentage, ...options }) : null;
}
