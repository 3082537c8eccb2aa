import { useSelector } from 'react-redux';
import { tellInventoryChanged, useInventoryChanges } from '#src/catalog/inventory/inventoryChanges.ts';
import { inventoryRequest } from '#src/catalog/shared/inventoryApi.ts';
import type { StorefrontOrderStatus } from '#src/checkout/wire.ts';
import { useNewestRead } from '#src/core/hooks/useNewestRead.ts';
import { bindApiActions, createApiActions } from '#src/core/rest/createApiActions.ts';
import { settings } from '#src/core/startup/settings.ts';
import { byId } from '#src/core/store/byId.ts';
import { wrapSelectors } from '#src/core/store/ormSelectors.ts';
import { store, type StoreState } from '#src/core/store/store.ts';
import { PannockBackofficeOrder, PannockBackofficeOrderItem } from './PannockBackofficeOrder.ts';

const api = bindApiActions(
  store,
  createApiActions(
    [
      [
        {
          storeOrder: { url: 'pannock-backoffice-orders', operations: ['read', 'patch'] },
          storeOrderFeed: { url: 'pannock-backoffice-orders/:id/feed', operations: ['read'] },
        },
        { rootUrl: settings.API_URL, adapter: 'jsonapi' },
      ],
    ],
    'store-orders-api',
  ),
);

export const { readStoreOrderFeed } = api;

export const storefrontOrderSelectors = wrapSelectors({
  getPannockOrderDict: (session) => byId(session.all(PannockBackofficeOrder)),
  getPannockOrderDetails(session, orderNumber: string) {
    const order = session.all(PannockBackofficeOrder).find((one) => one.orderNumber === orderNumber);
    return order
      ? { ...order, items: order.items.flatMap((id) => session.get(PannockBackofficeOrderItem, id) ?? []) }
      : null;
  },
});

export type StoreOrder = NonNullable<ReturnType<typeof storefrontOrderSelectors.getPannockOrderDetails>>;

/** An order that is already in the tables is shown at once, and stays if a refresh fails. */
export function useStoreOrder(orderNumber: string) {
  const order = useSelector((state: StoreState) =>
    storefrontOrderSelectors.getPannockOrderDetails(state, orderNumber),
  );
  const { error, retry } = useNewestRead(orderNumber, api.readStoreOrder);
  useInventoryChanges(retry);
  return { order, error, retry };
}

/** Open views also reload after a failure, since a colleague may have been faster. */
export const changeStoreOrderStatus = (orderNumber: string, status: StorefrontOrderStatus) =>
  api
    .patchStoreOrder(orderNumber, inventoryRequest('pannock-backoffice-orders', { status }))
    .finally(tellInventoryChanged);
