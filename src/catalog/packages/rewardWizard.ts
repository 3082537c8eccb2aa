/*
 * Holds what the steps of the reward wizard share: the words of its route, its step names, the
 * draft and the context that carries it. A provider supplies the draft with `change` and `apply`,
 * and the steps reach them through `useRewardWizardContext`.
 */
import { createContext, use } from 'react';
import { modalRoutePath } from '#src/core/routing/modalUrl.ts';
import type { Benefit } from './packageForm.ts';

export const REWARD_WIZARD_ROUTE = 'reward-wizard';
export const REWARD_WIZARD_PARAM = 'rewardId';
export const NEW_REWARD = 'create';

export const REWARD_WIZARD_STEP = {
  SELECT_REWARD_TYPE: 'select-reward-type',
  CONFIGURE_REWARD: 'configure-reward',
  INCLUDED_SERVICES: 'included-services',
  INCLUDED_PRODUCTS: 'included-products',
} as const;

export const rewardWizardExitPath = () => modalRoutePath(`${REWARD_WIZARD_ROUTE}/:${REWARD_WIZARD_PARAM}`);

/**
 * Cuts off what follows the first match of the wizard's route and `step`. With the step 'create',
 * '/a/reward-wizard/create/configure-reward' becomes '/a/reward-wizard/create'; a path without
 * these words is returned unchanged.
 */
export function cutPathAfterRewardStep(path: string, step: string) {
  const words = `${REWARD_WIZARD_ROUTE}/${step}`;
  return path.includes(words) ? path.slice(0, path.indexOf(words)) + words : path;
}

/** A benefit while it is typed. */
export interface BenefitDraft extends Omit<Benefit, 'quantity'> {
  /**
   * Text, so that the field can be empty while the user types; it becomes a number or null when
   * the benefit is applied.
   */
  quantity: string;
  isUnlimited: boolean;
}

interface RewardWizard {
  draft: BenefitDraft;
  isNew: boolean;
  change: (values: Partial<BenefitDraft>) => void;
  apply: (benefit: Benefit) => void;
}

export const RewardWizardContext = createContext<RewardWizard | null>(null);

/**
 * Throws outside a provider, so callers get a wizard that is never null.
 */
export function useRewardWizardContext() {
  const wizard = use(RewardWizardContext);
  if (!wizard) throw new Error('useRewardWizardContext must be used within RewardWizardContext.Provider');
  return wizard;
}
