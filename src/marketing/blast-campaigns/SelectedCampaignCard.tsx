/*
 * Shows one chosen campaign as a card with picture, title and completion day, and optionally a
 * button to remove it. It takes an id and reads the campaign from the store, but does not request
 * it: until something else loads that campaign, a skeleton stays in its place.
 */
import { useSelector } from 'react-redux';
import { useBusinessFormats } from '#src/core/dates/useBusinessFormats.ts';
import type { StoreState } from '#src/core/store/store.ts';
import { CloseIcon } from '#src/design-icons/CloseIcon.tsx';
import { Button } from '#src/design-system/actions/Button.tsx';
import { Card } from '#src/design-system/card/Card.tsx';
import { Skeleton } from '#src/design-system/feedback/Skeleton.tsx';
import { css } from '#src/design-system/foundations/css.ts';
import { Text } from '#src/design-system/text/Text.tsx';
import { __ } from '#src/marketing/texts.ts';
import { campaignSelectors } from './campaignModels.ts';
import { CampaignPicture } from './CampaignPicture.tsx';
import { campaignTitle } from './campaignWords.ts';

const line = { display: 'flex', alignItems: 'center', gap: '200' } as const;
/**
 * A flex item does not shrink below its content by default; without `minWidth: 0` a long title
 * would push the button aside instead of ending in an ellipsis.
 */
const words = css({ flex: '1', minWidth: '0' });

/** An earlier campaign that somebody has chosen. */
export function SelectedCampaignCard({
  campaignId,
  onRemove,
}: {
  campaignId: string;
  /**
   * Without it the card has no button and is read-only.
   */
  onRemove?: () => unknown;
}) {
  const { day } = useBusinessFormats();
  const campaign = useSelector((state: StoreState) =>
    campaignSelectors.getBlastMarketingCampaignOrUndefined(state, campaignId),
  );
  // Has to come after the hooks above, which must run on each render.
  if (!campaign) return <Skeleton height={96} css={{ borderRadius: 'l' }} />;

  // Null for a campaign that has not completed; the day is then left out.
  const { completedAt } = campaign;
  return (
    <Card qaType={`selected-campaign-id-${campaignId}`}>
      <Card.Section css={line}>
        <CampaignPicture campaign={campaign} size="xl" />
        <div className={words}>
          <Text font="body-s-semibold" overflow="ellipsis">
            {campaignTitle(campaign)}
          </Text>
          {completedAt && <Text color="neutralFaded">{day(completedAt)}</Text>}
        </div>
        {onRemove && (
          <Button variant="tertiary" icon={CloseIcon} isLabelHidden onAction={onRemove}>
            {__('Remove')}
          </Button>
        )}
      </Card.Section>
    </Card>
  );
}
