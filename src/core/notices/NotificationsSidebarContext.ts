import { createContext } from 'react';

/** The number of unread notifications by group, with the total under "count". */
export type NotificationCounters = Readonly<Record<string, number | undefined>>;

export const NotificationsSidebarContext = createContext<{ counters: NotificationCounters }>({
  counters: {},
});
