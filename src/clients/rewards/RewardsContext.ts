import { createContext, use } from 'react';

interface Rewards {
  /** An existing reward is being edited. */
  isEdit: boolean;
  /** Whether the reward costs points. */
  isForPoints: boolean;
}

export const RewardsContext = createContext<Rewards | null>(null);

export function useRewardsContext() {
  const rewards = use(RewardsContext);
  if (!rewards) throw new Error('`useRewardsContext` is used outside of the `RewardsContext.Provider`');
  return rewards;
}
