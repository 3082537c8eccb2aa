import { __ } from '#src/checkout/texts.ts';
import { getCurrentLanguage } from '#src/localisation/languages/currentLanguage.ts';
import type { Amount } from '#src/localisation/money/money.ts';
import { formatPercentNumber } from '#src/localisation/numbers/formatNumber.ts';
import { comma } from '#src/localisation/texts/comma.ts';

interface Tax {
  name: string;
  rate: string;
  amount: Amount;
}

/** "VAT 20%", as on receipts. */
export const nameTax = ({ name, rate }: Pick<Tax, 'name' | 'rate'>) =>
  __('%{name} %{rate}%', { name, rate: formatPercentNumber(rate) });

/** For one line with all taxes. English calls any of them "Tax"; elsewhere, people know them by their own names. */
export function nameTaxes(taxes: readonly Tax[] = []) {
  const names = taxes.filter(({ amount }) => Number(amount)).map(nameTax);
  const hasWordForAll = getCurrentLanguage().startsWith('en');
  return hasWordForAll || !names.length ? __('Tax') : names.join(comma());
}
