import type { ComponentType } from 'react';
import { useTeamChatConnection } from './TeamChatConnection.tsx';
import { TeamChatDisconnected } from './TeamChatDisconnected.tsx';

/** For a view that needs the chat: without a connection, a notice replaces it. */
export function withTeamChatGuard<Props extends object>(View: ComponentType<Props>) {
  function Guarded(props: Props) {
    const { status } = useTeamChatConnection();
    if (status === 'disconnected') return <TeamChatDisconnected />;
    return status === 'connecting' ? null : <View {...props} />;
  }
  Guarded.displayName = `withTeamChatGuard(${View.displayName ?? View.name})`;
  return Guarded;
}
