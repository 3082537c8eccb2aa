/*
 * Shows the dialog for writing, editing or deleting the reply to a review, opened by either of two
 * modal routes. The route gives the review's id, ReplyModal loads the review, and ReplyForm shows
 * it with the reply input. Save stands in the footer, outside the input, so its submit function
 * comes from FeedInputSubmitProvider, which encloses both. Saving and deleting both end in finish,
 * which marks the closing as intended before it closes the dialog.
 */
import { useRef, useState } from 'react';
import { useSelector } from 'react-redux';
import { PermissionGate } from '#src/accounts/access/PermissionGate.tsx';
import { reportCustomersError } from '#src/clients/loading/reportCustomersError.ts';
import { Waiting } from '#src/clients/loading/Waiting.tsx';
import { REPLY_MODAL_KEYS } from '#src/clients/paths.ts';
import { AppointmentReviewSearchResult as Review } from '#src/clients/shared/AppointmentReview.ts';
import { appointmentReviewSelectors } from '#src/clients/shared/appointmentReviewSelectors.ts';
import { fieldColumn, tightColumn } from '#src/clients/shared/clientLayout.ts';
import { joinFullName } from '#src/clients/shared/clientWords.ts';
import { legacyCustomersApi } from '#src/clients/shared/legacyCustomersApi.ts';
import { ReplyInputDeprecated } from '#src/clients/shared/ReplyInputDeprecated.tsx';
import { ReviewWords } from '#src/clients/shared/ReviewCard.tsx';
import { __ } from '#src/clients/texts.ts';
import { locationSelectors } from '#src/core/entities/locationSelectors.ts';
import { withOutcome } from '#src/core/notices/reportAndToastError.ts';
import { toastService } from '#src/core/notices/toastService.ts';
import { store, type StoreState } from '#src/core/store/store.ts';
import { useRecord } from '#src/core/store/useRecord.ts';
import { Button } from '#src/design-system/actions/Button.tsx';
import { Modal } from '#src/design-system/modal/Modal.tsx';
import { Text } from '#src/design-system/text/Text.tsx';
import { confirm } from '#src/shared-ui/confirm/confirm.ts';
import { FeedInputSubmitProvider } from '#src/shared-ui/feeds/FeedInputContext.tsx';
import { createModalRoute, type RoutedModalProps } from '#src/shared-ui/modal-routes/createModalRoute.tsx';
import { removeReply } from './reviewReplies.ts';

/**
 * The request takes a list of ids, so a single review is asked for as a list of one. Defined
 * outside the component, it stays the same function on each render.
 */
const readReview = (id: string) => legacyCustomersApi.readAppointmentReviewList({ reviewIds: [id] });

function ReplyForm({
  review,
  submit,
  close,
}: {
  review: Review;
  submit: () => Promise<void>;
  close: () => void;
}) {
  // The reply as it was when the dialog opened. Otherwise the dialog would change its title while closing after a save.
  const [reply] = useState(() =>
    appointmentReviewSelectors.getAppointmentReviewReply(store.getState(), review.id),
  );
  // There may be no record of the location. The input then gets an empty name and counts the
  // location as unpublished, as it does for one that is deleted or not online.
  const location = useSelector((state: StoreState) => locationSelectors.getLocation(state, review.location));
  // A ref rather than state, because the new value must be readable at once, without waiting for a
  // render.
  const isDone = useRef(false);
  function finish() {
    // Has to come before close: the input holds this ref as intentionalNavigationRef, and closing
    // is the navigation it is about.
    isDone.current = true;
    close();
  }

  const askToDelete = (replyId: string) =>
    void confirm({
      title: __('Delete this reply?'),
      content: __('The review will stay, and you can write a new reply.'),
      ctaLabel: __('Delete'),
      variant: 'destructive',
      // Returns the promise, so the confirmation can follow the deletion. The reply dialog closes
      // only after that promise fulfils, and stays open behind the confirmation until then.
      onConfirm: () =>
        withOutcome(removeReply(replyId), {
          done: __('Reply deleted'),
          failed: __('The reply couldn’t be deleted. Please try again.'),
        }).then(finish),
    });

  // The kept reply, not the route, decides what the secondary button does: with a reply it offers
  // to delete it, without one it just cancels. The same reply fills in the input's first text,
  // display name and visibility, which are all undefined for a new reply.
  return (
    <>
      <Modal.Body>
        <Modal.Body.Section>
          <div className={fieldColumn}>
            <div className={tightColumn}>
              <Text font="body-s-semibold">
                {joinFullName(review.customerFirstName, review.customerLastName)}
              </Text>
              <ReviewWords review={review} />
            </div>
            <ReplyInputDeprecated
              reviewId={review.id}
              replyId={reply?.id}
              reply={reply}
              locationName={location?.name ?? ''}
              isLocationPublished={Boolean(location?.isOnline && !location.deletedAt)}
              initialValue={reply?.text}
              initialDisplayAs={reply?.displayAs}
              initialVisibleFor={reply?.visibleFor}
              initialLocationId={review.location}
              intentionalNavigationRef={isDone}
              handleSubmitCallback={() => {
                toastService.addSuccessToast(__('Reply saved'));
                finish();
              }}
              handleSubmitError={(error) =>
                reportCustomersError(error, __('The reply couldn’t be saved. Please try again.'))
              }
            />
          </div>
        </Modal.Body.Section>
      </Modal.Body>
      <Modal.Footer>
        <Modal.Footer.Content>
          <Button variant="secondary" onAction={reply ? () => askToDelete(reply.id) : close}>
            {reply ? __('Delete') : __('Cancel')}
          </Button>
          <Button onAction={submit}>{__('Save')}</Button>
        </Modal.Footer.Content>
      </Modal.Footer>
    </>
  );
}

/**
 * Serves both routes, which differ in their title. A press outside doesn't close the dialog, so a
 * half-written reply isn't lost by a stray click. The provider is keyed by the review's id, so
 * another review starts with a fresh form and a fresh copy of its reply.
 */
function ReplyModal({ title, match, closeModal }: { title: string } & RoutedModalProps) {
  const { data: review, error, retry } = useRecord(Review, match.params.reviewId!, readReview);
  // Drops whatever arguments a button or the dialog passes to its handler, so closeModal is called
  // with none.
  const close = () => closeModal();
  return (
    <Modal isOpen title={title} shouldCloseOnInteractOutside={() => false} onClose={close}>
      <Modal.Header />
      {review ? (
        <FeedInputSubmitProvider key={review.id}>
          {(submit) => <ReplyForm review={review} submit={submit} close={close} />}
        </FeedInputSubmitProvider>
      ) : (
        <Modal.Body>
          <Modal.Body.Section>
            <Waiting error={error} retry={retry} goneText={__('This review no longer exists')} />
          </Modal.Body.Section>
        </Modal.Body>
      )}
    </Modal>
  );
}

/**
 * The key and the parameter name must agree with the pattern "/key/:reviewId" that paths.ts uses
 * to build the links, or a link would open nothing.
 */
const CreateReplyModal = createModalRoute<{ title: string }>(ReplyModal, REPLY_MODAL_KEYS.CREATE, 'reviewId');
const EditReplyModal = createModalRoute<{ title: string }>(ReplyModal, REPLY_MODAL_KEYS.EDIT, 'reviewId');

/**
 * Both routes stand inside the gate, so one permission covers writing and editing.
 */
export default function ReviewReplyModals() {
  return (
    <PermissionGate keys="appointment_review_reply">
      <CreateReplyModal.Route title={__('Reply to review')} />
      <EditReplyModal.Route title={__('Edit reply')} />
    </PermissionGate>
  );
}
