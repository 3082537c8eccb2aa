/*
 * Keeps the filters of the activity feed in one context and draws the bar that changes them.
 * `ActivityFiltersProvider` has to surround whatever uses the hooks or the bar, since they share
 * its `Context`. The bar writes categories and dates, and `useAskedEntries` turns them into plain
 * strings for a request. Paging lives among the same values but is left out of that result, so a
 * caller takes it from `useActivityFilters`.
 */
import type { ReactNode } from 'react';
import { Chip } from '#src/design-system/chips/Chip.tsx';
import { css } from '#src/design-system/foundations/css.ts';
import { __ } from '#src/payment-processing/texts.ts';
import { WALLET_ENTRY_TYPES, type WalletEntryCategory } from '#src/payment-processing/wallet/wire.ts';
import { DateRangeFilter } from '#src/shared-ui/date-range-filter/DateRangeFilter.tsx';
import { NO_DATE_RANGE } from '#src/shared-ui/date-range-filter/dateRangeFilters.ts';
import { useDateRange } from '#src/shared-ui/date-range-filter/useDateRange.ts';
import { createFiltersContext } from '#src/shared-ui/filters/createFiltersContext.ts';
import { FiltersProvider } from '#src/shared-ui/filters/FiltersProvider.tsx';

/**
 * The filters a person picks; `limit` and `offset` are absent because they only page through the
 * result.
 */
export const ACTIVITY_FILTER_KEYS = ['feedEntryType', 'dateFrom', 'dateTo', 'dateShortcut'] as const;

/**
 * Also the source of the filters' type, so a new filter starts with a default here. With a limit
 * of 20, an offset of 40 means that the third page was the last one requested.
 */
const DEFAULTS = {
  /** Categories; an empty list means all. */
  feedEntryType: [] as readonly string[],
  ...NO_DATE_RANGE,
  limit: 20,
  /** The number of entries before the last page that was requested. */
  offset: 0,
};
type ActivityFilters = typeof DEFAULTS;

/**
 * This `useContext` is the filters' own hook, not React's.
 */
const { Context, useContext } = createFiltersContext<ActivityFilters>();
export const useActivityFilters = useContext;

/** Changing any other filter starts at the first page again. */
export const ActivityFiltersProvider = ({ children }: { children: ReactNode }) => (
  <FiltersProvider
    ContextInstance={Context}
    prefix="account-activity-feed"
    defaultValues={DEFAULTS}
    persistentFilters={{ offset: 0 }}
  >
    {children}
  </FiltersProvider>
);

/** What to ask the server for, without the page. */
export function useAskedEntries() {
  const { filterValues } = useContext();
  const { dateFrom, dateTo } = useDateRange(filterValues);
  // Categories are joined in the order they were pressed: `['refunds', 'payouts']` becomes
  // "refunds,payouts", and an empty list becomes '', which stands for all. The chosen shortcut is
  // not passed on, only the two dates.
  return { feedEntryType: filterValues.feedEntryType.join(','), dateFrom, dateTo };
}

/**
 * Functions, so that each text is looked up while rendering and not when the module loads. The
 * `Record` makes a category without a name a type error.
 */
const CATEGORY_NAMES: Record<WalletEntryCategory, () => string> = {
  payments: () => __('Payments'),
  refunds: () => __('Refunds'),
  quorvel_credits: () => __('Quorvel gift cards'),
  transfers: () => __('Transfers'),
  payouts: () => __('Payouts'),
  top_ups: () => __('Top-ups'),
  purchases: () => __('Purchases'),
  loans: () => __('Business loans'),
  rewards: () => __('Rewards'),
};
/**
 * The order of the keys in `WALLET_ENTRY_TYPES` is the order of the chips.
 */
const CATEGORIES = Object.keys(WALLET_ENTRY_TYPES) as WalletEntryCategory[];

const bar = css({ display: 'grid', gridTemplateColumns: 'minmax(0, 1fr)', gap: '150' });
const controls = css({ display: 'flex', justifyContent: 'space-between', gap: '100' });
/**
 * The negative margin and the padding of 20px cancel out: the first chip lines up with the
 * controls, yet the row scrolls out to the edge. Without `flexShrink: 0` the chips would be
 * squeezed instead of overflowing. From tablet width they wrap.
 */
const chips = css({
  display: 'flex',
  gap: '100',
  minWidth: '0',
  marginInline: '[-20px]',
  padding: '[2px 20px]',
  overflowX: 'auto',
  scrollbarWidth: 'none',
  '& > *': { flexShrink: 0 },
  tablet: { flexWrap: 'wrap', marginInline: '0', paddingInline: '0' },
});

export function ActivityFilterBar({ children }: { children?: ReactNode }) {
  const { filterValues, setFilterValue } = useContext();
  const chosen = filterValues.feedEntryType;
  // Builds a new list and leaves the current one untouched. From `['payments']`, pressing refunds
  // gives `['payments', 'refunds']`; pressing payments then gives `['refunds']`. Releasing the
  // last chip gives an empty list, and so all entries again.
  const toggle = (category: string) =>
    setFilterValue(
      'feedEntryType',
      chosen.includes(category) ? chosen.filter((one) => one !== category) : [...chosen, category],
    );
  return (
    <div className={bar}>
      <div className={controls}>
        <DateRangeFilter useFiltersContext={useContext} placeholder={__('All time')} />
        {children}
      </div>
      <fieldset className={chips} aria-label={__('Activity types')}>
        {CATEGORIES.map((category) => (
          <Chip
            key={category}
            size="s"
            isPressed={chosen.includes(category)}
            onAction={() => toggle(category)}
          >
            {CATEGORY_NAMES[category]()}
          </Chip>
        ))}
      </fieldset>
    </div>
  );
}
