/*
 * Provides the two contexts of the split layout, one for layout data and one for scroll listeners.
 * Both keep their data in a merged state, so a component can add its own values without wiping
 * those of others.
 */
import { createContext, type ReactNode, useCallback, useMemo, useState } from 'react';
import type { ScrollListener } from '#src/shared-ui/scrolling/ScrollableContentContext.ts';

/**
 * Merges shallowly: { isMobile: false } changed by { step: 2 } keeps both keys. The updater form
 * lets several changes in one batch build on each other, and merge keeps its identity, so it can
 * be an effect dependency.
 */
function useMergedState<State extends object>(initial: State) {
  const [state, setState] = useState(initial);
  const merge = useCallback((change: Partial<State>) => setState((before) => ({ ...before, ...change })), []);
  return [state, merge] as const;
}

/** The page's components may add their own values. */
type LayoutData = { isMobile: boolean } & Record<string, unknown>;

/**
 * Outside a provider, readers get the wide layout and changes are dropped silently.
 */
export const SplitLayoutContext = createContext({
  layoutData: { isMobile: false } as LayoutData,
  setLayoutData: (_change: Partial<LayoutData>) => {},
});
SplitLayoutContext.displayName = 'SplitLayoutContext';

export function SplitLayoutContextProvider({
  isMobile,
  children,
}: {
  isMobile: boolean;
  children: ReactNode;
}) {
  const [stored, setLayoutData] = useMergedState<LayoutData>({ isMobile });
  // The prop is spread last, so it wins over the stored copy, which holds the value from the first
  // render or one set through setLayoutData.
  const value = useMemo(
    () => ({ layoutData: { ...stored, isMobile }, setLayoutData }),
    [stored, isMobile, setLayoutData],
  );
  return <SplitLayoutContext value={value}>{children}</SplitLayoutContext>;
}

/** Undefined until the scrolling panel has been rendered. */
interface Listeners {
  addOnScrollListener?: (listener: ScrollListener) => void;
  removeOnScrollListener?: (listener: ScrollListener) => void;
}

export const SplitLayoutScrollContext = createContext({
  listeners: {} as Listeners,
  setListeners: (_change: Listeners) => {},
});
SplitLayoutScrollContext.displayName = 'Quorvel.SplitLayoutScrollContext';

export function SplitLayoutScrollContextProvider({ children }: { children: ReactNode }) {
  const [listeners, setListeners] = useMergedState<Listeners>({});
  const value = useMemo(() => ({ listeners: { ...listeners }, setListeners }), [listeners, setListeners]);
  return <SplitLayoutScrollContext value={value}>{children}</SplitLayoutScrollContext>;
}
