import { useSelector } from 'react-redux';
import { PermissionGate } from '#src/accounts/access/PermissionGate.tsx';
import { paymentsProviderSelectors } from '#src/core/entities/paymentsProviderSelectors.ts';
import { providerApi } from '#src/core/entities/providerApi.ts';
import { providerSelectors } from '#src/core/entities/providerSelectors.ts';
import { useTableChanges } from '#src/core/graphql/useTableChanges.ts';
import { Button } from '#src/design-system/actions/Button.tsx';
import { Tag } from '#src/design-system/badges/Tag.tsx';
import { EmptyState } from '#src/design-system/empty-state/EmptyState.tsx';
import { __ } from '#src/payment-processing/texts.ts';
import { PAYMENTS_PROVIDER } from '#src/payment-processing/wire.ts';
import type { LegalEntity } from '#src/settings/shared/legalEntities.ts';
import { PaymentsSetupStatusBadge } from '#src/settings/shared/PaymentsSetupStatusBadge.tsx';
import {
  type PaymentsSetupStatus,
  usePaymentsSetupStatus,
} from '#src/settings/shared/paymentsSetupStatus.ts';
import { SettingsPageSkeleton } from '#src/settings/shared/SettingsPageSkeleton.tsx';
import { LoadFailure } from '#src/shared-ui/loading/LoadFailure.tsx';
import { ReloadFailure } from '#src/shared-ui/loading/ReloadFailure.tsx';
import { PageFrame, PageHead } from '#src/shared-ui/page/PageFrame.tsx';
import { useIsMobile } from '#src/shared-ui/viewport/useIsMobile.ts';
import { LegalEntitySection } from './LegalEntitySection.tsx';
import { isMendable, nextStepOf } from './nextStep.ts';

const STATUS_NOTES: Record<PaymentsSetupStatus, () => string> = {
  ToSetUp: () => __('Once your business is verified, clients can pay by card in the salon and online.'),
  IncompleteSetUp: () => __('Your business can take cards once its setup is complete.'),
  ActionRequired: () => __('Clients can still pay by card, but payouts may wait until this is solved.'),
  Valid: () => __('Clients can pay by card, and the money goes to your bank account.'),
  Disabled: () => __('Card payments are set up, but switched off. Contact support to switch them on again.'),
};

function noteOn(
  status: PaymentsSetupStatus,
  { isWaiting, isEnabled, isFinal }: Record<'isWaiting' | 'isEnabled' | 'isFinal', boolean>,
) {
  if (isWaiting) return __('We are verifying your details. It can take a few hours to a couple of days.');
  if (status === 'ActionRequired' && isFinal)
    return __('There is nothing to correct here. Contact support to hear what you can do.');
  // Refused before the first card was taken.
  if (status === 'ActionRequired' && !isEnabled)
    return __('Your business can take cards once this is solved.');
  return STATUS_NOTES[status]();
}

/** Where there are no legal entities to show. */
const STATUS_HEADERS: Partial<Record<PaymentsSetupStatus, () => string>> = {
  ToSetUp: () => __('Card payments aren’t set up yet'),
  Valid: () => __('Card payments are set up'),
  Disabled: () => __('Card payments are switched off'),
};

/** Sent in, and not answered yet. */
const isBeingVerified = (entities: readonly LegalEntity[]) =>
  entities.length > 0 && entities.every(({ verificationStatus }) => verificationStatus.status === 'PENDING');

export default function CardProcessingPage() {
  return (
    <PermissionGate keys="edit_billing_info" withPlaceholder>
      <CardPayments />
    </PermissionGate>
  );
}

function CardPayments() {
  const { status, legalEntities = [], fetching, error, reload, retry } = usePaymentsSetupStatus();
  const isPhone = useIsMobile();
  const isEnabled = useSelector(providerSelectors.isQuorvelPayEnabled);
  const isAdyen = useSelector(paymentsProviderSelectors.getPaymentsProvider) === PAYMENTS_PROVIDER.ADYEN;
  // A decision of the provider also switches the payments on.
  useTableChanges(['legalEntities'], () => Promise.allSettled([providerApi.readProvider(), reload()]));

  if (!status)
    return (
      <PageFrame maxWidth={1200}>
        <PageHead title={__('Card payments')} />
        {fetching ? (
          <SettingsPageSkeleton.Wrapper>
            <SettingsPageSkeleton variant="list" itemsCount={2} />
          </SettingsPageSkeleton.Wrapper>
        ) : (
          <LoadFailure error={error} onRetry={retry} />
        )}
      </PageFrame>
    );

  const isWaiting = isBeingVerified(legalEntities);
  const next = nextStepOf(status, legalEntities, isAdyen);
  const entities = status === 'ToSetUp' ? [] : legalEntities;
  // A phone's head has room only for an icon, and none says what to do here.
  const nextButton = entities.length > 0 && next && (
    <Button isFull={isPhone} linkTo={next.linkTo}>
      {next.text}
    </Button>
  );
  const note = noteOn(status, { isWaiting, isEnabled, isFinal: !legalEntities.some(isMendable) });
  return (
    <PageFrame maxWidth={1200}>
      <PageHead
        title={__('Card payments')}
        status={
          isWaiting ? (
            <Tag variant="info">{__('Being verified')}</Tag>
          ) : (
            <PaymentsSetupStatusBadge status={status} />
          )
        }
        description={entities.length > 0 && note}
      >
        {!isPhone && nextButton}
      </PageHead>
      {isPhone && nextButton}
      {Boolean(error) && <ReloadFailure onRetry={reload} />}
      {entities.map((entity) => (
        <LegalEntitySection key={entity.id} entity={entity} />
      ))}
      {!entities.length && (
        <EmptyState
          about={status === 'Valid' ? 'done' : 'money'}
          header={STATUS_HEADERS[status]?.()}
          description={note}
          action={next}
        />
      )}
    </PageFrame>
  );
}
