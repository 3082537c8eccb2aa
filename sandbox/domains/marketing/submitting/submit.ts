// From the payment to the last text message.
import type { Campaign } from '#sandbox/domains/marketing/campaigns/model.ts';
import type { Visit } from '#sandbox/http/Visit.ts';
import { isReachableBySms } from '#sandbox/engines/clientSegments/members.ts';
import { giveOffer } from '#sandbox/engines/giveOffer.ts';
import type { Client } from '#sandbox/model/clients.ts';
import { CAMPAIGN_TYPE as TYPE } from '#src/marketing/wire.ts';
import { messageWith } from './message.ts';
import { textFor, variablesOf } from './variables.ts';

const REVIEW_TAKES = 30_000;

function sendTexts(visit: Visit, variables: ReturnType<typeof variablesOf>, campaign: Campaign) {
  const { tables, world } = visit;
  const reached: Client[] = [];
  for (const recipient of tables.recipientsOfCampaign(campaign.id)) {
    const client = tables.clients.need(recipient.clientId);
    // Since the payment somebody may have had enough.
    if (!isReachableBySms(client)) {
      tables.campaignRecipients.remove(recipient.id);
      continue;
    }
    const link = visit.addressOf(`/c/${recipient.id}`);
    world.send({
      kind: 'text',
      to: client.mobileNumber!,
      text: messageWith(visit, textFor(client, campaign.smsBody, variables), link),
    });
    reached.push(client);
  }
  if (campaign.campaignType === TYPE.SPECIAL_OFFER && campaign.offer)
    giveOffer(world, campaign.businessId, campaign.offer, reached);
}

/** It is looked at first. Then it goes out, at once or at its time, unless somebody has cancelled it. */
export function submit(visit: Visit, draft: Campaign, audience: readonly Client[]) {
  const { tables, world } = visit;
  const approvedAt = new Date(world.clock.milliseconds + REVIEW_TAKES).toISOString();
  const campaign = tables.campaigns.change(draft.id, {
    state: 'submitted',
    approvedAt,
    scheduledAt: draft.scheduledAt && draft.scheduledAt > approvedAt ? draft.scheduledAt : approvedAt,
  });
  for (const { id: clientId } of audience)
    tables.campaignRecipients.add({
      id: tables.campaignRecipients.newId(campaign.businessId),
      businessId: campaign.businessId,
      campaignId: campaign.id,
      clientId,
      reaction: 'delivered',
      after: 0,
    });
  awaitSending(visit, campaign);
  return campaign;
}

export function awaitSending(visit: Visit, { id, scheduledAt, approvedAt }: Campaign) {
  const { tables, world } = visit;
  // The request is over by then: what it knew is asked now.
  const variables = variablesOf(visit);
  world.clock.after(Date.parse(scheduledAt!) - world.clock.milliseconds, () => {
    const now = tables.campaigns.get(id);
    if (now?.state === 'submitted' && now.approvedAt === approvedAt) sendTexts(visit, variables, now);
  });
}
