/*
 * Shows how to set up call forwarding, with the receptionists' numbers to copy above the numbered
 * steps. Only the numbers depend on a read; the steps are there from the start and stay when the
 * read fails. The area above them has four states: loading, failed, no numbers and one card for
 * each number.
 */
import { useAgentPlaces } from '#src/communication/receptionist/agentPlaces.ts';
import { useReceptionists } from '#src/communication/receptionist/agents.ts';
import { ReceptionistPhoneNumberCard } from '#src/communication/receptionist-add-on/ReceptionistPhoneNumberCard.tsx';
import { __ } from '#src/communication/texts.ts';
import { Button } from '#src/design-system/actions/Button.tsx';
import { Skeleton } from '#src/design-system/feedback/Skeleton.tsx';
import { css } from '#src/design-system/foundations/css.ts';
import { Modal } from '#src/design-system/modal/Modal.tsx';
import { Text } from '#src/design-system/text/Text.tsx';
import { LoadFailure } from '#src/shared-ui/loading/LoadFailure.tsx';
import type { RoutedModalProps } from '#src/shared-ui/modal-routes/createModalRoute.tsx';

/**
 * Used for the modal's whole body; the zero minimum keeps a wide card from stretching it.
 */
const column = css({ display: 'grid', gridTemplateColumns: 'minmax(0, 1fr)', gap: '250' });
const steps = css({
  display: 'grid',
  gap: '150',
  paddingInlineStart: '250',
  listStyle: '[decimal]',
  '& > li': { paddingInlineStart: '50' },
});

/** Explains how to forward the business's own number to its receptionist. */
export function ForwardingGuide({ closeModal }: RoutedModalProps) {
  // No early return for a missing answer here, unlike on a settings page: the modal opens at once
  // and only the numbers' place waits.
  const { data: agents, error, retry } = useReceptionists();
  const placeOf = useAgentPlaces();
  // Undefined and empty mean different things below. Undefined says that there is no answer yet,
  // and draws the skeleton or the failure; an empty list says that the answer holds no number, and
  // draws a sentence. flatMap drops agents without a number and puts the number's fields beside
  // the agent: two agents, one of them without a number, give one card.
  const numbers = agents?.flatMap((agent) => (agent.phoneNumber ? [{ agent, ...agent.phoneNumber }] : []));
  // Built inside the component, so the texts are translated when it renders. Each text is also its
  // item's React key, so no two steps may read the same. Their order matters, as the fourth relies
  // on the number copied in the first.
  const instructions = [
    __('Copy your DI Vezavoriz number.'),
    __(
      'Enable call forwarding in your phone provider’s settings, or call your provider and ask them to set it up.',
    ),
    __('Choose when calls are forwarded: always, or only when no one answers after a few rings.'),
    __('Enter the number you copied, then save.'),
    __('Call your own number from another phone. DI Vezavoriz should greet you.'),
  ];
  return (
    <Modal isOpen size="wide" title={__('Set up call forwarding')} onClose={() => closeModal()}>
      <Modal.Header description={__('Clients keep calling the number they know.')} />
      <Modal.Body>
        <Modal.Body.Section>
          <div className={column}>
            {!numbers &&
              (error ? <LoadFailure error={error} onRetry={retry} /> : <Skeleton width="100%" height={64} />)}
            {numbers?.map(({ agent, phoneNumberE164, phoneNumberFriendly }) => (
              <ReceptionistPhoneNumberCard
                key={agent.id}
                locationName={placeOf(agent).placeName}
                phoneNumber={phoneNumberE164}
                phoneNumberFriendly={phoneNumberFriendly}
              />
            ))}
            {numbers?.length === 0 && (
              <Text>
                {__('None of your receptionists answer calls yet, so there’s no number to forward to.')}
              </Text>
            )}
            <ol className={steps}>
              {instructions.map((instruction) => (
                <Text key={instruction} as="li">
                  {instruction}
                </Text>
              ))}
            </ol>
          </div>
        </Modal.Body.Section>
      </Modal.Body>
      <Modal.Footer align="end">
        <Button onAction={closeModal}>{__('Done')}</Button>
      </Modal.Footer>
    </Modal>
  );
}
