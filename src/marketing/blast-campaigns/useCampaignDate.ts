import { useBusinessFormats } from '#src/core/dates/useBusinessFormats.ts';
import { CAMPAIGN_STATUS as STATUS } from '#src/marketing/wire.ts';
import type { BlastMarketingCampaign } from './campaignModels.ts';

/** When it went out or will; a draft was begun then. */
export function useCampaignDate() {
  const { day, dayCommaTime } = useBusinessFormats();
  return ({ status: stands, createdAt, scheduledAt, completedAt }: BlastMarketingCampaign) => {
    if (stands === STATUS.DRAFT || !scheduledAt) return day(createdAt);
    return completedAt ? day(completedAt) : dayCommaTime(scheduledAt, 'auto');
  };
}
