import { useSelector } from 'react-redux';
import {
  type ActivityContent,
  ActivityFeed,
  FeedCardsSkeleton,
  OrderActivityCard,
} from '#src/catalog/inventory/activityFeed.tsx';
import { getActivityFeedItemDict } from '#src/catalog/inventory/inventorySelectors.ts';
import {
  getStorefrontOrderStatusIcon,
  storefrontStatusFromNotification,
} from '#src/catalog/inventory/inventoryStatuses.ts';
import type { ListDocument } from '#src/catalog/inventory/useListPage.ts';
import type { ActivityFeedItem } from '#src/catalog/shared/InventoryProduct.ts';
import { getStorefrontOrderStatusLabel } from '#src/catalog/shared/soldStatuses.tsx';
import { __ } from '#src/catalog/texts.ts';
import type { StoreState } from '#src/core/store/store.ts';
import { readStoreOrderFeed, type StoreOrder } from './storeOrders.ts';

type Customer = StoreOrder['customer'];

function contentOf({ type }: ActivityFeedItem, { name }: Customer): ActivityContent {
  const status = type === 'pannock_order_cancelled' ? 'cancelled' : storefrontStatusFromNotification(type);
  const isGivenBack = status === 'cancelled' || status === 'refunded';
  return {
    icon: getStorefrontOrderStatusIcon(status),
    title: status ? getStorefrontOrderStatusLabel(status) : __('Order updated'),
    text:
      status === 'placed'
        ? __('%{name} placed an order in your online store.', { name })
        : isGivenBack
          ? __('The payment was refunded to %{name}.', { name })
          : undefined,
  };
}

const OrderFeedItem = ({
  feedItem,
  customer,
  qaType,
}: {
  feedItem: ActivityFeedItem;
  customer: Customer;
  qaType?: string;
}) => <OrderActivityCard feedItem={feedItem} qaType={qaType} content={contentOf(feedItem, customer)} />;

function OrderFeedItemList({ feedIds, customer }: { feedIds: readonly string[]; customer: Customer }) {
  const items = useSelector((state: StoreState) => getActivityFeedItemDict(state, feedIds, customer.id));
  return feedIds
    .flatMap((id) => items[id] ?? [])
    .map((feedItem) => (
      <OrderFeedItem
        key={feedItem.id}
        feedItem={feedItem}
        customer={customer}
        qaType={`feed-item-${feedItem.type}`}
      />
    ));
}

const OrderFeedSkeleton = () => (
  <div aria-busy data-qa="order-feed-skeleton-wrapper">
    <FeedCardsSkeleton />
  </div>
);

export const OrderFeed = ({ order }: { order: StoreOrder }) => (
  <ActivityFeed
    read={() => readStoreOrderFeed<ListDocument>(order.orderNumber)}
    skeleton={<OrderFeedSkeleton />}
  >
    {(feedIds) => <OrderFeedItemList feedIds={feedIds} customer={order.customer} />}
  </ActivityFeed>
);
