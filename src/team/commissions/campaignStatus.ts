// When a commission applies. "Today" is the date in the business's time zone, whatever the browser's.
import type { employeeCommissionCampaignsQuery } from '#src/core/graphql/types.ts';
import { Temporal } from '#src/core/dates/temporal.ts';

/**
 * Taken from the query's result type, so a field added to or dropped from the query changes this
 * type too.
 */
export type CommissionCampaign = employeeCommissionCampaignsQuery['employeeCommissionCampaigns'][number];
type Period = Pick<CommissionCampaign, 'validFrom' | 'validTo'>;

export type CampaignStatus = 'scheduled' | 'active' | 'deactivated';

/**
 * Comparing the strings is enough, because ISO dates sort in calendar order. Both ends are
 * inclusive: with a validTo of 2026-03-19 the campaign is still active on the 19th and deactivated
 * from the 20th. Without a validTo it never ends.
 */
function campaignStatusOn(today: string, { validFrom, validTo }: Period): CampaignStatus {
  if (today < validFrom) return 'scheduled';
  return validTo && today > validTo ? 'deactivated' : 'active';
}

const todayIn = (timeZone = 'UTC') => Temporal.Now.plainDateISO(timeZone).toString();

/** Each campaign comes with its index in the given list. */
export function splitCampaignsByStatus<Campaign extends Period>(
  campaigns: readonly Campaign[],
  timeZone?: string,
) {
  // Read once for the whole list, so that midnight can't pass between two campaigns.
  const today = todayIn(timeZone);
  // The index is taken before any filtering, or it would count places in the shorter lists.
  const entries = campaigns.map((campaign, index) => ({
    campaign,
    index,
    status: campaignStatusOn(today, campaign),
  }));
  return {
    activeCampaigns: entries
      .filter(({ status }) => status !== 'deactivated')
      .map(({ campaign, index, status }) => ({
        campaign,
        index,
        isScheduled: status === 'scheduled',
        isSameDayStart: campaign.validFrom === today,
      })),
    deactivatedCampaigns: entries
      .filter(({ status }) => status === 'deactivated')
      .map(({ campaign, index }) => ({ campaign, index })),
  };
}
