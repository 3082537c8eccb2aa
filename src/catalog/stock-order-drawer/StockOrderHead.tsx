/*
 * Draws the top of the stock order drawer: icon, name, source, status and the actions that fit the
 * order. Two flags, worked out from the status and the person's stock locations, decide which
 * actions appear. Editing and receiving lead to the full-screen flow, emailing opens a modal
 * route, and cancelling and deleting ask for confirmation first. After a deletion the drawer is
 * closed and the rest of the inventory is told.
 */
import { use } from 'react';
import { tellInventoryChanged } from '#src/catalog/inventory/inventoryChanges.ts';
import { drawerHead } from '#src/catalog/inventory/InventoryDrawer.tsx';
import { markInventoryOrderAsDeleted } from '#src/catalog/inventory/inventorySelectors.ts';
import { getStockOrderStatusIcon } from '#src/catalog/inventory/inventoryStatuses.ts';
import { useStockLocations } from '#src/catalog/inventory/useStockLocations.ts';
import { CATALOG_PATHS, editStockOrderPath, receiveStockOrderPath } from '#src/catalog/paths.ts';
import { handleInventoryError, inventoryApi } from '#src/catalog/shared/inventoryApi.ts';
import type { InventoryOrder } from '#src/catalog/shared/InventoryProduct.ts';
import { SendStockOrderModal } from '#src/catalog/stock-orders/SendStockOrderModal.ts';
import { StockOrderStatusTag, useSourceName } from '#src/catalog/stock-orders/stockOrderParts.tsx';
import { downloadStockOrder, updateStockOrderStatus } from '#src/catalog/stock-orders/stockOrdersApi.ts';
import { __ } from '#src/catalog/texts.ts';
import { isAwaited } from '#src/catalog/wire.ts';
import { withOutcome } from '#src/core/notices/reportAndToastError.ts';
import { DrawerContext } from '#src/core/routing/DrawerContext.ts';
import { navigateTo } from '#src/core/routing/navigation.ts';
import { Button } from '#src/design-system/actions/Button.tsx';
import { Flex } from '#src/design-system/layout/Flex.tsx';
import { Text } from '#src/design-system/text/Text.tsx';
import { IconThumbnail } from '#src/design-system/thumbnail/IconThumbnail.tsx';
import { ActionsMenu } from '#src/shared-ui/actions-menu/ActionsMenu.tsx';
import { confirm } from '#src/shared-ui/confirm/confirm.ts';
import { DrawerRecordName } from '#src/shared-ui/drawer/DrawerRecordName.tsx';

/**
 * The query is kept when the drawer lies over the stock orders list, so that the list's filters
 * survive the flow. Over another page the query belongs to that page and is dropped.
 */
const openFlow = (path: string) =>
  navigateTo(path, { keepQueryParams: location.pathname.startsWith(CATALOG_PATHS.STOCK_ORDERS) });

export function StockOrderHead({ order, name }: { order: InventoryOrder; name: string }) {
  const { id, status } = order;
  const { closeDrawer } = use(DrawerContext);
  // Only the location that receives a transfer can change it.
  const mayChange = useStockLocations().some((place) => place.id === order.location.id);
  // For a transfer from A to B, a person who has just A among their stock locations gets neither
  // this flag nor the next. They can still see the order and download its PDF.
  const isDraft = mayChange && status === 'draft';
  // `isAwaited` decides which statuses count as placed. Such an order can be edited, emailed,
  // cancelled or received, while a draft can be edited or deleted.
  const isPlaced = mayChange && isAwaited(status);

  const askToCancel = () =>
    void confirm({
      title: __('Cancel order?'),
      content: __('You won’t be able to receive the rest. Products that have already arrived stay in stock.'),
      ctaLabel: __('Cancel order'),
      cancelLabel: __('Go back'),
      variant: 'destructive',
      // The status update isn't followed by closing the drawer, as the cancelled order still
      // exists and can be looked at.
      onConfirm: () => withOutcome(updateStockOrderStatus(id, 'cancelled'), { done: __('Order canceled') }),
    });
  const askToDelete = () =>
    void confirm({
      title: __('Delete draft?'),
      content: __('This can’t be undone.'),
      ctaLabel: __('Delete'),
      variant: 'destructive',
      // The order of steps matters: the request comes first, and if the awaited call throws, the
      // drawer stays open and the order isn't marked. After that the drawer is closed before the
      // order is marked as deleted, so the record isn't changed under an open drawer. Telling the
      // others comes last, when the store already knows of the deletion.
      onConfirm: async () => {
        await withOutcome(inventoryApi.deleteInventoryStockOrder(id), {
          done: __('Draft deleted'),
          failed: __('The draft couldn’t be deleted. Try again.'),
        });
        closeDrawer();
        markInventoryOrderAsDeleted(id);
        tellInventoryChanged();
      },
    });

  // `useSourceName` is a hook called inside the markup below, so an early return must not be put
  // above this point. Menu entries whose flag is off are passed as `false`. The main action stands
  // beside the menu as a button: editing for a draft, receiving for a placed order.
  return (
    <div className={drawerHead}>
      <IconThumbnail size="3xl" variant="neutral" icon={getStockOrderStatusIcon(status)} />
      <div>
        <DrawerRecordName>{name}</DrawerRecordName>
        <Text color="neutralFaded">{useSourceName(order)}</Text>
      </div>
      <StockOrderStatusTag status={status} />
      <Flex gap="100" justifyContent="center" wrap="wrap">
        <ActionsMenu
          variant="secondary"
          label={__('Actions')}
          actions={[
            isPlaced && { label: __('Edit order'), onAction: () => openFlow(editStockOrderPath(id)) },
            isPlaced && { label: __('Email order'), onAction: () => SendStockOrderModal.navigateTo([id]) },
            {
              label: __('Download PDF'),
              // The download has no flag, so it is offered for any status and location.
              onAction: () => downloadStockOrder(order).catch(handleInventoryError),
            },
            isPlaced && { label: __('Cancel order'), isDestructive: true, onAction: askToCancel },
            isDraft && { label: __('Delete draft'), isDestructive: true, onAction: askToDelete },
          ]}
        />
        {isDraft && <Button onAction={() => openFlow(editStockOrderPath(id))}>{__('Edit order')}</Button>}
        {isPlaced && <Button onAction={() => openFlow(receiveStockOrderPath(id))}>{__('Receive')}</Button>}
      </Flex>
    </div>
  );
}
