import { type ReactNode, useMemo, useState } from 'react';
import { NewsDrawerContext } from '#src/core/notices/NewsDrawerContext.ts';
import {
  type NotificationCounters,
  NotificationsSidebarContext,
} from '#src/core/notices/NotificationsSidebarContext.ts';
import { AsideBoundary } from '#src/core/registry/AsideBoundary.tsx';
import { loadableWithRetry } from '#src/core/registry/loadableWithRetry.tsx';
import { useIsPageDone } from '#src/core/registry/openedNext.ts';

const Inbox = loadableWithRetry(() => import('./Inbox.tsx'));

/** What the bell and the megaphone show. Whatever finds it out comes after the page. */
export function InboxProvider({ children }: { children: ReactNode }) {
  const isPageDone = useIsPageDone();
  const [isNewsOpen, setIsNewsOpen] = useState(false);
  const [counters, onCounters] = useState<NotificationCounters>({});
  const [unreadAlertsCount, onNewsCount] = useState(0);

  const notifications = useMemo(() => ({ counters }), [counters]);
  const news = useMemo(
    () => ({
      unreadAlertsCount,
      openDrawer: () => setIsNewsOpen(true),
    }),
    [unreadAlertsCount],
  );
  const closeNews = () => setIsNewsOpen(false);
  return (
    <NotificationsSidebarContext value={notifications}>
      <NewsDrawerContext value={news}>
        {children}
        {(isPageDone || isNewsOpen) && (
          <AsideBoundary onFailure={isNewsOpen ? closeNews : undefined}>
            <Inbox
              isNewsOpen={isNewsOpen}
              closeNews={closeNews}
              onCounters={onCounters}
              onNewsCount={onNewsCount}
            />
          </AsideBoundary>
        )}
      </NewsDrawerContext>
    </NotificationsSidebarContext>
  );
}
