// Shared parts of the activity of stock orders and online store orders.
import type { ReactNode } from 'react';
import { LoadFailure } from '#src/shared-ui/loading/LoadFailure.tsx';
import type { ActivityFeedItem } from '#src/catalog/shared/InventoryProduct.ts';
import { __ } from '#src/catalog/texts.ts';
import { useInterval } from '#src/core/hooks/useInterval.ts';
import { useNewestRead } from '#src/core/hooks/useNewestRead.ts';
import type { DesignIconComponent } from '#src/design-system/icon/Icon.tsx';
import { IconThumbnail } from '#src/design-system/thumbnail/IconThumbnail.tsx';
import { DrawerFeedSeparatorWrapper } from '#src/shared-ui/drawer/drawerFeedBlocks.tsx';
import { FeedItem } from '#src/shared-ui/feeds/FeedItem.tsx';
import { useIsMobile } from '#src/shared-ui/viewport/useIsMobile.ts';
import { useInventoryChanges } from './inventoryChanges.ts';
import { useInventoryDates } from './useInventoryDates.ts';
import type { ListDocument } from './useListPage.ts';

/** Catches changes that no live message has reported. */
const REFRESH_INTERVAL = 60_000;

/**
 * Placeholders and real cards share this look, so the border stays the same when one replaces the
 * other. It calls a hook and therefore has to follow the rules of hooks itself.
 */
const useCardLook = () => ({ background: 'base', border: !useIsMobile(), shadow: false }) as const;

export function FeedCardsSkeleton() {
  const look = useCardLook();
  return (
    <DrawerFeedSeparatorWrapper qaType="order-feed-separator">
      {[0, 1, 2].map((key) => (
        <FeedItem.Skeleton key={key} {...look} qaType="order-feed-item-skeleton" />
      ))}
    </DrawerFeedSeparatorWrapper>
  );
}

export interface ActivityContent {
  icon: DesignIconComponent;
  title: string;
  text?: string;
}

/**
 * Without an employee's name the description is the date alone, and an empty text leaves out the
 * note.
 */
export function OrderActivityCard({
  feedItem: { at, employeeName },
  content: { icon, title, text },
  qaType,
}: {
  feedItem: ActivityFeedItem;
  content: ActivityContent;
  qaType?: string;
}) {
  const date = useInventoryDates().dayAndTime(at);
  const header = (
    <FeedItem.Header
      avatar={<IconThumbnail size="m" variant="neutral" icon={icon} />}
      title={title}
      description={employeeName ? __('%{date} by %{name}', { date, name: employeeName }) : date}
    />
  );
  return (
    <FeedItem {...useCardLook()} header={header} qaType={qaType}>
      {text && <FeedItem.Note qaType="feed-item-text">{text}</FeedItem.Note>}
    </FeedItem>
  );
}

interface ActivityFeedProps {
  /**
   * A rejected promise leads to the failure message only while no ids are known.
   */
  read: () => Promise<{ body: ListDocument }>;
  skeleton: ReactNode;
  /**
   * Gets nothing but the ids, so the caller has to look up the items, for example with
   * getActivityFeedItemDict.
   */
  children: (feedIds: readonly string[]) => ReactNode;
}

/** Loads the ids of a feed and keeps them up to date. If a refresh fails, the known ones stay. */
export function ActivityFeed({ read, skeleton, children }: ActivityFeedProps) {
  const {
    data: ids,
    error,
    reload,
  } = useNewestRead({}, () => read().then(({ body }) => body.data.map(({ id }) => id)));
  // Reacts to changes made on this page and to live messages alike. Those in quick succession are
  // bundled by the debounce in useInventoryChanges.
  useInventoryChanges(reload);
  // The interval is null until the first ids arrive, so a failed first load isn't repeated every
  // minute. A reported change or the retry button still starts a new one.
  useInterval(reload, ids ? REFRESH_INTERVAL : null);

  // The ids are checked before the error, which is what keeps them on the screen after a failed
  // refresh. An empty array is truthy, so a feed without entries goes to the children and not to
  // the skeleton.
  if (ids) return <DrawerFeedSeparatorWrapper>{children(ids)}</DrawerFeedSeparatorWrapper>;
  return error ? <LoadFailure isWhole error={error} onRetry={reload} /> : skeleton;
}
