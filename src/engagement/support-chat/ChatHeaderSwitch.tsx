/*
 * Switches the chat's header from a connecting notice to the specialist's name and picture. The
 * number of users in the chat store drives the change: a difference from the last known number
 * updates the notice first and swaps the header after SETTLES_AFTER. Both headers share the same
 * bar and the same button for minimising.
 */
import { useEffect, useRef, useState } from 'react';
import { ArrowDownIcon } from '#src/design-icons/ArrowDownIcon.tsx';
import { Button } from '#src/design-system/actions/Button.tsx';
import { Avatar } from '#src/design-system/avatar/Avatar.tsx';
import { css } from '#src/design-system/foundations/css.ts';
import { Text } from '#src/design-system/text/Text.tsx';
import { minimiseChat, useChat } from './chatStore.ts';

/** In milliseconds: the duration of the change between two headers. */
export const SETTLES_AFTER = 350;

const bar = css({
  display: 'flex',
  alignItems: 'center',
  gap: '150',
  minHeight: '800',
  paddingBlock: '100',
  paddingInline: '[20px 8px]',
  borderBlockEnd: '1px solid var(--color-border-neutral-faded)',
});
/**
 * Without the zero minimum, a flex item won't get narrower than its content, and a long name would
 * push the button out instead of ending in an ellipsis.
 */
const words = css({ flex: '1', minWidth: '0' });

export const MinimiseChatButton = () => (
  <Button
    variant="tertiary"
    icon={ArrowDownIcon}
    isLabelHidden
    css={{ width: '600', height: '600' }}
    qaType="minimise-chat"
    onAction={minimiseChat}
  >
    Minimize chat
  </Button>
);

/** Shows the specialist, or that one is being looked for. */
export function ChatHeaderSwitch() {
  const users = useChat((state) => state.users);
  // Two users at mounting mean that the specialist is already there, so a reopened window skips
  // the connecting notice.
  const [isAgentConnected, setAgentConnected] = useState(users.length === 2);
  const [isSettled, setSettled] = useState(users.length === 2);
  const known = useRef(users);

  useEffect(() => {
    const before = known.current.length;
    known.current = users;
    // The first filling of an empty list is only noted, not taken as somebody joining. Going from
    // 0 to 1 changes nothing, and going from 1 to 2 then shows Connected for 350 ms before the
    // conversation header appears.
    if (!before || !users.length || before === users.length) return undefined;
    setAgentConnected(users.length > before);
    const timer = setTimeout(() => setSettled(true), SETTLES_AFTER);
    return () => clearTimeout(timer);
  }, [users]);

  // Nothing sets isSettled back to false, so once the conversation header is shown it stays, even
  // when the specialist leaves.
  return isSettled ? <ConversationHeader /> : <ConnectingHeader isAgentConnected={isAgentConnected} />;
}

/**
 * A missing name during an active conversation means that the specialist has gone, so the second
 * line announces a successor. After the conversation has ended it keeps the general title.
 */
function ConversationHeader() {
  const agentName = useChat((state) => state.agentName);
  const picture = useChat((state) => state.currentAgentAvatar);
  const isActive = useChat((state) => state.conversationState === 'active');
  // The avatar gets the first two words of the name. Without a name both are undefined.
  const [firstName, lastName] = agentName?.split(' ') ?? [];
  return (
    <header role="presentation" className={bar}>
      <Avatar firstName={firstName} lastName={lastName} src={picture} size="m" />
      <div className={words}>
        <Text font="body-s-semibold" overflow="ellipsis">
          {agentName ?? 'Quorvel support'}
        </Text>
        <Text font="body-xs-regular" color="neutralFaded">
          {agentName || !isActive ? 'Support specialist' : 'Somebody else will join you'}
        </Text>
      </div>
      <MinimiseChatButton />
    </header>
  );
}

const ConnectingHeader = ({ isAgentConnected }: { isAgentConnected: boolean }) => (
  <header role="presentation" className={bar}>
    <div className={words}>
      <Text font="body-s-semibold">Quorvel support</Text>
      <Text font="body-xs-regular" color="neutralFaded">
        {isAgentConnected ? 'Connected' : 'Connecting…'}
      </Text>
    </div>
    <MinimiseChatButton />
  </header>
);
