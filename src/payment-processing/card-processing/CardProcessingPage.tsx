/*
 * Shows the page for card payments, both during setup and in daily use. The setup status drives
 * it: without one there is a skeleton or a failure, and with one takesCards picks between the
 * payments taken so far and the list of setup steps. The legal entities decide whether the
 * business is being verified, what the next step is and which note stands under the title. A
 * change in the legalEntities table reads the provider and the status again, and a failure of one
 * read doesn't stop the other.
 */
import { useSelector } from 'react-redux';
import { PermissionGate } from '#src/accounts/access/PermissionGate.tsx';
import { paymentsProviderSelectors } from '#src/core/entities/paymentsProviderSelectors.ts';
import { providerApi } from '#src/core/entities/providerApi.ts';
import { providerSelectors } from '#src/core/entities/providerSelectors.ts';
import { useTableChanges } from '#src/core/graphql/useTableChanges.ts';
import { useRouterLocation } from '#src/core/routing/useRouterLocation.ts';
import { WalletIcon } from '#src/design-icons/WalletIcon.tsx';
import { Button } from '#src/design-system/actions/Button.tsx';
import { Tag } from '#src/design-system/badges/Tag.tsx';
import { Callout } from '#src/design-system/callout/Callout.tsx';
import { Grid } from '#src/design-system/layout/Grid.tsx';
import { __ } from '#src/payment-processing/texts.ts';
import { BillingPaymentFailedCallout } from '#src/payment-processing/shared/BillingPaymentFailedCallout.tsx';
import { useHasChargeFailed } from '#src/payment-processing/shared/useHasChargeFailed.ts';
import { PAYMENT_PROCESSING_TABS, walletDrawerUrl } from '#src/payment-processing/paths.ts';
import { PAYMENTS_PROVIDER } from '#src/payment-processing/wire.ts';
import { PaymentsSetupStatusBadge } from '#src/settings/shared/PaymentsSetupStatusBadge.tsx';
import {
  type PaymentsSetupStatus,
  usePaymentsSetupStatus,
} from '#src/settings/shared/paymentsSetupStatus.ts';
import { SettingsPageSkeleton } from '#src/settings/shared/SettingsPageSkeleton.tsx';
import { LoadFailure } from '#src/shared-ui/loading/LoadFailure.tsx';
import { ReloadFailure } from '#src/shared-ui/loading/ReloadFailure.tsx';
import { HeadButton, PageFrame, PageHead } from '#src/shared-ui/page/PageFrame.tsx';
import { BestLoanOffer } from '#src/payment-processing/business-loans/BestLoanOffer.tsx';
import { DataReviewModal } from './DataReview.tsx';
import { LegalEntitySection } from './LegalEntitySection.tsx';
import { isBeingVerified, nextStepOf, reviewPathOf } from './nextStep.ts';
import { PaymentPolicyOverviewCard, TapToPayOverviewCard, TipsOverviewCard } from './overviewCards.tsx';
import { OverviewStepsList } from './overviewParts.tsx';
import { PaymentsProcessed } from './PaymentsProcessed.tsx';
import { PaymentsSetupCallout } from './PaymentsSetupCallout.tsx';
import { CardPaymentsSwitch, DisablePaymentsModal } from './switchCardPayments.tsx';
import { useShow1099k } from './taxDelivery.ts';
import { TaxDeliveryConsent } from './TaxDeliveryConsent.tsx';

/** Says what the person wanted to do before this page came first. */
const WHY_FIRST: Partial<Record<string, () => string>> = {
  [PAYMENT_PROCESSING_TABS.GIFT_CARDS]: () =>
    __('Clients pay for gift cards online by card. Set up card payments first, then share the link.'),
  [PAYMENT_PROCESSING_TABS.VOUCHERS]: () =>
    __('Clients pay for vouchers online by card. Set up card payments first, then share the link.'),
  [PAYMENT_PROCESSING_TABS.CLIENTS_MEMBERSHIP]: () =>
    __('Clients pay for memberships online by card. Set up card payments first, then share the link.'),
};

function WhyFirst() {
  // The route's state can be null, and it may hold no feature. Both give an empty key, which
  // WHY_FIRST doesn't list, so nothing is drawn, just as for a feature without a reason of its
  // own.
  const { feature = '' } = (useRouterLocation().state as { feature?: string } | null) ?? {};
  const why = WHY_FIRST[feature];
  return why && <Callout variant="accent" description={why()} />;
}

/**
 * The Record type asks for a note for each status, so a new status can't be forgotten. The note
 * for ActionRequired assumes that clients can pay already; noteOn replaces it where that isn't so
 * or where the person can't resolve the issue.
 */
const STATUS_NOTES: Record<PaymentsSetupStatus, () => string> = {
  ToSetUp: () =>
    __(
      'Card payments aren’t set up yet. Once your business is verified, clients can pay by card in the salon and online.',
    ),
  IncompleteSetUp: () => __('Your business can take cards once its setup is complete.'),
  ActionRequired: () =>
    __('Clients can still pay by card, but payouts may be delayed until this issue is resolved.'),
  Valid: () => __('Clients can pay by card, and the money goes to your bank account.'),
  Disabled: () => __('Card payments are set up, but disabled.'),
};

function noteOn(
  status: PaymentsSetupStatus,
  { isEnabled, isFinal }: Record<'isEnabled' | 'isFinal', boolean>,
) {
  // Checked first, because an issue can be final and also come before payments are enabled. With
  // ActionRequired, isFinal true and isEnabled false, the person is sent to support and isn't told
  // to wait until the issue is resolved.
  if (status === 'ActionRequired' && isFinal)
    return __('You can’t fix this yourself. Contact support to find out what to do next.');
  // The provider refused before the first card was taken.
  if (status === 'ActionRequired' && !isEnabled)
    return __('Your business can take cards once this issue is resolved.');
  return STATUS_NOTES[status]();
}

export default function CardProcessingPage() {
  return (
    <PermissionGate keys="edit_billing_info" withPlaceholder>
      <CardPayments />
    </PermissionGate>
  );
}

function CardPayments() {
  // The empty default lets the checks and lists below work without entities.
  const { status, legalEntities = [], fetching, error, reload, retry } = usePaymentsSetupStatus();
  const isEnabled = useSelector(providerSelectors.isQuorvelPayEnabled);
  const isAdyen = useSelector(paymentsProviderSelectors.getPaymentsProvider) === PAYMENTS_PROVIDER.ADYEN;
  const { show1099k } = useShow1099k();
  const hasChargeFailed = useHasChargeFailed();
  // A decision of the provider also switches the payments on.
  useTableChanges(['legalEntities'], () => Promise.allSettled([providerApi.readProvider(), reload()]));

  // Asks for the status and not for an error, so a reload that fails while a status is still there
  // keeps the page and adds ReloadFailure to it. LoadFailure is for having nothing to show.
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

  // During verification the person has nothing to do, so a tag replaces the status badge, and both
  // the button and the note under the title are left out.
  const isWaiting = isBeingVerified(legalEntities);
  // Before setup has begun, the sections for legal entities are left out even if there are
  // entities.
  const isBegun = status !== 'ToSetUp';
  // Disabled payments count too: they were set up once, so the wallet, the payments processed and
  // the switch stay within reach. With the status ToSetUp and isEnabled false this is false, and
  // the setup steps are shown instead.
  const takesCards = isEnabled || status === 'Disabled';
  // Undefined hides the button in the head of the page, either because of the verification or
  // because nextStepOf has nothing to offer.
  const next = isWaiting ? undefined : nextStepOf(status, legalEntities, isAdyen);
  // The list of steps marks the second item, on verifying the details, during verification and the
  // first one otherwise. An issue counts as final for the note when reviewPathOf finds no path for
  // the entities. WhyFirst depends on isEnabled alone, so it also shows while payments are
  // disabled. The routes of both modals are drawn for each status, so a change of status doesn't
  // take an open one away.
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
        wordedButton={next && <Button linkTo={next.linkTo}>{next.text}</Button>}
        description={!isWaiting && noteOn(status, { isEnabled, isFinal: !reviewPathOf(legalEntities) })}
      >
        {takesCards && (
          <HeadButton variant="secondary" icon={WalletIcon} linkTo={walletDrawerUrl()}>
            {__('Wallet')}
          </HeadButton>
        )}
      </PageHead>
      {Boolean(error) && <ReloadFailure onRetry={reload} />}
      {hasChargeFailed && <BillingPaymentFailedCallout editBillingInfo />}
      {!isEnabled && <WhyFirst />}
      <PaymentsSetupCallout status={status} legalEntities={legalEntities} />
      {takesCards ? (
        <PaymentsProcessed />
      ) : (
        <OverviewStepsList
          activeItemIdx={isWaiting ? 1 : 0}
          items={[
            __('Tell us about your business'),
            __('We verify your details'),
            __('Take cards and get paid'),
          ]}
        />
      )}
      {takesCards && <BestLoanOffer />}
      {isBegun && legalEntities.map((entity) => <LegalEntitySection key={entity.id} entity={entity} />)}
      <Grid columnCount={{ default: 1, tablet: 2, desktop: 3 }} columnGap={16} rowGap={16}>
        <PaymentPolicyOverviewCard paymentsDisabled={!isEnabled} />
        <TapToPayOverviewCard />
        <TipsOverviewCard />
      </Grid>
      {show1099k && legalEntities.length > 0 && <TaxDeliveryConsent legalEntities={legalEntities} />}
      {takesCards && <CardPaymentsSwitch isEnabled={isEnabled} />}
      <DisablePaymentsModal.Route />
      <DataReviewModal.Route legalEntities={legalEntities} />
    </PageFrame>
  );
}
