/*
 * Lists what the business can pay with and marks the method in use. The credits from the selection
 * context and the wallet's settled balance go into the shared options hook without an amount, so
 * no balance is disabled as too low.
 */
import { useFullestWallet } from '#src/payment-processing/wallet/wallets.ts';
import { usePaymentMethodSelection } from './PlatformPaymentMethodContext.tsx';
import { usePaymentMethodOptions } from './usePaymentMethodOptions.ts';

/** The payment methods of the business, whatever it buys. Needs a `BillingPaymentMethodProvider` around it. */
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
  // Loading covers the wallet too, but `error` and `retry` concern only the methods on file.
  return {
    methods: existingMethods,
    inUse: existingMethods.find(({ paymentMethodType }) => paymentMethodType === selectedMethodType),
    isLoading: isLoading || fetching,
    error,
    retry,
  };
}
