/*
 * Shows the e-invoicing activity as a filterable list that grows by one page at a time. The filter
 * context wraps the list, the asked filter drives the read of the first page, and further pages
 * are appended through the cursor of the last one. The edges of all pages are flattened, turned
 * into rows and handed to the table.
 */
import { useState } from 'react';
import { readOrThrow } from '#src/core/graphql/queryAnew.ts';
import type { settings_eInvoicingActivityQuery } from '#src/core/graphql/types.ts';
import { useNewestRead } from '#src/core/hooks/useNewestRead.ts';
import { reportAndToastError } from '#src/core/notices/reportAndToastError.ts';
import { Button } from '#src/design-system/actions/Button.tsx';
import { Flex } from '#src/design-system/layout/Flex.tsx';
import { __ } from '#src/settings/texts.ts';
import { LoadFailure } from '#src/shared-ui/loading/LoadFailure.tsx';
import { ReloadFailure } from '#src/shared-ui/loading/ReloadFailure.tsx';
import { ActivityFilterBar, EInvoicingActivityFilters, useAskedActivity } from './activityFilters.tsx';
import { toEInvoicingActivityRows } from './activityRows.ts';
import { settings_eInvoicingActivity } from './eInvoicing.graphql.ts';
import { EInvoicingActivityTable } from './EInvoicingActivityTable.tsx';

type Filter = NonNullable<ReturnType<typeof useAskedActivity>>;
type Page = settings_eInvoicingActivityQuery['activity'];

const PAGE_SIZE = 50;

/**
 * Without a cursor this reads the first page, and that default lets the function serve as the
 * reader for useNewestRead as well as for loadMore.
 */
const readPage = async (filter: Filter, after: string | null = null): Promise<Page> =>
  (await readOrThrow(settings_eInvoicingActivity, { first: PAGE_SIZE, after, filter })).activity;

/** The newest first, page by page. */
function useEInvoicingActivity(filter: Filter | undefined) {
  const first = useNewestRead(filter, readPage);
  // Later pages count only as long as the first page is the one that they continue.
  const [later, setLater] = useState<{ first?: Page; pages: Page[] }>({ pages: [] });
  // Compares by identity: once first.data is another object, the saved pages drop out during the
  // same render, with no effect needed to reset them.
  const laterPages = later.first === first.data ? later.pages : [];
  const pages = first.data ? [first.data, ...laterPages] : [];
  const end = pages.at(-1)?.pageInfo;

  async function loadMore() {
    if (!filter || !end?.hasNextPage) return;
    try {
      const next = await readPage(filter, end.endCursor);
      // Uses the first page from the render in which loadMore was created. If that page has been
      // replaced by the time the answer arrives, the stored pages no longer match and stay hidden.
      setLater({ first: first.data, pages: [...laterPages, next] });
    } catch (error) {
      reportAndToastError(error, __('More activity couldn’t be loaded. Try again.'));
    }
  }
  // With 120 entries the pages hold 50, 50 and 20 edges, which become one list of 120. After the
  // last page loadMore is falsy, and that hides the button.
  return { ...first, edges: pages.flatMap(({ edges }) => edges), loadMore: end?.hasNextPage && loadMore };
}

/**
 * An error with data on screen keeps the table and adds a notice above it; an error without data
 * takes the table's place.
 */
function EInvoicingActivityList() {
  const { edges, data, error, isLoading, reload, retry, loadMore } =
    useEInvoicingActivity(useAskedActivity());
  const rows = toEInvoicingActivityRows(edges);
  return (
    <Flex direction="vertical" gap="200">
      <ActivityFilterBar />
      {Boolean(error && data) && <ReloadFailure onRetry={reload} />}
      {error && !data ? (
        <LoadFailure error={error} onRetry={retry} />
      ) : (
        <EInvoicingActivityTable data={rows} loading={isLoading} />
      )}
      {loadMore && (
        <Button variant="secondary" css={{ alignSelf: 'center' }} onAction={loadMore}>
          {__('Load more')}
        </Button>
      )}
    </Flex>
  );
}

export default function EInvoicingActivityTab() {
  return (
    <EInvoicingActivityFilters>
      <EInvoicingActivityList />
    </EInvoicingActivityFilters>
  );
}
