import type { Visit } from '#sandbox/http/Visit.ts';
import { Errand } from '#sandbox/takeUpWork.ts';
import { awaitSending } from './submitting/submit.ts';

/** Campaigns whose time came while nobody was there go out now. */
export default function takeUp(visit: Visit, leftAt: number) {
  const { campaigns, employees } = visit.tables;
  for (const campaign of campaigns.where(({ state }) => state === 'submitted')) {
    const accountId = employees.get(campaign.createdById)?.accountId;
    if (accountId && campaign.scheduledAt && Date.parse(campaign.scheduledAt) > leftAt)
      awaitSending(new Errand(visit, { accountId, businessId: campaign.businessId }), campaign);
  }
}
