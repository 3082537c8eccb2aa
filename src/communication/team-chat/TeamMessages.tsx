import { type ReactNode, useEffect, useEffectEvent, useRef, useState } from 'react';
import { useLoadMoreSentinel } from '#src/communication/connect/useLoadMoreSentinel.ts';
import {
  ConnectErrorState,
  LoadMoreRetryButton,
} from '#src/communication/conversations/conversationStates.tsx';
import { useMessageList } from '#src/communication/team-chat-data/channelValues.ts';
import { reportTeamChatError } from '#src/communication/team-chat-data/reportTeamChatError.ts';
import type {
  TeamMessage,
  TeamMessageList as Messages,
} from '#src/communication/team-chat-data/TeamChatClient.ts';
import { useTeamChatSession } from '#src/communication/team-chat-data/TeamChatStores.tsx';
import { __ } from '#src/communication/texts.ts';
import { useStableCallback } from '#src/core/hooks/useStableCallback.ts';
import { ArrowDownIcon } from '#src/design-icons/ArrowDownIcon.tsx';
import { Button } from '#src/design-system/actions/Button.tsx';
import { Skeleton } from '#src/design-system/feedback/Skeleton.tsx';
import { css, type StyleObject } from '#src/design-system/foundations/css.ts';
import { innerFocusRing } from '#src/design-system/foundations/innerFocusRing.ts';
import { ScrollArea } from '#src/design-system/layout/ScrollArea.tsx';
import { ScrollMark } from '#src/design-system/overlay/ScrollMark.tsx';
import { VisuallyHidden } from '#src/design-system/text/VisuallyHidden.tsx';
import { TeamMessageList } from './TeamMessageList.tsx';

const frame = css({
  position: 'relative',
  flexGrow: 1,
  display: 'flex',
  flexDirection: 'column',
  minHeight: '0',
});
// The scroll position starts at the end: the latest message stays in view, and older ones are added at the top.
const scroller: StyleObject = {
  flexGrow: 1,
  flexDirection: 'column-reverse',
  paddingInline: '200',
  ...innerFocusRing,
};
const content = css({ display: 'flex', flexDirection: 'column' });
const top = css({
  display: 'grid',
  justifyItems: 'center',
  minHeight: '300',
  // Older messages are inserted below it in the document. If it kept its place, they would push away the text in view.
  overflowAnchor: 'none',
});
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

const MessagesSkeleton = () => (
  <div className={frame} aria-label={__('Loading')} aria-busy>
    <ScrollArea css={scroller}>
      {['70%', '45%', '85%', '30%', '60%'].map((width) => (
        <div key={width} className={shape}>
          <Skeleton width={32} height={32} shape="rounded" />
          <div className={lines}>
            <Skeleton width={120} height={14} />
            <Skeleton width={width} height={14} />
          </div>
        </div>
      ))}
    </ScrollArea>
  </div>
);

/** Reads out what others write while the messages are open, and nothing that was there before. */
function NewMessageReader({ messages }: { messages: readonly TeamMessage[] }) {
  const { userId } = useTeamChatSession();
  const latest = messages.findLast(({ user }) => user.id !== userId);
  const [firstId] = useState(latest?.id);
  return (
    <VisuallyHidden aria-live="polite">
      {latest && latest.id !== firstId && `${latest.user.name ?? ''}: ${latest.text || __('A file')}`}
    </VisuallyHidden>
  );
}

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
  const ref = useRef<HTMLElement>(null);
  const [isAtEnd, setAtEnd] = useState(true);
  const [failedToLoad, setFailedToLoad] = useState(false);

  const open = useEffectEvent((messageId: string | null | undefined) => {
    if (!messageId) void list.loadLatest();
    // A message that isn't found may belong to another channel.
    else if (!messages.some(({ id }) => id === messageId))
      list.loadAround(messageId).catch(() => list.loadLatest());
  });
  useEffect(() => open(highlightedId), [list, highlightedId]);

  const isShown = messages.some(({ id }) => id === highlightedId);
  useEffect(() => {
    if (!isShown || !highlightedId) return;
    const row = ref.current?.querySelector(`[data-message-id="${CSS.escape(highlightedId)}"]`);
    row?.scrollIntoView({ block: 'center' });
  }, [isShown, highlightedId]);

  const goToEnd = () => ref.current?.scrollTo({ top: 0 });
  // After sending, people want to see their message.
  const ownLatest = messages.findLast((message) => message.status === 'sending')?.id;
  useEffect(() => {
    if (ownLatest) goToEnd();
  }, [ownLatest]);

  // What came since the end was last seen.
  const newestId = messages.findLast(({ user }) => user.id !== userId)?.id;
  const [seenId, setSeenId] = useState(newestId);
  const isCurrent = isAtEnd && !hasNewer;
  if (isCurrent && seenId !== newestId) setSeenId(newestId);

  const reachEnd = useEffectEvent((isReached: boolean) => onReachEnd?.(isReached));
  useEffect(() => reachEnd(isCurrent), [isCurrent]);

  async function load(which: 'loadOlder' | 'loadNewer') {
    setFailedToLoad(false);
    try {
      await list[which]();
    } catch (error) {
      reportTeamChatError(error);
      setFailedToLoad(true);
    }
  }
  const sentinel = { isFetching: failedToLoad, isLoadingMore: loading !== null, rootMargin: '600px' };
  const topRef = useLoadMoreSentinel({
    ...sentinel,
    hasNextPage: hasOlder,
    onLoadMore: () => load('loadOlder'),
  });
  const bottomRef = useLoadMoreSentinel({
    ...sentinel,
    hasNextPage: hasNewer,
    rootMargin: '200px',
    onLoadMore: () => load('loadNewer'),
  });
  async function showLatest() {
    await list.loadLatest().catch(reportTeamChatError);
    goToEnd();
  }
  const onRetry = useStableCallback(list.retry);
  const onDiscard = useStableCallback(list.discard);

  if (status === 'rejected')
    return <ConnectErrorState message={__('The messages couldn’t be loaded.')} onRetry={list.loadLatest} />;
  if (status !== 'resolved') return <MessagesSkeleton />;
  const reader = <NewMessageReader messages={messages} />;
  if (!messages.length)
    return (
      <>
        {reader}
        {empty}
      </>
    );
  return (
    <>
      {reader}
      <div className={frame}>
        <ScrollArea
          as="section"
          ref={ref}
          overscroll="contain"
          css={scroller}
          aria-label={label}
          tabIndex={0}
          data-scroller
          qaType="team-messages"
        >
          <div className={content}>
            <div ref={topRef} className={top}>
              {loading === 'older' && <Skeleton width={160} height={16} />}
              {failedToLoad && (
                <LoadMoreRetryButton onRetry={() => load(hasNewer ? 'loadNewer' : 'loadOlder')} />
              )}
            </div>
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
            <ScrollMark onChange={setAtEnd} />
          </div>
        </ScrollArea>
        <MessageListNotifications
          hasNewMessages={!isCurrent && seenId !== newestId}
          isElsewhere={hasNewer}
          onAction={showLatest}
        />
      </div>
    </>
  );
}
