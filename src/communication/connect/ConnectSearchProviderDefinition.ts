import type { ComponentType } from 'react';
import type { ConnectFeature } from './connectFeatures.ts';
import type { ConnectChannelFilter } from './ConnectSearchContext.tsx';

interface ConnectSearchState<Result> {
  state: { data: readonly Result[]; isLoading: boolean; hasFailed: boolean };
  search: (text: string) => Promise<void>;
  reset: () => void;
}

/** One kind of thing that the search of Connect finds. */
export interface ConnectSearchProviderDefinition<Result = unknown> {
  id: string;
  label: () => string;
  feature: ConnectFeature;
  useSearch: (channelFilter: ConnectChannelFilter | null) => ConnectSearchState<Result>;
  /** Opens the result, then calls `onSelected`. */
  ResultItem: ComponentType<{ result: Result; onSelected: () => void }>;
  getKey: (result: Result) => string;
  paginated: boolean;
  /** Whether it can search inside one channel. */
  channelFilterCapable: boolean;
}
