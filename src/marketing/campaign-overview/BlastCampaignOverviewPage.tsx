/*
 * Shows one campaign with its title, status and tabs. The route gives the campaign's id and the
 * wanted tab; useRecord supplies the campaign, and until it is there the page shows a skeleton or
 * the failure. The selected tab is not kept in state: choosing one redirects to its path, and the
 * next render reads it back from the route. The viewport decides whether the preview is a tab of
 * its own or a card within the overview.
 */
import { CutUnknownWords } from '#src/core/routing/CutUnknownWords.tsx';
import { navigateBack, redirectTo } from '#src/core/routing/navigation.ts';
import { useRouteParams } from '#src/core/routing/useRouterLocation.ts';
import { useRecord } from '#src/core/store/useRecord.ts';
import { Tag } from '#src/design-system/badges/Tag.tsx';
import { Card } from '#src/design-system/card/Card.tsx';
import { Skeleton } from '#src/design-system/feedback/Skeleton.tsx';
import { css } from '#src/design-system/foundations/css.ts';
import { TabRail } from '#src/design-system/tab-rail/TabRail.tsx';
import { readBlastMarketingCampaign } from '#src/marketing/blast-campaigns/blastMarketingApi.ts';
import { BlastMarketingCampaign } from '#src/marketing/blast-campaigns/campaignModels.ts';
import { campaignTitle, STATUS_LOOKS } from '#src/marketing/blast-campaigns/campaignWords.ts';
import { EmailContentPreview } from '#src/marketing/email-campaign/EmailContentPreview.tsx';
import { FollowUpBanner } from '#src/marketing/follow-ups/FollowUpBanner.tsx';
import { BLAST_CAMPAIGN_PATHS, campaignOverviewPath } from '#src/marketing/paths.ts';
import { TextMessagePreview } from '#src/marketing/text-campaign/TextMessagePreview.tsx';
import { __ } from '#src/marketing/texts.ts';
import { CAMPAIGN_CHANNEL } from '#src/marketing/wire.ts';
import { LoadFailure } from '#src/shared-ui/loading/LoadFailure.tsx';
import { PageFrame, PageHead, WayBack } from '#src/shared-ui/page/PageFrame.tsx';
import { useIsCompactViewport } from '#src/shared-ui/viewport/useIsMobile.ts';
import { CampaignDetails } from './CampaignDetails.tsx';
import { CampaignRecipientsTab } from './CampaignRecipientsTab.tsx';
import { CampaignStatistics } from './CampaignStatistics.tsx';

/**
 * The keys serve twice: as the last word of the tab's path and, in this order, as the order of the
 * tabs. Renaming one breaks links that were kept.
 */
const TABS = {
  overview: () => __('Overview'),
  details: () => __('Details'),
  preview: () => __('Preview'),
  recipients: () => __('Recipients'),
};
type Tab = keyof typeof TABS;

const blocks = css({ display: 'grid', gridTemplateColumns: 'minmax(0, 1fr)', gap: '200' });
const centred = css({ display: 'flex', justifyContent: 'center' });

const isMail = ({ channel }: BlastMarketingCampaign) => channel === CAMPAIGN_CHANNEL.EMAIL;
/**
 * An email campaign may hold a text as well, which counts only while its SMS boost is enabled. For
 * other channels a text that isn't empty is enough.
 */
const hasText = (campaign: BlastMarketingCampaign) =>
  campaign.smsBody !== '' && (!isMail(campaign) || campaign.smsBoostConfiguration.enabled);
/**
 * Decides about the preview tab and the preview card alike, so neither is offered when there is
 * neither a text nor an email preset.
 */
const hasPreview = (campaign: BlastMarketingCampaign) => hasText(campaign) || campaign.emailPresetId !== null;

/**
 * Takes the whole campaign as its props, which is why callers spread it. A campaign with both an
 * email preset and a usable text shows the two previews one below the other.
 */
const Preview = (campaign: BlastMarketingCampaign) => (
  <div className={blocks}>
    {campaign.emailPresetId && (
      <EmailContentPreview campaignId={campaign.id} subject={campaign.emailSubject} />
    )}
    {hasText(campaign) && (
      <div className={centred}>
        <TextMessagePreview {...campaign} />
      </div>
    )}
  </div>
);

/**
 * Expects a tab that the page has already checked. Whatever is not named below is drawn as the
 * overview.
 */
function Content({ campaign, tab }: { campaign: BlastMarketingCampaign; tab: Tab }) {
  const isSmall = useIsCompactViewport();
  if (tab === 'details') return <CampaignDetails campaign={campaign} />;
  if (tab === 'preview') return <Preview {...campaign} />;
  if (tab === 'recipients') return <CampaignRecipientsTab campaign={campaign} />;
  // On a compact screen the preview card is left out, because the page then offers the same
  // preview as a tab.
  return (
    <div className={blocks}>
      <FollowUpBanner campaign={campaign} />
      <CampaignStatistics campaign={campaign} />
      {hasPreview(campaign) && !isSmall && (
        <Card>
          <Card.Header>{__('Preview')}</Card.Header>
          <Card.Section>
            <Preview {...campaign} />
          </Card.Section>
        </Card>
      )}
    </div>
  );
}

export default function BlastCampaignOverviewPage() {
  // The tab is whatever stands in the path, so it may be missing or unknown; it is checked against
  // the offered tabs below.
  const { campaignId = '', tab: asked } = useRouteParams();
  const isSmall = useIsCompactViewport();
  const {
    data: campaign,
    error,
    retry,
  } = useRecord(BlastMarketingCampaign, campaignId, readBlastMarketingCampaign);

  // On larger screens the message stands beside the figures.
  const tabs = (Object.keys(TABS) as Tab[]).filter(
    (tab) => tab !== 'preview' || (isSmall && campaign && hasPreview(campaign)),
  );
  // Looks among the tabs on offer, not in TABS. On a wide screen 'preview' is therefore not found
  // and becomes 'overview', as does an unknown word or none. If the window is made wider while the
  // preview is open, the page falls back in the same way.
  const tab = tabs.find((one) => one === asked) ?? 'overview';
  // Undefined until the campaign is there, so the head has no tag while loading.
  const look = campaign && STATUS_LOOKS[campaign.status];

  // The campaign is tested before the error, so once there is one to show, an error doesn't
  // replace it with the failure screen. The tab rail draws no panels itself; Content below it
  // draws the selected one.
  return (
    <PageFrame>
      <PageHead
        trail={
          <WayBack
            qaType="campaign-back-button"
            onAction={() => navigateBack(BLAST_CAMPAIGN_PATHS.LIST, { strict: true })}
          >
            {__('Blast campaigns')}
          </WayBack>
        }
        title={campaign ? campaignTitle(campaign) : __('Campaign')}
        status={look && <Tag variant={look.variant}>{look.label()}</Tag>}
      />
      {campaign ? (
        <>
          <TabRail
            aria-label={campaignTitle(campaign)}
            renderPanel="none"
            overflow={isSmall ? 'none' : 'chevron'}
            selectedKey={tab}
            onSelectionChange={(key) => redirectTo(campaignOverviewPath(campaignId, String(key)))}
          >
            {tabs.map((one) => (
              <TabRail.Tab key={one} title={TABS[one]()} />
            ))}
          </TabRail>
          <Content campaign={campaign} tab={tab} />
        </>
      ) : error ? (
        <LoadFailure error={error} headers={{ gone: __('This campaign no longer exists') }} onRetry={retry} />
      ) : (
        <div className={blocks} aria-busy data-qa="skeleton">
          <Skeleton height={40} />
          <Skeleton height={120} css={{ borderRadius: 'l' }} />
          <Skeleton height={120} css={{ borderRadius: 'l' }} />
        </div>
      )}
      <CutUnknownWords />
    </PageFrame>
  );
}
