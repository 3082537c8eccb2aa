import { usePermissions } from '#src/accounts/access/PermissionsContext.tsx';
import { DetailBlock, DetailLinkRow, DetailRow, PriceRow } from '#src/catalog/inventory/detailRows.tsx';
import {
  navigateBackToStoreOrderDrawer,
  STORE_ORDER_DRAWER_PATHS,
  tabAt,
} from '#src/catalog/inventory/drawerRoutes.ts';
import { drawerHead, InventoryDrawer } from '#src/catalog/inventory/InventoryDrawer.tsx';
import {
  getStorefrontOrderStatusBadgeVariant,
  getStorefrontOrderStatusIcon,
} from '#src/catalog/inventory/inventoryStatuses.ts';
import { ProductItem } from '#src/catalog/inventory/ProductItem.tsx';
import { useInventoryDates } from '#src/catalog/inventory/useInventoryDates.ts';
import {
  getStorefrontDeliveryTypeLabel,
  getStorefrontOrderStatusLabel,
} from '#src/catalog/shared/soldStatuses.tsx';
import { __ } from '#src/catalog/texts.ts';
import { invoiceUrlBuilder } from '#src/checkout/paths.ts';
import { type StorefrontOrderStatus, storefrontStatusesAfter } from '#src/checkout/wire.ts';
import { withOutcome } from '#src/core/notices/reportAndToastError.ts';
import { drawerUrl } from '#src/core/routing/drawerPath.ts';
import { ActivityIcon } from '#src/design-icons/ActivityIcon.tsx';
import { InfoIcon } from '#src/design-icons/InfoIcon.tsx';
import { Button } from '#src/design-system/actions/Button.tsx';
import { Tag } from '#src/design-system/badges/Tag.tsx';
import { Flex } from '#src/design-system/layout/Flex.tsx';
import { Text } from '#src/design-system/text/Text.tsx';
import { IconThumbnail } from '#src/design-system/thumbnail/IconThumbnail.tsx';
import { multiplyAmount } from '#src/localisation/money/money.ts';
import { confirm } from '#src/shared-ui/confirm/confirm.ts';
import { DrawerRecordName } from '#src/shared-ui/drawer/DrawerRecordName.tsx';
import { DrawerWaiting } from '#src/shared-ui/drawer/DrawerWaiting.tsx';
import { OrderFeed } from './OrderFeed.tsx';
import { changeStoreOrderStatus, type StoreOrder, useStoreOrder } from './storeOrders.ts';

export default function StoreOrderDrawer({ orderId }: { orderId: string }) {
  const { order, error, retry } = useStoreOrder(orderId);
  if (!order) return <DrawerWaiting error={error} onRetry={retry} />;

  const { DETAILS, FEED } = STORE_ORDER_DRAWER_PATHS;
  const name = __('Order #%{orderNumber}', { orderNumber: order.orderNumber });
  return (
    <InventoryDrawer
      name={name}
      head={<Head order={order} name={name} />}
      tabs={[
        {
          ...tabAt(DETAILS, { orderId }),
          Icon: InfoIcon,
          menuText: __('Order details'),
          render: () => <Details order={order} />,
        },
        {
          ...tabAt(FEED, { orderId }),
          Icon: ActivityIcon,
          menuText: __('Activity'),
          render: () => <OrderFeed order={order} />,
        },
      ]}
      onBackToMenu={() => navigateBackToStoreOrderDrawer(orderId)}
    />
  );
}

const actionLabels = (): Record<StorefrontOrderStatus, string> => ({
  placed: '',
  ready_for_pickup: __('Mark as ready for pickup'),
  shipped: __('Mark as shipped'),
  completed: __('Mark as completed'),
  cancelled: __('Cancel order'),
  refunded: __('Refund order'),
});

function Head({ order, name }: { order: StoreOrder; name: string }) {
  const { status } = order;
  const { canRefundSales } = usePermissions();
  const { ahead, out } = storefrontStatusesAfter(status, order.deliveryType);
  const labels = actionLabels();

  const change = (next: StorefrontOrderStatus) =>
    withOutcome(changeStoreOrderStatus(order.orderNumber, next), {
      done: __('Order updated'),
      failed: __('The order couldn’t be updated. Try again.'),
    });
  const askToGiveBack = (next: StorefrontOrderStatus) =>
    void confirm({
      title: next === 'cancelled' ? __('Cancel order?') : __('Refund order?'),
      content: __('The client will get their money back, and the products will go back into stock.'),
      ctaLabel: labels[next],
      cancelLabel: __('Go back'),
      variant: 'destructive',
      onConfirm: () => change(next),
    });

  return (
    <div className={drawerHead}>
      <IconThumbnail size="3xl" variant="neutral" icon={getStorefrontOrderStatusIcon(status)} />
      <div>
        <DrawerRecordName>{name}</DrawerRecordName>
        <Text color="neutralFaded">{order.customer.name}</Text>
      </div>
      <Tag variant={getStorefrontOrderStatusBadgeVariant(status)} qaType="status">
        {getStorefrontOrderStatusLabel(status)}
      </Tag>
      <Flex direction="vertical" gap="100" css={{ width: 'fullWidth' }}>
        {ahead && (
          <Button isFull onAction={() => change(ahead)}>
            {labels[ahead]}
          </Button>
        )}
        {out && canRefundSales && (
          <Button isFull variant="secondary" onAction={() => askToGiveBack(out)}>
            {labels[out]}
          </Button>
        )}
      </Flex>
    </div>
  );
}

function Details({ order }: { order: StoreOrder }) {
  const { customer, shippingAddress } = order;
  const { canSeeCustomerDetails, invoices } = usePermissions();
  const { dayAndTime } = useInventoryDates();
  return (
    <Flex direction="vertical" gap="200">
      <DetailBlock
        title={__('Products')}
        items={order.items.map(({ id, productId, name, quantity, price, isRefunded }) => (
          <ProductItem
            key={id}
            productId={productId}
            name={name}
            quantity={quantity}
            qaType="order-item"
            unitPrice={Number(price)}
            totalPrice={Number(multiplyAmount(price, quantity))}
            badge={isRefunded && <Tag variant="danger">{getStorefrontOrderStatusLabel('refunded')}</Tag>}
          />
        ))}
      >
        {shippingAddress && (
          <PriceRow label={getStorefrontDeliveryTypeLabel('shipping')} value={Number(order.shippingPrice)} />
        )}
        {Number(order.refundedAmount) > 0 && (
          <PriceRow label={getStorefrontOrderStatusLabel('refunded')} value={-Number(order.refundedAmount)} />
        )}
        <PriceRow qaType="order-total" label={__('Total')} value={Number(order.total)} />
      </DetailBlock>
      <DetailBlock title={__('Basic details')}>
        {canSeeCustomerDetails ? (
          <DetailLinkRow
            label={__('Client')}
            linkText={customer.name}
            linkTo={drawerUrl('/clients/:customerId', { customerId: customer.id })}
          />
        ) : (
          <DetailRow label={__('Client')} value={customer.name} />
        )}
        <DetailRow label={__('Type')} value={getStorefrontDeliveryTypeLabel(order.deliveryType)} />
        {shippingAddress && <DetailRow label={__('Deliver to')} value={<bdi>{shippingAddress}</bdi>} />}
        <DetailRow label={__('Location')} value={order.locationName} />
        <DetailRow label={__('Created')} value={dayAndTime(order.createdAt)} />
        {invoices && (
          <DetailLinkRow
            label={__('Sale')}
            linkText={order.receiptNumber}
            linkTo={invoiceUrlBuilder(order.saleId)}
          />
        )}
      </DetailBlock>
    </Flex>
  );
}
