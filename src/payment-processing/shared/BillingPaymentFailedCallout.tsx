import { navigateTo } from '#src/core/routing/navigation.ts';
import { Callout } from '#src/design-system/callout/Callout.tsx';
import { Link } from '#src/design-system/links/Link.tsx';
import { __, html__ } from '#src/payment-processing/texts.ts';
import { BILLING_PATHS } from '#src/settings/paths.ts';

interface BillingPaymentFailedProps {
  /** Whether the person may edit the billing. */
  editBillingInfo: boolean;
  onAction?: () => unknown;
}

/** The platform couldn't charge the business's card. By default it leads to the ways to pay. */
export const BillingPaymentFailedCallout = ({
  editBillingInfo,
  onAction = () => navigateTo(BILLING_PATHS.PAYMENT_METHODS),
}: BillingPaymentFailedProps) => (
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
