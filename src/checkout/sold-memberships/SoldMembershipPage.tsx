/*
 * Shows one sold membership, with its facts on one side and its history on the other, plus the
 * actions its state allows. The id comes from the route and the record is read through useRecord;
 * until it arrives, the page draws a skeleton or an error in the same frame. Actions don't change
 * anything themselves: they navigate to a path below the membership's own, and the matching modal
 * opens because that path matches. Closing the terms goes back to the plain path, which all these
 * addresses are built from.
 */
import { usePermissions } from '#src/accounts/access/PermissionsContext.tsx';
import { PaidPlanThumbnail } from '#src/catalog/shared/PaidPlanThumbnail.tsx';
import { PaidPlanEntryDetails } from '#src/catalog/shared/soldModels.ts';
import { membershipStatusLooks, StatusTag } from '#src/catalog/shared/soldStatuses.tsx';
import { formatValidityPeriod } from '#src/catalog/shared/validityPeriods.ts';
import { membershipDetailsPath, newSaleUrl, POINT_OF_SALE_PATHS } from '#src/checkout/paths.ts';
import { Facts } from '#src/checkout/sold-items/Facts.tsx';
import { ClientLink, SaleLink } from '#src/checkout/sold-items/soldLinks.tsx';
import { __, p__ } from '#src/checkout/texts.ts';
import { fieldColumn } from '#src/clients/shared/clientLayout.ts';
import { canBePaused } from '#src/clients/shared/CustomerPaidPlanEntry.ts';
import { membershipsApi } from '#src/clients/shared/membershipsApi.ts';
import {
  CancelPaidPlanModal,
  PausePaidPlanModal,
  ResumePaidPlanModal,
} from '#src/clients/shared/paidPlanModals.tsx';
import { useBusinessFormats } from '#src/core/dates/useBusinessFormats.ts';
import { refusalOf } from '#src/core/rest/refusalOf.ts';
import { useModalMatch } from '#src/core/routing/modalPlaces.ts';
import { navigateBack, navigateTo } from '#src/core/routing/navigation.ts';
import { useRouteParams } from '#src/core/routing/useRouterLocation.ts';
import { useRecord } from '#src/core/store/useRecord.ts';
import { PauseIcon } from '#src/design-icons/PauseIcon.tsx';
import { PlayFilledIcon } from '#src/design-icons/PlayFilledIcon.tsx';
import { ProhibitIcon } from '#src/design-icons/ProhibitIcon.tsx';
import { RefreshIcon } from '#src/design-icons/RefreshIcon.tsx';
import { Card } from '#src/design-system/card/Card.tsx';
import { EmptyState } from '#src/design-system/empty-state/EmptyState.tsx';
import { Skeleton } from '#src/design-system/feedback/Skeleton.tsx';
import { css, cx } from '#src/design-system/foundations/css.ts';
import { Link } from '#src/design-system/links/Link.tsx';
import { Text } from '#src/design-system/text/Text.tsx';
import { comma } from '#src/localisation/texts/comma.ts';
import { LoadFailure } from '#src/shared-ui/loading/LoadFailure.tsx';
import { ReportFrame } from '#src/reports/shared/ReportFrame.tsx';
import { HeadButton, WayBack } from '#src/shared-ui/page/PageFrame.tsx';
import { MembershipHistory } from './MembershipHistory.tsx';
import { describeSessions, describeType } from './membershipWords.ts';
import { PaidPlanTermsModal } from './PaidPlanTermsModal.tsx';

/**
 * Columns share the width equally and wrap when they no longer fit at 360px each. The inner min()
 * stops overflow on narrow screens: in a 300px container the minimum becomes 300px, which gives
 * one full-width column.
 */
const columns = css({
  display: 'grid',
  gridTemplateColumns: 'repeat(auto-fit, minmax(min(360px, 100%), 1fr))',
  alignItems: 'start',
  gap: '400',
});
const padded = css({ padding: '300' });
const head = css({ display: 'flex', alignItems: 'center', gap: '200' });
/**
 * Without the zero minimum width, a flex item won't shrink below its longest word, and a long
 * client name would push the status tag out of the card.
 */
const grows = css({ flex: '1', minWidth: '0' });

const BackToList = () => (
  <WayBack onAction={() => navigateBack(POINT_OF_SALE_PATHS.MEMBERSHIPS_OVERVIEW, { strict: true })}>
    {__('Memberships sold')}
  </WayBack>
);

export function SoldMembershipPage() {
  // The assertion relies on this page being mounted only on a route whose pattern has paidPlanId.
  const id = useRouteParams().paidPlanId!;
  const { canCheckoutSales } = usePermissions();
  const { data: sold, error, retry } = useRecord(PaidPlanEntryDetails, id, membershipsApi.read);
  // These hooks run on every render, before the early return below, because React needs the same
  // hooks in the same order each time.
  const [isPausing, isResuming, isCanceling, isReadingTerms] = [
    useModalMatch('/pause'),
    useModalMatch('/resume'),
    useModalMatch('/cancel'),
    useModalMatch('/terms'),
  ];

  // Covers the time without a record: a skeleton while there is no error, a "not found" message if
  // the server refused the request, and a retry for other failures. Once a record is there, the
  // full page is drawn even if an error is set.
  if (!sold)
    return (
      <ReportFrame top={<BackToList />} title={__('Membership')}>
        {!error && <Skeleton height={420} />}
        {Boolean(error) &&
          (refusalOf(error) ? (
            <EmptyState about="notFound" isWhole header={__('This membership couldn’t be found')} />
          ) : (
            <LoadFailure error={error} onRetry={retry} />
          ))}
      </ReportFrame>
    );

  // The base for the action paths: '/cancel', '/pause' and '/resume' are appended to it and have
  // to stay equal to the suffixes matched above.
  const paidPlanDetailsUrl = membershipDetailsPath(id);
  // The props that the pause, resume and cancel modals have in common.
  const about = {
    paidPlanId: id,
    paidPlanName: sold.name,
    customerName: sold.client.name,
    paidPlanDetailsUrl,
  };
  // Without a renewal there is nothing to cancel or to renew, so both buttons depend on it.
  const { renewal } = sold;
  // Cancel, pause and resume stay on this page and open a modal. Renew leaves it for a new sale
  // with the client and the plan's template filled in, so it also needs the permission to check
  // out, a renewal that is due and a price.
  const actions = (
    <>
      {renewal && (
        <HeadButton
          icon={ProhibitIcon}
          variant="secondary"
          onAction={() => navigateTo(`${paidPlanDetailsUrl}/cancel`)}
        >
          {__('Cancel membership')}
        </HeadButton>
      )}
      {canBePaused(sold) && (
        <HeadButton
          icon={PauseIcon}
          variant="secondary"
          onAction={() => navigateTo(`${paidPlanDetailsUrl}/pause`)}
        >
          {__('Pause')}
        </HeadButton>
      )}
      {sold.status === 'paused' && (
        <HeadButton icon={PlayFilledIcon} onAction={() => navigateTo(`${paidPlanDetailsUrl}/resume`)}>
          {__('Resume')}
        </HeadButton>
      )}
      {renewal?.isDue && renewal.price && canCheckoutSales && (
        <HeadButton
          icon={RefreshIcon}
          onAction={() =>
            navigateTo(newSaleUrl({ customerId: sold.client.id, membershipId: renewal.templateId }))
          }
        >
          {__('Renew')}
        </HeadButton>
      )}
    </>
  );

  // The modals are drawn inside the frame, so the page stays behind them, and each one is mounted
  // only while its path matches.
  return (
    <ReportFrame top={<BackToList />} title={sold.name} actions={actions}>
      <div className={columns}>
        <Details sold={sold} />
        <section className={fieldColumn} data-qa="membership-history">
          <Text as="h2" font="header-xs-semibold">
            {__('History')}
          </Text>
          <MembershipHistory paidPlanId={id} />
        </section>
      </div>
      {isPausing && <PausePaidPlanModal {...about} />}
      {isResuming && <ResumePaidPlanModal {...about} />}
      {isCanceling && <CancelPaidPlanModal {...about} />}
      {isReadingTerms && (
        <PaidPlanTermsModal
          termsAndConditionsText={sold.termsAndConditions}
          paidPlanDetailsUrl={paidPlanDetailsUrl}
        />
      )}
    </ReportFrame>
  );
}

/** What the next period costs, and how it is paid. */
function describeRenewal(
  { price, card }: NonNullable<PaidPlanEntryDetails['renewal']>,
  money: (amount: string) => string,
) {
  // The amount is text, so a price of '0' still counts as one; only a missing or empty price ends
  // up here.
  if (!price) return __('No longer sold');
  // With a card, the renewal is charged to it; without one, the client has to pay in person or
  // through a link.
  return card
    ? __('%{price}, charged to %{card}', { price: money(price), card })
    : __('%{price}, paid by link or at the salon', { price: money(price) });
}

/**
 * Relies on Facts leaving out rows without a value: a membership with no end date or no renewal
 * simply lacks those lines. Services work differently, since a missing list of names means that
 * the plan covers all services and is shown as such.
 */
function Details({ sold }: { sold: PaidPlanEntryDetails }) {
  const { day, money } = useBusinessFormats();
  const { id, validUntil, termsAndConditions } = sold;
  return (
    <Card qaType="membership-details">
      <div className={cx(fieldColumn, padded)}>
        <div className={head}>
          <PaidPlanThumbnail color={sold.color} type={sold.type} />
          <div className={grows}>
            <Text font="header-xs-semibold" overflow="break">
              <ClientLink {...sold.client} />
            </Text>
            <Text color="neutralFaded">{describeType(sold.type)}</Text>
          </div>
          <StatusTag looks={membershipStatusLooks()} status={sold.status} size="l" />
        </div>
        <Facts
          facts={[
            [__('Sessions'), describeSessions(sold)],
            [__('Services'), sold.serviceNames?.join(comma()) ?? __('All services')],
            [__('Price'), money(sold.price)],
            [__('Valid for'), formatValidityPeriod(sold.expirationPeriod)],
            [__('Start date'), day(sold.startsOn)],
            [__('End date'), validUntil && day(validUntil)],
            [__('Renewal'), sold.renewal && describeRenewal(sold.renewal, money)],
            [__('Sale'), <SaleLink key="sale" saleId={sold.saleId} receiptNumber={sold.receiptNumber} />],
            [__('Location'), sold.locationName],
          ]}
        />
        {termsAndConditions && (
          <Text>
            <Link
              text={p__('paid_plans', 'Terms & Conditions')}
              linkTo={`${membershipDetailsPath(id)}/terms`}
            />
          </Text>
        )}
      </div>
    </Card>
  );
}
