/*
 * Lists the facts about a campaign as pairs of title and value. CampaignDetails takes the campaign
 * from its caller and the offer, voucher and statistics from the store by campaign id, then leaves
 * out each fact that has no value. Names of services and vouchers are not part of the campaign, so
 * two small components load and look them up from ids. They are mounted only if the campaign has
 * an offer or a voucher, so other campaigns don't cause those reads.
 */
import type { ReactNode } from 'react';
import { useSelector } from 'react-redux';
import { offerItemFilters } from '#src/catalog/shared/offerItemFilters.ts';
import { getAllOffers, useServiceOptionGroups } from '#src/catalog/shared/useServiceOptionGroups.ts';
import { vouchersApi } from '#src/catalog/shared/vouchersApi.ts';
import { voucherTemplateSelectors } from '#src/catalog/shared/voucherSelectors.ts';
import { useBusinessFormats } from '#src/core/dates/useBusinessFormats.ts';
import { useLoadOnMount } from '#src/core/hooks/useLoadOnMount.ts';
import type { StoreState } from '#src/core/store/store.ts';
import { Card } from '#src/design-system/card/Card.tsx';
import { DescriptionList } from '#src/design-system/description-list/DescriptionList.tsx';
import { formatNumber } from '#src/localisation/numbers/formatNumber.ts';
import { formatPercentage } from '#src/localisation/numbers/formatPercentage.ts';
import { comma } from '#src/localisation/texts/comma.ts';
import {
  type BlastMarketingCampaign,
  campaignSelectors,
} from '#src/marketing/blast-campaigns/campaignModels.ts';
import {
  getAudienceLabel,
  getCampaignChannelLabel,
  getCampaignTypeLabel,
} from '#src/marketing/blast-campaigns/campaignWords.ts';
import { PaymentMethodDetail } from '#src/marketing/blast-campaigns/PaymentMethodDetail.tsx';
import { __ } from '#src/marketing/texts.ts';
import type { OfferConfiguration, VoucherConfiguration } from '#src/marketing/wire.ts';

/**
 * Stands in for names that are still loading, so that the row is not blank.
 */
const WAITING = '…';

/** The services that an offer covers, by name. */
function OfferedServices({ offer }: { offer: OfferConfiguration }) {
  // The hooks run before the check for allServices, since React needs the same hooks in the same
  // order on each render.
  const { isLoading } = useServiceOptionGroups();
  // Pricing levels and packages are numbered separately, so a prefix tells them apart in the one
  // list: level 7 becomes 'spl7' and package 7 becomes 'p7'.
  const covered = offerItemFilters.includeOnlySplsFromList([
    ...offer.includedServicePricingLevelIds.map((id) => `spl${id}`),
    ...offer.includedPackageIds.map((id) => `p${id}`),
  ]);
  const names = covered(useSelector(getAllOffers)).map(({ name }) => name);
  if (offer.allServices) return __('All services');
  // The Set shows a name once even if several covered items share it, as pricing levels of one
  // service may.
  return isLoading ? WAITING : [...new Set(names)].join(comma());
}

function PromotedVouchers({ voucherTemplateIds }: VoucherConfiguration) {
  const { loading } = useLoadOnMount(() => vouchersApi.readVoucherTemplatesList());
  const vouchers = useSelector(voucherTemplateSelectors.getVoucherTemplatesList);
  const names = vouchers.filter(({ id }) => voucherTemplateIds.includes(id)).map(({ name }) => name);
  // Names that are in the store already are shown at once, even while the list is being read
  // again. The sign for waiting appears only if there is nothing to show yet.
  return loading && !names.length ? WAITING : names.join(comma());
}

/**
 * Two items share a row from tablet width up; below that each takes the full twelve columns.
 */
const CampaignDetailItem = ({
  title,
  qaType,
  children,
}: {
  title: string;
  qaType: string;
  children: ReactNode;
}) => (
  <DescriptionList.Item
    colspan={{ default: 12, tablet: 6 }}
    title={title}
    description={children}
    qaType={qaType}
  />
);

export function CampaignDetails({ campaign }: { campaign: BlastMarketingCampaign }) {
  const { day, dayCommaTime, money } = useBusinessFormats();
  const { id, channel, multichannelSupport, status, campaignType, audience, createdBy } = campaign;
  // The three selectors return undefined when the store has nothing for this id, and the rows
  // built from them then disappear.
  const offer = useSelector((state: StoreState) =>
    campaignSelectors.getBlastCampaignOfferConfigurationOrUndefined(state, id),
  );
  const voucher = useSelector((state: StoreState) =>
    campaignSelectors.getBlastCampaignVoucherConfigurationOrUndefined(state, id),
  );
  const stats = useSelector((state: StoreState) =>
    campaignSelectors.getBlastMarketingCampaignStatsOrUndefined(state, id),
  );
  // completedAt decides between the last two rows: once it is set, 'Sent on' replaces 'Scheduled
  // for', so the two are never shown together.
  const { scheduledAt, completedAt } = campaign;
  // A percentage is converted to a number for its formatter; any other discount type is taken as
  // an amount of money. Without an offer this stays undefined and the row is left out.
  const discount =
    offer &&
    (offer.discountType === 'percentage'
      ? formatPercentage({ percentage: Number(offer.discountValue) })
      : money(offer.discountValue));

  // The order here is the order on the screen, and the first item of each fact is also its React
  // key, so it has to be unique. The audience falls back from its label to the segment's name and
  // then to a general phrase. The last day of an offer is shown as a date while the offer is open
  // or the campaign is not completed; a closed offer of a completed campaign reads 'Ended'.
  const facts: [qaType: string, title: string, value: ReactNode][] = [
    ['campaign-type-label', __('Campaign type'), getCampaignTypeLabel(campaignType)],
    ['campaign-channel-label', __('Channel'), getCampaignChannelLabel(channel, multichannelSupport, status)],
    [
      'segment-type-label',
      __('Audience'),
      getAudienceLabel(audience) || campaign.segmentName || __('Selected clients'),
    ],
    [
      'payment-method',
      __('Payment method'),
      campaign.paymentMethod && <PaymentMethodDetail {...campaign.paymentMethod} />,
    ],
    ['promoted-vouchers', __('Vouchers'), voucher && <PromotedVouchers {...voucher} />],
    ['discount-amount', __('Discount'), discount],
    [
      'offer-last-day',
      __('Last day of the offer'),
      offer?.lastDay && (offer.isOpen || !completedAt ? day(offer.lastDay) : __('Ended')),
    ],
    ['campaign-services', __('Discounted services'), offer && <OfferedServices offer={offer} />],
    ['created-by', __('Created by'), createdBy],
    ['campaign-sent-to', __('Sent to'), stats && formatNumber(stats.sentTo)],
    ['campaign-sent-at', __('Sent on'), completedAt && dayCommaTime(completedAt)],
    ['campaign-scheduled-at', __('Scheduled for'), !completedAt && scheduledAt && dayCommaTime(scheduledAt)],
  ];
  // A row is dropped when its value is falsy. An element counts as a value even if it renders
  // nothing, which is why the facts test for voucher, offer and paymentMethod before they create
  // one.
  return (
    <Card>
      <Card.Section>
        <DescriptionList rowGap={24}>
          {facts.map(
            ([qaType, title, value]) =>
              value && (
                <CampaignDetailItem key={qaType} qaType={qaType} title={title}>
                  {value}
                </CampaignDetailItem>
              ),
          )}
        </DescriptionList>
      </Card.Section>
    </Card>
  );
}
