/*
 * Points out in a callout that the client has a gift card whose balance can be used. Whether it
 * shows and how it is dismissed both come from useCreditTooltip; while isOpen is false nothing is
 * rendered.
 */
import { useCreditTooltip } from '#src/checkout/payment-method/useCreditTooltip.ts';
import { __ } from '#src/checkout/texts.ts';
import { Callout } from '#src/design-system/callout/Callout.tsx';
import { Button } from '#src/design-system/actions/Button.tsx';

/** Placed below the tiles, so that it covers none of them. */
export function CreditTooltip() {
  const { isOpen, closeTooltip } = useCreditTooltip();
  return (
    isOpen && (
      <Callout
        title={__('This client has a Quorvel gift card')}
        description={__('To use its balance, choose the gift card above.')}
        suffix={
          <Button variant="secondary" size="s" onAction={closeTooltip}>
            {__('Got it')}
          </Button>
        }
      />
    )
  );
}
