/*
 * Lays out the messages of a conversation by day, and within each day by sender. Every entry
 * becomes a chat bubble or, if it isn't one, a contextual message chosen by its body type. Time
 * captions are thinned out within a group, so a run of quick messages shows one time. The list and
 * its bubbles are memoized, and the callbacks are bundled into one stable object to keep that
 * effective. The current date is watched too, so the day labels can change while the list stays
 * open.
 */
import { memo, useMemo, useSyncExternalStore } from 'react';
import { PanelHeading } from '#src/communication/connect/PanelTitle.tsx';
import {
  type ConnectMessage,
  type ConnectMessageEntry,
  isChatBubble,
  isFromSalon,
} from '#src/communication/data/ConnectMessage.ts';
import { MESSAGE_BODY_TYPE, SENDER_TYPE } from '#src/communication/wire.ts';
import { everyMinute } from '#src/core/dates/everyMinute.ts';
import { Temporal } from '#src/core/dates/temporal.ts';
import { css } from '#src/design-system/foundations/css.ts';
import {
  AppointmentMessage,
  BookingFlowMessage,
  EscalationMessage,
  SystemMessage,
} from './contextualMessages.tsx';
import { type MessageActions, MessageBubble } from './MessageBubble.tsx';
import { groupMessagesByDay, groupMessagesBySender } from './messageGroups.ts';
import { getSenderDisplayName } from './senderName.ts';

const day = css({ display: 'flex', flexDirection: 'column', gap: '200', paddingBlockEnd: '200' });
/**
 * Scroll anchoring would otherwise hold the divider still and push down the messages being read
 * when older ones come in.
 */
const divider = css({
  // Older messages of the same day are inserted below it in the document.
  overflowAnchor: 'none',
  display: 'flex',
  alignItems: 'center',
  gap: '150',
  textStyle: 'body.xs.medium',
  color: 'foreground.neutralFaded',
  whiteSpace: 'nowrap',
  '&::before, &::after': {
    content: '""',
    flexGrow: 1,
    borderBlockStart: '1px solid var(--color-border-neutral-faded)',
  },
});
const senderGroup = css({ display: 'flex', flexDirection: 'column', gap: '50' });
const sender = css({
  alignSelf: 'flex-end',
  paddingInline: '50',
  textStyle: 'body.xs.medium',
  color: 'foreground.neutralFaded',
});

/** Between the messages of two days. */
export const DayDivider = ({ label }: { label: string }) => (
  <PanelHeading className={divider}>{label}</PanelHeading>
);

/**
 * In milliseconds, as the difference of two parsed times is: 300,000.
 */
const FIVE_MINUTES = 5 * 60_000;

/**
 * Whatever type isn't listed falls through to the booking flow message, so a new type needs its
 * own case if it should look different.
 */
function Contextual({ message, actions }: { message: ConnectMessage; actions: MessageActions }) {
  const { body, sentAt } = message;
  switch (body.type) {
    case MESSAGE_BODY_TYPE.APPOINTMENT:
      return <AppointmentMessage body={body} onView={actions.onViewAppointment} />;
    case MESSAGE_BODY_TYPE.ESCALATION:
      return <EscalationMessage sentAt={sentAt} />;
    case MESSAGE_BODY_TYPE.SYSTEM:
      return <SystemMessage body={body} />;
    default:
      return <BookingFlowMessage body={body} />;
  }
}

/** The key stays the same when the server's copy replaces the message that was being sent. */
const keyOf = ({ node }: ConnectMessageEntry) => node.clientMessageId ?? node.id;

interface SenderGroupProps {
  /**
   * The type guarantees at least one entry, so the first can be read without a check.
   */
  group: readonly [ConnectMessageEntry, ...ConnectMessageEntry[]];
  readMessageId?: string;
  actions: MessageActions;
}

function SenderGroup({ group, readMessageId, actions }: SenderGroupProps) {
  const first = group[0].node;
  const name = getSenderDisplayName(first);
  // The client's messages have no visible name, only their side of the conversation.
  const isClients = first.senderType === SENDER_TYPE.CLIENT;
  // The client's group gets its name through the label for screen readers. A group from the salon
  // shows the name as text instead, provided its first message is a bubble.
  return (
    <div
      role={isClients ? 'group' : undefined}
      aria-label={isClients ? name : undefined}
      className={senderGroup}
      data-qa="sender-group"
    >
      {isFromSalon(first) && isChatBubble(first) && <span className={sender}>{name}</span>}
      {group.map((entry, index) => {
        const { node: message, state } = entry;
        if (!isChatBubble(message))
          return <Contextual key={keyOf(entry)} message={message} actions={actions} />;
        const next = group[index + 1]?.node;
        // The time is shown on the last message of the group and before a pause of more than five
        // minutes. With messages at 10:00, 10:04 and 10:12, the first shows none (4 minutes to the
        // next), the second does (8 minutes), and so does the third, having no next. A pause of
        // exactly five minutes doesn't count.
        const isLast = !next || Date.parse(next.sentAt) - Date.parse(message.sentAt) > FIVE_MINUTES;
        // The read message shows its time even in the middle of a run, because "read" is part of
        // that caption.
        const isRead = message.id === readMessageId;
        return (
          <MessageBubble
            key={keyOf(entry)}
            message={message}
            state={state}
            isRead={isRead}
            actions={actions}
            isOurs={isFromSalon(message)}
            hasTime={isLast || isRead}
          />
        );
      })}
    </div>
  );
}

interface MessageListProps extends MessageActions {
  /** In the order of their time. */
  messages: readonly ConnectMessageEntry[];
  /** The last of ours that the client has read. */
  readMessageId?: string;
}

/** All messages, grouped by day. */
export const MessageList = memo(function MessageList({
  messages,
  readMessageId,
  onRetrySend,
  onDiscard,
  onViewAppointment,
  onMarkAsSafe,
}: MessageListProps) {
  // The snapshot is a string because React compares snapshots by identity. The check each minute
  // then redraws nothing until the date changes, whereas a new date object each time would look
  // like a change on every read.
  const today = useSyncExternalStore(everyMinute, () => Temporal.Now.plainDateISO().toString());
  const days = useMemo(() => groupMessagesByDay(messages, Temporal.PlainDate.from(today)), [messages, today]);
  // Rebuilt only when one of the callbacks changes, so callers should keep those stable, or every
  // bubble is redrawn with the list.
  const actions = useMemo(
    () => ({ onRetrySend, onDiscard, onViewAppointment, onMarkAsSafe }),
    [onRetrySend, onDiscard, onViewAppointment, onMarkAsSafe],
  );
  // Senders are grouped inside each day, so a group never reaches across a divider.
  return days.map(({ date, label, messages: ofDay }) => (
    <section key={date} className={day}>
      <DayDivider label={label} />
      {groupMessagesBySender(ofDay).map((group) => (
        <SenderGroup key={keyOf(group[0])} group={group} readMessageId={readMessageId} actions={actions} />
      ))}
    </section>
  ));
});
