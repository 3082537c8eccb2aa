import { __ } from '#src/catalog/texts.ts';

// What the activity of a stock order and of a store order share.
import { type ReactNode, useEffect, useRef, useState } from 'react';
import type { ActivityFeedItem } from '#src/catalog/shared/InventoryProduct.ts';
import { LoadFailure } from '#src/catalog/shared/LoadFailure.tsx';
import { useInterval } from '#src/core/hooks/useInterval.ts';
import { useStableCallback } from '#src/core/hooks/useStableCallback.ts';
import type { DesignIconComponent } from '#src/design-system/icon/Icon.tsx';
import { IconThumbnail } from '#src/design-system/thumbnail/IconThumbnail.tsx';
import { DrawerFeedSeparatorWrapper } from '#src/shared-ui/drawer/drawerFeedBlocks.tsx';
import { FeedItem } from '#src/shared-ui/feeds/FeedItem.tsx';
import { useIsMobile } from '#src/shared-ui/viewport/useIsMobile.ts';
import { useInventoryChanges } from './inventoryChanges.ts';
import { useInventoryDates } from './useInventoryDates.ts';
import type { ListDocument } from './useListPage.ts';

/** For what a live message has failed to tell. */
const REFRESH_INTERVAL = 60_000;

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
    <FeedItem {...useCardLook()} {...{ header, qaType }}>
      {text && <FeedItem.Note qaType="feed-item-text">{text}</FeedItem.Note>}
    </FeedItem>
  );
}

interface ActivityFeedProps {
  read: () => Promise<{ body: ListDocument }>;
  skeleton: ReactNode;
  children: (feedIds: readonly string[]) => ReactNode;
}

/** Keeps a feed's ids current. Once it has some, a failed look leaves them. */
export function ActivityFeed({ read, skeleton, children }: ActivityFeedProps) {
  const [feed, setFeed] = useState<{ ids?: string[]; error?: unknown }>({});
  const newest = useRef(0);
  const load = useStableCallback(async () => {
    const request = ++newest.current;
    const answer = await read().then(
      ({ body }) => ({ ids: body.data.map(({ id }) => id) }),
      (error: unknown) => ({ error }),
    );
    if (request === newest.current) setFeed((before) => ({ ...before, ...answer }));
  });
  useEffect(() => void load(), [load]);
  useInventoryChanges(() => void load());
  useInterval(() => void load(), feed.ids ? REFRESH_INTERVAL : null);

  if (feed.ids) return <DrawerFeedSeparatorWrapper>{children(feed.ids)}</DrawerFeedSeparatorWrapper>;
  return feed.error ? <LoadFailure error={feed.error} onRetry={load} /> : skeleton;
}
