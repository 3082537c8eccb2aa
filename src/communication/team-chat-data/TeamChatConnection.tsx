/*
 * Offers two views of the connection: the provider hands down the `status` and `reconnect` it is
 * given, while `useConnectionStatus` listens to the client itself.
 */
import { createContext, use, useEffect, useMemo, useState, type ReactNode } from 'react';
import type { TeamChatClient, TeamChatStatus } from './TeamChatClient.ts';
import { useTeamChatClient } from './TeamChatClientContext.ts';

interface Connection {
  status: TeamChatStatus;
  reconnect: TeamChatClient['reconnect'];
}

const TeamChatConnectionContext = createContext<Connection | null>(null);

export function TeamChatConnectionProvider({
  status,
  reconnect,
  children,
}: Connection & { children: ReactNode }) {
  // Keeps the same object until one of the two changes, so that other renders of the provider
  // don't render every consumer again.
  const connection = useMemo(() => ({ status, reconnect }), [status, reconnect]);
  return <TeamChatConnectionContext value={connection}>{children}</TeamChatConnectionContext>;
}

export function useTeamChatConnection(): Connection {
  const connection = use(TeamChatConnectionContext);
  if (!connection) throw new Error('useTeamChatConnection must be used within TeamChatConnectionProvider');
  return connection;
}

/** Whether the chat is connected at this very moment. */
export function useConnectionStatus() {
  const client = useTeamChatClient();
  // Without a `wsConnection` the chat counts as online until an event says otherwise.
  const [isOnline, setOnline] = useState(client.wsConnection?.isHealthy ?? true);
  // `on` returns the function that unsubscribes, which serves as the effect's cleanup. An event
  // without `online` counts as offline.
  useEffect(() => client.on('connection.changed', ({ online = false }) => setOnline(online)), [client]);
  return { isOnline };
}
