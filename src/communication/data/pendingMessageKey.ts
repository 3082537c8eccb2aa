/** Whom one writes to: a conversation, or a client who may have none yet. */
export interface MessageTarget {
  conversationId?: string | null;
  customerId?: string | null;
}

/** Under which drafts and pending messages of one conversation are kept. */
export const pendingMessageKey = ({ conversationId, customerId }: MessageTarget) =>
  !conversationId && customerId ? `new:${customerId}` : `conv:${conversationId ?? ''}`;
