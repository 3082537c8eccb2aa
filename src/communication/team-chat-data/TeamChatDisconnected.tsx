import { __ } from '#src/communication/texts.ts';
import { EmptyState } from '#src/design-system/empty-state/EmptyState.tsx';
import { useTeamChatConnection } from './TeamChatConnection.tsx';

/** Shown instead of the chat until the connection is back. */
export function TeamChatDisconnected() {
  const { reconnect } = useTeamChatConnection();
  return (
    <EmptyState
      about="failed"
      isWhole
      pictureName={__('Connection is lost')}
      header={__('Team Connect is disconnected')}
      description={__('Please try to reconnect or contact support')}
      action={{ text: __('Reconnect'), onAction: () => reconnect() }}
      qaType="team-chat-disconnected"
    />
  );
}
