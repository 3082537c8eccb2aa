/*
 * Draws a campaign's thumbnail at one of two sizes, falling back to a channel icon when there is
 * no image address.
 */
import { IconThumbnail } from '#src/design-system/thumbnail/IconThumbnail.tsx';
import { ImageThumbnail } from '#src/design-system/thumbnail/ImageThumbnail.tsx';
import type { BlastMarketingCampaign } from './campaignModels.ts';
import { channelIcon } from './campaignWords.ts';

interface CampaignPictureProps {
  /**
   * Just the two fields it needs, so a caller can pass a partial campaign as well.
   */
  campaign: Pick<BlastMarketingCampaign, 'channel' | 'thumbnailUrlSmall'>;
  size: 'l' | 'xl';
}

/** The picture in the campaign's message, or the icon of its channel. */
export const CampaignPicture = ({ campaign, size }: CampaignPictureProps) =>
  campaign.thumbnailUrlSmall ? (
    <ImageThumbnail size={size} src={campaign.thumbnailUrlSmall} alt="" />
  ) : (
    <IconThumbnail size={size} variant="neutral" icon={channelIcon(campaign)} />
  );
