/** The recipient: a conversation, or a client who may not have one yet. */
export interface MessageTarget {
  conversationId?: string | null;
  customerId?: string | null;
}

/** The key under which a conversation's drafts and pending messages are kept. */
export const pendingMessageKey = ({ conversationId, customerId }: MessageTarget) =>
  !conversationId && customerId ? `new:${customerId}` : `conv:${conversationId ?? ''}`;
