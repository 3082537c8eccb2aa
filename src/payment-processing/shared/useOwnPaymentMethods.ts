import { useFullestWallet } from '#src/payment-processing/wallet/wallets.ts';
import { usePaymentMethodSelection } from './PlatformPaymentMethodContext.tsx';
import { usePaymentMethodOptions } from './usePaymentMethodOptions.ts';

/** All that the business pays the platform with, whatever it buys. Stands in a `BillingPaymentMethodProvider`. */
export function useOwnPaymentMethods() {
  const {
    error,
    isLoading,
    refetchPartnerPaymentMethods: retry,
    creditsBalance,
  } = usePaymentMethodSelection();
  const { wallet, fetching } = useFullestWallet({ pause: false });
  const { existingMethods, selectedMethodType } = usePaymentMethodOptions({
    accountBalance: wallet?.settledBalance,
    creditsBalance,
  });
  return {
    methods: existingMethods,
    inUse: existingMethods.find(({ paymentMethodType }) => paymentMethodType === selectedMethodType),
    isLoading: isLoading || (fetching && !wallet),
    error,
    retry,
  };
}
