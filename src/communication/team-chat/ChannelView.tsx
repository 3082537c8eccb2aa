/*
 * Shows an open channel: its header, messages and composer, with a thread beside them or, on small
 * devices, over them. The address decides which thread is open and which message is highlighted,
 * so opening and closing a thread are navigations. Whether the page is seen and the list is at its
 * end combine into `isReading`, which both marks the channel as read and holds the "New" line in
 * place. The line's position is saved during render, before the effect that marks the channel as
 * read can clear the unread state.
 */
import { type RefObject, useEffect, useRef, useState } from 'react';
import { useConnectDevice } from '#src/communication/connect/useConnectDevice.ts';
import { ConversationEmptyState } from '#src/communication/conversations/conversationStates.tsx';
import { usePageIsSeen } from '#src/communication/conversations/usePageIsSeen.ts';
import { useChannelValue, useMessageList } from '#src/communication/team-chat-data/channelValues.ts';
import { reportTeamChatError } from '#src/communication/team-chat-data/reportTeamChatError.ts';
import type { TeamChannel } from '#src/communication/team-chat-data/TeamChatClient.ts';
import { useThreadHighlightContext } from '#src/communication/team-chat-data/ThreadHighlight.tsx';
import { __ } from '#src/communication/texts.ts';
import { useStableCallback } from '#src/core/hooks/useStableCallback.ts';
import { returnTo } from '#src/core/routing/navigation.ts';
import { useAddressParam } from '#src/core/routing/useRouterLocation.ts';
import { css, recipe } from '#src/design-system/foundations/css.ts';
import { useFileDragOver } from '#src/shared-ui/files/useFileDragOver.ts';
import { ChannelMessageArea } from './ChannelComposers.tsx';
import { ChannelHeader } from './ChannelHeader.tsx';
import { EditChannelMembersModal } from './EditChannelMembersModal.tsx';
import { EditChannelModal } from './EditChannelModal.tsx';
import { firstUnreadMessageId } from './firstUnreadMessageId.ts';
import { getChannelPath, MESSAGE_PARAM, openChannel, THREAD_PARAM } from './teamConnectAddresses.ts';
import { TeamMessages } from './TeamMessages.tsx';
import { TeamThreadView } from './TeamThreadView.tsx';
import { useIsChannelMember } from './useChannelState.ts';
import { useChannelTitle } from './useChannelTitle.ts';

/** The message above which "New" is shown. It stays there while the person reads, and moves when they miss more. */
function useFirstUnreadMessageId(channel: TeamChannel, isReading: boolean) {
  // The live read state, which changes as soon as the channel is marked as read. `missed` below is
  // the copy that the line is drawn from.
  const read = useChannelValue(channel, ({ state }) => state.read);
  const { messages } = useMessageList(channel.messages);
  const [missed, setMissed] = useState(read);
  const isNew = read.first_unread_message_id !== missed.first_unread_message_id;
  // Setting state during render makes React render again at once, and then `isNew` is false, so it
  // doesn't loop. Say m5 was the first unread: reading brings the count to 0 and the line stays at
  // m5. If the person scrolls up and m9 arrives unread, the line moves to m9.
  if (read.unread_messages > 0 && isNew && !isReading) setMissed(read);
  return firstUnreadMessageId(missed, messages);
}

/**
 * The positioned ancestor of the thread panel: its `inset: '0'` covers this row and not the whole
 * page.
 */
const row = css({ position: 'relative', flexGrow: 1, display: 'flex', minHeight: '0' });
const column = css({
  flex: '1 1 0',
  display: 'flex',
  flexDirection: 'column',
  minWidth: '0',
  minHeight: '0',
});
const aside = recipe({
  base: { display: 'flex', minHeight: '0', background: 'background.page' },
  variants: {
    isOver: {
      true: { position: 'absolute', inset: '0', zIndex: 2 },
      false: { flex: '0 0 360px', borderInlineStart: '1px solid var(--color-border-neutral-faded)' },
    },
  },
});

const ignore = () => {};

/** What nobody looks at isn't read: in a window behind others, or below what is being read. */
function useReadMark(channel: TeamChannel, isReading: boolean) {
  const hasUnread = useChannelValue(channel, ({ state }) => state.read.unread_messages > 0);
  const isMember = useIsChannelMember(channel);
  const { messages } = useMessageList(channel.messages);
  // Undefined in a channel without messages, and then nothing is marked as read.
  const newestId = messages.at(-1)?.id;
  useEffect(() => {
    // `newestId` is among the dependencies so that a message arriving while `hasUnread` is still
    // true triggers another mark. Without it the effect would see no change and not run.
    if (isReading && hasUnread && isMember && newestId) channel.markRead().catch(reportTeamChatError);
  }, [channel, isReading, hasUnread, isMember, newestId]);
}

/** After a thread is closed by keyboard, the focus returns to its message. */
function useFocusAfterThread(ref: RefObject<HTMLElement | null>, threadId: string | null) {
  const previous = useRef(threadId);
  useEffect(() => {
    // The old id has to be read before it is overwritten. Going from thread A to none moves the
    // focus to A's message; going from none to A, or from A to B, leaves the focus alone.
    const closed = previous.current;
    previous.current = threadId;
    if (!closed || threadId) return;
    // Escaped, because an id may hold characters that would end or break the selector.
    const row = `[data-message-id="${CSS.escape(closed)}"]`;
    // Does nothing if the message is no longer drawn. By the time this effect runs the column has
    // lost `inert`, so its buttons can take the focus again. `preventScroll` keeps the list where
    // the person left it.
    ref.current?.querySelector<HTMLElement>(`${row} [data-actions] button`)?.focus({ preventScroll: true });
  }, [ref, threadId]);
}

/** The messages of an open channel, the place to write, and the thread that is open beside them. */
export function ChannelView({ channel }: { channel: TeamChannel }) {
  const { cid } = channel;
  const title = useChannelTitle(channel);
  const threadId = useAddressParam(THREAD_PARAM);
  const wantedId = useAddressParam(MESSAGE_PARAM);
  const { setThreadHighlightedMessageId } = useThreadHighlightContext();
  const device = useConnectDevice();
  const isOver = device === 'mobile' || device === 'tablet';

  // A file dropped beside the composer would replace the page, with everything half typed.
  useFileDragOver(ignore);

  // Starts as true and is then kept by `TeamMessages` through `onReachEnd`.
  const [isAtEnd, setAtEnd] = useState(true);
  // The hook must stay on the left: after `isAtEnd &&` it would be skipped in some renders and
  // break the order of hooks.
  const isReading = usePageIsSeen() && isAtEnd;
  const firstUnreadId = useFirstUnreadMessageId(channel, isReading);
  useReadMark(channel, isReading);

  const ref = useRef<HTMLDivElement>(null);
  useFocusAfterThread(ref, threadId);
  const closeThread = () => returnTo(getChannelPath(cid));
  const openThread = useStableCallback((messageId: string) => {
    // Clears a highlight left from another thread before the new one opens.
    setThreadHighlightedMessageId(null);
    openChannel(cid, { queryParams: { [THREAD_PARAM]: messageId } });
  });
  // The column is inert while a thread covers it, so the keyboard can't reach what is hidden.
  // Escape is caught on the wrapper as it bubbles up from inside the thread. The thread's key
  // makes a switch to another parent message start with fresh state.
  return (
    <div className={row}>
      <div ref={ref} className={column} inert={Boolean(threadId) && isOver}>
        <ChannelHeader
          channel={channel}
          onChannelEdit={() => EditChannelModal.navigateTo()}
          onChannelMembersEdit={() => EditChannelMembersModal.navigateTo()}
        />
        <TeamMessages
          list={channel.messages}
          label={title}
          firstUnreadId={firstUnreadId}
          highlightedId={wantedId}
          onOpenThread={openThread}
          onReachEnd={setAtEnd}
          empty={
            <ConversationEmptyState
              header={__('No messages yet')}
              description={__('Write the first message to %{name}.', { name: title })}
            />
          }
        />
        <ChannelMessageArea channel={channel} />
      </div>
      {threadId && (
        <div
          role="presentation"
          className={aside({ isOver })}
          onKeyDown={({ key }) => key === 'Escape' && closeThread()}
        >
          <TeamThreadView key={threadId} channel={channel} parentId={threadId} onClose={closeThread} />
        </div>
      )}
      <EditChannelModal.Route channel={channel} />
      <EditChannelMembersModal.Route channel={channel} />
    </div>
  );
}
