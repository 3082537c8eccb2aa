/*
 * Lays out the cart column: client, notices, item rows, note and action chips in the scrolling
 * body, with the totals and the caller's buttons in a foot that sticks to the bottom. The order
 * comes from the checkout context and may be absent, so the parts that need it are guarded one by
 * one. Permissions decide whether the actions and the owed notices appear. The current step
 * changes the wording of the back button and the way the totals are shown.
 */
import type { ReactNode } from 'react';
import { useCheckoutOrderContext } from '#src/checkout/new-sale/CheckoutOrderContext.ts';
import type { CheckoutStepKey } from '#src/checkout/new-sale/checkoutPlace.ts';
import { useItemsOnTheirWay } from '#src/checkout/new-sale/itemsOnTheirWay.ts';
import { useHasRoomForCart } from '#src/checkout/new-sale/useHasRoomForCart.ts';
import { __ } from '#src/checkout/texts.ts';
import { ArrowLeftIcon } from '#src/design-icons/ArrowLeftIcon.tsx';
import { Button } from '#src/design-system/actions/Button.tsx';
import { Drawer } from '#src/design-system/drawer/Drawer.tsx';
import { EmptyState } from '#src/design-system/empty-state/EmptyState.tsx';
import { Skeleton } from '#src/design-system/feedback/Skeleton.tsx';
import { css } from '#src/design-system/foundations/css.ts';
import { tintedGround } from '#src/design-system/foundations/tintedGround.ts';
import { Text } from '#src/design-system/text/Text.tsx';
import { CartActions } from './CartActions.tsx';
import { useCartItemPermissions } from './cartItemPermissions.ts';
import { CartRows } from './CartRows.tsx';
import { CartTotals } from './CartTotals.tsx';
import { CustomerCard } from './CustomerCard.tsx';
import { ElsewhereNotices } from './ElsewhereNotices.tsx';
import { OwedNotices } from './OwedNotices.tsx';

/**
 * The column grows to fill its container but doesn't shrink below its content, so a long cart
 * scrolls instead of being squeezed.
 */
const column = css({ ...tintedGround, display: 'flex', flex: '1 0 auto', flexDirection: 'column' });

/**
 * Sticks to the lower edge while the items scroll past beneath it, hence the z-index and the
 * background. The bottom padding adds the safe area inset of the device; from the tablet size on,
 * a fixed padding replaces it.
 */
const foot = css({
  position: 'sticky',
  zIndex: 3,
  insetBlockEnd: '0',
  display: 'flex',
  flexDirection: 'column',
  gap: '200',
  padding: '[12px 20px calc(20px + var(--env-safe-area-inset-bottom))]',
  background: 'background.pageFaded',
  tablet: { padding: '[12px 24px 24px]' },
});

/** The client, the items and the total. The children are the buttons that lead to the next step. */
export function Cart({ step, children }: { step: CheckoutStepKey; children: ReactNode }) {
  const { order, isFetching } = useCheckoutOrderContext();
  const { showCartActions } = useCartItemPermissions();
  const { setOffscreen } = Drawer.useDrawer();
  const hasRoom = useHasRoomForCart();
  // Names of items still being added. They count as content: an order without items but with one
  // name here shows the rows and not the empty cart.
  const coming = useItemsOnTheirWay();
  // False as well when there is no order yet, which keeps the totals and the action chips away
  // until there is something to add up or change.
  const hasItems = Boolean(order?.items.length);

  // Without an order the cart is left out, unless one is being fetched; then the frame is drawn
  // with a skeleton. A refetch with an order at hand keeps the cart on screen. The hooks have to
  // stay above this return so that they run in the same order on each render.
  if (!order && !isFetching) return null;
  return (
    <section aria-label={__('Cart')} className={column}>
      {!hasRoom && (
        <Drawer.HeaderFlow
          content={
            <Button
              variant="tertiary"
              icon={ArrowLeftIcon}
              iconPosition="left"
              onAction={() => setOffscreen(false)}
            >
              {step === 'addToOrder' ? __('Add items') : __('Go back')}
            </Button>
          }
          suffix={<Drawer.HeaderFlow.Close />}
        />
      )}
      <Drawer.Body isPadded css={{ gap: '200' }}>
        <CustomerCard />
        {order && <ElsewhereNotices order={order} />}
        {order && showCartActions && <OwedNotices order={order} />}
        {!order && <Skeleton height={64} />}
        {order && (hasItems || coming.length ? <CartRows order={order} coming={coming} /> : <EmptyCart />)}
        {order?.note && (
          <Text color="neutralFaded" preWrap overflow="break" dir="auto">
            {order.note}
          </Text>
        )}
        {order && hasItems && showCartActions && <CartActions order={order} />}
      </Drawer.Body>
      <div className={foot} data-tips-above>
        {order && hasItems && <CartTotals order={order} isPaying={step === 'paymentMethods'} />}
        {children}
      </div>
    </section>
  );
}

const EmptyCart = () => (
  <EmptyState
    about="sales"
    isWhole
    header={__('Your cart is empty')}
    description={__('Select an appointment, a service or a product to add it to this sale.')}
  />
);
