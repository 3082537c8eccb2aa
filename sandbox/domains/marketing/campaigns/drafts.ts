import { Refusal } from '#sandbox/http/answers.ts';
import type { Visit } from '#sandbox/http/Visit.ts';
import type { Campaign } from './model.ts';

export const tell = ({ world }: Visit, { id, businessId }: Campaign, areGone = false) =>
  world.publish({ table: 'campaigns', businessId, ids: [id], areGone });

export function ownDraft(visit: Visit, id: string | undefined) {
  visit.demand('MARKETING');
  const campaign = visit.own(visit.tables.campaigns, id);
  if (campaign.state !== 'draft') throw new Refusal(409, 'Only a draft can be changed.');
  return campaign;
}

/** A draft of one's own, with everything but when it goes out. */
export const copyOf = ({ tables, world, employee }: Visit, original: Campaign): Campaign => ({
  ...original,
  id: tables.campaigns.newId(original.businessId),
  state: 'draft',
  scheduledAt: null,
  approvedAt: null,
  createdById: employee.id,
  createdAt: world.clock.now().toString(),
});
