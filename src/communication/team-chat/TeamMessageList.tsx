/*
 * Turns a flat run of messages into sections by day, and each day into groups of rows. The
 * grouping is worked out by `groupTeamMessages`, and this component adds the day dividers, the
 * unread line and the props of each row. It is memoised, as are the rows, so it depends on callers
 * passing the same array and callbacks while nothing has changed.
 */
import { Fragment, memo, useMemo } from 'react';
import { DayDivider } from '#src/communication/conversations/MessageList.tsx';
import type { TeamMessage } from '#src/communication/team-chat-data/TeamChatClient.ts';
import { __ } from '#src/communication/texts.ts';
import { css } from '#src/design-system/foundations/css.ts';
import { groupTeamMessages } from './teamMessageGroups.ts';
import { type TeamMessageActions, TeamMessageRow } from './TeamMessageRow.tsx';

const day = css({ display: 'flex', flexDirection: 'column', gap: '150', paddingBlockEnd: '150' });
const separator = css({
  display: 'flex',
  alignItems: 'center',
  gap: '100',
  textStyle: 'body.xs.semibold',
  color: 'foreground.danger',
  '&::before': {
    content: '""',
    flexGrow: 1,
    borderBlockStart: '1px solid var(--color-border-danger)',
  },
});

/** Before the first message that the person hasn't seen. */
const InlineUnreadSeparator = () => (
  <div className={separator} data-qa="unread-separator">
    {__('New')}
  </div>
);

interface TeamMessageListProps extends TeamMessageActions {
  /** In the order of their time. */
  messages: readonly TeamMessage[];
  /**
   * The line is drawn above the group whose first message has this id. That is why the id also
   * goes into the grouping: in the middle of a group it would match nothing here and no line would
   * appear.
   */
  firstUnreadId?: string;
  highlightedId?: string | null;
  /** The day that is already shown above the first message. */
  dayAbove?: string;
}

/** All messages, grouped by day. */
export const TeamMessageList = memo(function TeamMessageList({
  messages,
  firstUnreadId,
  highlightedId,
  dayAbove,
  onRetry,
  onDiscard,
  onOpenThread,
}: TeamMessageListProps) {
  // Recomputed when the array is a different one, so a change to the messages has to arrive as a
  // new array. Each group needs at least one message, since `group[0]` gives the group its key.
  const days = useMemo(() => groupTeamMessages(messages, firstUnreadId), [messages, firstUnreadId]);
  // The rows compare this object by identity. Built anew on each render, it would make every
  // memoised row render again.
  const actions = useMemo(() => ({ onRetry, onDiscard, onOpenThread }), [onRetry, onDiscard, onOpenThread]);
  return days.map(({ date, label, groups }) => (
    <section key={date} className={day}>
      {date !== dayAbove && <DayDivider label={label} />}
      {groups.map((group) => (
        <Fragment key={group[0].id}>
          {group[0].id === firstUnreadId && <InlineUnreadSeparator />}
          <div>
            {group.map((message, index) => (
              <TeamMessageRow
                key={message.id}
                message={message}
                actions={actions}
                isFirst={index === 0}
                isHighlighted={message.id === highlightedId}
              />
            ))}
          </div>
        </Fragment>
      ))}
    </section>
  ));
});
