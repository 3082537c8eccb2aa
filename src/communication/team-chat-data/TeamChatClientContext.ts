/*
 * Hands the chat client down the tree; the hook throws on null, so its callers needn't check.
 */
import { createContext, use } from 'react';
import type { TeamChatClient } from './TeamChatClient.ts';

export const TeamChatClientContext = createContext<TeamChatClient | null>(null);

export function useTeamChatClient(): TeamChatClient {
  const client = use(TeamChatClientContext);
  if (!client) throw new Error('useTeamChatClient must be used within TeamChatProviders');
  return client;
}
