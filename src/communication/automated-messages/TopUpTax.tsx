import { __ } from '#src/communication/texts.ts';
import { useBusinessFormats } from '#src/core/dates/useBusinessFormats.ts';
import { css } from '#src/design-system/foundations/css.ts';
import { roundAmount } from '#src/localisation/money/money.ts';
import { useBillingTax } from '#src/settings/shared/billingInformation.ts';
import { getBillingTaxSummary } from '#src/settings/shared/billingTaxSummary.ts';

const unseen = css({ visibility: 'hidden' });

/** What is charged for an amount that is topped up automatically. Shows nothing where no tax is added. */
export function TopUpTax({ amount }: { amount: string }) {
  const { money } = useBusinessFormats();
  const { tax, isTaxLoading } = useBillingTax('saved');
  const describe = (own: string, total: string) =>
    __('You’ll pay %{total} each time, including %{tax} tax.', { tax: own, total });
  // It already takes its space, so that nothing moves later.
  if (!tax) return isTaxLoading && <span className={unseen}>{describe(money(amount), money(amount))}</span>;
  const { tax: own, totalFormatted } = getBillingTaxSummary(
    tax,
    tax.isReverseChargeApplicable,
    roundAmount(amount, 2),
    money,
  );
  if (!Number(own.value?.value)) return null;
  return describe(own.formattedValue ?? '', totalFormatted ?? '');
}
