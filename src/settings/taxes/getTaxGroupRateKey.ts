import { addAmounts } from '#src/localisation/money/money.ts';
import type { TaxRate } from '#src/settings/shared/TaxRate.ts';

/** What a group's members come to, as decimal text. */
export const getTaxGroupRateKey = ({ taxRates }: Pick<TaxRate, 'taxRates'>) =>
  taxRates ? addAmounts(...taxRates.map(({ rate }) => rate ?? 0)) : 'null';
