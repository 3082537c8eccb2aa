/*
 * Turns the tax rates and total rate of a charge into a line with a name, a percentage and, if
 * there is an amount, the tax and the sum. The rate comes as a fraction, such as 0.1 for 10%.
 */
import { type Amount, addAmounts, multiplyAmount } from '#src/localisation/money/money.ts';
import { __ } from '#src/settings/texts.ts';
import type { BillingTaxInformation } from '#src/settings/wire.ts';

interface BillingTaxSummary {
  tax: {
    name: string;
    /** In per cent, without zeros at the end. */
    rate: string;
    reverseChargeApplicable: boolean;
    /**
     * Missing, like formattedValue, if there is no amount.
     */
    value?: { value: string };
    formattedValue?: string;
  };
  /** The amount with tax; null if there is no amount. */
  totalFormatted: string | null;
}

/**
 * Several rates are charged as one tax, so no single name fits.
 */
const nameOf = (taxRates: BillingTaxInformation['taxRates']) => {
  const [only, second] = taxRates;
  if (second) return __('Sales Tax');
  return only?.name ?? __('VAT');
};

/** The tax line of something that the platform charges. */
export function getBillingTaxSummary(
  { taxRates, totalRate }: Pick<BillingTaxInformation, 'taxRates' | 'totalRate'>,
  reverseChargeApplicable: boolean,
  amount: Amount | undefined,
  formatPrice: (amount: string) => string,
): BillingTaxSummary {
  // Rounding removes the noise of binary fractions: 0.07 × 100 gives 7.000000000000001, which
  // becomes 7.
  const tax = {
    name: nameOf(taxRates),
    rate: String(Number((Number(totalRate) * 100).toFixed(3))),
    reverseChargeApplicable,
  };
  if (amount === undefined || !Number.isFinite(Number.parseFloat(String(amount))))
    return { tax, totalFormatted: null };
  // Text after the number is dropped, and "12.50" becomes "12.5".
  const net = String(Number.parseFloat(String(amount)));
  const value = multiplyAmount(net, totalRate);
  return {
    tax: { ...tax, value: { value }, formattedValue: formatPrice(value) },
    totalFormatted: formatPrice(addAmounts(net, value)),
  };
}
