/*
 * Collects a star rating and an optional comment, then sends both to the server. Sending and
 * declining both record a response and close the dialog, but only sending goes on to request the
 * in-app review. The rating stays undefined until a star is chosen, which keeps the comment field
 * hidden and the Send button disabled.
 */
import { useState } from 'react';
import { orFail } from '#src/core/graphql/answers.ts';
import { mainGraphqlClient } from '#src/core/graphql/mainGraphqlClient.ts';
import { withOutcome } from '#src/core/notices/reportAndToastError.ts';
import { requestInAppReview } from '#src/core/phone/phoneScreens.ts';
import { Button } from '#src/design-system/actions/Button.tsx';
import { TextArea } from '#src/design-system/fields/TextArea.tsx';
import { Modal } from '#src/design-system/modal/Modal.tsx';
import { RatingInput } from '#src/design-system/rating/RatingInput.tsx';
import { __ } from '#src/engagement/texts.ts';
import { SaveUserFeedback, SetRatingResponse } from './rating.graphql.ts';

/**
 * The two mutations run in order, so if saving the comment rejects, the rating isn't sent. An
 * empty comment skips the first request altogether.
 */
async function sendRating(rating: number, feedback: string) {
  if (feedback) await orFail(mainGraphqlClient.mutation(SaveUserFeedback, { input: { feedback } }));
  await orFail(mainGraphqlClient.mutation(SetRatingResponse, { input: { rating } }));
}

/** Asks for stars and a comment. Then the phone offers its app store, whatever the rating. */
export default function RatingDialog({ onClose }: { onClose: () => void }) {
  const [rating, setRating] = useState<number>();
  const [feedback, setFeedback] = useState('');

  // Runs for the Not now button and for the modal's own closing. A null rating records that the
  // person gave none. The request isn't awaited, so the dialog closes without delay.
  function decline() {
    void mainGraphqlClient.mutation(SetRatingResponse, { input: { rating: null } }).toPromise();
    onClose();
  }

  async function send() {
    if (!rating) return;
    // Trimming turns a comment of spaces into an empty string, which sendRating leaves out.
    await withOutcome(sendRating(rating, feedback.trim()), {
      done: __('Thank you for your rating.'),
      failed: __('Your rating couldn’t be sent. Please try again.'),
    });
    // The dialog is closed first, so that the phone's request doesn't come up over it.
    onClose();
    requestInAppReview();
  }

  return (
    <Modal isOpen title={__('How do you like the app?')} mobileHeight="hug" onClose={decline}>
      <Modal.Header description={__('It only takes a moment and helps us improve.')} />
      <Modal.Body>
        <Modal.Body.Section>
          <RatingInput
            label={__('Your rating')}
            variant="worded"
            color="yellow"
            value={rating}
            onChange={setRating}
            css={{ marginBlockEnd: '200' }}
          />
          {rating && (
            <TextArea
              label={__('Tell us more')}
              maxLength={1000}
              value={feedback}
              onChange={({ target }) => setFeedback(target.value)}
            />
          )}
        </Modal.Body.Section>
      </Modal.Body>
      <Modal.Footer>
        <Modal.Footer.Content>
          <Button variant="secondary" onAction={decline}>
            {__('Not now')}
          </Button>
          <Button isDisabled={!rating} onAction={send}>
            {__('Send')}
          </Button>
        </Modal.Footer.Content>
      </Modal.Footer>
    </Modal>
  );
}
