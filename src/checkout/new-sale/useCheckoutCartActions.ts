/*
 * Provides the write actions of the cart, bound to the current order. They share one path: the
 * mutation's promise goes to `shown`, which returns the order on success, and on failure reports
 * the error and throws it. Adding a named item and removing one also tell screen readers the new
 * total.
 */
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

/**
 * Taken from one mutation; the others have to return the same type to be accepted by `shown`.
 */
type Written = ReturnType<typeof checkoutMutations.updateOrder>;

/**
 * The hook fills in the order's id, so callers describe only the item.
 */
export type WantedItem = Omit<Checkout_AddItemToOrderInput, 'orderId' | 'idempotencyKey'>;

/** For callers that do nothing after a failure: the action has already shown an error. */
export const alreadyShown = () => {};

/** The actions on the cart. If one fails, it shows an error and rejects. */
export function useCheckoutCartActions() {
  const orderId = useCheckoutOrderContext().order?.id ?? '';
  const { handleError } = useCheckoutErrorHandler();
  const { format } = useOrderMoney();
  // `format` is used only in here, which is why it isn't a dependency of the memo below.
  const tell = useStableCallback((done: 'added' | 'removed', item: string, total: string) => {
    const values = { item, total: format(total) };
    tellScreenReader(
      done === 'added'
        ? __('%{item} added. The total is now %{total}.', values)
        : __('%{item} removed. The total is now %{total}.', values),
    );
  });

  // The actions stay the same objects until the order's id, the handler or `tell` changes, so
  // callers can list them as dependencies.
  return useMemo(() => {
    async function shown(write: Written, failed: string) {
      // A failure arrives as a field of the result, not as a rejection, so it has to be checked
      // before the order is used.
      const result = await write;
      if (!result.error) return result.order;
      // If another desk has sold the order, the sale opens here, and only this text says what it lacks.
      const reason = result.order?.saleId ? undefined : describeRefusal(result.error);
      // A known reason takes the place of the general text. For CART_FIXED the toast's text says
      // that the cart can't be changed, while `failed` still tells the report which action it was.
      handleError(result, { defaultToast: reason ?? failed, sentryMessage: failed });
      // Stops the code after the await, such as the announcement of a new total, and lets the
      // caller know that nothing was written.
      throw result.error;
    }
    const send = checkoutMutations;
    return {
      /** With a `name`, the cart already shows the item while it is being added, and screen readers hear of it. */
      async addItemToOrder(item: WantedItem, name?: string) {
        const failed = name
          ? __('We couldn’t add %{name}. Try again.', { name })
          : __('The item couldn’t be added. Please try again.');
        // `whileAdding` wraps the reporting too, so the name leaves the list of items on their way
        // after a failure as well as after a success.
        const order = await whileAdding(name, shown(send.addItemToOrder({ orderId, ...item }), failed));
        if (name && order) tell('added', name, order.totalAmount);
      },
      updateOrderItem: (id: string, overrides: NonNullable<WantedItem['overrides']>) =>
        shown(
          send.updateOrderItems({ orderId, items: [{ id, overrides }] }),
          __('The item couldn’t be saved. Please try again.'),
        ),
      // The name is only for the announcement; the id decides what is removed. Callers get the
      // order as it is after the removal.
      async removeItemFromOrder(orderItemId: string, name: string) {
        const order = await shown(
          send.removeItemFromOrder({ orderId, orderItemId }),
          __('The item couldn’t be removed. Please try again.'),
        );
        if (order) tell('removed', name, order.totalAmount);
        return order;
      },
      updateCustomer: (customerId: string | null) =>
        shown(
          send.updateOrder({ orderId, customerId }),
          __('The client couldn’t be changed. Please try again.'),
        ),
      updateLocation: (locationId: string) =>
        shown(
          send.updateOrder({ orderId, locationId }),
          __('The location couldn’t be changed. Please try again.'),
        ),
      updateNote: (note: string) =>
        shown(send.updateOrder({ orderId, note }), __('The note couldn’t be saved. Please try again.')),
      // Service charges are left out of the discount unless the caller includes them.
      setDiscount: (discount: Checkout_ValueInput | null, includeServiceCharges = false) =>
        shown(
          send.setOrderDiscount({ orderId, discount, includeServiceCharges }),
          __('The discount couldn’t be saved. Please try again.'),
        ),
      addServiceCharge: (serviceChargeTemplateId: string) =>
        shown(
          send.addServiceCharge({ orderId, serviceChargeTemplateId }),
          __('The service charge couldn’t be added. Please try again.'),
        ),
      // Both rates are sent each time, so a caller that changes one has to pass the other as it
      // stands.
      updateServiceCharge: (serviceChargeId: string, rates: { flatRate: string; percentageRate: string }) =>
        shown(
          send.updateServiceCharge({ orderId, serviceChargeId, ...rates }),
          __('The service charge couldn’t be saved. Please try again.'),
        ),
      removeServiceCharge: (serviceChargeId: string) =>
        shown(
          send.removeServiceCharge({ orderId, serviceChargeId }),
          __('The service charge couldn’t be removed. Please try again.'),
        ),
      removeOrderIntendedTransaction: (intendedTransactionId: string) =>
        shown(
          send.removeOrderIntendedTransaction({ orderId, intendedTransactionId }),
          __('The payment couldn’t be removed. Please try again.'),
        ),
      // Takes a terminal object but uses only its id, renamed to fit the mutation's input.
      requestTerminalTip: ({ id: terminalId }: { id: string }, paymentMethodId: string) =>
        shown(
          send.requestTerminalTip({ orderId, terminalId, paymentMethodId }),
          __('We couldn’t ask for a tip on the terminal. Please try again.'),
        ),
      // Sends only the order's id, since the other actions have each written their own change
      // already.
      keepOrder: () =>
        shown(send.keepOrder({ orderId }), __('The draft couldn’t be saved. Please try again.')),
    };
  }, [orderId, handleError, tell]);
}
