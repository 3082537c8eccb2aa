// What a campaign costs the business. E-mails are free up to the allowance, and there are no more than that.
import type { Business } from '#sandbox/model/business.ts';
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

/** What the platform adds, by the payer's country. */
const TAXES: Record<string, { taxName: string; taxRate: number }> = {
  GB: { taxName: 'VAT', taxRate: 20 },
  DE: { taxName: 'VAT', taxRate: 19 },
  ES: { taxName: 'VAT', taxRate: 21 },
  FR: { taxName: 'VAT', taxRate: 20 },
  AU: { taxName: 'GST', taxRate: 10 },
};

export function costOfTexts({ countryCode, currencyCode }: Payer, text: string, recipients: number) {
  const { segments } = textSizeOf(text);
  const price = PRICE_OF_A_TEXT[currencyCode] ?? '0.05';
  const digits = currencyCode === 'JPY' ? 0 : 2;
  const subtotal = roundAmount(multiplyAmount(price, segments * recipients), digits);
  const { taxName = null, taxRate = null } = TAXES[countryCode] ?? {};
  const tax = roundAmount(multiplyAmount(subtotal, (taxRate ?? 0) / 100), digits);
  return { subtotal, taxName, taxRate, tax, total: addAmounts(subtotal, tax) };
}
