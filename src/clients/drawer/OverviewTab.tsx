/*
 * Builds the overview of a client from sections that partly load their own data. OverviewTab
 * starts the reads for the statistics, the next appointment and the consent log; the appointment
 * is kept in local state, while Figures and MarketingConsent read from the store. A skeleton
 * stands in until the main reads are done, with the real sections mounted but hidden behind it. An
 * error from these reads replaces the whole tab with a failure that can be retried.
 */
import { useState } from 'react';
import { useSelector } from 'react-redux';
import { usePermissions } from '#src/accounts/access/PermissionsContext.tsx';
import { CustomerStatistic } from '#src/clients/data/clientModels.ts';
import { LoyaltySummary } from '#src/clients/loyalty/LoyaltySummary.tsx';
import { useLoyalty } from '#src/clients/loyalty/useLoyalty.ts';
import { LatestNote } from '#src/clients/notes/LatestNote.tsx';
import { CLIENT_DRAWER_SUBPATHS } from '#src/clients/paths.ts';
import { LEAP_YEAR } from '#src/clients/shared/clientWords.ts';
import { legacyCustomersApi } from '#src/clients/shared/legacyCustomersApi.ts';
import { noteCustomersError } from '#src/clients/loading/reportCustomersError.ts';
import { __, n__ } from '#src/clients/texts.ts';
import { WalletSummary } from '#src/clients/wallet/WalletSummary.tsx';
import { Temporal } from '#src/core/dates/temporal.ts';
import { useBusinessFormats } from '#src/core/dates/useBusinessFormats.ts';
import { nodesOf } from '#src/core/graphql/answers.ts';
import { readOrThrow } from '#src/core/graphql/queryAnew.ts';
import type { CustomerAppointmentCardFragment } from '#src/core/graphql/types.ts';
import { Session } from '#src/core/store/Session.ts';
import type { StoreState } from '#src/core/store/store.ts';
import { CakeBirthdayIcon } from '#src/design-icons/CakeBirthdayIcon.tsx';
import { Callout } from '#src/design-system/callout/Callout.tsx';
import { css } from '#src/design-system/foundations/css.ts';
import { Text } from '#src/design-system/text/Text.tsx';
import { formatNumber } from '#src/localisation/numbers/formatNumber.ts';
import { AppointmentRow } from './AppointmentRow.tsx';
import { CustomerOverviewUpcomingAppointmentQuery } from './clientDrawer.graphql.ts';
import { useOpenedClient } from './ClientDrawerContext.ts';
import { daysToNearestBirthday } from './daysToNearestBirthday.ts';
import { Rows, TabSection } from './drawerBlocks.tsx';
import { OverviewSkeleton } from './drawerSkeletons.tsx';
import { MarketingConsent } from './MarketingConsent.tsx';
import { TabFailure } from './PagedList.tsx';
import { RewardsSection } from './RewardsSection.tsx';
import { useCustomerReviewsSummary } from './useCustomerReviewsSummary.ts';
import { useDrawerDataLoad } from './useDrawerDataLoad.ts';

/**
 * Counts in both directions and includes the limit itself: 14 days before or after the birthday
 * the notice is shown, at 15 it isn't.
 */
const BIRTHDAY_NOTICE_IN_DAYS = 14;

const hidden = css({ display: 'none' });
/**
 * With 'contents' the wrapper has no box of its own, so its sections take part in the layout of
 * the tab as if it weren't there. Switching between two classes, instead of rendering the sections
 * conditionally, keeps them mounted when loading ends.
 */
const shown = css({ display: 'contents' });

export function OverviewTab() {
  const { client, openTab } = useOpenedClient();
  const customerId = client.id;
  const { viewNotes } = usePermissions();
  const loyalty = useLoyalty();
  // Undefined stands both for an answer that hasn't come and for a client with no upcoming
  // appointment. The two don't get mixed up on screen, because the section is hidden while
  // loading.
  const [next, setNext] = useState<CustomerAppointmentCardFragment>();
  // The first list holds the reads that the tab waits for. The consent log is passed separately,
  // as MarketingConsent can do without it and merely leaves out the date. A change of customerId
  // is what calls for a new load.
  const { loading, error, retry } = useDrawerDataLoad(
    [
      () => legacyCustomersApi.readCustomerStatistics(customerId),
      async () => {
        const { appointments } = await readOrThrow(CustomerOverviewUpcomingAppointmentQuery, { customerId });
        // Keeps just the first appointment of the answer. An empty answer sets undefined, which
        // also clears an appointment set earlier.
        setNext(nodesOf(appointments)[0]);
      },
    ],
    [customerId],
    [() => legacyCustomersApi.readCustomerMarketingConsentLog(customerId)],
    noteCustomersError,
  );
  // Has to stay below the hooks, since React needs the same hooks called on each render. Returning
  // here also unmounts the sections, so they start anew after a successful retry.
  if (error) return <TabFailure error={error} retry={retry} />;

  return (
    <>
      {loading && <OverviewSkeleton />}
      {/* Mounted at once, so that the sections load their data without waiting for the first two. */}
      <div className={loading ? hidden : shown}>
        <Figures customerId={customerId} />
        <BirthdayNotice />
        <TabSection title={__('Next appointment')}>
          {next ? (
            <Rows>
              <AppointmentRow appointment={next} />
            </Rows>
          ) : (
            <Text color="neutralFaded">{__('No upcoming appointments')}</Text>
          )}
        </TabSection>
        {loyalty?.isRunning && !loyalty.isExcluded && (
          <RewardsSection
            customerId={customerId}
            forceLoadingState={loading}
            onViewActivity={() => openTab(CLIENT_DRAWER_SUBPATHS.REWARDS_ACTIVITY)}
          >
            <LoyaltySummary loyalty={loyalty} />
          </RewardsSection>
        )}
        <WalletSummary />
        {viewNotes && <LatestNote />}
        <MarketingConsent />
      </div>
    </>
  );
}

/**
 * The markup puts the term before its value, as a dl requires, and column-reverse turns them round
 * so that the value is seen on top. In a reversed column flex-end is the upper edge, which keeps
 * the values level when one term wraps to a second line.
 */
const figures = css({
  display: 'grid',
  gridTemplateColumns: 'repeat(3, auto)',
  gap: '200',
  tablet: { display: 'flex', flexWrap: 'wrap', justifyContent: 'space-between' },
  '& > div': { display: 'flex', flexDirection: 'column-reverse', justifyContent: 'flex-end' },
});

function Figures({ customerId }: { customerId: string }) {
  const { money } = useBusinessFormats();
  const statistic = useSelector((state: StoreState) =>
    new Session(state.orm).get(CustomerStatistic, customerId),
  );
  // A failed summary costs just the rating: the four figures from the statistic are still shown.
  const { averageRating, totalRating, loading, error } = useCustomerReviewsSummary(customerId);
  // The statistic is in the store only after it has been read, so until then there is nothing to
  // show. The check follows the hooks, which lets the reviews summary load meanwhile.
  if (!statistic) return null;
  // Fixes one decimal, so an average of 4 is written with a zero after the separator and 4.26 is
  // rounded to 4.3. The result is used only if totalRating isn't zero.
  const rating = formatNumber(averageRating, { minimumFractionDigits: 1, maximumFractionDigits: 1 });
  // Each entry is a key, a term and a text ready for display. The key serves React and is also
  // part of the qaType, as in 'figure-no-shows', so it must stay unique and untranslated.
  const items = [
    ['total-sales', __('Total sales'), money(statistic.totalSales)],
    ['appointments', __('Appointments'), formatNumber(statistic.appointmentsCount)],
    ['canceled', __('Canceled'), formatNumber(statistic.cancelledCount)],
    ['no-shows', __('No-shows'), formatNumber(statistic.noShowCount)],
  ];
  // While loading it is blank, because a dash would mean that there are no ratings.
  if (!error) items.push(['rating', __('Average rating'), loading ? '\u00a0' : totalRating ? rating : '–']);
  return (
    <dl className={figures}>
      {items.map(([key, term, value]) => (
        <div key={key}>
          <Text as="dt" font="body-xs-regular" color="neutralFaded">
            {term}
          </Text>
          <Text as="dd" font="header-s-semibold" qaType={`figure-${key}`}>
            {value}
          </Text>
        </div>
      ))}
    </dl>
  );
}

function BirthdayNotice() {
  const { birthdayDay: day, birthdayMonth: month } = useOpenedClient().client;
  const today = useBusinessFormats().today();
  // A birthday needs both parts here; the year isn't looked at.
  if (!day || !month) return null;
  // The year is just a carrier for the day and month. It has to be a leap year, because in any
  // other one PlainDate.from would turn 29 February into 28 February.
  const days = daysToNearestBirthday(
    Temporal.PlainDate.from({ year: LEAP_YEAR, month, day }).toString(),
    today,
  );
  if (Math.abs(days) > BIRTHDAY_NOTICE_IN_DAYS) return null;
  // Days ahead are positive and days past are negative: 3 gives 'Birthday in 3 days', while -3 is
  // negated to give 'Birthday was 3 days ago'. Zero would land in the second wording, so the title
  // below replaces it with 'Birthday today'.
  const words =
    days > 0
      ? n__('Birthday in %{count} day', 'Birthday in %{count} days', days)
      : n__('Birthday was %{count} day ago', 'Birthday was %{count} days ago', -days);
  return <Callout variant="accent" icon={CakeBirthdayIcon} title={days ? words : __('Birthday today')} />;
}
