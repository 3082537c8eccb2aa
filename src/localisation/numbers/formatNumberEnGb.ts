import { asExact, getNumberFormat, type Numeric } from './formatNumber.ts';

/** "1,234.568" in every language. An empty value counts as 0. */
export const formatNumberEnGb = (value: Numeric | null | undefined) =>
  getNumberFormat({ maximumFractionDigits: 3 }, 'en-GB').format(asExact(value || 0));
