/*
 * Shows the payment policy and the switch for paying in full ahead of time. The two settings are
 * read separately, and the page waits until each has been read once. After that the last known
 * values stay on screen through later reads and failures, which keeps an open policy form mounted.
 * Editing happens in modal routes that get the policy from here and can ask for a new read,
 * whereas the switch saves directly.
 */
import { useState } from 'react';
import { usePermissions } from '#src/accounts/access/PermissionsContext.tsx';
import { HELP_CENTER_LINKS } from '#src/core/paths/helpLinks.ts';
import { RepeatClockIcon } from '#src/design-icons/RepeatClockIcon.tsx';
import { Button } from '#src/design-system/actions/Button.tsx';
import { Callout } from '#src/design-system/callout/Callout.tsx';
import { Card } from '#src/design-system/card/Card.tsx';
import { Link } from '#src/design-system/links/Link.tsx';
import { Switch } from '#src/design-system/toggles/Switch.tsx';
import { CARD_PROCESSING_PATHS } from '#src/payment-processing/paths.ts';
import { PaymentPolicySummaryList } from '#src/payment-processing/shared/PaymentPolicySummaryList.tsx';
import { PROTECTION_STRATEGY_TITLES } from '#src/payment-processing/shared/policyOptions.ts';
import { usePaymentsAvailability } from '#src/payment-processing/shared/usePaymentsAvailability.ts';
import { __, html__ } from '#src/payment-processing/texts.ts';
import { SettingsCard } from '#src/settings/shared/SettingsCard.tsx';
import { SettingsPageSkeleton } from '#src/settings/shared/SettingsPageSkeleton.tsx';
import { SettingsErrorPlaceholder } from '#src/settings/shared/settingsPlaceholders.tsx';
import { LoadFailure } from '#src/shared-ui/loading/LoadFailure.tsx';
import { SettingsSubpage } from '#src/settings/shared/SettingsSubpage.tsx';
import { useOptimisticValue } from '#src/settings/shared/useOptimisticValue.ts';
import { DepositTermsCard, DepositTermsModal } from './depositTerms.tsx';
import { EditPolicyModal } from './EditPolicyModal.tsx';
import { learnMore } from './learnMore.tsx';
import { PolicyChangesModal } from './PolicyChangesModal.tsx';
import {
  useAppointmentProtectionSetting,
  useLastRead,
  usePrepaymentSetting,
  useUpdatePrepaymentSetting,
} from './policySettings.ts';

/** Said before anybody fills in a policy that can't be saved yet. */
function CardPaymentsFirst() {
  // People without the billing permission still see the explanation, but not the link to the
  // setup, which is meant for those who can edit billing.
  const { editBillingInfo } = usePermissions();
  return (
    <Callout
      description={__('To ask for deposits or cards, set up card payments for this business first.')}
      suffix={editBillingInfo && <Link text={__('Get started')} linkTo={CARD_PROCESSING_PATHS.ROOT} />}
    />
  );
}

export default function PaymentPolicyPage() {
  const { paymentsDisabled } = usePaymentsAvailability();
  // This is the result of the latest read and may be missing again during or after a later one.
  // The page uses it to decide whether editing may start, and takes what it displays from
  // `setting` below.
  const { appointmentProtectionSetting, error, refetch } = useAppointmentProtectionSetting();
  const prepayment = usePrepaymentSetting();
  const { updatePrepaymentSetting } = useUpdatePrepaymentSetting();
  // An open form survives later reads. Before the first read there is no form, since it could save its defaults.
  const setting = useLastRead(appointmentProtectionSetting);
  // A read that is under way or has failed is passed as null, so it doesn't count as a value.
  // False is a real answer here, which is why the check below compares with null and doesn't test
  // for falsiness.
  const isPrepaymentsEnabled = useLastRead(
    prepayment.loading || prepayment.error ? null : prepayment.isPrepaymentsEnabled,
  );
  // The history is plain local state, not a route like the other two dialogs, so opening it leaves
  // the address unchanged.
  const [isHistoryOpen, setHistoryOpen] = useState(false);

  // Only reached until both values have been read once. An error in either read shows the
  // placeholder even if the other is still loading; otherwise the skeleton stays.
  if (!setting || isPrepaymentsEnabled === null) {
    // Reads both again, since the placeholder doesn't say which of the two failed.
    const retry = () => [refetch(), prepayment.refetch()];
    return error || prepayment.error ? (
      <SettingsErrorPlaceholder onRetry={retry} />
    ) : (
      <SettingsPageSkeleton.Page variant="article" />
    );
  }
  // When a later policy read fails, only the policy card gives way to a retry. The modal routes
  // sit outside that branch and keep receiving the last `setting`, so a form being filled in isn't
  // lost. The edit button is disabled while the latest read has no result, so nobody starts
  // editing from values that may be outdated.
  return (
    <SettingsSubpage
      title={__('Payment policy')}
      description={__('Protect your income when a client cancels late or doesn’t show up.')}
      actions={
        <SettingsSubpage.SecondaryButton icon={RepeatClockIcon} onAction={() => setHistoryOpen(true)}>
          {__('Policy changes')}
        </SettingsSubpage.SecondaryButton>
      }
    >
      {paymentsDisabled && <CardPaymentsFirst />}
      {error ? (
        <LoadFailure onRetry={refetch} />
      ) : (
        <SettingsCard
          title={PROTECTION_STRATEGY_TITLES[setting.strategy]()}
          titleSuffix={
            <Button
              qaType="edit-payment-policy"
              isDisabled={!appointmentProtectionSetting}
              onAction={() => EditPolicyModal.navigateTo()}
            >
              {setting.strategy === 'NO_PROTECTION' ? __('Set up policy') : __('Edit policy')}
            </Button>
          }
        >
          <PaymentPolicySummaryList {...setting} />
          {setting.strategy === 'DEPOSIT' && <DepositTermsCard appointmentProtectionSetting={setting} />}
        </SettingsCard>
      )}
      <Card css={{ padding: '200' }}>
        <PrepaymentSwitch
          isPrepaymentsEnabled={isPrepaymentsEnabled}
          onPrepaymentChange={updatePrepaymentSetting}
        />
      </Card>
      <EditPolicyModal.Route setting={setting} onServicesChanged={refetch} />
      <DepositTermsModal.Route setting={setting} />
      <PolicyChangesModal isOpen={isHistoryOpen} onClose={() => setHistoryOpen(false)} />
    </SettingsSubpage>
  );
}

interface PrepaymentSwitchProps {
  isPrepaymentsEnabled: boolean;
  /**
   * The promise is how the switch learns the outcome, so a handler has to return it and not just
   * start the request.
   */
  onPrepaymentChange: (isEnabled: boolean) => Promise<unknown>;
}

function PrepaymentSwitch({ isPrepaymentsEnabled, onPrepaymentChange }: PrepaymentSwitchProps) {
  // The switch shows the new position as soon as it is clicked and saves through `action`.
  // `isPrepaymentsEnabled` is the last value read, so a read in progress doesn't make the switch
  // flicker.
  const [isOn, setOn] = useOptimisticValue({
    initialValue: isPrepaymentsEnabled,
    action: onPrepaymentChange,
  });
  // `isSelected` comes from the hook's state, so the switch follows that and not the browser's own
  // checkbox state. `void` marks the promise from `setOn` as deliberately not awaited, as the
  // change handler has nothing to do afterwards.
  return (
    <Switch
      name="prepayment-enabled"
      switchPosition="right"
      css={{ width: 'fullWidth' }}
      label={__('Allow clients the option to prepay in full before their appointment')}
      description={html__(
        'Give clients the choice to pay in advance, ideal for gifting, booking for family or friends, or simply planning ahead. <a>Learn more</a>.',
        null,
        learnMore(HELP_CENTER_LINKS.PREPAYMENTS),
      )}
      isSelected={isOn}
      onChange={({ target }) => void setOn(target.checked)}
    />
  );
}
