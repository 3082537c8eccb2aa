import { createContext, useEffect, useMemo, type ReactNode } from 'react';
import { useStore } from 'zustand';
import { reportError } from '#src/core/monitoring/reportError.ts';
import { importWithRetry } from '#src/core/registry/importWithRetry.ts';
import { whenPageStands } from '#src/core/registry/openedNext.ts';
import { nextTurn } from '#src/core/rest/openReads.ts';
import { liveCalendarSocket, liveLineStore } from './liveCalendarSocket.ts';
import { noop } from '#src/core/values/checks.ts';
import { onTableChange } from './onTableChange.ts';

/** Open views follow what other windows change. */
const loadFollowing = () => importWithRetry(() => import('./followReads.ts'));
onTableChange((change) => {
  // Taken at once: while the code loads, a view may already have read the change.
  const now = nextTurn();
  void loadFollowing().then(({ noteChange }) => noteChange(change, now), reportError);
});

/** Repeats what open views have read, as when a new day begins. */
export const repeatOpenReads = () => void loadFollowing().then(({ noteChange }) => noteChange(), reportError);

export const LiveCalendarSocketContext = createContext<{ connectionState: 'open' | 'closed' }>({
  connectionState: 'closed',
});

interface Props {
  /** Identifies the person and workspace of the connection; null while nobody is signed in. */
  session: string | null;
  children: ReactNode;
}

export function LiveCalendarSocketProvider({ session, children }: Props) {
  const connectionState = useStore(liveLineStore, ({ line }) => (line ? 'open' : 'closed'));
  useEffect(() => {
    if (session === null) return undefined;
    const readingSince = performance.now();
    let end = () => {};
    let isOver = false;
    // The page loads first. Changes missed until then are caught up on.
    void whenPageStands().then(() => {
      if (isOver) return;
      end = liveCalendarSocket.connect(readingSince);
      // If this fails, the first change loads it.
      void loadFollowing().catch(noop);
    });
    return () => {
      isOver = true;
      end();
    };
  }, [session]);
  const value = useMemo(() => ({ connectionState }) as const, [connectionState]);
  return <LiveCalendarSocketContext value={value}>{children}</LiveCalendarSocketContext>;
}
