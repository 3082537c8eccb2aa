import { createContext } from 'react';

interface NewsDrawer {
  unreadAlertsCount: number;
  /** The news have no address. Without this they are not offered. */
  openDrawer?: () => void;
}

export const NewsDrawerContext = createContext<NewsDrawer>({ unreadAlertsCount: 0 });
