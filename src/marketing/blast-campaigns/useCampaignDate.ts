import { useBusinessFormats } from '#src/core/dates/useBusinessFormats.ts';
import { CAMPAIGN_STATUS as STATUS } from '#src/marketing/wire.ts';
import type { BlastMarketingCampaign } from './campaignModels.ts';

/** When the campaign went out or will go out; for a draft, when it was begun. */
export function useCampaignDate() {
  const { day, dayCommaTime } = useBusinessFormats();
  return ({ status: stands, createdAt, scheduledAt, completedAt }: BlastMarketingCampaign) => {
    if (stands === STATUS.DRAFT || !scheduledAt) return day(createdAt);
    return completedAt ? day(completedAt) : dayCommaTime(scheduledAt, 'auto');
  };
}
