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

// Each change starts from what the one before has stored.
let lastChange: Promise<unknown> = Promise.resolve();
function changeInTurn(...change: Parameters<typeof changeReward>) {
  const start = () => changeReward(...change);
  const changed = lastChange.then(start, start);
  lastChange = changed;
  return changed;
}

/** If a write fails, it shows an error and rejects. */
function useRewardWrites() {
  const [running, setRunning] = useState(0);
  const { handleError } = useCheckoutErrorHandler();

  async function settle(write: Promise<{ error?: unknown }>) {
    setRunning((count) => count + 1);
    const result = await write.finally(() => setRunning((count) => count - 1));
    handleError(result, {
      defaultToast: __('Could not update order rewards'),
      sentryMessage: 'Could not update order rewards',
    });
    if (result.error) throw result.error;
  }
  return { isSubmitting: running > 0, settle };
}

/** Sets the order's rewards to exactly these. For a single one there is `useChooseReward`. */
export function useUpdateOrderRewards() {
  const { isSubmitting, settle } = useRewardWrites();
  return { isSubmitting, updateOrderRewards: (rewards: OrderRewards) => settle(setRewards(rewards)) };
}

export function useChooseReward() {
  const { isSubmitting, settle } = useRewardWrites();
  return {
    isSubmitting,
    chooseReward: (orderId: string, rewardId: string, isChosen = true) =>
      settle(changeInTurn(orderId, rewardId, isChosen)),
  };
}
