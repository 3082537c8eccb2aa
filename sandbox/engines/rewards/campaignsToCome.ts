import type { Campaign } from '#sandbox/model/campaigns.ts';
import { nameOfCampaign } from '#sandbox/engines/messages/nameOfCampaign.ts';
import { dependent } from '#sandbox/http/dependents.ts';
import type { Visit } from '#sandbox/http/Visit.ts';
import { offeredBy } from '#sandbox/engines/menu/offMenu.ts';
import { CAMPAIGN_TYPE as TYPE } from '#src/marketing/wire.ts';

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

// A campaign keeps its offer and its vouchers when somebody makes it about something else.
/** The variants ("spl12") and bundles ("p3") that a campaign's offer names. */
export const offeredIn = ({ campaignType, offer }: Campaign): readonly string[] =>
  (campaignType === TYPE.SPECIAL_OFFER && offer && offeredBy(offer)) || [];

export const voucherIdsIn = ({ campaignType, voucher }: Campaign): readonly string[] =>
  (campaignType === TYPE.VOUCHER && voucher?.voucherTemplateIds) || [];
