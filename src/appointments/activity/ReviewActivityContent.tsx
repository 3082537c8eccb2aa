/*
 * Draws a review inside the activity list: its stars, its text, and below them either the reply or
 * a form to write one. The reply is looked up in the Redux store first and in the entry's details
 * second, so a reply that reaches the store takes the form's place without the entries being read
 * again. The form needs three things: no reply yet, the permission to reply, and a reply that can
 * reach the client.
 */
import { useSelector } from 'react-redux';
import { usePermissions } from '#src/accounts/access/PermissionsContext.tsx';
import { __ } from '#src/appointments/texts.ts';
import { type AppointmentReviewReply } from '#src/clients/shared/AppointmentReview.ts';
import { appointmentReviewSelectors } from '#src/clients/shared/appointmentReviewSelectors.ts';
import { ReplyInputDeprecated } from '#src/clients/shared/ReplyInputDeprecated.tsx';
import { ReplyItemDeprecated } from '#src/clients/shared/ReplyItemDeprecated.tsx';
import { reportAndToastError } from '#src/core/notices/reportAndToastError.ts';
import { toastService } from '#src/core/notices/toastService.ts';
import type { StoreState } from '#src/core/store/store.ts';
import { Button } from '#src/design-system/actions/Button.tsx';
import { Flex } from '#src/design-system/layout/Flex.tsx';
import { FeedInputSubmitProvider } from '#src/shared-ui/feeds/FeedInputContext.tsx';
import { FeedItem } from '#src/shared-ui/feeds/FeedItem.tsx';
import { RatingStars } from '#src/shared-ui/ratings/RatingStars.tsx';
import type { AppointmentActivityEntry } from './AppointmentActivityEntry.ts';

interface ReviewActivityContentProps {
  details: NonNullable<AppointmentActivityEntry['details']>;
  locationName?: string;
  isLocationPublished: boolean;
}

/** The stars and text of a review, with the reply or a field to write one. */
export function ReviewActivityContent({
  details,
  locationName = '',
  isLocationPublished,
}: ReviewActivityContentProps) {
  const { appointmentReviewReply: mayReply } = usePermissions();
  // An entry can lack either value, and the selector and the stars still get a string and a
  // number.
  const [reviewId, rating] = [details.reviewId ?? '', details.rating ?? 0];
  // A new reply is in the tables before the list has been refreshed.
  const stored = useSelector((state: StoreState) =>
    appointmentReviewSelectors.getAppointmentReviewReply(state, reviewId),
  );
  // The reply from the entry is given the review's id and this location, to fit the type that it
  // shares with a stored reply. Only the location's name comes in as a prop, so the id is left
  // blank.
  const location = { id: '', name: locationName };
  const reply =
    stored ?? (details.reply && ({ ...details.reply, review: reviewId, location } as AppointmentReviewReply));
  // If the location isn't published, nobody but the client would see a reply.
  const canBeAnswered = mayReply && (isLocationPublished || details.privateReplyAvailable);

  // The button lies outside the input and sends the text through the provider's submit function,
  // so both must stay inside the same FeedInputSubmitProvider. The input reports the outcome
  // through its two callbacks.
  return (
    <Flex direction="vertical" gap="200" css={{ width: 'fullWidth' }}>
      <RatingStars variant="onlyStars" rating={rating} count={rating} qaType="rating-stars-component" />
      {details.text && <FeedItem.Note qaType="feed-item-text">{details.text}</FeedItem.Note>}
      {reply && <ReplyItemDeprecated reviewId={reviewId} reply={reply} />}
      {!reply && canBeAnswered && (
        <FeedInputSubmitProvider>
          {(submit) => (
            <>
              <ReplyInputDeprecated
                reviewId={reviewId}
                locationName={locationName}
                isLocationPublished={isLocationPublished}
                handleSubmitCallback={() => toastService.addSuccessToast(__('Reply saved'))}
                handleSubmitError={(error) =>
                  reportAndToastError(error, __('The reply couldn’t be saved. Please try again.'))
                }
              />
              <Button css={{ alignSelf: 'end' }} onAction={submit}>
                {__('Send reply')}
              </Button>
            </>
          )}
        </FeedInputSubmitProvider>
      )}
    </Flex>
  );
}
