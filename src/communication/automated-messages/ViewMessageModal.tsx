/*
 * Opens a single sent message by the id in the route. ViewMessage reads it and shows a skeleton
 * until it arrives, then MessageContent picks the preview that suits it. A failed read is reported
 * and closes the modal.
 */
import { useEffect } from 'react';
import { clientNotificationsApi } from '#src/communication/shared/clientNotificationsApi.ts';
import { MessagePreviews } from '#src/communication/shared/message-previews/MessagePreviews.tsx';
import { __ } from '#src/communication/texts.ts';
import { MESSAGE_CHANNEL, type MessageChannel, type WhatsappContent } from '#src/communication/wire.ts';
import { useNewestRead } from '#src/core/hooks/useNewestRead.ts';
import { reportAndToastError } from '#src/core/notices/reportAndToastError.ts';
import { Skeleton } from '#src/design-system/feedback/Skeleton.tsx';
import { css } from '#src/design-system/foundations/css.ts';
import { Modal } from '#src/design-system/modal/Modal.tsx';
import { createModalRoute, type RoutedModalProps } from '#src/shared-ui/modal-routes/createModalRoute.tsx';

/**
 * An object as content means WhatsApp, a string means email or text message. The type is only
 * asserted where the answer is read, not checked at run time.
 */
interface ReadMessage {
  channel: MessageChannel;
  header: string;
  content: string | WhatsappContent;
}

/**
 * Takes the attributes out of the answer's envelope, so that they can be spread as the props of
 * MessageContent.
 */
async function readMessage(messageId: string) {
  const { body } = await clientNotificationsApi.readMessage<{ data: { attributes: ReadMessage } }>(messageId);
  return body.data.attributes;
}

const centre = css({ display: 'flex', justifyContent: 'center' });

function MessageContent({ channel, header, content }: ReadMessage) {
  // The content's shape is tested before the channel, which also narrows it to a string for the
  // lines below. The header is used for emails only, as their subject.
  if (typeof content !== 'string') return <MessagePreviews.Whatsapp {...content} />;
  if (channel === MESSAGE_CHANNEL.EMAIL) return <MessagePreviews.Email htmlBody={content} subject={header} />;
  return <MessagePreviews.Sms text={content} />;
}

function ViewMessage({ match, closeModal }: RoutedModalProps) {
  const { data, error } = useNewestRead(match.params.messageId, readMessage);
  // Toasting and closing change things outside this component, so they wait for an effect instead
  // of running while it renders. The skeleton stays in view until the modal has gone.
  useEffect(() => {
    if (!error) return;
    reportAndToastError(error, __('The message couldn’t be opened. Please try again.'));
    closeModal({ redirect: true });
  }, [error, closeModal]);
  return (
    <Modal
      isOpen
      compactHeader
      title={__('View message')}
      size="wider"
      mobileHeight="high"
      qaType="notification-message-modal"
      onClose={closeModal}
    >
      <Modal.Header />
      <Modal.Body>
        <Modal.Body.Section tight className={centre}>
          {data ? (
            <MessageContent {...data} />
          ) : (
            <Skeleton width={350} height={670} css={{ borderRadius: '[60px]' }} />
          )}
        </Modal.Body.Section>
      </Modal.Body>
    </Modal>
  );
}

/** One message, as the client got it. */
export const ViewMessageModal = createModalRoute(ViewMessage, 'view-message', 'messageId');
