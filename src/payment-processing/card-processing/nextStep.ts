import { supportDrawerUrl } from '#src/core/paths/generalPaths.ts';
import {
  CARD_PROCESSING_PATHS,
  getSetupWizardBasePath,
  getVerificationPath,
} from '#src/payment-processing/paths.ts';
import { __ } from '#src/payment-processing/texts.ts';
import type { LegalEntity } from '#src/settings/shared/legalEntities.ts';
import type { PaymentsSetupStatus } from '#src/settings/shared/paymentsSetupStatus.ts';

/** Something can be answered anew. Who was turned down can't. */
export const isMendable = ({ verificationStatus, bankAccounts }: LegalEntity) =>
  verificationStatus.status !== 'REJECTED' &&
  [{ verificationStatus }, ...bankAccounts].some((one) => one.verificationStatus.status === 'INVALID');

const askSupport = () => ({
  text: __('Contact support'),
  linkTo: supportDrawerUrl({ pathname: CARD_PROCESSING_PATHS.ROOT, search: '' }),
});

/** The one thing to do now, if there is one. */
export function nextStepOf(status: PaymentsSetupStatus, entities: readonly LegalEntity[], isAdyen: boolean) {
  switch (status) {
    case 'ToSetUp':
      return { text: __('Get started'), linkTo: getSetupWizardBasePath('new-account') };
    case 'IncompleteSetUp':
      return { text: __('Complete setup'), linkTo: getVerificationPath(entities[0]!.id) };
    case 'ActionRequired': {
      const entity = entities.find(isMendable);
      return entity ? { text: __('Update details'), linkTo: getVerificationPath(entity.id) } : askSupport();
    }
    case 'Valid':
      return isAdyen
        ? undefined
        : { text: __('Change payout account'), linkTo: CARD_PROCESSING_PATHS.BANK_ACCOUNT_EDIT };
    case 'Disabled':
      return askSupport();
    default:
      return undefined;
  }
}
