// What a campaign costs the business. E-mails are free up to the allowance, and there are no more than that.
import type { Business } from '#sandbox/model/business.ts';
import { platformTaxAt } from '#sandbox/engines/platformTax.ts';
import type { BillingTaxInformation } from '#src/settings/wire.ts';
import { addAmounts, multiplyAmount, roundAmount } from '#src/localisation/money/money.ts';
import { textSizeOf } from './textSize.ts';

type Payer = Pick<Business, 'countryCode' | 'currencyCode'>;

const PRICE_OF_A_TEXT: Record<string, string> = {
  GBP: '0.05',
  EUR: '0.08',
  USD: '0.03',
  AUD: '0.09',
  JPY: '9',
};

/** By default as at the payer's country; `taxFor` knows the address on the invoices. */
export function costOfTexts(
  { countryCode, currencyCode }: Payer,
  text: string,
  recipients: number,
  { taxRates, totalRate }: BillingTaxInformation = platformTaxAt({
    countryCode,
    stateProvince: '',
    vatNumber: '',
  }),
) {
  const { segments } = textSizeOf(text);
  const price = PRICE_OF_A_TEXT[currencyCode] ?? '0.05';
  const digits = currencyCode === 'JPY' ? 0 : 2;
  const subtotal = roundAmount(multiplyAmount(price, segments * recipients), digits);
  const tax = roundAmount(multiplyAmount(subtotal, totalRate), digits);
  const isTaxed = Number(totalRate) > 0;
  return {
    subtotal,
    taxName: isTaxed ? taxRates.map(({ name }) => name).join(' + ') : null,
    taxRate: isTaxed ? Number(multiplyAmount(totalRate, 100)) : null,
    tax,
    total: addAmounts(subtotal, tax),
  };
}
