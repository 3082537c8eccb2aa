import { Table } from '#sandbox/world/Table.ts';

/** A person's chat with the platform's specialists. */
export interface SupportConversation {
  id: string;
  businessId: string;
  accountId: string;
  /** "waiting" for a specialist, also after one has left. */
  status: 'waiting' | 'active' | 'ended' | 'timedOut' | 'outOfHours';
  agentName: string | null;
  /** Whether the sandbox plays the specialist, because nobody is at the desk. */
  isPlayed: boolean;
  startedAt: string;
}

export interface SupportMessage {
  /** Chosen by the sender, so that a repeated message counts as the same one. */
  id: string;
  conversationId: string;
  isOwn: boolean;
  sender: string;
  text: string;
  createdAt: string;
}

/** A token that gives access to one conversation for a while. */
export interface SupportToken {
  id: string;
  conversationId: string;
  expiresAt: number;
}

/** By this code the specialist on the telephone knows who calls. */
export interface SupportCode {
  id: string;
  businessId: string;
  employeeId: string;
  expiresAt: number;
}

export function createTables() {
  const supportMessages = new Table<SupportMessage>('supportMessages');
  return {
    supportConversations: new Table<SupportConversation>('supportConversations'),
    supportMessages,
    supportMessagesIn: supportMessages.by(({ conversationId }) => conversationId),
    supportTokens: new Table<SupportToken>('supportTokens'),
    supportCodes: new Table<SupportCode>('supportCodes'),
  };
}

declare module '#sandbox/world/tables.ts' {
  interface Tables extends ReturnType<typeof createTables> {}
}
