import { useEffect, useState } from 'react';
import { useSelector } from 'react-redux';
import { getAlertsCount } from '#src/core/entities/alerts.ts';
import { providerSelectors } from '#src/core/entities/providerSelectors.ts';
import { userAccountSelectors } from '#src/core/entities/userAccountSelectors.ts';
import { useTableChanges } from '#src/core/graphql/useTableChanges.ts';
import { useInterval } from '#src/core/hooks/useInterval.ts';
import type { NotificationCounters } from '#src/core/notices/NotificationsSidebarContext.ts';
import { AsideBoundary } from '#src/core/registry/AsideBoundary.tsx';
import { loadableWithRetry } from '#src/core/registry/loadableWithRetry.tsx';
import { refreshNewsCount } from '#src/engagement/news/newsCount.ts';
import { getActivitiesUnreadCount, refreshUnreadCounts } from '#src/engagement/notifications/unreadCounts.ts';
import { usePushNotificationTracking } from './usePushNotificationTracking.ts';

const NewsDrawer = loadableWithRetry(() => import('#src/engagement/news/NewsDrawer.tsx'));

const NEWS_PAUSE = 600_000;

interface InboxProps {
  isNewsOpen: boolean;
  closeNews: () => void;
  onCounters: (counters: NotificationCounters) => void;
  onNewsCount: (count: number) => void;
}

/** Keeps the numbers up to date: the salon's at once, the platform's every ten minutes. */
export default function Inbox({ isNewsOpen, closeNews, onCounters, onNewsCount }: InboxProps) {
  const counters = useSelector(getActivitiesUnreadCount);
  const newsCount = useSelector(getAlertsCount);
  useEffect(() => onCounters(counters), [counters, onCounters]);
  useEffect(() => onNewsCount(newsCount), [newsCount, onNewsCount]);

  const provider = useSelector(providerSelectors.getProvider);
  const userId = useSelector(userAccountSelectors.getUserAccount)?.id;
  const providerId = provider?.id;
  useEffect(() => {
    if (!providerId || !userId) return;
    void refreshUnreadCounts();
    void refreshNewsCount();
  }, [providerId, userId]);
  useTableChanges(['staffNotifications', 'staffNotificationReadings'], refreshUnreadCounts);
  useInterval(refreshNewsCount, NEWS_PAUSE);
  usePushNotificationTracking({ providerId, providerCountryCode: provider?.countryCode, userId });

  const [wasNewsOpen, setWasNewsOpen] = useState(isNewsOpen);
  if (isNewsOpen && !wasNewsOpen) setWasNewsOpen(true);
  return (
    wasNewsOpen && (
      <AsideBoundary onFailure={closeNews}>
        <NewsDrawer isOpen={isNewsOpen} onClose={closeNews} />
      </AsideBoundary>
    )
  );
}
