import { type ReactNode, use, useEffect, useRef, useState } from 'react';
import { useIsVisible } from '#src/core/components/useIsVisible.ts';
import { NotificationsSidebarContext } from '#src/core/notices/NotificationsSidebarContext.ts';
import { EmptyState } from '#src/design-system/empty-state/EmptyState.tsx';
import { Skeleton } from '#src/design-system/feedback/Skeleton.tsx';
import { css } from '#src/design-system/foundations/css.ts';
import { __ } from '#src/engagement/texts.ts';
import {
  STAFF_NOTIFICATION_GROUP,
  STAFF_NOTIFICATION_TYPES,
  type StaffNotificationGroup,
} from '#src/engagement/wire.ts';
import { LoadFailure } from '#src/shared-ui/loading/LoadFailure.tsx';
import { InfiniteScrollList } from '#src/shared-ui/scrolling/InfiniteScrollList.tsx';
import { NewNotificationsScrollSentinel } from './newNotifications.tsx';
import { NotificationEntry } from './NotificationEntry.tsx';
import type { MenuGroup } from './notificationGroups.ts';
import type { StaffNotification } from './staffNotificationsApi.ts';
import { markRead } from './unreadCounts.ts';
import { type Pages, useNotificationFeed } from './useNotificationFeed.ts';

const place = css({ position: 'relative', display: 'flex', flexDirection: 'column', flexGrow: 1 });
const rows = css({ display: 'grid', gap: '200' });

const Waiting = () => (
  <div className={rows} aria-busy>
    {[0, 1, 2, 3].map((key) => (
      <Skeleton key={key} height={88} />
    ))}
  </div>
);

/** Far out of view, only the height is kept, so that a long list doesn't slow the page down. */
function Stretch({ children }: { children: ReactNode }) {
  const list = useRef<HTMLUListElement>(null);
  const [height, setHeight] = useState<number>();
  useIsVisible(list, {
    onShow: () => setHeight(undefined),
    onHide: () =>
      !list.current?.contains(document.activeElement) && setHeight(list.current?.offsetHeight || undefined),
  });
  return (
    <ul ref={list} style={{ height }}>
      {height === undefined && children}
    </ul>
  );
}

/** Notifications that were shown count as read. If saving that fails, it is tried again when the list is reopened. */
function useReading(group: StaffNotificationGroup, pages: Pages, isAway: boolean) {
  const read = useRef(0);
  const shown = pages.flat();
  const isNew = ({ type, isUnread }: StaffNotification) =>
    isUnread && STAFF_NOTIFICATION_TYPES[type] === group;
  const newest = Number(shown[0]?.id ?? 0);
  const newestUnread = Number(shown.find(isNew)?.id ?? 0);
  useEffect(() => {
    if (isAway || newestUnread <= read.current) return;
    read.current = newest;
    void markRead([group], String(newest));
  }, [group, newest, newestUnread, isAway]);
}

interface NotificationListProps {
  group: MenuGroup | undefined;
  /** Called with the newest id once all new notifications have been in view. */
  onReadThrough: (newestId: string) => void;
}

/** Of one group, or of all. */
export function NotificationList({ group, onReadThrough }: NotificationListProps) {
  const feed = useNotificationFeed(group?.key);
  const { pages, newestId, error, isLoading, retry, hasMore, loadMore } = feed;
  const [isAway, setIsAway] = useState(false);
  useReading(group?.key ?? STAFF_NOTIFICATION_GROUP.STOCK, pages, isAway);

  const { counters } = use(NotificationsSidebarContext);
  // A group that has been read since they were loaded no longer counts.
  const unread = pages
    .flat()
    .filter(({ type, isUnread }) => isUnread && counters[STAFF_NOTIFICATION_TYPES[type]]);
  // Older ones may still be on a later page.
  const lastNew = !group && unread.length >= (counters.count ?? 0) ? unread.at(-1)?.id : undefined;
  const [hasSeenLast, setHasSeenLast] = useState(false);
  useEffect(() => {
    // What arrives above somebody who has scrolled down is not seen yet.
    if (hasSeenLast && !isAway && newestId) onReadThrough(newestId);
  }, [hasSeenLast, isAway, newestId, onReadThrough]);
  function seeLast() {
    setHasSeenLast(true);
    if (newestId) onReadThrough(newestId);
  }

  const failure = Boolean(error) && <LoadFailure isWhole={!newestId} error={error} onRetry={retry} />;
  if (!newestId)
    return (
      failure ||
      (isLoading ? (
        <Waiting />
      ) : (
        <EmptyState
          about="news"
          isWhole
          header={__('Nothing new')}
          description={__('Notifications you miss while you’re busy stay here for a week.')}
        />
      ))
    );
  return (
    <div className={place}>
      <InfiniteScrollList
        hasMore={hasMore && !error}
        isLoadingMore={isLoading}
        loadMore={loadMore}
        loader={<Skeleton height={88} />}
        hasItems
        noMoreText={__('Notifications stay here for a week.')}
      >
        <NewNotificationsScrollSentinel {...feed} onAway={setIsAway} />
        {pages.map((page) => (
          <Stretch key={page.at(-1)!.id}>
            {page.map((notification) => (
              <NotificationEntry
                key={notification.id}
                notification={notification}
                onShow={notification.id === lastNew ? seeLast : undefined}
                onOpen={() => void markRead([STAFF_NOTIFICATION_TYPES[notification.type]], newestId)}
              />
            ))}
          </Stretch>
        ))}
        {failure}
      </InfiniteScrollList>
    </div>
  );
}
