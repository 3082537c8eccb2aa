/*
 * Offers one follow-up for a campaign, or renders nothing. The reach from the store goes into
 * `followUpsOf`, the first action it returns picks an entry of `FOLLOW_UPS`, and that entry
 * supplies the text, the button and the click.
 */
import { useState } from 'react';
import { useSelector } from 'react-redux';
import type { StoreState } from '#src/core/store/store.ts';
import {
  type BlastMarketingCampaign,
  campaignSelectors,
} from '#src/marketing/blast-campaigns/campaignModels.ts';
import { ActionBanner } from '#src/shared-ui/banners/ActionBanner.tsx';
import {
  acknowledgeUpsellingBanner,
  FOLLOW_UPS,
  followUpsOf,
  isUpsellingBannerAcknowledged,
} from './followUps.ts';

/** Suggests a follow-up for a campaign that has gone out. Anyone who closes the banner never sees it again. */
export function FollowUpBanner({ campaign }: { campaign: BlastMarketingCampaign }) {
  const stats = useSelector((state: StoreState) =>
    campaignSelectors.getBlastMarketingCampaignStatsOrUndefined(state, campaign.id),
  );
  const [action] = followUpsOf(campaign, stats?.potentialReach);
  const bannerId = `${campaign.id}-${action}`;
  // Holds the id of the closed banner, not a flag, so a banner with another id still shows when
  // the campaign changes or arriving stats put another action first.
  const [closed, setClosed] = useState<string>();
  if (!action || closed === bannerId || isUpsellingBannerAcknowledged(bannerId)) return null;

  const followUp = FOLLOW_UPS[action];
  const reach = stats?.potentialReach ?? 0;
  return (
    <ActionBanner
      rounded
      disableSafeArea
      qaType="campaign-follow-up"
      text={followUp.offer(reach)}
      buttonText={followUp.label()}
      onAction={() => followUp.open(campaign, reach)}
      onClose={() => {
        // Storing the id causes no render by itself; `setClosed` does, and so hides the banner at
        // once.
        acknowledgeUpsellingBanner(bannerId);
        setClosed(bannerId);
      }}
    />
  );
}
