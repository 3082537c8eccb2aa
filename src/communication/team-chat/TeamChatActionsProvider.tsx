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

/** In place of the search, so that "Back" doesn't lead through it. */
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

/** What every view of the team's chat can open. Who takes no part in it gets the children alone. */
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
