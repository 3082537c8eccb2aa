/*
 * Shows one campaign of a list as a card with picture, title, channel and date, status, two
 * figures and a menu. The row gets just an id and reads campaign, statistics and revenue from the
 * store separately, so it can already appear while the figures are absent and show a dash for
 * them.
 */
import type { ReactNode } from 'react';
import { useSelector } from 'react-redux';
import type { StoreState } from '#src/core/store/store.ts';
import { Tag } from '#src/design-system/badges/Tag.tsx';
import { SelectableCard } from '#src/design-system/card/SelectableCard.tsx';
import { usePriceFormatter } from '#src/design-system/conventions/PriceFormatterContext.ts';
import { Skeleton } from '#src/design-system/feedback/Skeleton.tsx';
import { css } from '#src/design-system/foundations/css.ts';
import { DotCharacter } from '#src/design-system/text/DotCharacter.ts';
import { Text } from '#src/design-system/text/Text.tsx';
import { formatNumber } from '#src/localisation/numbers/formatNumber.ts';
import { campaignOverviewPath } from '#src/marketing/paths.ts';
import { __ } from '#src/marketing/texts.ts';
import { CAMPAIGN_STATUS as STATUS } from '#src/marketing/wire.ts';
import type { MenuAction } from '#src/shared-ui/actions-menu/ActionListDropdown.tsx';
import { ActionsMenu } from '#src/shared-ui/actions-menu/ActionsMenu.tsx';
import { type BlastMarketingCampaign, campaignSelectors } from './campaignModels.ts';
import { CampaignPicture } from './CampaignPicture.tsx';
import { campaignTitle, getCampaignChannelLabel, STATUS_LOOKS } from './campaignWords.ts';
import { useCampaignDate } from './useCampaignDate.ts';
import { wizardPathOf } from './wizardKinds.ts';

/**
 * The zero minimum lets the middle column shrink below the width of its text; otherwise a long
 * title would push the menu out instead of ending in an ellipsis.
 */
const row = css({
  display: 'grid',
  gridTemplateColumns: '[auto minmax(0, 1fr) auto]',
  alignItems: 'center',
  gap: '150',
  minHeight: '[72px]',
  paddingBlock: '150',
  paddingInline: '200',
});
/**
 * The four laptop columns belong to the four children in order: title block, status, recipients,
 * revenue. A child added or removed needs a change here too.
 */
const words = css({
  display: 'grid',
  gridTemplateColumns: 'minmax(0, 1fr)',
  gap: '50',
  alignItems: 'center',
  laptop: { gridTemplateColumns: '[minmax(0, 1fr) 128px 88px 112px]', gap: '200' },
});
/**
 * Figures are hidden below the laptop width, where the words stand in a single column.
 */
const figure = css({ display: 'none', laptop: { display: 'grid', justifyItems: 'end' } });
const status = css({ display: 'flex' });

const Figure = ({ label, children }: { label: string; children: ReactNode }) => (
  <div className={figure}>
    <Text font="body-s-semibold" noWrap>
      {children}
    </Text>
    <Text font="body-xs-regular" color="neutralFaded" noWrap>
      {label}
    </Text>
  </div>
);

interface BlastCampaignRowProps {
  campaignId: string;
  /**
   * Called during render with the campaign from the store, and not at all while the campaign is
   * missing.
   */
  actionsOf: (campaign: BlastMarketingCampaign) => readonly MenuAction[];
}

export function BlastCampaignRow({ campaignId, actionsOf }: BlastCampaignRowProps) {
  const { formatPrice } = usePriceFormatter();
  const dateOf = useCampaignDate();
  const campaign = useSelector((state: StoreState) =>
    campaignSelectors.getBlastMarketingCampaignOrUndefined(state, campaignId),
  );
  const stats = useSelector((state: StoreState) =>
    campaignSelectors.getBlastMarketingCampaignStatsOrUndefined(state, campaignId),
  );
  const revenue = useSelector((state: StoreState) =>
    campaignSelectors.getBlastMarketingCampaignRevenueOrUndefined(state, campaignId),
  );
  // Has to stay below the hooks, which React needs in the same order in every render, also when
  // the campaign appears or goes away.
  if (!campaign) return null;

  const title = campaignTitle(campaign);
  const actions = actionsOf(campaign);
  // A draft opens in its wizard instead of the overview, and its recipients show a dash even if
  // statistics exist. For other campaigns the dash depends on the statistics being absent, so a
  // count of 0 is still shown as a number.
  const isDraft = campaign.status === STATUS.DRAFT;
  // A status without a look gets no tag, but its cell stays, so the figures keep their columns.
  const look = STATUS_LOOKS[campaign.status];
  // An empty label is filtered out below before joining, so no separator stands alone beside the
  // date.
  const channel = getCampaignChannelLabel(campaign.channel, campaign.multichannelSupport, campaign.status);
  return (
    <SelectableCard
      aria-label={title}
      qaType={`campaign-${campaignId}`}
      linkTo={isDraft ? wizardPathOf(campaign) : campaignOverviewPath(campaignId)}
    >
      <div className={row}>
        <CampaignPicture campaign={campaign} size="l" />
        <div className={words}>
          <div>
            <Text font="body-s-semibold" overflow="ellipsis">
              {title}
            </Text>
            <Text font="body-xs-regular" color="neutralFaded" overflow="ellipsis">
              {[channel, dateOf(campaign)].filter(Boolean).join(DotCharacter)}
            </Text>
          </div>
          <div className={status}>{look && <Tag variant={look.variant}>{look.label()}</Tag>}</div>
          <Figure label={__('Recipients')}>{isDraft || !stats ? '–' : formatNumber(stats.sentTo)}</Figure>
          <Figure label={__('Revenue')}>
            {revenue ? formatPrice({ price: revenue.sales, subunit: true }) : '–'}
          </Figure>
        </div>
        <ActionsMenu label={title} actions={actions} />
      </div>
    </SelectableCard>
  );
}

/**
 * The height is close to the row's minimum of 72px, so little moves when a row takes this place.
 */
export const BlastCampaignRowSkeleton = () => <Skeleton height={74} css={{ borderRadius: 'l' }} />;
