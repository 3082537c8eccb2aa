/*
 * Draws the results of one campaign as a responsive grid of cards. Two store selectors supply the
 * figures by campaign id: one gives the counts, the other the money. Whether the money record is
 * there also decides how the counts appear: without it, the cards after the first show a dash, and
 * the first says that nothing has been sent yet. The channel decides whether opens get a card and
 * how wide the cards in the top row are.
 */
import type { ReactNode } from 'react';
import { useSelector } from 'react-redux';
import type { StoreState } from '#src/core/store/store.ts';
import { Card } from '#src/design-system/card/Card.tsx';
import { usePriceFormatter } from '#src/design-system/conventions/PriceFormatterContext.ts';
import { css, recipe } from '#src/design-system/foundations/css.ts';
import { Text } from '#src/design-system/text/Text.tsx';
import { formatNumber } from '#src/localisation/numbers/formatNumber.ts';
import { formatPercentage } from '#src/localisation/numbers/formatPercentage.ts';
import {
  type BlastMarketingCampaign,
  campaignSelectors,
} from '#src/marketing/blast-campaigns/campaignModels.ts';
import { __ } from '#src/marketing/texts.ts';
import { CAMPAIGN_CHANNEL } from '#src/marketing/wire.ts';

const grid = css({
  display: 'grid',
  gridTemplateColumns: 'minmax(0, 1fr)',
  gap: '150',
  tablet: { gridTemplateColumns: 'repeat(12, minmax(0, 1fr))', gap: '200' },
});
/**
 * Spans are parts of the twelve columns that the grid has from tablet up. A colspan of 3 gives two
 * cards a row on a tablet and four on a laptop, 4 gives three a row, and 6 gives two.
 */
const place = recipe({
  variants: {
    colspan: {
      3: { tablet: { gridColumn: 'span 6' }, laptop: { gridColumn: 'span 3' } },
      4: { tablet: { gridColumn: 'span 4' } },
      6: { tablet: { gridColumn: 'span 6' } },
    },
  },
});

interface CampaignStatCardProps {
  title: string;
  body: ReactNode;
  footer?: ReactNode;
  qaType: string;
}

const CampaignStatCard = ({ title, body, footer, qaType }: CampaignStatCardProps) => (
  <Card css={{ height: 'fullHeight' }}>
    <Card.Section css={{ display: 'grid', gap: '50' }}>
      <Text font="body-s-medium" color="neutralFaded">
        {title}
      </Text>
      <Text font="header-l-semibold" qaType={qaType}>
        {body}
      </Text>
      {footer && (
        <Text font="body-xs-regular" color="neutralFaded">
          {footer}
        </Text>
      )}
    </Card.Section>
  </Card>
);

const NOT_YET = '–';

/** What came of a campaign. Before it has gone out, only how many it is for. */
export function CampaignStatistics({ campaign }: { campaign: BlastMarketingCampaign }) {
  const { formatPrice } = usePriceFormatter();
  const stats = useSelector((state: StoreState) =>
    campaignSelectors.getBlastMarketingCampaignStatsOrUndefined(state, campaign.id),
  );
  // Undefined here is what marks a campaign as not sent yet, so a record with zero sales still
  // counts as sent and shows a price.
  const revenue = useSelector((state: StoreState) =>
    campaignSelectors.getBlastMarketingCampaignRevenueOrUndefined(state, campaign.id),
  );
  const isText = campaign.channel === CAMPAIGN_CHANNEL.SMS;
  // Text messages have no card for opens, so three cards of 4 fill the twelve columns; otherwise
  // four cards of 3 do.
  const colspan = isText ? 4 : 3;

  function reached(title: string, count: number | undefined, qaType: string) {
    // 45 clicks out of 60 recipients give 75. With no recipients the share stays undefined, which
    // avoids dividing by zero and leaves the footer out.
    const share =
      revenue && stats?.sentTo
        ? formatPercentage({ percentage: Math.round(((count ?? 0) / stats.sentTo) * 100) })
        : undefined;
    return (
      <div className={place({ colspan })}>
        <CampaignStatCard
          title={title}
          qaType={qaType}
          body={revenue ? formatNumber(count ?? 0) : NOT_YET}
          footer={share && __('%{share} of recipients', { share })}
        />
      </div>
    );
  }
  // Amounts are passed on in the currency's subunit, such as cents, so they must not be divided
  // beforehand.
  const price = (amount: number) => formatPrice({ price: amount, subunit: true });

  return (
    <div className={grid}>
      <div className={place({ colspan })}>
        <CampaignStatCard
          title={__('Sent to')}
          qaType="sent-to-statistic"
          body={formatNumber(stats?.sentTo ?? 0)}
          footer={revenue ? undefined : __('Not sent yet')}
        />
      </div>
      {reached(__('Delivered'), stats?.delivered, 'delivered-statistic')}
      {!isText && reached(__('Opened'), stats?.opened, 'opened-statistic')}
      {reached(__('Clicked'), stats?.clicked, isText ? 'clicked-by-statistic' : 'clicked-statistic')}
      <div className={place({ colspan: 6 })}>
        <CampaignStatCard
          title={__('Revenue')}
          qaType="blast-revenue"
          body={revenue ? price(revenue.sales) : NOT_YET}
          footer={__('Paid within 30 days of a click')}
        />
      </div>
      <div className={place({ colspan: 6 })}>
        <CampaignStatCard
          title={__('Appointments')}
          qaType="appointments-count"
          body={revenue ? formatNumber(stats?.appointmentsCount ?? 0) : NOT_YET}
          footer={
            revenue?.bookings
              ? __('%{amount} not paid yet', { amount: price(revenue.bookings) })
              : __('Booked within 30 days of a click')
          }
        />
      </div>
    </div>
  );
}
