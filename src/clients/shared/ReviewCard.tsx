/*
 * Draws a review as a card: the caller's heading, the stars with date and text, then the reply or
 * a button to write one. ReviewCard gets the review from its caller but looks up the reply and the
 * location in the store, so the button gives way to the reply as soon as one is stored.
 * ReviewWords needs nothing but the review and can be used without the card.
 */
import type { ReactNode } from 'react';
import { useSelector } from 'react-redux';
import { usePermissions } from '#src/accounts/access/PermissionsContext.tsx';
import { permittedAction } from '#src/accounts/access/permittedAction.ts';
import { createReviewReplyPath } from '#src/clients/paths.ts';
import { __ } from '#src/clients/texts.ts';
import { useBusinessFormats } from '#src/core/dates/useBusinessFormats.ts';
import { locationSelectors } from '#src/core/entities/locationSelectors.ts';
import { navigateTo } from '#src/core/routing/navigation.ts';
import type { StoreState } from '#src/core/store/store.ts';
import { ArrowBendDownRightIcon } from '#src/design-icons/ArrowBendDownRightIcon.tsx';
import { Button } from '#src/design-system/actions/Button.tsx';
import { css } from '#src/design-system/foundations/css.ts';
import { RatingBlock } from '#src/design-system/rating/RatingBlock.tsx';
import { Text } from '#src/design-system/text/Text.tsx';
import type { AppointmentReviewSearchResult as Review } from './AppointmentReview.ts';
import { appointmentReviewSelectors } from './appointmentReviewSelectors.ts';
import { spreadRow } from './clientLayout.ts';
import { ReplyItemDeprecated } from './ReplyItemDeprecated.tsx';

/**
 * The zero minimum keeps a long unbroken word or name from pushing the card wider than its
 * container.
 */
const card = css({
  display: 'grid',
  gridTemplateColumns: 'minmax(0, 1fr)',
  gap: '150',
  padding: '200',
  border: '[1px solid {colors.border.neutralFaded}]',
  borderRadius: 'l',
});

/** The stars, the date and the text. */
export function ReviewWords({ review: { rating, text, createdAt } }: { review: Review }) {
  const { day } = useBusinessFormats();
  // The fragment adds no element of its own, so the row and the text become separate grid items of
  // the card and get its gap. A review with stars only has no second item and leaves no empty
  // space.
  return (
    <>
      <div className={spreadRow}>
        <RatingBlock rating={rating} stars="five" starsOnly />
        <Text font="body-xs-regular" color="neutralFaded">
          {day(createdAt)}
        </Text>
      </div>
      {text && (
        <Text preWrap overflow="break" dir="auto">
          {text}
        </Text>
      )}
    </>
  );
}

/**
 * A review with its reply, or a button to write one. The modals open over any page. `children` are the heading: the
 * client or the visit.
 */
export function ReviewCard({ review, children }: { review: Review; children?: ReactNode }) {
  // Guards the Reply button alone; ReplyItemDeprecated makes the same check for editing.
  const { appointmentReviewReply: mayReply } = usePermissions();
  // Undefined while the stored review has the status NOT_REPLIED, even if an old reply is still in
  // the store. That brings the button back after a deletion.
  const reply = useSelector((state: StoreState) =>
    appointmentReviewSelectors.getAppointmentReviewReply(state, review.id),
  );
  // `review.location` is an id. If its record isn't loaded, the location counts as not deleted.
  const location = useSelector((state: StoreState) => locationSelectors.getLocation(state, review.location));
  return (
    <article className={card} data-qa="review-card">
      {children}
      <ReviewWords review={review} />
      {reply ? (
        <ReplyItemDeprecated
          reviewId={review.id}
          reply={reply}
          isLocationDeleted={Boolean(location?.deletedAt)}
        />
      ) : (
        <Button
          variant="secondary"
          icon={ArrowBendDownRightIcon}
          iconPosition="left"
          css={{ justifySelf: 'start' }}
          onAction={permittedAction(mayReply, () => navigateTo(createReviewReplyPath(review.id)))}
        >
          {__('Reply')}
        </Button>
      )}
    </article>
  );
}
