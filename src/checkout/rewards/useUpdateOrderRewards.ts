import { useState } from 'react';
import { checkoutMutations } from '#src/checkout/data/checkoutMutations.ts';
import { useCheckoutErrorHandler } from '#src/checkout/data/useCheckoutErrorHandler.ts';
import { __ } from '#src/checkout/texts.ts';

interface OrderRewards {
  orderId: string;
  rewards: readonly { id: string; orderItemsIds?: string[] }[];
}

/** Sets the order's rewards to exactly these. If that fails, it shows an error and rejects. */
export function useUpdateOrderRewards() {
  const [isSubmitting, setSubmitting] = useState(false);
  const { handleError } = useCheckoutErrorHandler();

  async function updateOrderRewards({ orderId, rewards }: OrderRewards) {
    setSubmitting(true);
    const result = await checkoutMutations
      .updateOrderRewards({
        orderId,
        rewards: rewards.map(({ id, orderItemsIds = [] }) => ({ id, orderItemsIds })),
      })
      .finally(() => setSubmitting(false));
    handleError(result, {
      defaultToast: __('Could not update order rewards'),
      sentryMessage: 'Could not update order rewards',
    });
    if (result.error) throw result.error;
  }
  return { isSubmitting, updateOrderRewards };
}
