import { createContext, use } from 'react';
import type { CheckoutOpening } from '#src/checkout/paths.ts';
import type { CheckoutOrder } from '#src/checkout/shared/CheckoutOrder.ts';

export interface CheckoutOrderValue {
  order: CheckoutOrder | null;
  /** Reads the order again, or begins it again if that had failed. */
  refetch: () => unknown;
  /** True while the first order is being loaded. */
  isFetching: boolean;
  error: unknown;
  initializationData: CheckoutOpening | null;
  locationId: string;
  orderCompleted: boolean;
  orderContainsAppointmentProtectionFees: boolean;
  orderHasPendingTransactions: boolean;
  /** True when a saved sale is being paid: its cart can't be changed. */
  isPayForUnpaid: boolean;
  hasExternalTips: boolean;
  onSuccessfulPaymentRedirectUrlOverride: string;
  provider: { id: string; name: string };
}

export const CheckoutOrderContext = createContext<CheckoutOrderValue>({
  order: null,
  refetch: () => {},
  isFetching: false,
  error: null,
  initializationData: null,
  locationId: '',
  orderCompleted: false,
  orderContainsAppointmentProtectionFees: false,
  orderHasPendingTransactions: false,
  isPayForUnpaid: false,
  hasExternalTips: false,
  onSuccessfulPaymentRedirectUrlOverride: '',
  provider: { id: '', name: '' },
});

export const useCheckoutOrderContext = () => use(CheckoutOrderContext);
