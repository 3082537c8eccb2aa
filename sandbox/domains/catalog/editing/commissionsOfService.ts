// The team's commissions as one service sees them: what each of its variants earns.
import { statusOf } from '#sandbox/engines/wages/commissionCampaigns.ts';
import type { CommissionCampaign } from '#sandbox/model/commissions.ts';
import { COMMISSION_RATE_TYPES, type CommissionItem, type CommissionRate } from '#src/team/wire.ts';

interface Rate {
  type: string;
  value: string;
}

export interface CommissionOverride {
  servicePricingLevelId: string;
  commissionType: string;
  rate?: Rate | null;
}

const { FIXED, PERCENTAGE } = COMMISSION_RATE_TYPES;

const toRate = (rate: CommissionRate | null): Rate | null =>
  rate && { type: rate.rateType === FIXED ? 'FIXED' : 'PERCENTAGE', value: rate.value };

/**
 * An override without a rate is kept as an item with a null commission. That differs from having
 * no item, where the variant falls under the campaign's general rate.
 */
export const toCommissionItem = (itemId: string, { rate }: CommissionOverride): CommissionItem => ({
  group: 'SERVICES',
  itemId,
  fixedCommission: rate ? { rateType: rate.type === 'FIXED' ? FIXED : PERCENTAGE, value: rate.value } : null,
});

/** "NONE" when no variant earns anything. */
export function campaignFor(campaign: CommissionCampaign, levelIds: readonly string[], today: string) {
  const own = campaign.items.filter(({ group, itemId }) => group === 'SERVICES' && levelIds.includes(itemId));
  // "NONE" needs an item for each variant, all without a commission. With two variants and one
  // such item the type is still "FIXED", because the other variant follows the campaign. The
  // length check also matters because every holds for an empty list.
  const earnsNothing =
    own.length > 0 && own.length === levelIds.length && own.every((one) => !one.fixedCommission);
  return {
    ...campaign,
    campaignId: campaign.id,
    scheduledStatus: statusOf(campaign, today),
    commissionType: earnsNothing ? 'NONE' : own.length ? 'FIXED' : campaign.commissionType,
    rate: toRate(campaign.fixedCommission),
    overrides: own.map(({ itemId: servicePricingLevelId, fixedCommission }) => ({
      servicePricingLevelId,
      commissionType: fixedCommission ? 'FIXED' : 'NONE',
      rate: toRate(fixedCommission),
    })),
  };
}
