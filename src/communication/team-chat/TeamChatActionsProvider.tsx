import { type ReactNode, use } from 'react';
import { TeamChatActionsContext } from '#src/communication/team-chat-data/TeamChatActionsContext.ts';
import { TeamChatClientContext } from '#src/communication/team-chat-data/TeamChatClientContext.ts';
import { useTeamChatSession } from '#src/communication/team-chat-data/TeamChatStores.tsx';
import { ChannelListKeeper } from './ChannelListKeeper.tsx';
import { ChannelsSearchModal } from './ChannelsSearchModal.tsx';
import { CreateChannelModal } from './CreateChannelModal.tsx';

const ACTIONS = {
  openCreateChannel: () => CreateChannelModal.navigateTo(),
  openChannelSearch: () => ChannelsSearchModal.navigateTo(),
};

/** Replaces the search, so that "Back" doesn't lead through it. */
function createInstead() {
  ChannelsSearchModal.navigateBack({ redirect: true });
  CreateChannelModal.redirectTo();
}

function Modals() {
  const { userId } = useTeamChatSession();
  return (
    <>
      <CreateChannelModal.Route />
      <ChannelsSearchModal.Route userId={userId} onCreate={createInstead} />
    </>
  );
}

/** The dialogs that every view of the team's chat can open. People without the chat get only the children. */
export function TeamChatActionsProvider({ children }: { children: ReactNode }) {
  if (!use(TeamChatClientContext)) return children;
  return (
    <TeamChatActionsContext value={ACTIONS}>
      <ChannelListKeeper />
      {children}
      <Modals />
    </TeamChatActionsContext>
  );
}
