/*
 * Shows an order that has no sale yet: canceled, unpaid or part-paid. The outer component provides
 * the checkout GraphQL client, and the inner one loads the order, follows it and renders it. Once
 * the order has a sale id, the person is sent on to the invoice drawer, and a waiting state covers
 * the gap. An open order can be paid from here by those allowed to check out sales.
 */
import { useEffect } from 'react';
import { useSelector } from 'react-redux';
import { Provider } from 'urql';
import { usePermissions } from '#src/accounts/access/PermissionsContext.tsx';
import { CartRow } from '#src/checkout/cart/CartRows.tsx';
import { CartTotals } from '#src/checkout/cart/CartTotals.tsx';
import { checkoutGraphqlClient } from '#src/checkout/shared/checkoutGraphqlClient.ts';
import { buildOrderPaymentUrl } from '#src/checkout/shared/checkoutPaths.ts';
import { useCheckoutOrder } from '#src/checkout/shared/useCheckoutOrder.ts';
import { useFollowOrder } from '#src/checkout/shared/useFollowOrder.ts';
import { useInvoiceDrawerNavigation } from '#src/checkout/shared/useInvoiceDrawerNavigation.ts';
import { __ } from '#src/checkout/texts.ts';
import { locationSelectors } from '#src/core/entities/locationSelectors.ts';
import { redirectTo } from '#src/core/routing/navigation.ts';
import { useRouterLocation } from '#src/core/routing/useRouterLocation.ts';
import type { StoreState } from '#src/core/store/store.ts';
import { Button } from '#src/design-system/actions/Button.tsx';
import { Tag } from '#src/design-system/badges/Tag.tsx';
import { Card } from '#src/design-system/card/Card.tsx';
import { DrawerWaiting } from '#src/shared-ui/drawer/DrawerWaiting.tsx';
import { PlainSaleView } from './PlainSaleView.tsx';

/**
 * Split in two because a component can't read a context that it provides itself: the urql client
 * has to be set above the hooks in `Order`.
 */
export default function OrderDrawer({ orderId }: { orderId: string }) {
  return (
    <Provider value={checkoutGraphqlClient}>
      <Order orderId={orderId} />
    </Provider>
  );
}

function Order({ orderId }: { orderId: string }) {
  const { order, orderError, refetchOrder } = useCheckoutOrder({ orderId });
  const { canCheckoutSales } = usePermissions();
  const { redirectToInvoiceDrawer } = useInvoiceDrawerNavigation();
  const { state } = useRouterLocation();
  // `order` is undefined until it has loaded, so the location is looked up without an id at first.
  const location = useSelector((store: StoreState) =>
    locationSelectors.getLocation(store, order?.locationId),
  );
  const saleId = order?.saleId;
  useFollowOrder(orderId);
  // Depends on the sale id alone, so later renders with a new router state or callback don't
  // redirect again. An order that is paid while the drawer is open also passes through here.
  useEffect(() => {
    if (saleId) redirectToInvoiceDrawer(saleId, state);
  }, [saleId]);

  // Comes after the hooks, which React needs to run in the same order on each render. An order
  // with a sale counts as waiting too, so the draft view doesn't flash up before the redirect.
  if (!order || saleId) {
    const headers = { gone: __("This sale couldn't be found"), forbidden: __("You can't see this sale") };
    return <DrawerWaiting error={orderError} onRetry={() => refetchOrder()} headers={headers} />;
  }

  // Cancellation takes precedence over payment: a canceled order with a completed transaction is
  // titled as canceled, and it gets neither the draft tag nor the pay button.
  const isCanceled = order.status === 'CANCELLED';
  // One completed transaction is enough for part-paid, whatever its amount.
  const open = order.completedTransactions.length ? __('Part-paid sale') : __('Unpaid sale');
  return (
    <PlainSaleView
      title={isCanceled ? __('Canceled sale') : open}
      status={!isCanceled && <Tag size="l">{__('Draft')}</Tag>}
      madeAt={order.openedAt}
      locationName={location?.name}
      customerId={order.customerId}
      note={order.note}
      footer={
        !isCanceled &&
        canCheckoutSales && (
          <Button size="l" onAction={() => redirectTo(buildOrderPaymentUrl(orderId))}>
            {__('Pay now')}
          </Button>
        )
      }
    >
      <Card>
        {order.items.map((item) => (
          <CartRow key={item.id} item={item} />
        ))}
      </Card>
      <CartTotals order={order} isPaying={!isCanceled} isFixed />
    </PlainSaleView>
  );
}
