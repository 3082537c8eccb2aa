// Callouts for each state of the card payments. The page provides the action.
import { useProductAnalytics } from '#src/core/analytics/useProductAnalytics.ts';
import { ArrowRightIcon } from '#src/design-icons/ArrowRightIcon.tsx';
import { Button } from '#src/design-system/actions/Button.tsx';
import { Callout } from '#src/design-system/callout/Callout.tsx';
import { __ } from '#src/payment-processing/texts.ts';

/**
 * The unknown result lets a handler return a promise or nothing at all.
 */
interface ActionProps {
  onAction: () => unknown;
}

/**
 * Spread into a button ahead of its other props. The const assertion keeps 'tertiary' a literal
 * type, where it would otherwise widen to string.
 */
const QUIET = { variant: 'tertiary', isCompact: true, icon: ArrowRightIcon } as const;

export const ReviewApplicationCallout = ({ onAction }: ActionProps) => (
  <Callout
    variant="warning"
    title={__('Review your application')}
    description={__('Check and re-submit your payout details.')}
  >
    <Button onAction={onAction}>{__('Verify details')}</Button>
  </Callout>
);

export function FinishPaymentsSetupCallout({ onAction }: ActionProps) {
  const { ampli, getBaseEventProps } = useProductAnalytics();
  // The event is sent before the action, since the action may leave the page. While ampli is
  // undefined the event is skipped, getBaseEventProps isn't even called, and the action still
  // runs.
  function goOn() {
    ampli?.kycStarted({ ...getBaseEventProps(), kyc_entry_point: 'business_wallet', kyc_resumed: true });
    return onAction();
  }
  return (
    <Callout
      variant="warning"
      title={__('Finish setting up payments')}
      description={__('You need to complete your set up to be able to payout to your bank account.')}
    >
      <Button {...QUIET} onAction={goOn}>
        {__('Complete set up')}
      </Button>
    </Callout>
  );
}

export const WalletPayoutSetupCallout = ({ onAction }: ActionProps) => (
  <Callout variant="accent" description={__('Send money to your bank account from your Quorvel wallet.')}>
    <Button {...QUIET} onAction={onAction}>
      {__('Set up now')}
    </Button>
  </Callout>
);

/**
 * Takes no onAction, unlike the other callouts here, because there is nothing for the user to do
 * but wait.
 */
export const VerifyingDetailsCallout = () => (
  <Callout
    variant="accent"
    title={__('We are verifying your details')}
    description={__(
      'Verification can take a few hours to a couple of days, we will notify you as soon as you can payout.',
    )}
  />
);
