/*
 * Shows the team's channels in a navigation panel beside the page, with an action for creating a
 * channel if the person may do so. Connection status and screen width together decide whether a
 * notice takes the panel's place.
 */
import { ConnectNavigation } from '#src/communication/connect/ConnectNavigation.tsx';
import { useTeamChatActions } from '#src/communication/team-chat-data/TeamChatActionsContext.ts';
import { useTeamChatConnection } from '#src/communication/team-chat-data/TeamChatConnection.tsx';
import { TeamChatDisconnected } from '#src/communication/team-chat-data/TeamChatDisconnected.tsx';
import { useIsAboveBreakpoint } from '#src/design-system/hooks/useIsAboveBreakpoint.ts';
import { ChannelSections } from './ChannelSections.tsx';
import { TeamNavigation } from './TeamNavigation.tsx';
import { useTeamChannelPermissions } from './useTeamChannelPermissions.ts';

/** The channels beside a page. If they aren't available, the page says so. */
export function TeamChatPanel() {
  const { status } = useTeamChatConnection();
  const isWide = useIsAboveBreakpoint('tablet');
  const { openCreateChannel } = useTeamChatActions();
  // Without this permission PanelLayout gets undefined for onAdd instead of a handler.
  const { canCreateChannel } = useTeamChannelPermissions();
  // Only a narrow screen swaps the panel for the notice. On a wide one the panel stays, even while
  // disconnected. The hooks above have to run before this return.
  if (!isWide && status === 'disconnected') return <TeamChatDisconnected />;
  return (
    <TeamNavigation.Panel>
      <TeamNavigation.PanelLayout onAdd={canCreateChannel ? openCreateChannel : undefined}>
        <ConnectNavigation size="s" variant="neutralFaded">
          <ChannelSections />
        </ConnectNavigation>
      </TeamNavigation.PanelLayout>
    </TeamNavigation.Panel>
  );
}
