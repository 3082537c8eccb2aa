import { useTableChanges } from '#src/core/graphql/useTableChanges.ts';
import { useNewestRead } from '#src/core/hooks/useNewestRead.ts';
import { useWalletDrawerContext } from '#src/payment-processing/wallet/WalletDrawerContext.ts';
import { readPayoutDetails } from './payoutsApi.ts';

/** The open wallets, each with what can be paid out of it and where to. */
export function usePayoutDetails() {
  const { wallets } = useWalletDrawerContext();
  const { data, error, reload, retry } = useNewestRead({}, readPayoutDetails);
  useTableChanges(['wallets', 'legalEntities'], reload);
  const payouts = data?.flatMap((details) => {
    const wallet = wallets.find(({ id }) => id === details.id);
    return wallet ? { wallet, details } : [];
  });
  return { payouts, error, retry };
}
