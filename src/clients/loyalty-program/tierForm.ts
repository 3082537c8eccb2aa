import { __ } from '#src/clients/texts.ts';
import { REWARD_USAGE_LIMIT, type TierColour } from '#src/clients/wire.ts';
import type { LoyaltyTiersSettingOverviewQuery } from '#src/core/graphql/types.ts';

type TiersSetting = NonNullable<LoyaltyTiersSettingOverviewQuery['loyaltyTiersSetting']>;
export type Tier = TiersSetting['tierDefinitions'][number];
export type TierReward = Tier['rewardTemplates'][number];

export interface TierFormValues {
  name: string;
  goal: string;
  colour: TierColour;
  /** A line of text each. */
  perks: string[];
  rewardTemplatesIds: string[];
  isDefault: boolean;
  calculationType: string;
}

const NEW_TIER: TierFormValues = {
  name: '',
  goal: '1',
  colour: 'AMETHYST',
  perks: [],
  rewardTemplatesIds: [],
  isDefault: false,
  calculationType: 'BASED_ON_POINTS',
};

export const toTierValues = (tier: Tier | undefined): TierFormValues =>
  tier
    ? {
        ...NEW_TIER,
        name: tier.name,
        goal: String(tier.goal),
        colour: tier.colour as TierColour,
        perks: tier.perks.map(({ text }) => text),
        rewardTemplatesIds: tier.rewardTemplates.map(({ id }) => id),
        isDefault: tier.isDefault,
      }
    : NEW_TIER;

export const toTierInput = ({ name, goal, perks, ...rest }: TierFormValues) => ({
  ...rest,
  name: name.trim(),
  goal: Number(goal),
  perks: perks.map((perk) => perk.trim()).filter(Boolean),
});

/** Two tiers at the same goal would leave open which one a client is in. */
export const checkGoal =
  (others: readonly Tier[]) =>
  ({ goal }: Pick<TierFormValues, 'goal'>) =>
    others.some((tier) => goal !== '' && tier.goal === Number(goal))
      ? { goal: __('Another tier already requires this number of points') }
      : {};

/**
 * The value of a tier's reward and how often it can be used. Only discounts have a value and a limited number of uses.
 */
export const summarizeReward = (reward: TierReward) => ({
  type: reward.type,
  name: reward.name,
  value:
    'amountValue' in reward
      ? reward.amountValue
      : 'percentageValue' in reward
        ? reward.percentageValue
        : undefined,
  usageLimit: 'usageLimit' in reward ? reward.usageLimit : REWARD_USAGE_LIMIT.SINGLE_USAGE,
});
