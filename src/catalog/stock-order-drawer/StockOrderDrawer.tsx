/*
 * Shows one stock order in a drawer with a details tab and an activity tab. The order is loaded by
 * id and handed to the head and the details, while the feed gets just the id and reads its own
 * data. Product rows look up their product in the store, and the supplier and source name come
 * from shared hooks. The modal for emailing the order is mounted inside the drawer, so the head's
 * menu can open it by navigation.
 */
import { useSelector } from 'react-redux';
import { DetailBlock, DetailLinkRow, DetailRow, PriceRow } from '#src/catalog/inventory/detailRows.tsx';
import {
  navigateBackToStockOrderDrawer,
  STOCK_ORDER_DRAWER_PATHS,
  tabAt,
} from '#src/catalog/inventory/drawerRoutes.ts';
import { InventoryDrawer } from '#src/catalog/inventory/InventoryDrawer.tsx';
import { productSelectors } from '#src/catalog/inventory/inventorySelectors.ts';
import { getStockOrderTypeLabel } from '#src/catalog/inventory/inventoryStatuses.ts';
import { ProductItem } from '#src/catalog/inventory/ProductItem.tsx';
import { useInventoryDates } from '#src/catalog/inventory/useInventoryDates.ts';
import { supplierDrawerUrl } from '#src/catalog/paths.ts';
import type { InventoryOrder, InventoryOrderItem } from '#src/catalog/shared/InventoryProduct.ts';
import { SendStockOrderModal } from '#src/catalog/stock-orders/SendStockOrderModal.ts';
import { StockOrderItemReceivedBadge } from '#src/catalog/stock-orders/StockOrderItemReceivedBadge.tsx';
import { useSourceName, useStockOrder, useSupplierOf } from '#src/catalog/stock-orders/stockOrderParts.tsx';
import { __, p__ } from '#src/catalog/texts.ts';
import { payableQuantityOf } from '#src/catalog/wire.ts';
import type { StoreState } from '#src/core/store/store.ts';
import { ActivityIcon } from '#src/design-icons/ActivityIcon.tsx';
import { InfoIcon } from '#src/design-icons/InfoIcon.tsx';
import { Flex } from '#src/design-system/layout/Flex.tsx';
import { multiplyAmount } from '#src/localisation/money/money.ts';
import { DrawerWaiting } from '#src/shared-ui/drawer/DrawerWaiting.tsx';
import { StockOrderFeed } from './StockOrderFeed.tsx';
import { StockOrderHead } from './StockOrderHead.tsx';

export default function StockOrderDrawer({ orderId }: { orderId: string }) {
  const { data: order, error, retry } = useStockOrder(orderId);
  // Covers both the first load and a failed one, since `error` is passed along with `retry`. An
  // order that is already there is shown even if `error` is set.
  if (!order) return <DrawerWaiting error={error} onRetry={retry} />;

  // `DETAILS` and `FEED` are path patterns that `tabAt` fills with the order id, so each tab has
  // its own address.
  const { DETAILS, FEED } = STOCK_ORDER_DRAWER_PATHS;
  const name = __('Stock order %{referenceNumber}', { referenceNumber: order.referenceNumber });
  return (
    <InventoryDrawer
      name={name}
      head={<StockOrderHead order={order} name={name} />}
      tabs={[
        {
          ...tabAt(DETAILS, { orderId }),
          Icon: InfoIcon,
          menuText: __('Order details'),
          // Passed as a function, as for the feed below, so the drawer decides when a tab's
          // content is created.
          render: () => <Details order={order} />,
        },
        {
          ...tabAt(FEED, { orderId }),
          Icon: ActivityIcon,
          menuText: __('Activity'),
          render: () => <StockOrderFeed orderId={orderId} />,
        },
      ]}
      onBackToMenu={() => navigateBackToStockOrderDrawer(location, orderId)}
    >
      <SendStockOrderModal.Route />
    </InventoryDrawer>
  );
}

/**
 * Lists the products with the order's total, then the basic facts. The total is taken from the
 * order itself and isn't summed from the rows, so it stays right when a row is left out.
 */
function Details({ order }: { order: InventoryOrder }) {
  // The source becomes a link when there is a supplier that hasn't been deleted. Otherwise the
  // same name is shown as plain text, so an order from a removed supplier still tells where it
  // came from without leading to a drawer for a deleted record.
  const supplier = useSupplierOf(order);
  const source = useSourceName(order);
  // An order without an expected date passes its empty value on to the row, and `day` isn't called
  // for it.
  const { day, dayAndTime } = useInventoryDates();
  return (
    <Flex direction="vertical" gap="200">
      <DetailBlock
        title={__('Products')}
        items={order.orderItems.map((item) => (
          <Item key={item.id} item={item} />
        ))}
      >
        <PriceRow qaType="order-total" label={__('Total cost')} value={Number(order.totalPrice)} />
      </DetailBlock>
      <DetailBlock title={__('Basic details')}>
        <DetailRow label={__('Type')} value={getStockOrderTypeLabel(order.type)} />
        {supplier && !supplier.deletedAt ? (
          <DetailLinkRow
            label={p__('stock order', 'From')}
            linkText={source}
            linkTo={supplierDrawerUrl(location, supplier.id)}
          />
        ) : (
          <DetailRow label={p__('stock order', 'From')} value={source} />
        )}
        <DetailRow label={__('Deliver to')} value={order.location.name} />
        <DetailRow label={__('Expected by')} value={order.expectedDate && day(order.expectedDate)} />
        <DetailRow label={__('Created')} value={dayAndTime(order.createdAt)} />
      </DetailBlock>
    </Flex>
  );
}

/**
 * Joins an order line with its product: name, SKU and photo come from the product, prices and
 * quantities from the line. The line total multiplies the cost price by `payableQuantityOf`, which
 * need not equal the ordered quantity. Until the line is processed, the received quantity is null
 * and there is no badge, so a line still awaited differs from one processed with 0 received.
 */
function Item({ item }: { item: InventoryOrderItem }) {
  const product = useSelector((state: StoreState) =>
    productSelectors.getInventoryProduct(state, item.product.id),
  );
  // The order line holds a reference to the product, whose full record may not be in the store.
  // The row is then left out, and it appears once the selector finds the product.
  if (!product) return null;
  return (
    <ProductItem
      qaType="order-item"
      productId={product.id}
      name={product.name}
      sku={product.sku}
      imageUrl={product.photos?.[0]?.url}
      costPrice={Number(item.costPrice)}
      totalPrice={Number(multiplyAmount(item.costPrice, payableQuantityOf(item)))}
      orderedQuantity={item.orderedQuantity}
      receivedQuantity={item.processed ? item.receivedQuantity : null}
      badge={item.processed && <StockOrderItemReceivedBadge orderItem={item} />}
    />
  );
}
