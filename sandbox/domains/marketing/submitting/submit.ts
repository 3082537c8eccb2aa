// From the payment to the last text message.
import type { Campaign } from '#sandbox/domains/marketing/campaigns/model.ts';
import type { Visit } from '#sandbox/http/Visit.ts';
import { isReachableBySms } from '#sandbox/engines/clientSegments/members.ts';
import { giveOffer } from '#sandbox/engines/giveOffer.ts';
import { languageFor, wordsIn } from '#sandbox/engines/words.ts';
import type { Client } from '#sandbox/model/clients.ts';
import type { World } from '#sandbox/world/World.ts';
import { CAMPAIGN_TYPE as TYPE } from '#src/marketing/wire.ts';
import { messageWith } from './message.ts';
import { textFor, variablesOf } from './variables.ts';

const REVIEW_TAKES = 30_000;

/** Whoever has paid for it may have signed out or left the team since. */
function sendTexts(world: World, campaign: Campaign) {
  const { tables } = world;
  const workspace = tables.businesses.need(campaign.businessId);
  const variables = variablesOf({ workspace, words: wordsIn(languageFor(undefined, workspace)) });
  const reached: Client[] = [];
  for (const recipient of tables.recipientsOfCampaign(campaign.id)) {
    const client = tables.clients.need(recipient.clientId);
    // Since the payment somebody may have had enough.
    if (!isReachableBySms(client)) {
      tables.campaignRecipients.remove(recipient.id);
      continue;
    }
    const link = world.addressOf(`/c/${recipient.id}`);
    world.send({
      kind: 'text',
      to: client.mobileNumber!,
      text: messageWith({ workspace }, textFor(client, campaign.smsBody, variables), link),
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
  awaitSending(world, campaign);
  return campaign;
}

export function awaitSending(world: World, { id, scheduledAt, approvedAt }: Campaign) {
  world.clock.after(Date.parse(scheduledAt!) - world.clock.milliseconds, () => {
    const now = world.tables.campaigns.get(id);
    if (now?.state === 'submitted' && now.approvedAt === approvedAt) sendTexts(world, now);
  });
}
