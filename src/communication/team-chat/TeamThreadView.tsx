/*
 * Shows a thread: a header with a close button, the answered message, its answers and the input
 * for a new one. The answered message comes from the channel's own list, while the answers come
 * from the list that channel.thread gives for the same id. A copy of the answered message is kept
 * in state, because the channel's list can move to a page without it. If it was never seen there,
 * an effect asks the channel to load the messages around it.
 */
import { useEffect, useState } from 'react';
import { useMessageList } from '#src/communication/team-chat-data/channelValues.ts';
import type { TeamChannel } from '#src/communication/team-chat-data/TeamChatClient.ts';
import { useThreadHighlightContext } from '#src/communication/team-chat-data/ThreadHighlight.tsx';
import { __ } from '#src/communication/texts.ts';
import { CloseIcon } from '#src/design-icons/CloseIcon.tsx';
import { Button } from '#src/design-system/actions/Button.tsx';
import { css } from '#src/design-system/foundations/css.ts';
import { Text } from '#src/design-system/text/Text.tsx';
import { ThreadMessageInput } from './ChannelComposers.tsx';
import { TeamMessageList } from './TeamMessageList.tsx';
import { dayOf } from './teamMessageGroups.ts';
import { TeamMessages } from './TeamMessages.tsx';

const column = css({ flexGrow: 1, display: 'flex', flexDirection: 'column', minWidth: '0', minHeight: '0' });
const head = css({
  flex: 'none',
  display: 'flex',
  alignItems: 'center',
  justifyContent: 'space-between',
  height: '[72px]',
  paddingInline: '[16px 8px]',
  borderBlockEnd: '1px solid var(--color-border-neutral-faded)',
});
/**
 * Wraps the answered message while the thread has no answers, taking the free height and scrolling
 * by itself if the message is long.
 */
const alone = css({ flexGrow: 1, overflowY: 'auto', paddingInline: '200' });

const ThreadHeader = ({ onClose }: { onClose: () => void }) => (
  <header className={head}>
    <Text as="h2" font="header-xs-semibold">
      {__('Thread')}
    </Text>
    <Button variant="tertiary" icon={CloseIcon} isLabelHidden onAction={onClose}>
      {__('Close')}
    </Button>
  </header>
);

interface TeamThreadViewProps {
  channel: TeamChannel;
  /** The message that was answered. */
  parentId: string;
  onClose: () => void;
}

/** One message with its answers. */
export function TeamThreadView({ channel, parentId, onClose }: TeamThreadViewProps) {
  const { messages, status } = useMessageList(channel.messages);
  const { threadHighlightedMessageId } = useThreadHighlightContext();

  // The message stays when the channel's own messages move on to another page.
  const listed = messages.find(({ id }) => id === parentId);
  // Starts with the message if it is already loaded, otherwise undefined until it turns up in the
  // list.
  const [parent, setParent] = useState(listed);
  // Setting state while rendering makes React render again at once, so no outdated message is
  // painted. The comparison ends the loop: after the update both are the same object. When the
  // message leaves the list, listed is undefined and the kept copy stays.
  if (listed && listed !== parent) setParent(listed);
  // A link may lead to an old message that isn't loaded. Then the answers stand alone.
  const isMissing = status === 'resolved' && !parent;
  // Runs only after the list has resolved without the message, not while it is still loading. Once
  // the message arrives, isMissing turns false and nothing more is requested. A failed load is
  // swallowed and leaves the answers without their first message.
  useEffect(() => {
    if (isMissing) channel.messages.loadAround(parentId).catch(() => {});
  }, [channel, isMissing, parentId]);

  // Retry and discard come from the channel's list, not the thread's, because the answered message
  // belongs to the former. The element is undefined while the message is unknown, and serves both
  // as the start of the list and as its empty state.
  const first = parent && (
    <TeamMessageList
      messages={[parent]}
      onRetry={channel.messages.retry}
      onDiscard={channel.messages.discard}
    />
  );
  return (
    <section aria-label={__('Thread')} className={column}>
      <ThreadHeader onClose={onClose} />
      <TeamMessages
        list={channel.thread(parentId)}
        label={__('Replies')}
        highlightedId={threadHighlightedMessageId}
        start={first}
        startDay={parent && dayOf(parent)}
        empty={<div className={alone}>{first}</div>}
      />
      <ThreadMessageInput channel={channel} parentId={parentId} />
    </section>
  );
}
