// What the state of the card payments asks for. The page that shows one brings its action.
import { useProductAnalytics } from '#src/core/analytics/useProductAnalytics.ts';
import { ArrowRightIcon } from '#src/design-icons/ArrowRightIcon.tsx';
import { Button } from '#src/design-system/actions/Button.tsx';
import { Callout } from '#src/design-system/callout/Callout.tsx';
import { Link } from '#src/design-system/links/Link.tsx';
import { __, html__ } from '#src/payment-processing/texts.ts';

interface ActionProps {
  onAction: () => unknown;
}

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

interface BillingPaymentFailedProps extends ActionProps {
  /** Whether the person may edit the billing. */
  editBillingInfo: boolean;
}

export const BillingPaymentFailedCallout = ({ editBillingInfo, onAction }: BillingPaymentFailedProps) => (
  <Callout
    variant="error"
    title={__('Your card payment has failed.')}
    description={
      editBillingInfo
        ? html__('Please update your card payment details. <a>Update now</a>', null, {
            a: (text) => <Link text={text} onAction={onAction} />,
          })
        : __('Please ask the owner to update billing details')
    }
  />
);

export const WalletPayoutSetupCallout = ({ onAction }: ActionProps) => (
  <Callout variant="accent" description={__('Send money to your bank account from your Quorvel wallet.')}>
    <Button {...QUIET} onAction={onAction}>
      {__('Set up now')}
    </Button>
  </Callout>
);

export const VerifyingDetailsCallout = () => (
  <Callout
    variant="accent"
    title={__('We are verifying your details')}
    description={__(
      'Verification can take a few hours to a couple of days, we will notify you as soon as you can payout.',
    )}
  />
);
