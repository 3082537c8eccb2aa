/*
 * Shows the messages of one conversation and connects them to sending, marking as read and loading
 * older ones. The entries come from a single hook and go to the list, to a reader for screen
 * readers and to the search for the last message that the client has seen. The scroller reports
 * whether its end is in view; that decides both whether the conversation may be marked as read and
 * whether the button to the end appears. All hooks run before the returns for errors, loading and
 * an empty conversation.
 */
import { useEffect, useState } from 'react';
import { APPOINTMENT_DRAWER_PATHS } from '#src/appointments/paths.ts';
import {
  MessageScroller,
  MessagesLoading,
  NewMessageReader,
  useScrollToEnd,
} from '#src/communication/connect/MessageScroller.tsx';
import { useLoadMoreSentinel } from '#src/communication/connect/useLoadMoreSentinel.ts';
import { useCanManageClientConnect } from '#src/communication/data/access.ts';
import {
  type ConnectConversation,
  type ConnectMessageEntry,
  isChatBubble,
  isFromSalon,
} from '#src/communication/data/ConnectMessage.ts';
import {
  useMarkConversationAsRead,
  useMarkMessageAsSafe,
} from '#src/communication/data/conversationWrites.ts';
import type { MessageTarget } from '#src/communication/data/pendingMessageKey.ts';
import { useConversationMessages } from '#src/communication/data/useConversationMessages.ts';
import { useMessageSending } from '#src/communication/data/useMessageSending.ts';
import { __ } from '#src/communication/texts.ts';
import { useStableCallback } from '#src/core/hooks/useStableCallback.ts';
import { withOutcome } from '#src/core/notices/reportAndToastError.ts';
import { navigateTo } from '#src/core/routing/navigation.ts';
import { ArrowDownIcon } from '#src/design-icons/ArrowDownIcon.tsx';
import { Button } from '#src/design-system/actions/Button.tsx';
import { Skeleton } from '#src/design-system/feedback/Skeleton.tsx';
import { css, recipe } from '#src/design-system/foundations/css.ts';
import { Badged } from '#src/shared-ui/navigation/Badged.tsx';
import { ConnectErrorState, ConversationEmptyState, LoadMoreRetryButton } from './conversationStates.tsx';
import { MessageList } from './MessageList.tsx';
import { previewOf } from './messagePreview.ts';
import { TypingIndicator } from './TypingIndicator.tsx';
import { usePageIsSeen } from './usePageIsSeen.ts';

const toEnd = css({
  position: 'absolute',
  insetBlockEnd: '200',
  insetInlineEnd: '200',
  zIndex: 1,
  borderRadius: 'rounded',
  boxShadow: 'elevated',
});

const shape = recipe({
  base: { display: 'flex', paddingBlock: '100' },
  variants: { isOurs: { true: { justifyContent: 'flex-end' } } },
});

/**
 * The widths double as keys, so they have to differ from each other. Even positions, here 220, 280
 * and 240, sit on the side of our own messages.
 */
const MessagesSkeleton = () => (
  <MessagesLoading>
    {[220, 160, 280, 120, 240].map((width, index) => (
      <div key={width} className={shape({ isOurs: index % 2 === 0 })}>
        <Skeleton width={width} height={40} />
      </div>
    ))}
  </MessagesLoading>
);

/** The last message of ours that the client has seen. */
function findReadMessage(entries: readonly ConnectMessageEntry[], customerReadAt: string | null | undefined) {
  if (!customerReadAt) return undefined;
  // Compared as points in time and not as text, so that a different notation or time zone doesn't
  // matter.
  const until = Date.parse(customerReadAt);
  // Relies on the entries running from old to new. With ours sent at 10:00, 10:05 and 10:10 and
  // the client reading at 10:06, the result is the one of 10:05. Entries with a state, such as
  // those still being sent, don't count.
  return entries.findLast(
    ({ node, state }) =>
      !state && isFromSalon(node) && isChatBubble(node) && Date.parse(node.sentAt) <= until,
  )?.node.id;
}

/** What the client has written last, for a screen reader. */
function latestToRead(entries: readonly ConnectMessageEntry[]) {
  // Takes the last entry that isn't from the salon, even if we have answered since. The id comes
  // along with the text, so that two messages with the same words can be told apart.
  const latest = entries.findLast(({ node }) => !isFromSalon(node))?.node;
  return latest && { id: latest.id, text: `${latest.senderName}: ${previewOf(latest)}` };
}

/** What nobody looks at isn't read: in a window behind others, or below what is being read. */
function useReadMark(conversation: ConnectConversation | null, isAtEnd: boolean) {
  const markAsRead = useMarkConversationAsRead();
  const canWrite = useCanManageClientConnect();
  // The hook stands on the left of `&&`, so that it runs whatever the scroll position is.
  const isSeen = usePageIsSeen() && isAtEnd;
  const isUnread = Boolean(conversation?.isUnread);
  const id = conversation?.id;
  // The effect doesn't use this value, but depends on it: a further message that arrives while the
  // conversation still counts as unread then marks it again.
  const newest = conversation?.lastMessage?.id;
  useEffect(() => {
    // A person who may only read leaves the conversation unread for the others.
    if (id && isUnread && isSeen && canWrite) void markAsRead(id);
  }, [id, isUnread, isSeen, canWrite, markAsRead, newest]);
}

interface ConversationMessagesProps {
  conversation: ConnectConversation | null;
  target: MessageTarget;
  customerName: string;
  isCustomerTyping: boolean;
  /** True until we know whether there is a conversation. */
  isWaiting: boolean;
}

export function ConversationMessages({
  conversation,
  target,
  customerName,
  isCustomerTyping,
  isWaiting,
}: ConversationMessagesProps) {
  const found = useConversationMessages(target);
  const { messageEntries: entries } = found;
  const sending = useMessageSending(target);
  const { markAsSafe } = useMarkMessageAsSafe();
  const canWrite = useCanManageClientConnect();

  const onRetrySend = useStableCallback(sending.retrySend);
  const onDiscard = useStableCallback(sending.discard);
  // The address is read on the press, not during the render, so the appointment's URL is built
  // from the current one.
  const onViewAppointment = useStableCallback((bookingId: string) =>
    navigateTo(APPOINTMENT_DRAWER_PATHS.viewUrl(window.location, bookingId)),
  );
  const onMarkAsSafe = useStableCallback((messageId: string) =>
    withOutcome(markAsSafe(conversation!.id, messageId), {
      done: __('Marked as safe'),
      failed: __('The message couldn’t be marked as safe. Please try again.'),
    }),
  );

  // Starts as true, so a conversation opened in a visible window can be marked as read before the
  // scroller has reported anything.
  const [isAtEnd, setIsAtEnd] = useState(true);
  useReadMark(conversation, isAtEnd);
  // The id changes with each newly sent message, which tells the hook about it. It is undefined
  // while nothing is being sent.
  const { scrollerRef, goToEnd } = useScrollToEnd(
    entries.findLast(({ state }) => state === 'sending')?.node.id,
  );
  // Older messages are asked for 600 pixels before the top is reached. After a failure this stops,
  // and the retry button in the scroller takes over.
  const topRef = useLoadMoreSentinel({
    hasNextPage: found.hasOlderMessages && !found.hasFailedToLoadOlder,
    isFetching: found.loading,
    isLoadingMore: found.isLoadingOlder,
    rootMargin: '600px',
    onLoadMore: found.loadOlder,
  });

  if (found.error)
    return <ConnectErrorState message={__('The messages couldn’t be loaded.')} onRetry={found.retry} />;
  // While we wait for the conversation, entries that are already there are shown instead of the
  // skeleton.
  if (found.initialLoading || (isWaiting && !entries.length)) return <MessagesSkeleton />;
  // Placed first in both returns below, so React keeps the same reader when the first message
  // turns the empty state into a list. A new instance would lose what it had already noted.
  const reader = <NewMessageReader latest={latestToRead(entries)} />;
  if (!entries.length)
    return (
      <>
        {reader}
        <ConversationEmptyState
          header={__('No messages yet')}
          description={__('Write the first message to %{name}.', { name: customerName })}
        />
      </>
    );
  // The button to the end exists only away from the end, and its label and badge tell whether
  // something unread waits there. Without write access the list gets no handler for marking a
  // message as safe.
  return (
    <>
      {reader}
      <MessageScroller
        scrollerRef={scrollerRef}
        topRef={topRef}
        label={__('Messages')}
        qaType="messages"
        isLoadingOlder={found.isLoadingOlder}
        retry={found.hasFailedToLoadOlder && <LoadMoreRetryButton onRetry={found.loadOlder} />}
        onEndChange={setIsAtEnd}
        toEnd={
          !isAtEnd && (
            <div className={toEnd}>
              <Button
                variant="secondary"
                customIcon={
                  <Badged hasBadge={conversation?.isUnread}>
                    <ArrowDownIcon />
                  </Badged>
                }
                isLabelHidden
                css={{ borderRadius: 'rounded' }}
                onAction={goToEnd}
              >
                {conversation?.isUnread ? __('Go to the new message') : __('Go to the latest message')}
              </Button>
            </div>
          )
        }
      >
        <MessageList
          messages={entries}
          readMessageId={findReadMessage(entries, conversation?.customerReadAt)}
          onMarkAsSafe={canWrite ? onMarkAsSafe : undefined}
          onRetrySend={onRetrySend}
          onDiscard={onDiscard}
          onViewAppointment={onViewAppointment}
        />
        {isCustomerTyping && <TypingIndicator name={customerName} />}
      </MessageScroller>
    </>
  );
}
