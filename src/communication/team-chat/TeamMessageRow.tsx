/*
 * Draws a single message with its author, text, attachments, delivery state and way into a thread.
 * What appears follows from the message's `status` and from whether the caller passed
 * `onOpenThread`. The row holds no state: retrying, deleting and opening a thread are reported
 * upwards with the message's id, and the result comes back as a changed message.
 */
import { memo } from 'react';
import type { TeamMessage } from '#src/communication/team-chat-data/TeamChatClient.ts';
import { __, html__, n__ } from '#src/communication/texts.ts';
import { ChatTextIcon } from '#src/design-icons/ChatTextIcon.tsx';
import { TrashIcon } from '#src/design-icons/TrashIcon.tsx';
import { Button } from '#src/design-system/actions/Button.tsx';
import { ButtonBehaviour } from '#src/design-system/actions/ButtonBehaviour.tsx';
import { css, recipe } from '#src/design-system/foundations/css.ts';
import { tintedGround } from '#src/design-system/foundations/tintedGround.ts';
import { Link } from '#src/design-system/links/Link.tsx';
import { AuthorName } from './AuthorName.tsx';
import { formatMessageTime } from '#src/communication/conversations/conversationTimes.ts';
import { TeamAttachments } from './teamAttachments.tsx';
import { TeamAvatar } from './TeamAvatar.tsx';
import { TeamMessageText } from './TeamMessageText.tsx';

/**
 * The first column is reserved for the avatar, and the relative position anchors the floating
 * actions. Where hovering is supported, the actions are faded out by opacity and not removed, so
 * that they can still take keyboard focus, which makes them visible again through `:focus-within`.
 */
const row = recipe({
  base: {
    position: 'relative',
    display: 'grid',
    gridTemplateColumns: '[32px minmax(0, 1fr)]',
    columnGap: '150',
    marginInline: '[-8px]',
    paddingBlock: '25',
    paddingInline: '100',
    borderRadius: 'm',
    textStyle: 'body.s.regular',
    _hover: { ...tintedGround, background: 'background.pageHover' },
    // A touch screen can't hover, so the button is always visible there.
    _supportHover: {
      '& > [data-actions]': { opacity: '[0]' },
      '&:hover > [data-actions], & > [data-actions]:focus-within': { opacity: '[1]' },
    },
  },
  variants: {
    isHighlighted: { true: { ...tintedGround, background: 'background.warningFaded' } },
    isSending: { true: { opacity: '[0.6]' } },
  },
});
/**
 * The column is set explicitly because rows after the first have no avatar. Automatic placement
 * would put their text into the 32px column. The zero minimum width lets long content shrink
 * instead of stretching the grid.
 */
const body = css({ display: 'grid', justifyItems: 'start', gap: '50', gridColumn: '[2]', minWidth: '0' });
const head = css({ display: 'flex', alignItems: 'baseline', gap: '100', minWidth: '0' });
const time = css({ flex: 'none', textStyle: 'body.xs.regular', color: 'foreground.neutralFaded' });
/**
 * Taken out of the flow, so the button adds no height to the row and takes no grid cell.
 */
const actions = css({
  position: 'absolute',
  insetBlockStart: '[-4px]',
  insetInlineEnd: '50',
  borderRadius: 'm',
  _supportHover: { background: 'background.page', boxShadow: '[0 0 0 1px {colors.border.neutralFaded}]' },
});
const failed = css({ display: 'flex', alignItems: 'center', gap: '50' });
const banner = css({ textStyle: 'body.xs.regular', color: 'foreground.danger', textAlign: 'start' });

/**
 * The whole sentence is the button, not just the emphasised words, so a click anywhere on it
 * retries.
 */
const MessageErrorBanner = ({ onRetry }: { onRetry: () => void }) => (
  <ButtonBehaviour className={banner} onAction={onRetry} qaType="message-error">
    {html__('Message failed to send, <strong>click to retry</strong>', null, {
      // The key has to match the tag inside the translated sentence, which lets each translation
      // place the emphasis where its grammar needs it.
      strong: (text) => <strong>{text}</strong>,
    })}
  </ButtonBehaviour>
);

export interface TeamMessageActions {
  /**
   * Offered on failed messages, and called with the id of the message as it stands in the list.
   */
  onRetry: (messageId: string) => void;
  onDiscard: (messageId: string) => void;
  /** Left out inside a thread. */
  onOpenThread?: (messageId: string) => void;
}

interface TeamMessageRowProps {
  message: TeamMessage;
  /** The first of a row of messages says who wrote them, and when. */
  isFirst: boolean;
  /**
   * Tints the background. `TeamMessageList` sets it on the row whose id equals the highlighted
   * one.
   */
  isHighlighted: boolean;
  /**
   * Has to be the same object from one render to the next, or `memo` can't skip the row.
   */
  actions: TeamMessageActions;
}

/** One message. It is redrawn only when the message itself changes. */
export const TeamMessageRow = memo(function TeamMessageRow({
  message,
  isFirst,
  isHighlighted,
  actions: { onRetry, onDiscard, onOpenThread },
}: TeamMessageRowProps) {
  // A message without a `status` is a settled one: it gets the button for replying in a thread,
  // while `'sending'` fades the row and `'failed'` adds the retry and delete controls. The link
  // with the reply count needs `onOpenThread` and a count above zero, so 0 shows no link and 1
  // shows the singular form. An empty text draws no paragraph, which leaves a message of
  // attachments alone without a gap. `TeamMessages` finds the row by `data-message-id` when it
  // scrolls to a highlighted message.
  const { id, user, text, attachments, status, created_at, reply_count: replyCount } = message;
  return (
    <div
      className={row({ isHighlighted, isSending: status === 'sending' })}
      data-qa="team-message"
      data-message-id={id}
      data-state={status}
    >
      {isFirst && <TeamAvatar size="s" user={user} />}
      <div className={body}>
        {isFirst && (
          <div className={head}>
            <AuthorName user={user} />
            <time dateTime={created_at} className={time}>
              {formatMessageTime(created_at)}
            </time>
          </div>
        )}
        {text && <TeamMessageText text={text} mentioned_users={message.mentioned_users} />}
        <TeamAttachments attachments={attachments} />
        {status === 'failed' && (
          <div role="alert" className={failed}>
            <MessageErrorBanner onRetry={() => onRetry(id)} />
            <Button variant="tertiary" size="s" icon={TrashIcon} isLabelHidden onAction={() => onDiscard(id)}>
              {__('Delete message')}
            </Button>
          </div>
        )}
        {onOpenThread && replyCount > 0 && (
          <Link
            font="body-xs-medium"
            text={n__('%{count} reply', '%{count} replies', replyCount)}
            onAction={() => onOpenThread(id)}
          />
        )}
      </div>
      {onOpenThread && !status && (
        <div className={actions} data-actions>
          <Button
            variant="tertiary"
            size="s"
            icon={ChatTextIcon}
            isLabelHidden
            onAction={() => onOpenThread(id)}
          >
            {__('Reply in thread')}
          </Button>
        </div>
      )}
    </div>
  );
});
