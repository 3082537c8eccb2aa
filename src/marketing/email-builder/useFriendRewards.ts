import { useGatewayQuery } from '#src/core/graphql/gatewayHooks.ts';
import { __ } from '#src/marketing/texts.ts';
import { createBlock } from './blockKinds.ts';
import type { KnownBlockType } from './emailDocument.ts';
import { friendRewards } from './friendRewards.graphql.ts';

/** Whether clients and the friends whom they bring both get a reward. Undefined until it is known. */
export function useFriendRewards(): boolean | undefined {
  const [{ data }] = useGatewayQuery({ query: friendRewards });
  const program = data?.loyaltyReferralsSetting;
  if (!data) return undefined;
  return (
    program?.status === 'ACTIVE' &&
    program.refereeRewardTemplate !== null &&
    program.referrerRewardTemplates.length > 0
  );
}

/** Makes a block that promises a reward only if there is one. */
export function useNewBlock() {
  const areRewarded = useFriendRewards();
  return (type: KnownBlockType) =>
    type === 'referral' && areRewarded
      ? createBlock(type, { bodyText: __('Share your personal link, and you both get a reward.') })
      : createBlock(type);
}
