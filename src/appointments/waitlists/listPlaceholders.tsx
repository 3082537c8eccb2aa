/*
 * Holds what the waitlist shows in place of its rows: a skeleton while loading, a message when
 * there is nothing to list, and a failure notice with a retry.
 */
import { __ } from '#src/appointments/texts.ts';
import { EmptyState } from '#src/design-system/empty-state/EmptyState.tsx';
import { LoadFailure } from '#src/shared-ui/loading/LoadFailure.tsx';
import { Skeleton } from '#src/design-system/feedback/Skeleton.tsx';
import { css } from '#src/design-system/foundations/css.ts';

const shapes = css({ display: 'grid', gap: '300' });
const block = css({ display: 'grid', gap: '150' });

/**
 * `aria-busy` tells assistive technology that this part is still loading.
 */
export const WaitlistListSkeleton = () => (
  <div className={shapes} aria-busy>
    <Skeleton width={160} height={24} />
    {[0, 1, 2].map((index) => (
      <div key={index} className={block}>
        <Skeleton height={24} />
        <Skeleton width={245} height={70} />
      </div>
    ))}
  </div>
);

/**
 * Can be rendered unconditionally, since it returns null while loading or when there are entries.
 * Checking `isLoading` first keeps the message from flashing before the first answer. With filters
 * set, the text suggests changing the search.
 */
export function WaitlistEmptyState(list: { isLoading: boolean; isEmpty: boolean; isFiltered: boolean }) {
  if (list.isLoading || !list.isEmpty) return null;
  return (
    <EmptyState
      about="calendar"
      isWhole
      pictureName={__('shield')}
      header={list.isFiltered ? __('No results found') : __('No waitlist entries')}
      description={
        list.isFiltered
          ? __('Try adjusting your search criteria')
          : __('You don’t have any clients on the waitlist')
      }
    />
  );
}

export const ReadFailure = ({ header, onRetry }: { header: string; onRetry: () => unknown }) => (
  <LoadFailure isWhole headers={{ failed: header }} onRetry={onRetry} />
);
