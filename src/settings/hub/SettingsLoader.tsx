import { createContext, type ReactNode, use } from 'react';
import { providerApi } from '#src/core/entities/providerApi.ts';
import { useLoadOnMount } from '#src/core/hooks/useLoadOnMount.ts';

const LoadingContext = createContext(false);

/** Reads the channels through which the business can write to its clients. The pages don't wait for them. */
export function SettingsLoader({ children }: { children: ReactNode }) {
  const { loading } = useLoadOnMount(() => providerApi.readProviderAvailableChannels());
  return <LoadingContext value={loading}>{children}</LoadingContext>;
}

export const useSettingsLoader = () => ({ loading: use(LoadingContext) });
