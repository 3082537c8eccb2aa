interface UnreadState {
  unread_messages?: number;
  first_unread_message_id?: string | null;
  last_read_message_id?: string | null;
  last_read?: Date | string | null;
}

interface Written {
  id: string;
  created_at: Date | string;
}

/** Where "New" is shown: at the first message that the person hasn't seen, if it is loaded. */
export function firstUnreadMessageId(unread: UnreadState | undefined, messages: readonly Written[]) {
  if (!unread?.unread_messages) return undefined;
  if (unread.first_unread_message_id) return unread.first_unread_message_id;

  const lastRead = messages.findIndex(({ id }) => id === unread.last_read_message_id);
  if (lastRead >= 0 && lastRead < messages.length - 1) return messages[lastRead + 1]!.id;

  if (!unread.last_read) return undefined;
  const since = Number(new Date(unread.last_read));
  return messages.find(({ created_at }) => Number(new Date(created_at)) > since)?.id;
}
