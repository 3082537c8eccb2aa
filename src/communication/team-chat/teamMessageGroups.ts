/*
 * Turns a flat list of messages into days, each with a label and its groups of messages. It makes
 * one pass and compares each message only with the last day and the last group, so messages must
 * arrive in order of time; otherwise the same date could appear twice.
 */
import { formatDayLine, localTimeOf } from '#src/communication/conversations/messageGroups.ts';
import type { TeamMessage } from '#src/communication/team-chat-data/TeamChatClient.ts';

const FIVE_MINUTES = 5 * 60_000;

/**
 * The tuple type rules out an empty group, so a group's first message can be read without a check.
 */
type Group = [TeamMessage, ...TeamMessage[]];

interface Day {
  date: string;
  label: string;
  groups: Group[];
}

const dateOf = (moment: string) => localTimeOf(new Date(moment).toISOString()).toPlainDate();

/**
 * The time is measured from the group's last message, not its first: messages at minutes 0, 4 and
 * 8 form one group. A gap of exactly five minutes still belongs to it.
 */
const goesOn = (group: Group | undefined, message: TeamMessage) => {
  const last = group?.at(-1);
  return (
    last?.user.id === message.user.id &&
    Date.parse(message.created_at) - Date.parse(last.created_at) <= FIVE_MINUTES
  );
};

/** As text, to compare. */
export const dayOf = ({ created_at }: Pick<TeamMessage, 'created_at'>) => dateOf(created_at).toString();

/** Groups messages by day, then by sender. The first unread message starts a new group. */
export function groupTeamMessages(messages: readonly TeamMessage[], firstUnreadId?: string) {
  const days: Day[] = [];
  for (const message of messages) {
    const day = dateOf(message.created_at);
    const date = day.toString();
    if (days.at(-1)?.date !== date) days.push({ date, label: formatDayLine(day), groups: [] });
    const { groups } = days.at(-1)!;
    const group = groups.at(-1);
    if (group && message.id !== firstUnreadId && goesOn(group, message)) group.push(message);
    else groups.push([message]);
  }
  return days;
}
