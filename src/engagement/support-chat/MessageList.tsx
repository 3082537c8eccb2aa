/*
 * Renders a window of at most SHOWN messages from the chat store, with separators for days and for
 * the first unread message. The buttons at both ends move that window by changing hiddenAfter, the
 * number of newer messages left out. Scrolling records whether the person is at the end, and a
 * change of the newest shown message scrolls down only in that case.
 */
import { Fragment, useLayoutEffect, useRef, useState } from 'react';
import { Button } from '#src/design-system/actions/Button.tsx';
import { css, recipe } from '#src/design-system/foundations/css.ts';
import { tintedGround } from '#src/design-system/foundations/tintedGround.ts';
import { ScrollArea } from '#src/design-system/layout/ScrollArea.tsx';
import { Text } from '#src/design-system/text/Text.tsx';
import type { SupportChatMessage } from '#src/engagement/wire.ts';
import { useChat } from './chatStore.ts';

/** The number of messages in the page; older ones appear on demand. */
const SHOWN = 100;
/**
 * Smaller than SHOWN, so half of the messages stay in the page when the window moves and the
 * person keeps their place in the conversation.
 */
const STEP = 50;
const DAY = 86_400_000;

const separator = css({
  display: 'flex',
  alignItems: 'center',
  gap: '150',
  paddingBlock: '100',
  '& > [aria-hidden]': { flex: '1', height: '[1px]', background: 'border.neutralFaded' },
});

/**
 * Any type other than new gives a day label, and without a message that label is Today.
 */
interface SeparatorProps {
  message?: Pick<SupportChatMessage, 'createdAt'>;
  separatorType?: 'new' | 'day';
}

/**
 * Compares calendar days in the person's own time zone, not spans of 24 hours: at 00:10, a message
 * from 23:50 is already Yesterday.
 */
function nameDay(createdAt: string | undefined) {
  const now = new Date();
  const date = createdAt ? new Date(createdAt) : now;
  if (date.toDateString() === now.toDateString()) return 'Today';
  // The constructor carries day 0 over to the last day of the month before, so this also works on
  // the first of a month. Subtracting 24 hours could miss the day when the clocks change.
  const yesterday = new Date(now.getFullYear(), now.getMonth(), now.getDate() - 1);
  return date.toDateString() === yesterday.toDateString() ? 'Yesterday' : date.toLocaleDateString();
}

export const MessageListSeparator = ({ message, separatorType }: SeparatorProps) => (
  // oxlint-disable-next-line jsx-a11y/prefer-tag-over-role -- a rule can't hold words
  <div role="separator" className={separator} data-qa="new-message-separator">
    <span aria-hidden />
    {separatorType === 'new' ? (
      <Text font="body-xs-semibold" color="danger">
        New
      </Text>
    ) : (
      <Text font="body-xs-semibold" color="neutralFaded">
        {nameDay(message?.createdAt)}
      </Text>
    )}
    <span aria-hidden />
  </div>
);

/**
 * The zero minimum height lets the list shrink below its content inside the flex column, so that
 * it scrolls instead of pushing the input out of the window.
 */
const list = css({
  display: 'flex',
  flexDirection: 'column',
  flex: '1',
  gap: '75',
  minHeight: '0',
  padding: '200',
});
const bubble = recipe({
  base: {
    ...tintedGround,
    width: 'fit-content',
    maxWidth: '[85%]',
    paddingBlock: '100',
    paddingInline: '150',
    borderRadius: 'l',
    textStyle: 'body.s.regular',
    whiteSpace: 'pre-wrap',
    overflowWrap: 'anywhere',
  },
  variants: {
    isOwn: {
      true: { alignSelf: 'flex-end', background: 'background.accentFaded', borderEndEndRadius: 's' },
      false: { background: 'background.neutralFaded', borderEndStartRadius: 's' },
    },
  },
});
/**
 * Keeps the buttons from being squashed when the messages fill the column.
 */
const more = { alignSelf: 'center', flex: 'none' } as const;

/**
 * Numbers the local calendar days, so that two messages can be compared cheaply. The offset is
 * negative east of Greenwich: for 23:30 UTC at UTC+2 it is -120 minutes, subtracting it adds two
 * hours, and the message counts for the next day.
 */
const dayOf = ({ createdAt }: SupportChatMessage) => {
  const date = new Date(createdAt);
  return Math.floor((date.getTime() - date.getTimezoneOffset() * 60_000) / DAY);
};

/** What has been said. The latest stay in view, unless the person reads further up. */
export function MessageList() {
  const messages = useChat((state) => state.messages);
  const firstUnreadId = useChat((state) => state.firstUnreadId);
  // Counted from the end, so that new messages don't change it.
  const [hiddenAfter, setHiddenAfter] = useState(0);
  const listRef = useRef<HTMLElement>(null);
  // A ref rather than state, because scrolling changes it often and nothing on the screen depends
  // on it. It starts as true, so the first messages are scrolled to the end.
  const isAtEnd = useRef(true);

  // With 230 messages and nothing hidden, end is 230 and start is 130, so the last 100 are shown.
  // One press on Earlier messages hides 50 and gives 80 to 180.
  const end = messages.length - hiddenAfter;
  const start = Math.max(0, end - SHOWN);
  const shown = messages.slice(start, end);
  const newestId = shown.at(-1)?.id;
  // A layout effect runs before the browser paints, so the new message doesn't first appear below
  // the visible part.
  useLayoutEffect(() => {
    if (newestId && isAtEnd.current) listRef.current?.scrollTo({ top: listRef.current.scrollHeight });
  }, [newestId]);

  function noteScrolling({ scrollHeight, scrollTop, clientHeight }: HTMLElement) {
    // Up to 40 pixels from the bottom still count as the end: a height of 1000, a view of 400 and
    // a scroll position of 570 leave 30. While later messages are hidden, the bottom of the list
    // isn't the end of the conversation and must not be followed.
    isAtEnd.current = !hiddenAfter && scrollHeight - scrollTop - clientHeight < 40;
  }

  return (
    <ScrollArea
      ref={listRef}
      // New messages are read out elsewhere, because here older ones come and go.
      role="log"
      aria-live="off"
      aria-label="Messages"
      overscroll="contain"
      tabIndex={0}
      className={list}
      onScroll={(event) => noteScrolling(event.currentTarget)}
    >
      {start > 0 && (
        <Button
          variant="tertiary"
          size="s"
          css={more}
          onAction={() => setHiddenAfter(hiddenAfter + Math.min(STEP, start))}
        >
          Earlier messages
        </Button>
      )}
      {shown.map((message, index) => {
        // Undefined for the first message shown, which therefore gets a day label even when its
        // day began further up.
        const before = shown[index - 1];
        return (
          <Fragment key={message.id}>
            {(!before || dayOf(before) !== dayOf(message)) && <MessageListSeparator message={message} />}
            {message.id === firstUnreadId && <MessageListSeparator separatorType="new" />}
            <div
              // oxlint-disable-next-line jsx-a11y/prefer-tag-over-role -- a fieldset is for form fields
              role="group"
              aria-label={message.isOwn ? 'You' : message.sender}
              className={bubble({ isOwn: message.isOwn })}
              dir="auto"
              data-qa="support-message"
            >
              {message.text}
            </div>
          </Fragment>
        );
      })}
      {hiddenAfter > 0 && (
        <Button
          variant="tertiary"
          size="s"
          css={more}
          onAction={() => setHiddenAfter(Math.max(0, hiddenAfter - STEP))}
        >
          Later messages
        </Button>
      )}
    </ScrollArea>
  );
}
