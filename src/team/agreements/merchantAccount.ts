/*
 * Loads a merchant's legal entities and turns the first one's verification status into the next
 * message. The hook reads them and reloads when the agreement changes; the function then gives a
 * text and, if the merchant has something to do, a label for the button.
 */
import { useTableChanges } from '#src/core/graphql/useTableChanges.ts';
import { useLegalEntities } from '#src/settings/shared/legalEntities.ts';
import { __ } from '#src/team/texts.ts';
import type { MerchantAgreement } from './merchantAgreements.ts';

/** The merchant's legal details at the payments provider, loaded until they are complete. */
export function useMerchantLegalEntities(agreement: MerchantAgreement) {
  const { id, active, merchantProviderId: pid, merchantFinanceAccountId } = agreement;
  const financeAccountId = merchantFinanceAccountId ?? undefined;
  // An active agreement needs no further steps, so nothing has to be read for it.
  const read = useLegalEntities({ pid, financeAccountId, pause: active });
  useTableChanges(['merchantAgreements'], read.reload, { ids: [id] });
  return read;
}

type LegalEntities = NonNullable<ReturnType<typeof useMerchantLegalEntities>['data']>;

/** The next message and action for a merchant who has signed the agreement. */
export function nextForAccount([entity]: LegalEntities, providerName: string) {
  // Without an entity the status is undefined and the default applies, which invites the merchant
  // to begin. An unfamiliar status ends up there too.
  switch (entity?.verificationStatus.status) {
    case 'PENDING':
    case 'VALID':
      return {
        text: __(
          'Your details are being checked. In the meantime, payments for your work go through %{providerName}.',
          { providerName },
        ),
      };
    case 'INVALID':
      return {
        text: __('The payments provider needs more information before you can take your own payments.'),
        buttonText: __('Review your details'),
      };
    // Has no `buttonText`, like the pending case, so the page offers "Done" instead of opening the
    // account.
    case 'REJECTED':
      return {
        text: __('The payments provider didn’t accept your details. Ask %{providerName} for help.', {
          providerName,
        }),
      };
    default:
      return {
        text: __(
          'Next, set up your merchant account with your personal and bank details. Until then, payments for your work go through %{providerName}.',
          { providerName },
        ),
        buttonText: __('Set up your account'),
      };
  }
}
