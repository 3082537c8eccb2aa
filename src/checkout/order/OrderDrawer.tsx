/*
 * Loads an order and shows it in a drawer with two tabs for as long as it is a draft. OrderDrawer
 * provides the GraphQL client, LoadedOrder waits for the order and decides where it leads, and
 * Draft draws it. An order with a sale ID goes on to the invoice drawer, and a completed one
 * without a sale ID goes to its appointment. The selected tab is kept in the URL and not in state.
 */
import { use, useEffect, useEffectEvent } from 'react';
import { useSelector } from 'react-redux';
import { Provider } from 'urql';
import { checkoutGraphqlClient } from '#src/checkout/data/checkoutGraphqlClient.ts';
import { useCheckoutOrder } from '#src/checkout/data/useCheckoutOrder.ts';
import { useFollowOrder } from '#src/checkout/data/useFollowOrder.ts';
import { useLockScreenAfterCheckout } from '#src/checkout/new-sale/afterCheckoutState.ts';
import { POINT_OF_SALE_PATHS } from '#src/checkout/paths.ts';
import type { CheckoutOrder } from '#src/checkout/shared/CheckoutOrder.ts';
import { orderAppointments } from '#src/checkout/shared/orderAppointments.ts';
import { useInvoiceDrawerNavigation } from '#src/checkout/shared/useInvoiceDrawerNavigation.ts';
import { __ } from '#src/checkout/texts.ts';
import { useBusinessFormats } from '#src/core/dates/useBusinessFormats.ts';
import { locationSelectors } from '#src/core/entities/locationSelectors.ts';
import { orderChanges } from '#src/core/entities/orderChanges.ts';
import { toastService } from '#src/core/notices/toastService.ts';
import { DrawerContext } from '#src/core/routing/DrawerContext.ts';
import { useDrawerNavigation } from '#src/core/routing/useDrawerNavigation.ts';
import { fillPattern } from '#src/core/routing/patterns.ts';
import { useRouterLocation } from '#src/core/routing/useRouterLocation.ts';
import type { StoreState } from '#src/core/store/store.ts';
import { Drawer } from '#src/design-system/drawer/Drawer.tsx';
import { TabRail } from '#src/design-system/tab-rail/TabRail.tsx';
import { DotCharacter } from '#src/design-system/text/DotCharacter.ts';
import { DrawerWaiting } from '#src/shared-ui/drawer/DrawerWaiting.tsx';
import { formatHashHex } from './formatHashHex.ts';
import { OrderActions } from './OrderActions.tsx';
import { OrderActivity } from './OrderActivity.tsx';
import { OrderDetails } from './OrderDetails.tsx';
import { getOrderDisplayStatus } from './orderStatus.ts';
import { OrderStatusBadge } from './OrderStatusBadge.tsx';

/**
 * These values are the tab keys and also the last part of the drawer's URL, so changing one
 * changes the paths that lead to a tab.
 */
const ORDER_DRAWER_TABS = { DETAILS: 'details', ACTIVITY: 'activity' } as const;
const ORDER_DRAWER_CLOSE_BUTTON_QA = 'close-button';

// Isolates the text, so that a Latin number doesn't run into an Arabic date.
const isolate = (text: string | undefined) => `\u2068${text}\u2069`;

/** The drawer of a draft sale. Once it is paid, the sale replaces it, or the appointment that was paid ahead. */
export default function OrderDrawer({ orderId }: { orderId: string }) {
  // Hooks find the client only below the Provider, which is why the loading is done in a child
  // component.
  return (
    <Provider value={checkoutGraphqlClient}>
      <LoadedOrder orderId={orderId} />
    </Provider>
  );
}

function LoadedOrder({ orderId }: { orderId: string }) {
  const { order, orderError, refetchOrder } = useCheckoutOrder({ orderId });
  const { redirectToInvoiceDrawer } = useInvoiceDrawerNavigation();
  const { state } = useRouterLocation();
  const saleId = order?.saleId;
  useFollowOrder(orderId);
  // Completed without a sale is what counts as paid ahead. If a sale ID turns up later, this
  // becomes false and the effect below runs again.
  const isPaidAhead = order?.status === 'COMPLETED' && !saleId;
  // An effect event sees the latest order and location state without depending on them, so a
  // refetched copy of the same order doesn't repeat the toast or the redirect.
  const goOnToSale = useEffectEvent(() => {
    if (isPaidAhead) {
      toastService.addSuccessToast(__('Paid in advance. The appointment stays open until its day.'));
      // Opens only the first appointment, and expects a paid-ahead order to have at least one.
      orderAppointments.show(order.appointmentIds[0]!);
    }
    // Ends the run for a paid-ahead order too, since that has no sale ID.
    if (!order || !saleId) return;
    // The list or page that opened the drawer still shows this order as a draft, so it is told.
    orderChanges.emit('changed', { orderId, saleId, appointmentIds: order.appointmentIds });
    redirectToInvoiceDrawer(saleId, state);
  });
  // Runs on mount and when either value changes. While the order is still loading, neither branch
  // does anything.
  useEffect(() => goOnToSale(), [saleId, isPaidAhead]);
  // Subscribes once, and what `on` returns serves as the cleanup. The handler doesn't compare
  // order IDs, so a change to another order also makes its appointments catch up.
  useEffect(
    () => orderChanges.on('changed', ({ appointmentIds }) => orderAppointments.catchUp(appointmentIds)),
    [],
  );

  // An order that is about to lead elsewhere falls through to the waiting view, so the buttons of
  // a draft aren't shown for a sale that is already paid.
  if (order && !saleId && !isPaidAhead) return <Draft order={order} />;
  const headers = {
    gone: __('This sale couldn’t be found'),
    forbidden: __('You don’t have permission to view this sale'),
  };
  return <DrawerWaiting error={orderError} onRetry={() => refetchOrder()} headers={headers} />;
}

function Draft({ order }: { order: CheckoutOrder }) {
  const { closeDrawer, drawerSuffixPath, registerDrawerBackText } = use(DrawerContext);
  const { redirectToInDrawer } = useDrawerNavigation();
  const { day } = useBusinessFormats();
  const location = useSelector((state: StoreState) => locationSelectors.getLocation(state, order.locationId));
  const { ACTIVITY, DETAILS } = ORDER_DRAWER_TABS;
  // Any other ending, or none, selects the details.
  const tab = drawerSuffixPath.endsWith(`/${ACTIVITY}`) ? ACTIVITY : DETAILS;
  // A canceled order keeps both tabs but loses the footer with its actions.
  const isCanceled = getOrderDisplayStatus(order) === 'CANCELLED';
  const title = isCanceled ? __('Canceled sale') : __('Draft sale');
  // The location may be missing from the store, so empty facts are removed here. This has to
  // happen before `isolate`, which would turn undefined into visible text.
  const facts = [formatHashHex(order.id), day(order.openedAt), location?.name].filter(Boolean);
  registerDrawerBackText(title);
  useLockScreenAfterCheckout(true, false);

  // The rail draws only the tabs, and the panel is chosen below it. Selecting a tab redirects to
  // its URL, and the new path then sets `tab`.
  return (
    <Drawer isOpen onClose={closeDrawer}>
      <Drawer.View.Primary>
        <Drawer.HeaderFlow
          content={<Drawer.Title.Content title={title} description={facts.map(isolate).join(DotCharacter)} />}
          suffix={
            <>
              <OrderStatusBadge order={order} />
              <Drawer.HeaderFlow.Close qaType={ORDER_DRAWER_CLOSE_BUTTON_QA} />
            </>
          }
        />
        <Drawer.Body isPadded>
          <TabRail
            aria-label={title}
            renderPanel="none"
            css={{ flex: 'none', marginBlockStart: '-200' }}
            selectedKey={tab}
            onSelectionChange={(key) =>
              redirectToInDrawer(`${fillPattern(POINT_OF_SALE_PATHS.ORDER, { orderId: order.id })}/${key}`)
            }
          >
            <TabRail.Tab key={DETAILS} title={__('Details')} />
            <TabRail.Tab key={ACTIVITY} title={__('Activity')} />
          </TabRail>
          {tab === ACTIVITY ? <OrderActivity order={order} /> : <OrderDetails order={order} />}
        </Drawer.Body>
        {!isCanceled && (
          <Drawer.Footer>
            <OrderActions order={order} />
          </Drawer.Footer>
        )}
      </Drawer.View.Primary>
    </Drawer>
  );
}
