import { useState } from 'react';
import type { ConnectChannelFilter } from './ConnectSearchContext.tsx';
import type { ConnectSearchProviderDefinition } from './ConnectSearchProviderDefinition.ts';

/** One search through many kinds of things. Its providers have to stay the same while it is shown. */
export function useConnectSearch(
  definitions: readonly ConnectSearchProviderDefinition[],
  channelFilter: ConnectChannelFilter | null,
) {
  const [activeFilter, setActiveFilter] = useState<string | null>(null);
  const providers = definitions.map((definition) => {
    const search = definition.useSearch(channelFilter);
    return { definition, ...search, hasData: search.state.data.length > 0 };
  });
  const activeProviders = channelFilter
    ? providers.filter(({ definition }) => definition.channelFilterCapable)
    : providers;

  return {
    providers,
    activeProviders,
    activeFilter,
    setActiveFilter,
    /** A provider that fails doesn't stop the others: it shows its own state. */
    search: (text: string) => Promise.allSettled(activeProviders.map((provider) => provider.search(text))),
    reset: () => {
      for (const provider of providers) provider.reset();
      setActiveFilter(null);
    },
  };
}
