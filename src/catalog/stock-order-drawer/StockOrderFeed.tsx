/*
 * Shows the history of a stock order as a list of cards. `ActivityFeed` runs the read and passes
 * the resulting ids to its child function, which takes the items from the store and turns each
 * into a card. The icon, title and text of a card depend on the type of the event, and stock
 * locations are needed to name the place of delivery.
 */
import { useSelector } from 'react-redux';
import {
  type ActivityContent,
  ActivityFeed,
  FeedCardsSkeleton,
  OrderActivityCard,
} from '#src/catalog/inventory/activityFeed.tsx';
import { getActivityFeedItemDict } from '#src/catalog/inventory/inventorySelectors.ts';
import { getStockOrderStatusIcon } from '#src/catalog/inventory/inventoryStatuses.ts';
import type { ListDocument } from '#src/catalog/inventory/useListPage.ts';
import { useStockLocations } from '#src/catalog/inventory/useStockLocations.ts';
import { inventoryApi } from '#src/catalog/shared/inventoryApi.ts';
import type { ActivityFeedItem } from '#src/catalog/shared/InventoryProduct.ts';
import { __ } from '#src/catalog/texts.ts';
import type { StoreState } from '#src/core/store/store.ts';
import { EditIcon } from '#src/design-icons/EditIcon.tsx';
import { MailIcon } from '#src/design-icons/MailIcon.tsx';
import { formatNumber } from '#src/localisation/numbers/formatNumber.ts';

type Locations = readonly { id: string; name: string }[];

/**
 * Chooses the card's content by event type. The table is built anew on each call because its texts
 * depend on the item and on the current language.
 */
function contentOf(
  { type, email, goods = [], locationId }: ActivityFeedItem,
  locations: Locations,
): ActivityContent {
  const icon = getStockOrderStatusIcon(type);
  // If the location isn't among the known ones, `place` is undefined and the "Order placed" card
  // simply has no text.
  const place = locations.find(({ id }) => id === locationId);
  // One line for each product: 2 of "Shampoo" and 1 of "Wax" give "2 × Shampoo" and "1 × Wax" on
  // separate lines. Without goods the result is an empty string.
  const delivery = goods.map(({ name, quantity }) => `${formatNumber(quantity)} × ${name}`).join('\n');
  const contents: Partial<Record<string, ActivityContent>> = {
    created: { icon, title: __('Draft created') },
    ordered: {
      icon,
      title: __('Order placed'),
      text: place && __('To be delivered to %{location}', { location: place.name }),
    },
    sent: { icon: MailIcon, title: __('Order sent'), text: email },
    partially_received: { icon, title: __('Order partially received'), text: delivery },
    received: { icon, title: __('Order received'), text: delivery },
    cancelled: { icon, title: __('Order canceled') },
  };
  // An event type that isn't in the table, such as one added on the server later, still gets a
  // general card.
  return contents[type] ?? { icon: EditIcon, title: __('Order updated') };
}

const StockOrderFeedItem = ({
  feedItem,
  locations,
  qaType,
}: {
  feedItem: ActivityFeedItem;
  locations: Locations;
  qaType?: string;
}) => <OrderActivityCard feedItem={feedItem} qaType={qaType} content={contentOf(feedItem, locations)} />;

const StockOrderFeedSkeleton = () => (
  <div aria-busy>
    <FeedCardsSkeleton />
  </div>
);

/**
 * Follows the order of `feedIds`, because the selected items come as a dictionary. An id with no
 * item in the store yields an empty array, which `flatMap` drops, so no gap or broken card
 * appears.
 */
function Items({ feedIds }: { feedIds: readonly string[] }) {
  const items = useSelector((state: StoreState) => getActivityFeedItemDict(state, feedIds));
  const locations = useStockLocations();
  return feedIds
    .flatMap((id) => items[id] ?? [])
    .map((feedItem) => (
      <StockOrderFeedItem
        key={feedItem.id}
        feedItem={feedItem}
        locations={locations}
        qaType={`feed-item-${feedItem.type}`}
      />
    ));
}

/**
 * The feed's document type supplies ids here, and the items themselves are read from the store in
 * `Items`.
 */
export const StockOrderFeed = ({ orderId }: { orderId: string }) => (
  <ActivityFeed
    read={() => inventoryApi.readInventoryStockOrderFeed<ListDocument>(orderId)}
    skeleton={<StockOrderFeedSkeleton />}
  >
    {(feedIds) => <Items feedIds={feedIds} />}
  </ActivityFeed>
);
