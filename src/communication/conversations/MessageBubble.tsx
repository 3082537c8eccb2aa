/*
 * Draws one chat message: pictures and files first, then the bubble with the text, then a line
 * about its delivery. The state decides that last line: a message without a state can show its
 * time, one being sent says so, and a failed one offers to retry or delete. For a message marked
 * unsafe the attachments are left out and the bubble carries a warning. The drawing is memoized,
 * so it depends on callers passing the same message and actions objects as long as nothing has
 * changed.
 */
import { memo } from 'react';
import type { ConnectMessage, ConnectMessageEntry } from '#src/communication/data/ConnectMessage.ts';
import { isImage } from '#src/communication/data/fileRules.ts';
import { __ } from '#src/communication/texts.ts';
import { RefreshIcon } from '#src/design-icons/RefreshIcon.tsx';
import { TrashIcon } from '#src/design-icons/TrashIcon.tsx';
import { WarningCircleIcon } from '#src/design-icons/WarningCircleIcon.tsx';
import { Button } from '#src/design-system/actions/Button.tsx';
import { css, recipe } from '#src/design-system/foundations/css.ts';
import { tintedGround } from '#src/design-system/foundations/tintedGround.ts';
import { MessageFile, MessagePictures } from './attachments.tsx';
import { formatMessageTime } from './conversationTimes.ts';
import { MessageText } from './MessageText.tsx';

/**
 * The short maximum width leaves a gap on the far side, which together with the alignment shows
 * who wrote the message.
 */
const column = recipe({
  base: { display: 'flex', flexDirection: 'column', gap: '50', maxWidth: '[min(85%, 560px)]' },
  variants: {
    isOurs: { true: { alignSelf: 'flex-end', alignItems: 'flex-end' }, false: { alignItems: 'flex-start' } },
  },
});
/**
 * The corner at the bottom on the writer's own side is less round: the end corner for ours, the
 * start corner for the client's.
 */
const bubble = recipe({
  base: {
    ...tintedGround,
    maxWidth: 'fullWidth',
    paddingBlock: '100',
    paddingInline: '150',
    borderRadius: 'l',
    textStyle: 'body.s.regular',
  },
  variants: {
    isOurs: {
      true: { background: 'background.accentFaded', borderEndEndRadius: 's' },
      false: { background: 'background.neutralFaded', borderEndStartRadius: 's' },
    },
    isSending: { true: { opacity: '[0.6]' } },
  },
});
const caption = css({ textStyle: 'body.xs.regular', color: 'foreground.neutralFaded', paddingInline: '50' });
const warning = css({
  display: 'flex',
  flexWrap: 'wrap',
  alignItems: 'center',
  gap: '75',
  textStyle: 'body.xs.regular',
});

export interface MessageActions {
  /** For a message that wasn't sent. */
  onRetrySend: (clientMessageId: string) => unknown;
  /**
   * Takes the same id as the retry: the client message id, or the message's own id where that is
   * null.
   */
  onDiscard: (clientMessageId: string) => unknown;
  onViewAppointment: (bookingId: string) => void;
  /** Left out for people who may not decide this. */
  onMarkAsSafe?: (messageId: string) => unknown;
}

interface MessageBubbleProps extends Pick<ConnectMessageEntry, 'state'> {
  message: ConnectMessage;
  isOurs: boolean;
  /** The last message of a group shows when it was written. */
  hasTime: boolean;
  /**
   * Adds "read" to the time, and therefore has no effect unless the time is shown as well.
   */
  isRead: boolean;
  /**
   * Pass one stable object. A new one on each render would defeat the memo and redraw every
   * bubble.
   */
  actions: MessageActions;
}

/** One message. It is redrawn only when the message itself changes. */
export const MessageBubble = memo(function MessageBubble({
  message,
  state,
  isOurs,
  hasTime,
  isRead,
  actions,
}: MessageBubbleProps) {
  const { body, attachments, isUnsafe } = message;
  // Pictures are split from other files because they share one gallery, while each file gets a
  // card of its own.
  const images = attachments.filter(isImage);
  const files = attachments.filter((attachment) => !isImage(attachment));
  // The bubble appears for text or for a warning. An unsafe message with two pictures and no text
  // therefore shows a bubble with just the warning, whereas an ordinary one with two pictures and
  // no text shows the gallery and no bubble.
  return (
    <div className={column({ isOurs })} data-qa="message" data-state={state}>
      {!isUnsafe && images.length > 0 && <MessagePictures images={images} />}
      {!isUnsafe && files.map((file) => <MessageFile key={file.id} file={file} />)}
      {(body.text || isUnsafe) && (
        <div className={bubble({ isOurs, isSending: state === 'sending' })}>
          {body.text && <MessageText hidesLinks={isUnsafe}>{body.text}</MessageText>}
          {isUnsafe && <UnsafeWarning message={message} onMarkAsSafe={actions.onMarkAsSafe} />}
        </div>
      )}
      {state === 'failed' && <NotSent message={message} actions={actions} />}
      {state === 'sending' && <span className={caption}>{__('Sending…')}</span>}
      {!state && hasTime && (
        <span className={caption}>
          {isRead
            ? __('%{time}, read', { time: formatMessageTime(message.sentAt) })
            : formatMessageTime(message.sentAt)}
        </span>
      )}
    </div>
  );
});

/**
 * Without the callback the warning still appears, but there is no button to lift it.
 */
const UnsafeWarning = ({
  message,
  onMarkAsSafe,
}: { message: ConnectMessage } & Pick<MessageActions, 'onMarkAsSafe'>) => (
  <div className={warning} data-qa="unsafe-message">
    <WarningCircleIcon size="s" color="warning" />
    {__('Links and files are hidden because they may be harmful.')}
    {onMarkAsSafe && (
      <Button variant="secondary" size="s" onAction={() => onMarkAsSafe(message.id)}>
        {__('Mark as safe')}
      </Button>
    )}
  </div>
);

/**
 * The alert role has screen readers announce the failure as soon as it appears, without moving the
 * focus.
 */
function NotSent({ message, actions }: Pick<MessageBubbleProps, 'message' | 'actions'>) {
  const id = message.clientMessageId ?? message.id;
  return (
    <div role="alert" className={warning}>
      <WarningCircleIcon size="s" color="danger" />
      {__('Not sent')}
      <Button
        variant="secondary"
        size="s"
        icon={RefreshIcon}
        iconPosition="left"
        onAction={() => actions.onRetrySend(id)}
      >
        {__('Retry')}
      </Button>
      <Button
        variant="tertiary"
        size="s"
        icon={TrashIcon}
        isLabelHidden
        onAction={() => actions.onDiscard(id)}
      >
        {__('Delete message')}
      </Button>
    </div>
  );
}
