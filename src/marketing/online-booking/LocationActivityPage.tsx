/*
 * Shows a location's activities page by page. The route gives the location's id and local state
 * gives the page number; together they form the query, so paging triggers a new read. The body
 * then shows a failure, a skeleton, an empty state or the rows with their paging, depending on
 * what has been read so far.
 */
import { useState } from 'react';
import { useSelector } from 'react-redux';
import { teamNameOf } from '#src/core/entities/Location.ts';
import { locationSelectors } from '#src/core/entities/locationSelectors.ts';
import { useNewestRead } from '#src/core/hooks/useNewestRead.ts';
import { CutUnknownWords } from '#src/core/routing/CutUnknownWords.tsx';
import { navigateBack } from '#src/core/routing/navigation.ts';
import { useRouteParams } from '#src/core/routing/useRouterLocation.ts';
import type { StoreState } from '#src/core/store/store.ts';
import { EmptyState } from '#src/design-system/empty-state/EmptyState.tsx';
import { Skeleton } from '#src/design-system/feedback/Skeleton.tsx';
import { onlineLocationPath } from '#src/marketing/paths.ts';
import { __ } from '#src/marketing/texts.ts';
import { ListPaging } from '#src/shared-ui/list-table/ListPaging.tsx';
import { LoadFailure } from '#src/shared-ui/loading/LoadFailure.tsx';
import { PageFrame, PageHead, WayBack } from '#src/shared-ui/page/PageFrame.tsx';
import { ActivityRows } from './ActivityRows.tsx';
import { readMarketplaceActivities } from './marketplaceProfile.ts';

/**
 * Used both as the limit of the request and for the paging control, which must agree: 45
 * activities make three pages, the last with five.
 */
const PAGE_SIZE = 20;

/** All that has happened on a location's public page. */
export default function LocationActivityPage() {
  const { id = '' } = useRouteParams();
  const [page, setPage] = useState(1);
  // The location may not be in the store, in which case the way back carries general words instead
  // of its name.
  const location = useSelector((state: StoreState) => locationSelectors.getLocation(state, id));
  const read = useNewestRead({ id, page, limit: PAGE_SIZE }, readMarketplaceActivities);
  // Falls back to the last data so that the rows and the total stay in place while another page is
  // loading; the skeleton is only for when there is nothing to show yet.
  const shown = read.data ?? read.lastData;
  // A failed read without data of its own hides the older rows and puts the retry in their place,
  // so that they aren't taken for the page that was asked for. A total of 0 becomes undefined in
  // the head and is left to the empty state.
  return (
    <PageFrame maxWidth={880}>
      <PageHead
        trail={
          <WayBack onAction={() => navigateBack(onlineLocationPath(id), { strict: true })}>
            {location ? teamNameOf(location) : __('Marketplace profile')}
          </WayBack>
        }
        title={__('Activity')}
        total={shown?.total || undefined}
      />
      {read.error && !read.data ? (
        <LoadFailure error={read.error} onRetry={read.retry} />
      ) : (
        !shown && <Skeleton height={480} css={{ borderRadius: 'l' }} />
      )}
      {shown?.total === 0 && (
        <EmptyState
          about="activity"
          header={__('No activity yet')}
          description={__('Bookings and reviews from clients who found you online appear here.')}
        />
      )}
      {shown && shown.total > 0 && !(read.error && !read.data) && (
        <div>
          <ActivityRows activities={shown.activities} />
          <ListPaging page={page} pageSize={PAGE_SIZE} total={shown.total} onPageChange={setPage} />
        </div>
      )}
      <CutUnknownWords />
    </PageFrame>
  );
}
