import { useSelector } from 'react-redux';
import { providerSelectors } from '#src/core/entities/providerSelectors.ts';
import { useIsAdyenPaymentsProvider } from '#src/core/entities/useIsAdyenPaymentsProvider.ts';
import { userAccountSelectors } from '#src/core/entities/userAccountSelectors.ts';
import { readOrThrow } from '#src/core/graphql/queryAnew.ts';
import type { accounts_walletOfferQuery } from '#src/core/graphql/types.ts';
import { useNewestRead } from '#src/core/hooks/useNewestRead.ts';
import { useIsWorkspaceOwner } from './useIsWorkspaceOwner.ts';
import { accounts_walletOffer } from './walletOffer.graphql.ts';

/** Without a registered owner, a business can't have anything in a wallet. */
export const hasStartedVerification = (legalEntities: accounts_walletOfferQuery['legalEntities'] = []) =>
  legalEntities.some(({ verificationStatus }) => verificationStatus.status !== 'NOT_STARTED');

/** Everybody has one, except the owner of a business that takes no cards yet. Until that is known, it is offered. */
export function useIsWalletVisible() {
  const { isAdyenPaymentsProvider } = useIsAdyenPaymentsProvider();
  const isOwner = useIsWorkspaceOwner();
  const isMerchant = Boolean(useSelector(userAccountSelectors.getUserAccount)?.merchantProviderId);
  const isSetUp = useSelector(providerSelectors.isQuorvelPaySetUp);
  const isCertain = !isOwner || isMerchant || isSetUp;
  const { data } = useNewestRead(isAdyenPaymentsProvider && !isCertain ? {} : undefined, (asked) =>
    readOrThrow(accounts_walletOffer, asked),
  );
  const hasOwnWallet = data?.wallets.some(({ kind }) => kind === 'PERSONAL');
  return (
    isAdyenPaymentsProvider &&
    (isCertain || !data || hasOwnWallet || hasStartedVerification(data.legalEntities))
  );
}
