import { __ } from '#src/communication/texts.ts';
import { useBusinessFormats } from '#src/core/dates/useBusinessFormats.ts';
import { roundAmount } from '#src/localisation/money/money.ts';
import { useBillingTax } from '#src/settings/shared/billingInformation.ts';
import { getBillingTaxSummary } from '#src/settings/shared/billingTaxSummary.ts';

/** What is charged for an amount that is topped up automatically. Shows nothing where no tax is added. */
export function TopUpTax({ amount }: { amount: string }) {
  const { money } = useBusinessFormats();
  const { tax } = useBillingTax('saved');
  if (!tax) return null;
  const { tax: own, totalFormatted } = getBillingTaxSummary(
    tax,
    tax.isReverseChargeApplicable,
    roundAmount(amount),
    money,
  );
  if (!Number(own.value?.value)) return null;
  return __('With %{tax} tax, you pay %{total} each time.', {
    tax: own.formattedValue ?? '',
    total: totalFormatted ?? '',
  });
}
