/*
 * Lays out the form of a purchase, with the payment method above the billing details. The parent
 * holds the refs to both forms, and this component only hands them down together with the purchase
 * callback. The billing part waits until the profile is known, while the payment method shows at
 * once. The introduction appears only for a profile that has no summary yet.
 */
import { linkTag } from '#src/catalog/shared/linkTag.tsx';
import { HELP_CENTER_LINKS } from '#src/core/paths/helpLinks.ts';
import { Flex } from '#src/design-system/layout/Flex.tsx';
import { Text } from '#src/design-system/text/Text.tsx';
import { html__ } from '#src/payment-processing/texts.ts';
import type { Amount } from '#src/localisation/money/money.ts';
import type { BillingFormRef } from '#src/settings/shared/BillingInfoForm.tsx';
import type { BillingProfile } from '#src/settings/shared/useBillingProfile.ts';
import { BillingInfoSection } from './BillingInfoSection.tsx';
import { type PlatformPayment, PlatformPaymentMethodForm } from './PlatformPaymentMethodForm.tsx';
import type { PaymentMethodFormRef } from './usePaymentFormSubmit.ts';
import type { Credits } from './usePaymentMethodOptions.ts';

/**
 * Result is whatever the purchase callback returns. The ref to the payment form carries the same
 * type, so the parent that submits through it gets that result typed.
 */
interface BillingAndPaymentFormProps<Result> {
  paymentMethodFormRef: PaymentMethodFormRef<Result>;
  billingInfoFormRef: BillingFormRef;
  /** The result of `usePurchaseBilling`. */
  profile: BillingProfile | undefined;
  /** Makes the purchase. */
  onSuccess: (payment: PlatformPayment) => Result | Promise<Result>;
  /** The amount to pay. */
  amount?: Amount;
  credits?: Credits;
}

/** For the first purchase. */
function BillingDetailsIntro() {
  // Without a help link the words inside the a tag are still shown, but as plain text.
  const help = HELP_CENTER_LINKS.PAID_FEATURES;
  return (
    <Text color="neutralFaded">
      {html__(
        'Get ready to use Quorvel’s <a>paid features</a> by entering your credit card and billing information.',
        null,
        help ? linkTag(help) : { a: (text) => text },
      )}
    </Text>
  );
}

/** Everything that a purchase asks for: payment method and billing details. `usePlatformPaymentSubmit` sends it. */
export const BillingAndPaymentForm = <Result,>({
  profile,
  billingInfoFormRef,
  ...payment
}: BillingAndPaymentFormProps<Result>) => (
  <Flex direction="vertical" gap={{ default: '300', tablet: '400' }}>
    {profile && !profile.summary && <BillingDetailsIntro />}
    <PlatformPaymentMethodForm {...payment} />
    {profile && <BillingInfoSection profile={profile} billingInfoFormRef={billingInfoFormRef} />}
  </Flex>
);
