/*
 * Shares the chat statuses, the way out of Connect and the usable search providers with the
 * components below ConnectProvider, which read them through useConnectContext.
 */
import { createContext, type ReactNode, use, useMemo } from 'react';
import { type ChatStatuses, getEnabledConnectFeatures } from './connectFeatures.ts';
import type { ConnectSearchProviderDefinition } from './ConnectSearchProviderDefinition.ts';

interface ConnectContextValue extends ChatStatuses {
  /** Leaves Connect. */
  close: () => void;
  /** For the products that the person may use. */
  searchProviders: readonly ConnectSearchProviderDefinition[];
}

const ConnectContext = createContext<ConnectContextValue | undefined>(undefined);

interface ConnectProviderProps extends ConnectContextValue {
  children: ReactNode;
}

export function ConnectProvider({
  close,
  customerChatStatus,
  teamChatStatus,
  searchProviders,
  children,
}: ConnectProviderProps) {
  // Keeps the same object until an input changes, so consumers don't render again with each render
  // of the provider. This needs a stable close function and provider list from the caller. If only
  // the client chat is enabled, team providers are filtered out.
  const value = useMemo(() => {
    const statuses = { customerChatStatus, teamChatStatus };
    const enabled = getEnabledConnectFeatures(statuses);
    return {
      ...statuses,
      close,
      searchProviders: searchProviders.filter(({ feature }) => enabled.includes(feature)),
    };
  }, [close, customerChatStatus, teamChatStatus, searchProviders]);
  return <ConnectContext value={value}>{children}</ConnectContext>;
}

export function useConnectContext() {
  const value = use(ConnectContext);
  // Undefined is the context's default, so it means that no provider is above. Failing here is
  // clearer than a missing field later.
  if (!value) throw new Error('useConnectContext must be used within a ConnectProvider');
  return value;
}
