/*
 * Lists a client's reviews page by page, with the average rating above them once there is more
 * than one row. The pages supply ids and their order, and the reviews are taken from the store by
 * id. A review with a booking gets a link that opens the appointment.
 */
import { useSelector } from 'react-redux';
import { ReviewsEmptyState } from '#src/clients/reviews/ReviewsEmptyState.tsx';
import { appointmentReviewSelectors } from '#src/clients/shared/appointmentReviewSelectors.ts';
import { legacyCustomersApi } from '#src/clients/shared/legacyCustomersApi.ts';
import { ReviewCard } from '#src/clients/shared/ReviewCard.tsx';
import { __ } from '#src/clients/texts.ts';
import { Link } from '#src/design-system/links/Link.tsx';
import { RatingBlock } from '#src/design-system/rating/RatingBlock.tsx';
import { openAppointment } from './AppointmentRow.tsx';
import { useOpenedClient } from './ClientDrawerContext.ts';
import { PagedList } from './PagedList.tsx';
import { useCustomerReviewsSummary } from './useCustomerReviewsSummary.ts';
import { readByOffset, usePages } from './usePages.ts';

export function ReviewsTab() {
  const customerId = useOpenedClient().client.id;
  // Holds reviews by id and may lack one that a page names. Such an id is skipped when the cards
  // are built, so there can be fewer cards than rows.
  const known = useSelector(appointmentReviewSelectors.getAppointmentReviewDict);
  // readByOffset turns the position in after into the page parameters, which are passed on
  // unchanged.
  const pages = usePages(
    (after) => readByOffset(after, (page) => legacyCustomersApi.readCustomerReviews(customerId, page)),
    [customerId],
  );
  return (
    <PagedList pages={pages} empty={<ReviewsEmptyState />}>
      {(rows) => (
        <>
          {rows.length > 1 && <Summary customerId={customerId} />}
          {rows
            .flatMap(({ id }) => known[id] ?? [])
            .map((review) => (
              <ReviewCard key={review.id} review={review}>
                {review.booking && (
                  <Link
                    text={__('View appointment')}
                    css={{ justifySelf: 'start' }}
                    onAction={() => openAppointment(review.booking!)}
                  />
                )}
              </ReviewCard>
            ))}
        </>
      )}
    </PagedList>
  );
}

function Summary({ customerId }: { customerId: string }) {
  const { averageRating, totalRating } = useCustomerReviewsSummary(customerId);
  // The comparison matters: it yields false for a client without ratings, which React leaves out,
  // whereas a bare totalRating would print a 0.
  return totalRating > 0 && <RatingBlock rating={averageRating} ratingCount={totalRating} stars="five" />;
}
