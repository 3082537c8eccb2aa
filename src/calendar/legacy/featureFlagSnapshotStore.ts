/*
 * Copies the feature flags from React into a store that can be read without a hook. The copy is
 * made in an effect, so the store stays empty until a component using the sync hook has mounted.
 */
import { useEffect } from 'react';
import { create } from 'zustand';
import type { FlagToggle } from '#src/core/flags/flagClient.ts';
import { useAllFlags } from '#src/core/flags/useFlag.ts';

interface State {
  flags: Readonly<Record<string, boolean>>;
  flagList: readonly FlagToggle[];
}

const store = create<State>(() => ({ flags: {}, flagList: [] }));

/** The feature flags for code outside the views. */
export const featureFlagSnapshotStore = Object.assign(store, {
  // If a name occurs twice, the later entry wins in the lookup, while the list keeps both.
  setFlags: (flagList: readonly FlagToggle[]) =>
    store.setState({
      flags: Object.fromEntries(flagList.map(({ name, enabled }) => [name, enabled])),
      flagList,
    }),
});

export function useFeatureFlagSnapshotSync() {
  const flagList = useAllFlags();
  useEffect(() => featureFlagSnapshotStore.setFlags(flagList), [flagList]);
}
