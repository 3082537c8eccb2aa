/*
 * Raises a recipient's stored reaction when a message gets further than before, and tells the
 * pages that show the campaign.
 */
import type { World } from '#sandbox/world/World.ts';
import type { CampaignRecipient } from '#sandbox/model/campaigns.ts';
import { hasGoneOut } from './results.ts';

const MINUTE = 60_000;
const STEPS: readonly CampaignRecipient['reaction'][] = ['sent', 'delivered', 'opened', 'clicked'];

/** Records how far a message got with a client. Returns its campaign, or nothing for an unknown recipient. */
export function react(
  world: World,
  recipientId: string | undefined,
  reaction: CampaignRecipient['reaction'],
) {
  const { tables, clock } = world;
  const recipient = tables.campaignRecipients.get(recipientId);
  const campaign = tables.campaigns.get(recipient?.campaignId);
  if (!recipient || !campaign || !hasGoneOut(campaign, clock.milliseconds)) return undefined;
  // Only a later step is stored: an opening reported after a click changes nothing, but still
  // returns the campaign and client.
  if (STEPS.indexOf(reaction) > STEPS.indexOf(recipient.reaction)) {
    // Whole minutes since sending, rounded down, so that the reaction never lies in the future.
    const after = Math.floor((clock.milliseconds - Date.parse(campaign.scheduledAt!)) / MINUTE);
    tables.campaignRecipients.change(recipient.id, { reaction, after });
    world.publish({ table: 'campaigns', businessId: campaign.businessId, ids: [campaign.id] });
  }
  return { campaign, client: tables.clients.need(recipient.clientId) };
}
