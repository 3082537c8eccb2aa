import { createContext, use, useState, type ReactNode } from 'react';
import { useStore } from 'zustand';
import { createStore } from 'zustand/vanilla';
import { type AsyncSlice, createAsyncSlice } from './asyncSlice.ts';
import type { ChannelData, TeamChannel, TeamChatUser } from './TeamChatClient.ts';

/** By `cid`, in the order in which they came. */
type Channels = ReadonlyMap<string, TeamChannel>;

interface ChannelList extends AsyncSlice<Channels> {
  append: (channels: readonly TeamChannel[]) => void;
  deleteById: (cid: string) => void;
  updateById: (cid: string, data: Partial<ChannelData>) => void;
  /** Updates a person in all their channels. */
  updateUser: (user: TeamChatUser) => void;
  /** Redraws the same channels. */
  forceUpdate: () => void;
}

export interface TeamChatSession {
  /** The business, which is the chat's team as well. */
  providerId: string;
  /** The signed-in team member as the chat knows them. */
  userId: string;
}

const createChannelListStore = () =>
  createStore<ChannelList>((set, get) => {
    const publish = (change: (channels: Map<string, TeamChannel>) => void = () => {}) => {
      const { state } = get();
      if (!state.data) return;
      const data = new Map(state.data);
      change(data);
      set({ state: { ...state, data } });
    };
    return {
      ...createAsyncSlice<Channels>(set),
      append: (added) =>
        publish((channels) => {
          for (const channel of added) channels.set(channel.cid, channel);
        }),
      deleteById: (cid) => publish((channels) => channels.delete(cid)),
      updateById: (cid, data) => publish((channels) => channels.get(cid)?.merge({ data })),
      updateUser: (user) =>
        publish((channels) => {
          for (const channel of channels.values()) channel.merge({ user });
        }),
      forceUpdate: () => publish(),
    };
  });

const createStores = (session: TeamChatSession) => ({
  channelList: createChannelListStore(),
  session: createStore<TeamChatSession>(() => session),
  unreadCount: createStore<{ count: number; update: (count: number) => void }>((set) => ({
    count: 0,
    update: (count) => set({ count }),
  })),
});

const TeamChatStoreContext = createContext<ReturnType<typeof createStores> | null>(null);

/** Made once: another person or another business takes another provider. */
export function TeamChatStoreContextProvider({
  providerId,
  userId,
  children,
}: TeamChatSession & { children: ReactNode }) {
  const [stores] = useState(() => createStores({ providerId, userId }));
  return <TeamChatStoreContext value={stores}>{children}</TeamChatStoreContext>;
}

export function useTeamChatStore() {
  const stores = use(TeamChatStoreContext);
  if (!stores) throw new Error('useTeamChatStore must be used within TeamChatStoreContextProvider');
  return stores;
}

export const useTeamChatSession = (): TeamChatSession => useStore(useTeamChatStore().session);
