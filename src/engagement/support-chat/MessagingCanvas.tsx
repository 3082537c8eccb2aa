/*
 * Lays out the chat window: the header, a second bar for alerts and the email button, and below
 * them one main view. That view depends on the conversation's state in the chat store and on
 * useIsReady, which decides when waiting is over. Most of the state is only read here, and the
 * child components act on the store themselves.
 */
import { useEffect, useRef, useState } from 'react';
import { css } from '#src/design-system/foundations/css.ts';
import { ChatAlertNotification } from './ChatAlertNotification.tsx';
import { ChatHeaderSwitch, SETTLES_AFTER } from './ChatHeaderSwitch.tsx';
import { useChat } from './chatStore.ts';
import {
  ConversationEndedPanel,
  OutOfHoursPanel,
  SendUsAnEmailButton,
  WaitingPanel,
} from './closingViews.tsx';
import { MessageInput } from './MessageInput.tsx';
import { MessageList } from './MessageList.tsx';

/**
 * Passes the limited height on to the message list, which needs it to scroll by itself.
 */
const body = css({ display: 'flex', flexDirection: 'column', flex: '1', minHeight: '0' });
const secondBar = css({ display: 'grid', gap: '100', padding: '[8px 16px]' });

/** Whether there is somebody to talk to. It stays true while the window is open. */
function useIsReady() {
  const participants = useChat((state) => state.participants);
  const hasMessages = useChat((state) => state.messages.length >= 2);
  // Only the value at mounting counts: a window opened on two or more messages skips the waiting
  // panel, but messages arriving later don't end the wait.
  const [isReady, setReady] = useState(hasMessages);
  const known = useRef(participants);
  useEffect(() => {
    const before = known.current.length;
    known.current = participants;
    // Growth counts only from a known list, so the first filling isn't mistaken for somebody
    // joining. Exactly two participants are enough however they came about: 0 to 2 is ready, 0 to
    // 1 is not, and 1 to 2 is.
    const hasGrown = before > 0 && participants.length > before;
    if (!hasGrown && participants.length !== 2) return undefined;
    // The same delay as in the header, which leaves time to read that the connection was made.
    const timer = setTimeout(() => setReady(true), SETTLES_AFTER);
    return () => clearTimeout(timer);
  }, [participants]);
  return isReady;
}

/** The whole window: the specialist, and the conversation or the current notice. */
export function MessagingCanvas() {
  const isReady = useIsReady();
  const isActive = useChat((state) => state.conversationState === 'active');
  const hasTimedOut = useChat((state) => state.chatTimedOut);
  const isNobodyThere = useChat((state) => state.outOfHours || state.chatTimedOut);
  const alerts = useChat((state) => state.alerts);
  // The email button is offered here only during a running conversation. The panel for absence
  // takes over the main view in the other case.
  const canLeave = isActive && isReady && !isNobodyThere;

  function content() {
    // The order matters: absence wins over waiting, or the person would go on waiting for nobody.
    // An ended conversation passes both checks and shows its messages above the closing panel,
    // even if nobody ever joined.
    if (isNobodyThere) return <OutOfHoursPanel hasTimedOut={hasTimedOut} />;
    if (!isReady && isActive) return <WaitingPanel />;
    return (
      <>
        <MessageList />
        {isActive ? <MessageInput /> : <ConversationEndedPanel />}
      </>
    );
  }
  return (
    <div className={body} data-qa={isActive ? 'active-conversation' : undefined}>
      <ChatHeaderSwitch />
      {(canLeave || alerts.length > 0) && (
        <div className={secondBar}>
          {canLeave && <SendUsAnEmailButton variant="tertiary" size="s" />}
          {alerts.map((alert) => (
            <ChatAlertNotification key={alert.id} {...alert} />
          ))}
        </div>
      )}
      {content()}
    </div>
  );
}
