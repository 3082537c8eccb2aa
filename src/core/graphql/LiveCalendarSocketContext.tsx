import { createContext, useEffect, useMemo, type ReactNode } from 'react';
import { useStore } from 'zustand';
import { liveCalendarSocket, liveLineStore } from './liveCalendarSocket.ts';

export const LiveCalendarSocketContext = createContext<{ connectionState: 'open' | 'closed' }>({
  connectionState: 'closed',
});

interface Props {
  /** Names the person and the workspace that the connection belongs to; null while nobody is signed in. */
  session: string | null;
  children: ReactNode;
}

export function LiveCalendarSocketProvider({ session, children }: Props) {
  const connectionState = useStore(liveLineStore, ({ line }) => (line ? 'open' : 'closed'));
  useEffect(() => (session === null ? undefined : liveCalendarSocket.connect()), [session]);
  const value = useMemo(() => ({ connectionState }) as const, [connectionState]);
  return <LiveCalendarSocketContext value={value}>{children}</LiveCalendarSocketContext>;
}
