import { refundCharge } from '#sandbox/engines/platform/platformCharges.ts';
import { Refusal } from '#sandbox/http/answers.ts';
import type { Visit } from '#sandbox/http/Visit.ts';
import type { World } from '#sandbox/world/World.ts';
import type { Campaign } from '#sandbox/model/campaigns.ts';

export const tell = ({ world }: Visit, { id, businessId }: Campaign, areGone = false) =>
  world.publish({ table: 'campaigns', businessId, ids: [id], areGone });

export function ownDraft(visit: Visit, id: string | undefined) {
  visit.demand('MARKETING');
  const campaign = visit.own(visit.tables.campaigns, id);
  if (campaign.state !== 'draft') throw new Refusal(409, 'You can only change drafts.');
  return campaign;
}

/** It becomes a draft again, for the time that was chosen, and what it cost comes back. */
export function callOff(world: World, { id, scheduledAt, approvedAt }: Campaign) {
  const { tables } = world;
  for (const recipient of tables.recipientsOfCampaign(id)) tables.campaignRecipients.remove(recipient.id);
  refundCharge(world, { purpose: 'campaign', subjectId: id });
  return tables.campaigns.change(id, {
    state: 'draft',
    scheduledAt: scheduledAt === approvedAt ? null : scheduledAt,
    approvedAt: null,
  });
}

/** A draft of one's own, with everything but when it goes out. It gives its clients an offer of their own, too. */
export const copyOf = ({ tables, world, employee }: Visit, original: Campaign): Campaign => ({
  ...original,
  id: tables.campaigns.newId(original.businessId),
  state: 'draft',
  scheduledAt: null,
  approvedAt: null,
  isSent: undefined,
  offerKey: undefined,
  offerEndedAt: undefined,
  createdById: employee.id,
  createdAt: world.clock.now().toString(),
});
