/*
 * Loads reviews page by page and shows them as a growing list. `load` asks for a page and merges
 * its ids into `pages`, while the rows look up the reviews themselves in the Redux store by id. A
 * failure is kept beside the pages, so reviews already shown stay visible while people try again.
 * Filters are read when a request starts, and a change in them doesn't start one.
 */
import { useEffect, useEffectEvent, useState } from 'react';
import { useSelector } from 'react-redux';
import { __, n__ } from '#src/accounts/texts.ts';
import { AccountRows } from '#src/accounts/user-account/AccountRows.tsx';
import { AccountWaiting } from '#src/accounts/user-account/AccountWaiting.tsx';
import { formatDate } from '#src/core/dates/formatDate.ts';
import { wrapSelectors } from '#src/core/store/ormSelectors.ts';
import type { StoreState } from '#src/core/store/store.ts';
import { Button } from '#src/design-system/actions/Button.tsx';
import { EmptyState } from '#src/design-system/empty-state/EmptyState.tsx';
import { css } from '#src/design-system/foundations/css.ts';
import { Flex } from '#src/design-system/layout/Flex.tsx';
import { RatingBlock } from '#src/design-system/rating/RatingBlock.tsx';
import { DotCharacter } from '#src/design-system/text/DotCharacter.ts';
import { Text } from '#src/design-system/text/Text.tsx';
import { ProfileReview } from './ProfileReview.ts';
import { RowsSkeleton } from './ProfileServices.tsx';
import { fetchProfileReviewsPage, type ProfileReviewFilters } from './reviews.ts';

const REVIEWS_A_PAGE = 10;

/**
 * `minmax(0, 1fr)` lets the column become narrower than its content, so a long word can break
 * instead of widening the row.
 */
const row = css({ display: 'grid', gridTemplateColumns: 'minmax(0, 1fr)', gap: '100', paddingBlock: '200' });

const { getReview } = wrapSelectors({ getReview: (session, id: string) => session.get(ProfileReview, id) });

/**
 * Renders nothing if the store has no review with this id, so a missing record doesn't break the
 * rest of the list.
 */
function ReviewRow({ id }: { id: string }) {
  const review = useSelector((state: StoreState) => getReview(state, id));
  if (!review) return null;
  const { rating, text, createdAt, customerFirstName, serviceName, workspaceName } = review;
  // `bdi` isolates the direction of the client's text from the page around it. `filter(Boolean)`
  // drops a null `serviceName`, so no doubled separator appears between date and workspace.
  return (
    <li className={row} data-qa="profile-review">
      <Flex alignItems="center" justifyContent="space-between" gap="200">
        <Text font="body-s-semibold" overflow="break">
          {customerFirstName || __('Client')}
        </Text>
        <RatingBlock rating={rating} stars="five" starsOnly />
      </Flex>
      {text && (
        <Text preWrap overflow="break">
          <bdi>{text}</bdi>
        </Text>
      )}
      <Text font="body-xs-regular" color="neutralFaded">
        {[formatDate(createdAt, { format: 'mediumDateFormat' }), serviceName, workspaceName]
          .filter(Boolean)
          .join(DotCharacter)}
      </Text>
    </li>
  );
}

type Pages = Awaited<ReturnType<typeof fetchProfileReviewsPage>>;

/** Change its `key` with the filters: it then starts at the first page, and ignores late answers. */
export function ReviewList({ workspaceId, rating }: Partial<ProfileReviewFilters>) {
  const [pages, setPages] = useState<Pages>();
  const [hasFailed, setFailed] = useState(false);

  // Without `before` it asks from offset 0, otherwise from where that page ended. Offset, count
  // and `newHasMore` come from the newest page and only the ids accumulate: `a, b` followed by `b,
  // c` gives `a, b, c`, which also keeps the React keys unique. A failure leaves `pages`
  // untouched.
  const load = (before?: Pages) =>
    fetchProfileReviewsPage({
      workspaceId,
      rating,
      offset: before?.newOffset ?? 0,
      limit: REVIEWS_A_PAGE,
    }).then(
      // A new review moves one from the previous page to this one.
      (page) =>
        setPages({ ...page, newItemIds: [...new Set([...(before?.newItemIds ?? []), ...page.newItemIds])] }),
      () => setFailed(true),
    );
  // Lets the effect below run once on mount although `load` reads the props. Changed filters
  // therefore don't load anything by themselves.
  const begin = useEffectEvent(() => void load());
  useEffect(() => begin(), []);

  // Passes the pages held so far, so the failed page is asked for again at the same offset; if the
  // first page failed, that is offset 0.
  function retry() {
    setFailed(false);
    void load(pages);
  }

  const failure = hasFailed && <AccountWaiting hasFailed reload={retry} />;
  // Before the first page the failure or the skeleton fills the whole place; later a failure
  // appears below the rows.
  if (!pages) return failure || <RowsSkeleton />;
  if (pages.newItemIds.length === 0) {
    // The wording depends on the filters, so people don't take an empty match for having no
    // reviews at all.
    const why = workspaceId || rating ? __('No reviews match these filters') : __('No reviews yet');
    return <EmptyState about="reviews" isWhole description={why} />;
  }
  // The count is the total reported with the page, not the number of rows shown. A failure takes
  // the place of "Show more", leaving one way to continue.
  return (
    <div>
      <Text as="output" color="neutralFaded">
        {n__('%{count} review', '%{count} reviews', pages.meta.reviewsCount)}
      </Text>
      <AccountRows>
        {pages.newItemIds.map((id) => (
          <ReviewRow key={id} id={id} />
        ))}
      </AccountRows>
      {failure}
      {pages.newHasMore && !failure && (
        <Flex justifyContent="center">
          <Button variant="secondary" onAction={() => load(pages)}>
            {__('Show more')}
          </Button>
        </Flex>
      )}
    </div>
  );
}
