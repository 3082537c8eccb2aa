import { createContext } from 'react';

interface NewsDrawer {
  unreadAlertsCount: number;
  /** Opens the news, which have no address. Without this, they aren't offered. */
  openDrawer?: () => void;
}

export const NewsDrawerContext = createContext<NewsDrawer>({ unreadAlertsCount: 0 });
