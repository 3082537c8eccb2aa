import type { Visit } from '#sandbox/http/Visit.ts';
import { awaitSending } from './submitting/submit.ts';

/** Campaigns whose time came while nobody was there go out now. */
export default function takeUp({ world, tables }: Visit, leftAt: number) {
  for (const campaign of tables.campaigns.where(({ state }) => state === 'submitted'))
    if (campaign.scheduledAt && Date.parse(campaign.scheduledAt) > leftAt) awaitSending(world, campaign);
}
