import { useState } from 'react';
import { useChannelValue, useMessageList } from '#src/communication/team-chat-data/channelValues.ts';
import type { TeamChannel } from '#src/communication/team-chat-data/TeamChatClient.ts';
import { firstUnreadMessageId } from './firstUnreadMessageId.ts';

/** The message above which "New" is shown. It stays there while the person reads, and moves when they miss more. */
export function useFirstUnreadMessageId(channel: TeamChannel, isReading: boolean) {
  const read = useChannelValue(channel, ({ state }) => state.read);
  const { messages } = useMessageList(channel.messages);
  const [missed, setMissed] = useState(read);
  const isNew = read.first_unread_message_id !== missed.first_unread_message_id;
  if (read.unread_messages > 0 && isNew && !isReading) setMissed(read);
  return firstUnreadMessageId(missed, messages);
}
