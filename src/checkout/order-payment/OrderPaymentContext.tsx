/*
 * Reads the data of one order payment in a provider and shares it through context, so the steps
 * below use the same order, transaction and sale.
 */
import { createContext, type ReactNode, use, useMemo } from 'react';
import { useOrderPaymentData } from './useOrderPaymentData.ts';

/**
 * Outside a provider, consumers get this idle state instead of an exception.
 */
const OrderPaymentContext = createContext<ReturnType<typeof useOrderPaymentData>>({
  order: null,
  orderId: null,
  fetching: false,
  saleId: null,
  customerId: null,
  transaction: null,
  orderSaleError: null,
  error: null,
});

export const useOrderPaymentContext = () => use(OrderPaymentContext);

export function OrderPaymentProvider({ id, children }: { id: string; children: ReactNode }) {
  const { order, orderId, fetching, saleId, customerId, transaction, orderSaleError, error } =
    useOrderPaymentData(id);
  // Consumers render again only when one of these fields changes. A new field has to go into both
  // the object and the dependency list, or it would be missing or stale.
  const value = useMemo(
    () => ({ order, orderId, fetching, saleId, customerId, transaction, orderSaleError, error }),
    [order, orderId, fetching, saleId, customerId, transaction, orderSaleError, error],
  );
  return <OrderPaymentContext value={value}>{children}</OrderPaymentContext>;
}
