/*
 * Joins the payout details from the server with the wallets of the open drawer, and reads them
 * again when wallets or legal entities change.
 */
import { useTableChanges } from '#src/core/graphql/useTableChanges.ts';
import { useNewestRead } from '#src/core/hooks/useNewestRead.ts';
import {
  useMerchantRequestScope,
  useWalletDrawerContext,
} from '#src/payment-processing/wallet/WalletDrawerContext.ts';
import { readPayoutDetails } from './payoutsApi.ts';

/** The open wallets, each with the amount that can be paid out and its bank account. */
export function usePayoutDetails() {
  const { wallets } = useWalletDrawerContext();
  const scope = useMerchantRequestScope();
  const { data, error, reload, retry } = useNewestRead(scope, readPayoutDetails);
  useTableChanges(['wallets', 'legalEntities'], reload);
  // Stays undefined until the first data is there, which differs from an empty list. Details whose
  // id matches no wallet in the drawer are dropped.
  const payouts = data?.flatMap((details) => {
    const wallet = wallets.find(({ id }) => id === details.id);
    return wallet ? { wallet, details } : [];
  });
  return { payouts, scope, error, retry, reload };
}
