import { useState } from 'react';
import { checkoutMutations, readOrderInTurn } from '#src/checkout/data/checkoutMutations.ts';
import { useCheckoutErrorHandler } from '#src/checkout/data/useCheckoutErrorHandler.ts';
import { __ } from '#src/checkout/texts.ts';

interface OrderRewards {
  orderId: string;
  rewards: readonly { id: string; orderItemsIds?: string[] }[];
}

const setRewards = ({ orderId, rewards }: OrderRewards) =>
  checkoutMutations.updateOrderRewards({
    orderId,
    rewards: rewards.map(({ id, orderItemsIds = [] }) => ({ id, orderItemsIds })),
  });

/** Rewards that a colleague has chosen or removed in the meantime stay that way. */
async function changeReward(orderId: string, rewardId: string, isChosen: boolean) {
  const { data, error } = await readOrderInTurn(orderId);
  if (!data?.order) return { error: error ?? new Error('There is no such order.') };
  const others = data.order.availableRewards.filter(({ id, selected }) => selected && id !== rewardId);
  return setRewards({
    orderId,
    rewards: [...others.map(({ id }) => ({ id })), ...(isChosen ? [{ id: rewardId }] : [])],
  });
}

/** If a change fails, it shows an error and rejects. */
export function useUpdateOrderRewards() {
  const [isSubmitting, setSubmitting] = useState(false);
  const { handleError } = useCheckoutErrorHandler();

  async function settle(write: Promise<{ error?: unknown }>) {
    setSubmitting(true);
    const result = await write.finally(() => setSubmitting(false));
    handleError(result, {
      defaultToast: __('Could not update order rewards'),
      sentryMessage: 'Could not update order rewards',
    });
    if (result.error) throw result.error;
  }
  return {
    isSubmitting,
    /** Sets the order's rewards to exactly these. */
    updateOrderRewards: (rewards: OrderRewards) => settle(setRewards(rewards)),
    chooseReward: (orderId: string, rewardId: string, isChosen = true) =>
      settle(changeReward(orderId, rewardId, isChosen)),
  };
}
