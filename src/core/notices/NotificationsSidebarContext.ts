import { createContext } from 'react';

/** Unread notifications by group, and all of them under "count". */
export type NotificationCounters = Readonly<Record<string, number | undefined>>;

export const NotificationsSidebarContext = createContext<{ counters: NotificationCounters }>({
  counters: {},
});
