/*
 * Tells whether the store's payments provider is Adyen.
 */
import { useSelector } from 'react-redux';
import { PAYMENTS_PROVIDER } from '#src/payment-processing/wire.ts';
import { paymentsProviderSelectors } from './paymentsProviderSelectors.ts';

/**
 * The object is new on each render, so depend on the flag inside it.
 */
export const useIsAdyenPaymentsProvider = () => ({
  isAdyenPaymentsProvider:
    useSelector(paymentsProviderSelectors.getPaymentsProvider) === PAYMENTS_PROVIDER.ADYEN,
});
