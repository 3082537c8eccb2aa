/*
 * Warns that an amount is too high for entering a card by hand. The caller decides when to show it
 * and passes the limit.
 */
import { __ } from '#src/checkout/texts.ts';
import { InfoIcon } from '#src/design-icons/InfoIcon.tsx';
import { Callout } from '#src/design-system/callout/Callout.tsx';
import { usePriceFormatter } from '#src/design-system/conventions/PriceFormatterContext.ts';

export function ManualCardEntryLimitNotice({ maxAmount }: { maxAmount: number }) {
  // Title and description share one formatted amount, so both name the same limit.
  const values = { maxManualCardEntryAmount: usePriceFormatter().formatPrice({ price: maxAmount }) };
  return (
    <Callout
      variant="warning"
      icon={InfoIcon}
      title={__('Manual card entry max amount is %{maxManualCardEntryAmount}', values)}
      description={__(
        'To use manual card entry, please make sure the total amount to charge is less than %{maxManualCardEntryAmount}.',
        values,
      )}
    />
  );
}
