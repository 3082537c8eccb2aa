// What a campaign costs the business. E-mails are free up to the allowance.
import type { Business } from '#sandbox/model/business.ts';
import { platformTaxAt } from './platformTax.ts';
import type { BillingTaxInformation } from '#src/settings/wire.ts';
import { placesOf } from '#src/localisation/money/currencyPlaces.ts';
import { addAmounts, multiplyAmount, roundAmount } from '#src/localisation/money/money.ts';
import { textSizeOf } from '#sandbox/engines/messages/textSize.ts';

type Payer = Pick<Business, 'countryCode' | 'currencyCode'>;

/**
 * Prices are decimal strings per segment of a text, not per message. A currency that isn't listed
 * costs 0.05.
 */
const PRICE_OF_A_TEXT: Record<string, string> = {
  GBP: '0.05',
  EUR: '0.08',
  USD: '0.03',
  AUD: '0.09',
  JPY: '9',
  HUF: '18',
};

const PRICE_OF_A_MAIL: Record<string, string> = { JPY: '2', HUF: '4' };

const digitsOf = ({ currencyCode }: Payer) => placesOf(currencyCode);

/**
 * Charges for each of `count`, so a free allowance has to be taken off before the call. It rounds
 * once, after multiplying: 250 mails at 0.01 come to 2.50.
 */
export const priceOfMails = (payer: Payer, count: number) =>
  roundAmount(multiplyAmount(PRICE_OF_A_MAIL[payer.currencyCode] ?? '0.01', count), digitsOf(payer));

/**
 * A text of two segments to 100 recipients counts as 200, which at 0.05 makes 10.00.
 */
export const priceOfTexts = (payer: Payer, text: string, recipients: number) =>
  roundAmount(
    multiplyAmount(PRICE_OF_A_TEXT[payer.currencyCode] ?? '0.05', textSizeOf(text).segments * recipients),
    digitsOf(payer),
  );

/** By default as at the payer's country; `taxFor` knows the address on the invoices. */
export function withTax(
  payer: Payer,
  subtotal: string,
  { taxRates, totalRate }: BillingTaxInformation = platformTaxAt({
    countryCode: payer.countryCode,
    stateProvince: '',
    postalCode: '',
    vatNumber: '',
  }),
) {
  // Rounded before it is added, so that the total is exactly the sum of the two amounts shown. The
  // rate is a fraction: 0.2 on 10.00 gives 2.00, and a `taxRate` of 20.
  const tax = roundAmount(multiplyAmount(subtotal, totalRate), digitsOf(payer));
  const isTaxed = Number(totalRate) > 0;
  return {
    subtotal,
    taxName: isTaxed ? taxRates.map(({ name }) => name).join(' + ') : null,
    taxRate: isTaxed ? Number(multiplyAmount(totalRate, 100)) : null,
    tax,
    total: addAmounts(subtotal, tax),
  };
}
