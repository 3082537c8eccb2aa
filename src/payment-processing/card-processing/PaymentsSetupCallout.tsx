/*
 * Picks at most one callout or promotion card for what is still to be done, and links it to the
 * page for it. The checks run in order and the first match wins: entities that are all pending,
 * then the setup status, and last a verified entity without a bank account.
 */
import { navigateTo } from '#src/core/routing/navigation.ts';
import { getSetupWizardBasePath, getVerificationPath } from '#src/payment-processing/paths.ts';
import { PaymentsPromoCard } from '#src/payment-processing/shared/PaymentsPromoCard.tsx';
import type { LegalEntity } from '#src/settings/shared/legalEntities.ts';
import type { PaymentsSetupStatus } from '#src/settings/shared/paymentsSetupStatus.ts';
import {
  FinishPaymentsSetupCallout,
  ReviewApplicationCallout,
  VerifyingDetailsCallout,
  WalletPayoutSetupCallout,
} from './callouts.tsx';
import { accountChangePath, isBeingVerified, reviewPathOf } from './nextStep.ts';

interface PaymentsSetupCalloutProps {
  /** Undefined until it is known. */
  status?: PaymentsSetupStatus;
  legalEntities?: readonly LegalEntity[];
}

/** What is missing before card payments can start, with a link to it. */
export function PaymentsSetupCallout({ status, legalEntities = [] }: PaymentsSetupCalloutProps) {
  // Stands before the status checks, so the wait is shown whatever the status says. An empty list
  // doesn't count as being verified.
  if (isBeingVerified(legalEntities)) return <VerifyingDetailsCallout />;
  if (status === 'ToSetUp')
    return (
      <PaymentsPromoCard
        tapToPayFeatureAnnouncementEnabled
        onAction={() => navigateTo(getSetupWizardBasePath('new-account'))}
      />
    );
  if (status === 'IncompleteSetUp')
    return (
      <FinishPaymentsSetupCallout onAction={() => navigateTo(getVerificationPath(legalEntities[0]!.id))} />
    );
  if (status === 'ActionRequired') {
    // Without a path there is nothing to correct, and no callout appears. nextStepOf offers
    // support in that case.
    const path = reviewPathOf(legalEntities);
    return path && <ReviewApplicationCallout onAction={() => navigateTo(path)} />;
  }
  const unpaid = legalEntities.find(
    ({ verificationStatus, bankAccounts }) => verificationStatus.status === 'VALID' && !bankAccounts.length,
  );
  return (
    status === 'Valid' &&
    unpaid && <WalletPayoutSetupCallout onAction={() => navigateTo(accountChangePath(unpaid.id))} />
  );
}
