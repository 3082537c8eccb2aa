/*
 * Returns an error text, or undefined for a valid rate: 100 percent passes, 100.5 doesn't, and
 * fixed amounts have no upper limit.
 */
import { __ } from '#src/team/texts.ts';
import { COMMISSION_RATE_TYPES, type CommissionRate } from '#src/team/wire.ts';

export function validateRate({ rateType, value }: CommissionRate): string | undefined {
  if (value === '') return __('Enter a rate');
  return rateType === COMMISSION_RATE_TYPES.PERCENTAGE && Number(value) > 100
    ? __('A percentage can’t be more than 100')
    : undefined;
}
