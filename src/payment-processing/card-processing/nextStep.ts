/*
 * Works out from the setup status and the entities' verification where the user should go next,
 * and builds the links. The callouts and nextStepOf share reviewPathOf: when it finds a path a
 * callout links there, and when it finds none nextStepOf offers support.
 */
import { supportDrawerUrl } from '#src/core/paths/generalPaths.ts';
import { buildAppUrl } from '#src/core/routing/appUrl.ts';
import {
  CARD_PROCESSING_PATHS,
  getSetupWizardBasePath,
  getVerificationPath,
} from '#src/payment-processing/paths.ts';
import { __ } from '#src/payment-processing/texts.ts';
import type { LegalEntity } from '#src/settings/shared/legalEntities.ts';
import type { PaymentsSetupStatus } from '#src/settings/shared/paymentsSetupStatus.ts';

/** Whether something can be answered again. A business that was turned down can't. */
const isMendable = ({ verificationStatus, bankAccounts }: LegalEntity) =>
  verificationStatus.status !== 'REJECTED' &&
  [{ verificationStatus }, ...bankAccounts].some((one) => one.verificationStatus.status === 'INVALID');

/** Sent in, and not answered yet. */
export const isBeingVerified = (entities: readonly LegalEntity[]) =>
  entities.length > 0 && entities.every(({ verificationStatus }) => verificationStatus.status === 'PENDING');

export const accountChangePath = (legalEntityId: string) =>
  buildAppUrl(CARD_PROCESSING_PATHS.BANK_ACCOUNT_EDIT, { queryParams: { legalEntityId } });

/** Where refused answers can be corrected, or another account be named. */
export function reviewPathOf(entities: readonly LegalEntity[]) {
  // A mendable entity wins wherever it stands in the list. If the first entity is VALID with a
  // REJECTED account and the second is INVALID, the path is the second one's verification.
  const mendable = entities.find(isMendable);
  if (mendable) return getVerificationPath(mendable.id);
  // An entity that is itself REJECTED matches neither search, so a list with only that one gives
  // undefined.
  const unpaid = entities.find(
    ({ verificationStatus, bankAccounts }) =>
      verificationStatus.status === 'VALID' &&
      bankAccounts.some((account) => account.verificationStatus.status === 'REJECTED'),
  );
  return unpaid && accountChangePath(unpaid.id);
}

/**
 * A function, so that the text is looked up when it is needed and not when the module loads.
 */
const askSupport = () => ({
  text: __('Contact support'),
  linkTo: supportDrawerUrl({ pathname: CARD_PROCESSING_PATHS.ROOT, search: '' }),
});

/** The next thing to do, if no callout already says it. */
export function nextStepOf(status: PaymentsSetupStatus, entities: readonly LegalEntity[], isAdyen: boolean) {
  if (status === 'ToSetUp') return { text: __('Get started'), linkTo: getSetupWizardBasePath('new-account') };
  if (status === 'ActionRequired' && !reviewPathOf(entities)) return askSupport();
  // IncompleteSetUp ends here as undefined, and so does ActionRequired with a review path, since
  // callouts cover both.
  return status === 'Valid' && !isAdyen
    ? { text: __('Change payout account'), linkTo: CARD_PROCESSING_PATHS.BANK_ACCOUNT_EDIT }
    : undefined;
}
