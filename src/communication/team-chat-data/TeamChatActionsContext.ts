/*
 * Hands down the functions that open channel creation and channel search; the hook throws where no
 * provider supplies them.
 */
import { createContext, use } from 'react';

interface TeamChatActions {
  openCreateChannel: () => void;
  openChannelSearch: () => void;
}

export const TeamChatActionsContext = createContext<TeamChatActions | null>(null);

export function useTeamChatActions(): TeamChatActions {
  const actions = use(TeamChatActionsContext);
  if (!actions) throw new Error('useTeamChatActions must be used within TeamChatActionsContext.Provider');
  return actions;
}
