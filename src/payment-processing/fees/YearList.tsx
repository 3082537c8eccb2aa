/*
 * Puts a year filter above a list of entries and hands the matching ones to its child function for
 * rendering. The chosen year lives in the shared fees filters, not here, so it outlasts a switch
 * of lists.
 */
import type { ReactNode } from 'react';
import { AccountCard, AccountEmptyStateCard } from '#src/accounts/user-account/accountCards.tsx';
import { AccountWaiting } from '#src/accounts/user-account/AccountWaiting.tsx';
import { css } from '#src/design-system/foundations/css.ts';
import { Select } from '#src/design-system/select/Select.tsx';
import { __ } from '#src/payment-processing/texts.ts';
import { FEES_FILTER_ALL, useFeesFilters } from './FeesFiltersProvider.tsx';
import type { Reading } from './merchantStatements.ts';

const narrow = css({ maxWidth: '[200px]' });

interface YearListProps<Entry> extends Reading {
  entries: readonly Entry[];
  /**
   * Called only with at least one entry; an empty selection shows the empty card instead.
   */
  children: (ofYear: readonly Entry[]) => ReactNode;
}

/** The year filter above a list, and what replaces the list while it is empty. */
export function YearList<Entry extends { year: number }>({
  entries,
  children,
  loading,
  hasFailed,
  reload,
}: YearListProps<Entry>) {
  const { filterValues, setFilterValue } = useFeesFilters();
  // Years are compared as strings, because entries carry numbers while the filter and the select
  // work with text.
  const year = String(filterValues.year);
  // Comes before the filtering, so that unfinished or failed loading is not mistaken for a year
  // without documents.
  if (loading || hasFailed) return <AccountWaiting hasFailed={hasFailed} reload={reload} height={400} />;

  // A link may name a year that has no entries.
  const years = new Set([FEES_FILTER_ALL, ...entries.map((entry) => String(entry.year)), year]);
  // With '2023' chosen, entries of 2022 and 2023 shrink to those of 2023; 'all' keeps both. The
  // order of the entries is unchanged.
  const shown = entries.filter((entry) => year === FEES_FILTER_ALL || String(entry.year) === year);
  return (
    <>
      <div className={narrow}>
        <Select
          label={__('Year')}
          value={year}
          onChange={({ target }) => setFilterValue('year', target.value)}
        >
          {[...years].map((choice) => (
            <Select.Option key={choice} value={choice}>
              {choice === FEES_FILTER_ALL ? __('All years') : choice}
            </Select.Option>
          ))}
        </Select>
      </div>
      {shown.length ? (
        <AccountCard>{children(shown)}</AccountCard>
      ) : (
        <AccountEmptyStateCard about="documents" header={__('No invoices or fees')} />
      )}
    </>
  );
}
