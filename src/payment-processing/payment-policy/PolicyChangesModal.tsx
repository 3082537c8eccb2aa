/*
 * Shows past versions of the payment policy in a dialog, one card per record. The dialog mounts
 * its content only while it is open, and that content asks a hook for the history and passes
 * through loading, failure and empty states before it draws any cards. Each card formats the time
 * of the change for the provider and puts the deposit terms, where the setting has them, under the
 * summary.
 */
import { useSelector } from 'react-redux';
import { formatDate, formatTime } from '#src/core/dates/formatDate.ts';
import { providerSelectors } from '#src/core/entities/providerSelectors.ts';
import { Skeleton } from '#src/design-system/feedback/Skeleton.tsx';
import { Flex } from '#src/design-system/layout/Flex.tsx';
import { Modal } from '#src/design-system/modal/Modal.tsx';
import { Text } from '#src/design-system/text/Text.tsx';
import {
  type AppointmentProtectionSetting,
  PaymentPolicySummaryList,
} from '#src/payment-processing/shared/PaymentPolicySummaryList.tsx';
import { PROTECTION_STRATEGY_TITLES } from '#src/payment-processing/shared/policyOptions.ts';
import { __ } from '#src/payment-processing/texts.ts';
import { SettingsCard } from '#src/settings/shared/SettingsCard.tsx';
import { LoadFailure } from '#src/shared-ui/loading/LoadFailure.tsx';
import { useAppointmentProtectionSettingHistory } from './policySettings.ts';

/** Two policies may differ in nothing else. */
function Terms({ setting: { strategySetting: deposits } }: { setting: AppointmentProtectionSetting }) {
  // Narrows the union by its type name. A setting with another strategy, or with no strategy
  // setting at all, has no terms to show and draws nothing.
  if (deposits?.__typename !== 'AppointmentProtection_DepositStrategySetting') return null;
  const terms = deposits.depositTermsAndConditions;
  return (
    <div>
      <Text font="body-s-medium">{__('Terms and conditions')}</Text>
      <Text color="neutralFaded" css={{ whiteSpace: 'pre-line' }}>
        {terms ? <bdi>{terms}</bdi> : __('None')}
      </Text>
    </div>
  );
}

function PolicyChanges() {
  // The checks below run in the order loading, error, empty, so a failed load isn't reported as a
  // policy without changes.
  const { loading, error, records, refetch } = useAppointmentProtectionSettingHistory();
  // The selector may give no provider yet. The empty object keeps the destructuring from throwing,
  // and the time zone then falls back to UTC.
  const { timeZone, timeFormat } = useSelector(providerSelectors.getProvider) ?? {};
  const displayTimeZone = timeZone ?? 'UTC';
  if (loading) return <Skeleton height={160} />;
  if (error) return <LoadFailure isWhole onRetry={refetch} />;
  if (!records.length)
    return <Text color="neutralFaded">{__('The policy hasn’t been changed in the last six months.')}</Text>;
  return (
    <Flex direction="vertical" gap="200">
      {records.map(({ id, createdAt, employeeName: name, setting }) => (
        <SettingsCard
          key={id}
          title={PROTECTION_STRATEGY_TITLES[setting.strategy]()}
          description={__('%{date} at %{time} by %{name}', {
            date: formatDate(createdAt, { displayTimeZone }),
            time: formatTime(createdAt, { displayTimeZone, timeFormat }),
            name,
          })}
        >
          <PaymentPolicySummaryList {...setting} />
          <Terms setting={setting} />
        </SettingsCard>
      ))}
    </Flex>
  );
}

export const PolicyChangesModal = ({ isOpen, onClose }: { isOpen: boolean; onClose: () => void }) => (
  <Modal isOpen={isOpen} title={__('Policy changes')} size="wide" onClose={onClose}>
    <Modal.Header />
    <Modal.Body>
      <Modal.Body.Section>{isOpen && <PolicyChanges />}</Modal.Body.Section>
    </Modal.Body>
  </Modal>
);
