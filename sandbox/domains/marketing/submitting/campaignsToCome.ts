import type { Campaign } from '#sandbox/domains/marketing/campaigns/model.ts';
import { nameOfCampaign } from '#sandbox/domains/marketing/campaigns/nameOfCampaign.ts';
import { dependent } from '#sandbox/http/dependents.ts';
import type { Visit } from '#sandbox/http/Visit.ts';
import { offeredIn, voucherIdsIn } from './brokenPromises.ts';

/** Campaigns that are paid for and promise something, but haven't gone out yet. */
function campaignsWith(
  { world: { clock }, tables, workspace, words }: Visit,
  isPromisedIn: (campaign: Campaign) => boolean,
) {
  const names = tables
    .campaignsOf(workspace.id)
    .filter(
      ({ state, scheduledAt }) => state === 'submitted' && Date.parse(scheduledAt ?? '') > clock.milliseconds,
    )
    .filter(isPromisedIn)
    .map((campaign) => nameOfCampaign(campaign, words));
  return dependent('CAMPAIGNS_TO_COME', names.length, { names });
}

export const dependentsOfVoucher = (visit: Visit, { id }: { id: string }) =>
  campaignsWith(visit, (campaign) => voucherIdsIn(campaign).includes(id));

/** For variants ("spl12") and bundles ("p3") that are about to go. */
export const campaignsOffering = (visit: Visit, ids: readonly string[]) =>
  campaignsWith(visit, (campaign) => offeredIn(campaign).some((id) => ids.includes(id)));
