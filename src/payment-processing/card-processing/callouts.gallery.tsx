/*
 * Lists the payment callouts and the promotion card with sample props, as two named entries of the
 * default export. Where a component has a flag, it is shown both with and without it, so the two
 * looks can be compared.
 */
import { Flex } from '#src/design-system/layout/Flex.tsx';
import { BillingPaymentFailedCallout } from '#src/payment-processing/shared/BillingPaymentFailedCallout.tsx';
import { PaymentsPromoCard } from '#src/payment-processing/shared/PaymentsPromoCard.tsx';
import {
  FinishPaymentsSetupCallout,
  ReviewApplicationCallout,
  VerifyingDetailsCallout,
  WalletPayoutSetupCallout,
} from './callouts.tsx';

/**
 * Stands in for the required onAction. A click on FinishPaymentsSetupCallout still goes through
 * its analytics call first.
 */
const nothing = () => {};

export default {
  Callouts: () => (
    <Flex direction="vertical" gap="200">
      <ReviewApplicationCallout onAction={nothing} />
      <FinishPaymentsSetupCallout onAction={nothing} />
      <VerifyingDetailsCallout />
      <WalletPayoutSetupCallout onAction={nothing} />
      <BillingPaymentFailedCallout editBillingInfo onAction={nothing} />
      <BillingPaymentFailedCallout editBillingInfo={false} onAction={nothing} />
    </Flex>
  ),
  Promotion: () => (
    <Flex direction="vertical" gap="200">
      <PaymentsPromoCard onAction={nothing} />
      <PaymentsPromoCard tapToPayFeatureAnnouncementEnabled onAction={nothing} />
    </Flex>
  ),
};
