/*
 * Shows a message list page by page and keeps the reader's place in it. The list object owns the
 * messages and the loading, `useMessageList` brings its values into the render, and this component
 * calls back into it to load, retry and discard. Local state holds whether the reader is at the
 * end, which message was seen last and whether loading a page failed. From these follow the button
 * that leads down, the retry button and the report to `onReachEnd`.
 */
import { type ReactNode, useEffect, useEffectEvent, useState } from 'react';
import {
  MessageScroller,
  MessagesLoading,
  NewMessageReader,
  useScrollToEnd,
} from '#src/communication/connect/MessageScroller.tsx';
import { useLoadMoreSentinel } from '#src/communication/connect/useLoadMoreSentinel.ts';
import {
  ConnectErrorState,
  LoadMoreRetryButton,
} from '#src/communication/conversations/conversationStates.tsx';
import { useMessageList } from '#src/communication/team-chat-data/channelValues.ts';
import { reportTeamChatError } from '#src/communication/team-chat-data/reportTeamChatError.ts';
import type { TeamMessageList as Messages } from '#src/communication/team-chat-data/TeamChatClient.ts';
import { useTeamChatSession } from '#src/communication/team-chat-data/TeamChatStores.tsx';
import { __ } from '#src/communication/texts.ts';
import { useStableCallback } from '#src/core/hooks/useStableCallback.ts';
import { ArrowDownIcon } from '#src/design-icons/ArrowDownIcon.tsx';
import { Button } from '#src/design-system/actions/Button.tsx';
import { Skeleton } from '#src/design-system/feedback/Skeleton.tsx';
import { css } from '#src/design-system/foundations/css.ts';
import { TeamMessageList } from './TeamMessageList.tsx';

const toEnd = css({
  position: 'absolute',
  insetBlockEnd: '200',
  insetInline: '0',
  zIndex: 1,
  display: 'grid',
  justifyContent: 'center',
  pointerEvents: 'none',
  '& > *': { pointerEvents: 'auto', boxShadow: 'elevated' },
});
const shape = css({
  display: 'grid',
  gridTemplateColumns: '[32px minmax(0, 1fr)]',
  columnGap: '150',
  paddingBlock: '100',
});
const lines = css({ display: 'grid', gap: '75' });

/**
 * The varied widths imitate lines of text. They also serve as keys, so no width may appear twice.
 */
const MessagesSkeleton = () => (
  <MessagesLoading>
    {['70%', '45%', '85%', '30%', '60%'].map((width) => (
      <div key={width} className={shape}>
        <Skeleton width={32} height={32} shape="rounded" />
        <div className={lines}>
          <Skeleton width={120} height={14} />
          <Skeleton width={width} height={14} />
        </div>
      </div>
    ))}
  </MessagesLoading>
);

interface ListNotificationsProps {
  hasNewMessages: boolean;
  /** The latest messages aren't loaded. */
  isElsewhere: boolean;
  onAction: () => unknown;
}

/** Leads down to newer messages. */
const MessageListNotifications = ({ hasNewMessages, isElsewhere, onAction }: ListNotificationsProps) => (
  <div aria-live="polite" data-type="new-messages" className={toEnd}>
    {(hasNewMessages || isElsewhere) && (
      <Button
        variant="secondary"
        size="s"
        shape="pill"
        icon={ArrowDownIcon}
        iconPosition="left"
        onAction={onAction}
      >
        {isElsewhere ? __('Latest Messages') : __('New Messages')}
      </Button>
    )}
  </div>
);

interface TeamMessagesProps {
  list: Messages;
  label: string;
  firstUnreadId?: string;
  /** The message to which somebody was led: it is loaded, shown and marked. */
  highlightedId?: string | null;
  onOpenThread?: (messageId: string) => void;
  /** Called with whether the latest message is in view. */
  onReachEnd?: (isAtEnd: boolean) => void;
  /** Shown above the first message. */
  start?: ReactNode;
  /** The day that `start` already shows. */
  startDay?: string;
  /**
   * Replaces the whole scroller when there are no messages, so `start` isn't shown then either.
   */
  empty: ReactNode;
}

/** The messages of a channel or a thread, page by page. */
export function TeamMessages({
  list,
  label,
  firstUnreadId,
  highlightedId,
  onOpenThread,
  onReachEnd,
  start,
  startDay,
  empty,
}: TeamMessagesProps) {
  const { status, messages, hasOlder, hasNewer, loading } = useMessageList(list);
  const { userId } = useTeamChatSession();
  // Starts as true, so messages that are there from the beginning count as seen unless newer pages
  // are waiting.
  const [isAtEnd, setAtEnd] = useState(true);
  // Concerns loading further pages. The messages already loaded stay on screen, with a retry
  // button beside them.
  const [failedToLoad, setFailedToLoad] = useState(false);

  // Passes the id of the last message that is still being sent, or undefined when there is none.
  const { scrollerRef, goToEnd } = useScrollToEnd(
    messages.findLast((message) => message.status === 'sending')?.id,
  );

  // An effect event reads the current messages without making them a dependency. As a dependency,
  // each incoming message would run the opening again and could load the latest page under
  // somebody reading an older one.
  const open = useEffectEvent((messageId: string | null | undefined) => {
    if (!messageId) void list.loadLatest();
    // A message that isn't found may belong to another channel.
    else if (!messages.some(({ id }) => id === messageId))
      list.loadAround(messageId).catch(() => list.loadLatest());
  });
  // Runs on mount and when the list or the highlighted message changes. An id that is already
  // among the messages loads nothing, as scrolling is enough.
  useEffect(() => open(highlightedId), [list, highlightedId]);

  const isShown = messages.some(({ id }) => id === highlightedId);
  // Depends on whether the message is shown, not on the messages themselves. It therefore scrolls
  // once the row has appeared, and later messages don't pull the reader back to it.
  useEffect(() => {
    if (!isShown || !highlightedId) return;
    // An id may contain characters that have a meaning in a selector, so it is escaped.
    const row = scrollerRef.current?.querySelector(`[data-message-id="${CSS.escape(highlightedId)}"]`);
    row?.scrollIntoView({ block: 'center' });
  }, [isShown, highlightedId, scrollerRef]);

  // What came since the end was last seen.
  const newest = messages.findLast(({ user }) => user.id !== userId);
  // The reader's own messages are skipped above, so sending one doesn't raise the notice about new
  // messages.
  const newestId = newest?.id;
  const [seenId, setSeenId] = useState(newestId);
  // The bottom of the loaded messages is the real end when no newer page is waiting.
  const isCurrent = isAtEnd && !hasNewer;
  // Setting state while rendering makes React start over before anything is painted, and the
  // comparison keeps it from looping. Say `a` was seen last and the reader scrolls up: when `b`
  // arrives, `seenId` stays `a` and the button appears. Back at the end, `seenId` becomes `b` and
  // the button goes.
  if (isCurrent && seenId !== newestId) setSeenId(newestId);

  const reachEnd = useEffectEvent((isReached: boolean) => onReachEnd?.(isReached));
  // Reports on mount and when the value flips. A new `onReachEnd` function alone causes no further
  // call.
  useEffect(() => reachEnd(isCurrent), [isCurrent]);

  // Catches the error itself, so both sentinels and the retry button can call it without handling
  // a rejection.
  async function load(which: 'loadOlder' | 'loadNewer') {
    setFailedToLoad(false);
    try {
      await list[which]();
    } catch (error) {
      reportTeamChatError(error);
      setFailedToLoad(true);
    }
  }
  // A failure is passed as `isFetching` and holds until the next `load` clears it, which the retry
  // button can bring about.
  const sentinel = { isFetching: failedToLoad, isLoadingMore: loading !== null, rootMargin: '600px' };
  const topRef = useLoadMoreSentinel({
    ...sentinel,
    hasNextPage: hasOlder,
    onLoadMore: () => load('loadOlder'),
  });
  // The spread comes first, so the 200px given here replace the shared 600px.
  const bottomRef = useLoadMoreSentinel({
    ...sentinel,
    hasNextPage: hasNewer,
    rootMargin: '200px',
    onLoadMore: () => load('loadNewer'),
  });
  async function showLatest() {
    // The error is reported and swallowed, so the scroll below still happens, within whatever is
    // loaded. It has to wait for the load, because the end of an older page isn't the latest
    // message.
    await list.loadLatest().catch(reportTeamChatError);
    goToEnd();
  }
  // `TeamMessageList` is memoised and builds its actions from these callbacks, so their identity
  // matters. The methods are passed without their object and must not rely on `this`.
  const onRetry = useStableCallback(list.retry);
  const onDiscard = useStableCallback(list.discard);

  // These early returns have to stay below all the hooks, which React needs to run in the same
  // order on each render.
  if (status === 'rejected')
    return <ConnectErrorState message={__('The messages couldn’t be loaded.')} onRetry={list.loadLatest} />;
  if (status !== 'resolved') return <MessagesSkeleton />;
  // It is the first child in both fragments below, so React keeps the same instance when the first
  // message arrives in an empty list. A message from Ana without text is passed on as "Ana: A
  // file".
  const reader = (
    <NewMessageReader
      latest={newest && { id: newest.id, text: `${newest.user.name ?? ''}: ${newest.text || __('A file')}` }}
    />
  );
  if (!messages.length)
    return (
      <>
        {reader}
        {empty}
      </>
    );
  // While older pages remain, `start` is held back and `dayAbove` is undefined, so the first day
  // keeps its own divider. Once the beginning is loaded, `start` shows that day and the list
  // leaves the divider out. The two conditions have to change together.
  return (
    <>
      {reader}
      <MessageScroller
        scrollerRef={scrollerRef}
        topRef={topRef}
        label={label}
        qaType="team-messages"
        isLoadingOlder={loading === 'older'}
        retry={
          failedToLoad && <LoadMoreRetryButton onRetry={() => load(hasNewer ? 'loadNewer' : 'loadOlder')} />
        }
        onEndChange={setAtEnd}
        toEnd={
          <MessageListNotifications
            hasNewMessages={!isCurrent && seenId !== newestId}
            isElsewhere={hasNewer}
            onAction={showLatest}
          />
        }
      >
        {!hasOlder && start}
        <TeamMessageList
          messages={messages}
          firstUnreadId={firstUnreadId}
          highlightedId={highlightedId}
          onRetry={onRetry}
          onDiscard={onDiscard}
          onOpenThread={onOpenThread}
          dayAbove={hasOlder ? undefined : startDay}
        />
        <div ref={bottomRef} />
      </MessageScroller>
    </>
  );
}
