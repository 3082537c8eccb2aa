import { createContext } from 'react';

interface NotificationsSidebar {
  /** Unread notifications by group, and all of them under "count". */
  counters: Readonly<Record<string, number | undefined>>;
}

export const NotificationsSidebarContext = createContext<NotificationsSidebar>({ counters: {} });
