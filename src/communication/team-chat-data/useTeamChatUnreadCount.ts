/*
 * Copies the service's total of unread messages into a shared store while connected, first from
 * the client's user and then from events, so that components can read it there.
 */
import { useEffect } from 'react';
import { useStore } from 'zustand';
import { useTeamChatClient } from './TeamChatClientContext.ts';
import { useTeamChatConnection } from './TeamChatConnection.tsx';
import { useTeamChatStore } from './TeamChatStores.tsx';

/** Keeps the service's count of unread messages. Without a connection, the last count stays. */
export function useTeamChatUnreadCount() {
  const client = useTeamChatClient();
  const isConnected = useTeamChatConnection().status === 'connected';
  const { unreadCount } = useTeamChatStore();
  useEffect(() => {
    if (!isConnected) return;
    const { update } = unreadCount.getState();
    update(client.user.total_unread_count ?? 0);
    // Many kinds of event may lack a total and are passed over, but a total of 0 must be stored,
    // hence the check for undefined. The returned value is the effect's cleanup.
    return client.on('all', ({ total_unread_count: count }) => {
      if (count !== undefined) update(count);
    });
  }, [client, isConnected, unreadCount]);
}

export const useTeamChatUnreadCountValue = () =>
  useStore(useTeamChatStore().unreadCount, ({ count }) => count);
