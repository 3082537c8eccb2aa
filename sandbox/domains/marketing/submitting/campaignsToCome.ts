import type { Campaign } from '#sandbox/domains/marketing/campaigns/model.ts';
import { dependent } from '#sandbox/engines/dependents.ts';
import type { World } from '#sandbox/world/World.ts';
import { offeredIn } from './brokenPromises.ts';

/** Campaigns that are paid for and promise something, but haven't gone out yet. */
function campaignsWith(
  { tables, clock }: World,
  businessId: string,
  isPromisedIn: (campaign: Campaign) => boolean,
) {
  const names = tables
    .campaignsOf(businessId)
    .filter(
      ({ state, scheduledAt }) => state === 'submitted' && Date.parse(scheduledAt ?? '') > clock.milliseconds,
    )
    .filter(isPromisedIn)
    .map(({ title, campaignType }) => title || campaignType);
  return dependent('CAMPAIGNS_TO_COME', names.length, { names });
}

export const dependentsOfVoucher = (world: World, { id, businessId }: { id: string; businessId: string }) =>
  campaignsWith(world, businessId, ({ voucher }) => voucher?.voucherTemplateIds.includes(id) ?? false);

/** For variants ("spl12") and bundles ("p3") that are about to go. */
export const campaignsOffering = (world: World, businessId: string, ids: readonly string[]) =>
  campaignsWith(world, businessId, (campaign) => offeredIn(campaign).some((id) => ids.includes(id)));
