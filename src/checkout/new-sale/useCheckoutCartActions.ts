import { useMemo } from 'react';
import { useStableCallback } from '#src/core/hooks/useStableCallback.ts';
import { tellScreenReader } from '#src/core/notices/screenReader.ts';
import { checkoutMutations } from '#src/checkout/data/checkoutMutations.ts';
import { useCheckoutErrorHandler } from '#src/checkout/data/useCheckoutErrorHandler.ts';
import { __ } from '#src/checkout/texts.ts';
import type { Checkout_AddItemToOrderInput, Checkout_ValueInput } from '#src/core/graphql/types.ts';
import { useCheckoutOrderContext } from './CheckoutOrderContext.ts';
import { whileAdding } from './itemsOnTheirWay.ts';
import { describeRefusal } from './orderRefusals.ts';
import { useOrderMoney } from './useOrderMoney.ts';

type Written = ReturnType<typeof checkoutMutations.updateOrder>;

export type WantedItem = Omit<Checkout_AddItemToOrderInput, 'orderId' | 'idempotencyKey'>;

/** For callers that do nothing after a failure: the action has already shown an error. */
export const alreadyShown = () => {};

/** The actions on the cart. If one fails, it shows an error and rejects. */
export function useCheckoutCartActions() {
  const orderId = useCheckoutOrderContext().order?.id ?? '';
  const { handleError } = useCheckoutErrorHandler();
  const { format } = useOrderMoney();
  const tellAdded = useStableCallback((item: string, total: string) =>
    tellScreenReader(__('%{item} added. The total is now %{total}.', { item, total: format(total) })),
  );

  return useMemo(() => {
    async function shown(write: Written, failed: string) {
      const result = await write;
      if (!result.error) return result.order;
      // If the order has been paid in the meantime, the sale opens, so no error is needed.
      if (!result.order?.saleId)
        handleError(result, { defaultToast: describeRefusal(result.error) ?? failed, sentryMessage: failed });
      throw result.error;
    }
    const send = checkoutMutations;
    return {
      /** With a `name`, the cart already shows the item while it is being added, and screen readers hear of it. */
      async addItemToOrder(item: WantedItem, name?: string) {
        const failed = name
          ? __('We couldn’t add %{name}. Try again.', { name })
          : __('Failed to add the item');
        const order = await whileAdding(name, shown(send.addItemToOrder({ orderId, ...item }), failed));
        if (name && order) tellAdded(name, order.totalAmount);
      },
      updateOrderItem: (id: string, overrides: NonNullable<WantedItem['overrides']>) =>
        shown(send.updateOrderItems({ orderId, items: [{ id, overrides }] }), __('Failed to save the item')),
      removeItemFromOrder: (orderItemId: string) =>
        shown(send.removeItemFromOrder({ orderId, orderItemId }), __('Failed to remove the item')),
      updateCustomer: (customerId: string | null) =>
        shown(send.updateOrder({ orderId, customerId }), __('Failed to change the client')),
      updateLocation: (locationId: string) =>
        shown(send.updateOrder({ orderId, locationId }), __('Failed to change the location')),
      updateNote: (note: string) => shown(send.updateOrder({ orderId, note }), __('Failed to save the note')),
      setDiscount: (discount: Checkout_ValueInput | null, includeServiceCharges = false) =>
        shown(
          send.setOrderDiscount({ orderId, discount, includeServiceCharges }),
          __('Failed to save the discount'),
        ),
      addServiceCharge: (serviceChargeTemplateId: string) =>
        shown(
          send.addServiceCharge({ orderId, serviceChargeTemplateId }),
          __('Failed to add the service charge'),
        ),
      updateServiceCharge: (serviceChargeId: string, rates: { flatRate: string; percentageRate: string }) =>
        shown(
          send.updateServiceCharge({ orderId, serviceChargeId, ...rates }),
          __('Failed to save the service charge'),
        ),
      removeServiceCharge: (serviceChargeId: string) =>
        shown(
          send.removeServiceCharge({ orderId, serviceChargeId }),
          __('Failed to remove the service charge'),
        ),
      removeOrderIntendedTransaction: (intendedTransactionId: string) =>
        shown(
          send.removeOrderIntendedTransaction({ orderId, intendedTransactionId }),
          __('Failed to remove the payment'),
        ),
      requestTerminalTip: ({ id: terminalId }: { id: string }, paymentMethodId: string) =>
        shown(
          send.requestTerminalTip({ orderId, terminalId, paymentMethodId }),
          __('Failed to ask for a tip on the terminal'),
        ),
      keepOrder: () => shown(send.keepOrder({ orderId }), __('Failed to save the draft')),
    };
  }, [orderId, handleError, tellAdded]);
}
