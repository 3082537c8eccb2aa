/*
 * Shares the state of the search between the places that open it and those that draw it. It holds
 * whether the search is open and the one channel that limits it, if any. Setting a channel doesn't
 * open the search, so a caller that wants both has to call both.
 */
import { createContext, type ReactNode, use, useMemo, useState } from 'react';

/** A channel of the team's chat to which the search is limited. */
export interface ConnectChannelFilter {
  cid: string;
  type: string;
  name: string;
}

interface ConnectSearch {
  channelFilter: ConnectChannelFilter | null;
  setChannelFilter: (filter: ConnectChannelFilter) => void;
  clearChannelFilter: () => void;
  isSearchOpen: boolean;
  openSearch: () => void;
  closeSearch: () => void;
}

const ConnectSearchContext = createContext<ConnectSearch | undefined>(undefined);

export function ConnectSearchProvider({ children }: { children: ReactNode }) {
  const [channelFilter, setChannelFilter] = useState<ConnectChannelFilter | null>(null);
  const [isSearchOpen, setSearchOpen] = useState(false);
  // The setters of `useState` never change, so the two values are the only dependencies.
  const value = useMemo(() => {
    const clearChannelFilter = () => setChannelFilter(null);
    return {
      channelFilter,
      setChannelFilter,
      clearChannelFilter,
      isSearchOpen,
      openSearch: () => setSearchOpen(true),
      // Drops the channel too, so that the next search covers everything again unless a channel is
      // set anew.
      closeSearch: () => {
        setSearchOpen(false);
        clearChannelFilter();
      },
    };
  }, [channelFilter, isSearchOpen]);
  return <ConnectSearchContext value={value}>{children}</ConnectSearchContext>;
}

export function useConnectSearchContext() {
  const value = use(ConnectSearchContext);
  if (!value) throw new Error('useConnectSearchContext must be used within a ConnectSearchProvider');
  return value;
}
