/*
 * Draws a wallet's activity as one scrolling list, with each day's head above that day's entries.
 * The filters live in a provider around the feed, and the feed turns them into a request and a
 * count of entries to hold. Scrolling moves the `offset` filter on, which raises the count and so
 * brings more entries into the same list. The download button gets the same request object as the
 * list, so both follow the same filters. Pressing an entry calls `openEntry`, and the modals for
 * it are mounted once, at the end of the feed.
 */
import { formatDate, formatTime } from '#src/core/dates/formatDate.ts';
import { useSelector } from 'react-redux';
import { Temporal } from '#src/core/dates/temporal.ts';
import { providerSelectors } from '#src/core/entities/providerSelectors.ts';
import { useToday } from '#src/core/entities/today.ts';
import { EmptyState } from '#src/design-system/empty-state/EmptyState.tsx';
import { Skeleton } from '#src/design-system/feedback/Skeleton.tsx';
import { css } from '#src/design-system/foundations/css.ts';
import { ListItem } from '#src/design-system/list/ListItem.tsx';
import { Price } from '#src/design-system/price/Price.tsx';
import { DotCharacter } from '#src/design-system/text/DotCharacter.ts';
import { Text } from '#src/design-system/text/Text.tsx';
import { IconThumbnail } from '#src/design-system/thumbnail/IconThumbnail.tsx';
import { WALLET_WORDS } from '#src/payment-processing/paths.ts';
import { __ } from '#src/payment-processing/texts.ts';
import { LoadFailure } from '#src/shared-ui/loading/LoadFailure.tsx';
import { ReloadFailure } from '#src/shared-ui/loading/ReloadFailure.tsx';
import { InfiniteScrollList } from '#src/shared-ui/scrolling/InfiniteScrollList.tsx';
import { WindowedRows } from '#src/shared-ui/scrolling/WindowedRows.tsx';
import {
  ACTIVITY_FILTER_KEYS,
  ActivityFilterBar,
  ActivityFiltersProvider,
  useActivityFilters,
  useAskedEntries,
} from './activityFilters.tsx';
import { ENTRY_LOOKS } from './entryLooks.ts';
import { EntryModals, openEntry } from './entryModals.tsx';
import { getDaysTotalWithEntries, useWalletEntries, type WalletEntry } from './walletEntries.ts';
import { useWalletDrawerContext } from './WalletDrawerContext.ts';
import { WalletFileDownload } from './WalletFileDownload.tsx';

/**
 * `minmax(0, 1fr)` lets the column become narrower than its content, so a long name can't push the
 * list wider than the drawer.
 */
const column = css({
  display: 'grid',
  gridTemplateColumns: 'minmax(0, 1fr)',
  gap: '200',
  maxWidth: '[720px]',
});
const dayHead = css({
  display: 'flex',
  justifyContent: 'space-between',
  gap: '150',
  paddingBlock: '[20px 4px]',
});

const WalletActivitySkeleton = () => (
  <div className={column} aria-busy>
    {[0, 1, 2].map((key) => (
      <Skeleton key={key} height={64} />
    ))}
  </div>
);

const WalletActivityEmptyState = ({ filtersApplied }: { filtersApplied: boolean }) =>
  filtersApplied ? (
    <EmptyState
      about="money"
      isWhole
      header={__('No results found')}
      description={__('Try using different filters')}
    />
  ) : (
    <EmptyState
      about="money"
      isWhole
      header={__('No recent activity')}
      description={__('Account transactions will show up here')}
    />
  );

function EntryRow({ entry }: { entry: WalletEntry }) {
  // `walletId` is the "all" word only when several wallets are open. With a single location it is
  // that wallet's id, even if the address says "all", so the wallet's name isn't repeated on its
  // rows.
  const { currencyCode, walletId } = useWalletDrawerContext();
  const provider = useSelector(providerSelectors.getProvider);
  const momentOf = useSelector(providerSelectors.providerMoment);
  const { type, at, settlesAt, party, total, walletName } = entry;
  const { name, Icon } = ENTRY_LOOKS[type];
  // Worked out at each render, not stored. A `settlesAt` that can't be parsed gives NaN, which is
  // greater than nothing, so such an entry doesn't count as on its way.
  const isWaiting = Date.parse(settlesAt) > momentOf().epochMilliseconds;
  // Parts that don't apply are false or empty and are dropped before joining, so no separator is
  // left without text beside it.
  const details = [
    formatTime(momentOf(at), { timeFormat: provider?.timeFormat }),
    party,
    walletId === WALLET_WORDS.ALL && walletName,
    isWaiting && __('On its way'),
  ];
  return (
    <ListItem variant="lower" qaType="wallet-entry" onAction={() => openEntry(entry)}>
      <ListItem.Prefix leftSection={<IconThumbnail icon={Icon} variant="neutral" />} />
      <ListItem.Content>
        <ListItem.Content.Label label={name()} />
        <ListItem.Content.Description
          font="body-xs-regular"
          description={details.filter(Boolean).join(DotCharacter)}
        />
      </ListItem.Content>
      <ListItem.Suffix
        leftSection={
          <Price
            font="body-s-semibold"
            noWrap
            price={total}
            currencyCode={currencyCode}
            color={Number(total) > 0 ? 'positive' : 'neutral'}
          />
        }
      />
    </ListItem>
  );
}

/** "Today", "Yesterday", "Tue, Mar 17, 2026" */
function useDayName() {
  const today = useToday();
  return (day: string) => {
    // A `PlainDate` difference is counted in days alone unless a larger unit is asked for, so
    // March 17 to April 18 is 32 days, not one month and 1 day, and can't pass for yesterday. A
    // day after today gives a negative number and gets its date.
    const { days } = Temporal.PlainDate.from(day).until(today);
    if (days === 0) return __('Today');
    return days === 1 ? __('Yesterday') : formatDate(day, { format: 'weekday-short-date', showYear: 'auto' });
  };
}

function DayHead({ id, total }: { id: string; total: string }) {
  const { currencyCode } = useWalletDrawerContext();
  const nameOf = useDayName();
  return (
    <div className={dayHead} data-qa="wallet-day">
      <Text as="h3" font="body-s-semibold">
        {nameOf(id)}
      </Text>
      <Price font="body-s-regular" color="neutralFaded" price={total} currencyCode={currencyCode} />
    </div>
  );
}

function Feed() {
  // The wallet in the address is used because the context's `walletId` can change once the wallets
  // have loaded, which would change the request and the export with it.
  const { askedWalletId: walletId, merchantId } = useWalletDrawerContext();
  const { filterValues, setFilterValue, hasEffectiveFilters } = useActivityFilters();
  const asked = { walletId, merchantId, ...useAskedEntries() };
  // The list is asked for from its start, not page by page: with a limit of 20 and an offset of
  // 20, the count is 40.
  const count = filterValues.offset + filterValues.limit;
  const { activity, error, retry, reload } = useWalletEntries(asked, count);

  // Called as a function, not rendered as a component: a component defined here would be a new
  // type at each render, and React would mount the list afresh.
  function content() {
    // An error takes the whole place only while there is nothing to show. Later errors leave the
    // loaded rows standing, with a notice above them.
    if (!activity)
      return error ? <LoadFailure isWhole error={error} onRetry={retry} /> : <WalletActivitySkeleton />;
    if (!activity.entries.length)
      return <WalletActivityEmptyState filtersApplied={hasEffectiveFilters(ACTIVITY_FILTER_KEYS)} />;
    // The total caps the count, or a short last page would seem to load forever. With 20 entries
    // held, a count of 40 and a total of 35, it is loading until 35 are there.
    const isLoadingMore = activity.entries.length < Math.min(count, activity.total);
    // Heads and entries share one flat list, so they also share one set of keys. Rows are told
    // apart by `type`, which a head must therefore not have.
    const rows = getDaysTotalWithEntries(activity).flatMap(({ id, total, entries }) => [
      { id, total },
      ...entries,
    ]);
    // After an error neither `hasMore` nor `isLoadingMore` is set, so going on depends on the
    // notice's retry and not on scrolling. `loadMore` sets the offset to the number of entries
    // held.
    return (
      <div>
        {Boolean(error) && <ReloadFailure onRetry={reload} />}
        <InfiniteScrollList
          hasItems
          hasMore={activity.entries.length < activity.total && !error}
          isLoadingMore={isLoadingMore && !error}
          loadMore={() => setFilterValue('offset', activity.entries.length)}
          loader={<Skeleton height={64} />}
        >
          <WindowedRows rows={rows} rowHeight={64} mostDrawn={60} keyOf={({ id }) => id}>
            {(row) => ('type' in row ? <EntryRow entry={row} /> : <DayHead {...row} />)}
          </WindowedRows>
        </InfiniteScrollList>
      </div>
    );
  }

  // The filter bar stays outside `content()`, so filters that match nothing can still be changed.
  return (
    <div className={column}>
      <ActivityFilterBar>
        <WalletFileDownload asked={asked} />
      </ActivityFilterBar>
      {content()}
      <EntryModals />
    </div>
  );
}

/**
 * The provider has to be above `Feed`, which reads the filters through hooks.
 */
export function WalletActivity() {
  return (
    <ActivityFiltersProvider>
      <Feed />
    </ActivityFiltersProvider>
  );
}
