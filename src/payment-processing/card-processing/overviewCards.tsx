/*
 * Builds the overview cards for the payment policy, contactless payments and tips on one common
 * frame, each with its own text, icon and buttons. The tips card is static, the policy card loads
 * its settings, and the contactless card depends on availability and on the device's platform.
 */
import { deviceDetails } from '#src/core/browser/deviceDetails.ts';
import { HELP_CENTER_LINKS } from '#src/core/paths/helpLinks.ts';
import { ContactlessPaymentIcon } from '#src/design-icons/ContactlessPaymentIcon.tsx';
import { LockIcon } from '#src/design-icons/LockIcon.tsx';
import { TipJarIcon } from '#src/design-icons/TipJarIcon.tsx';
import { Button } from '#src/design-system/actions/Button.tsx';
import { Skeleton } from '#src/design-system/feedback/Skeleton.tsx';
import { useAppointmentProtectionSetting } from '#src/payment-processing/payment-policy/policySettings.ts';
import { PaymentPolicySummaryList } from '#src/payment-processing/shared/PaymentPolicySummaryList.tsx';
import { TapToPayModal } from '#src/payment-processing/shared/TapToPayModal.ts';
import { useTapToPay } from '#src/payment-processing/shared/useTapToPay.ts';
import { __ } from '#src/payment-processing/texts.ts';
import { SETTINGS_PATHS } from '#src/settings/paths.ts';
import { LoadFailure } from '#src/shared-ui/loading/LoadFailure.tsx';
import { OverviewCard } from './overviewParts.tsx';

const PILL = { variant: 'secondary', shape: 'pill' } as const;

/**
 * A component of its own because a hook can't be called conditionally. The card leaves it out
 * while payments are disabled, and then the setting isn't asked for from here.
 */
function PolicySummary() {
  const { appointmentProtectionSetting, error, refetch } = useAppointmentProtectionSetting();
  // Checked first, so an error replaces the summary even if a setting is present.
  if (error) return <LoadFailure onRetry={refetch} />;
  return appointmentProtectionSetting ? (
    <PaymentPolicySummaryList {...appointmentProtectionSetting} />
  ) : (
    <Skeleton height={60} />
  );
}

/**
 * With payments disabled only the summary goes. The button to the settings stays, and OverviewCard
 * adds the line saying that card payments are required.
 */
export const PaymentPolicyOverviewCard = ({ paymentsDisabled }: { paymentsDisabled: boolean }) => (
  <OverviewCard
    title={__('Payment policy')}
    Icon={LockIcon}
    qaType="payment-policy"
    paymentsDisabled={paymentsDisabled}
    content={
      <>
        {!paymentsDisabled && <PolicySummary />}
        <Button {...PILL} qaType="manage-payment-policy" linkTo={SETTINGS_PATHS.PAYMENT_POLICY}>
          {__('Payment settings')}
        </Button>
      </>
    }
  />
);

const { TAP_TO_PAY_ANDROID, TAP_TO_PAY_IPHONE } = HELP_CENTER_LINKS;

export function TapToPayOverviewCard() {
  // Governs just the setup button. The card itself and its help link are shown either way.
  const { isAvailable } = useTapToPay();
  // Whatever isn't Android gets the iPhone article, a desktop browser included.
  const article = deviceDetails.platformDetails.isAndroid() ? TAP_TO_PAY_ANDROID : TAP_TO_PAY_IPHONE;
  return (
    <OverviewCard
      title={__('Tap to Pay')}
      description={__('Set up your Android or iPhone to start taking contactless payments on your device')}
      Icon={ContactlessPaymentIcon}
      qaType="tap-to-pay"
      content={
        <>
          {isAvailable && (
            <Button shape="pill" onAction={() => TapToPayModal.navigateTo(['all'])}>
              {__('Set up')}
            </Button>
          )}
          {article && (
            <Button {...PILL} qaType="tap-to-pay-learn-more" linkTo={article} isExternal>
              {__('Learn more')}
            </Button>
          )}
        </>
      }
    />
  );
}

/**
 * Passes no paymentsDisabled, so this card doesn't show the line about required card payments.
 */
export const TipsOverviewCard = () => (
  <OverviewCard
    title={__('Tips')}
    description={__('Clients can pay tips online after completing an appointment.')}
    Icon={TipJarIcon}
    qaType="tips"
    content={
      <Button {...PILL} qaType="tips-settings" linkTo={SETTINGS_PATHS.TIPPING}>
        {__('Tip settings')}
      </Button>
    }
  />
);
