/*
 * Shows a footer with the amount to pay, a cart button and the given children when there is no
 * room for the cart, and nothing otherwise. It also steers the drawer's offscreen part: one effect
 * sets it when the room or the step changes, another opens it for the client picker, and the
 * button opens it by hand.
 */
import { type ReactNode, useEffect, useEffectEvent } from 'react';
import { AmountToPayText } from '#src/checkout/cart/AmountToPay.tsx';
import { useCheckoutCustomer } from '#src/checkout/cart/CheckoutCustomerContext.tsx';
import { ElsewhereNotices } from '#src/checkout/cart/ElsewhereNotices.tsx';
import { __ } from '#src/checkout/texts.ts';
import { CartIcon } from '#src/design-icons/CartIcon.tsx';
import { Button } from '#src/design-system/actions/Button.tsx';
import { Drawer } from '#src/design-system/drawer/Drawer.tsx';
import { Flex } from '#src/design-system/layout/Flex.tsx';
import { useCheckoutOrderContext } from './CheckoutOrderContext.ts';
import type { CheckoutStepKey } from './checkoutPlace.ts';
import { useItemsOnTheirWay } from './itemsOnTheirWay.ts';
import { useHasRoomForCart } from './useHasRoomForCart.ts';

/** Used where there is no room for the cart: the amount, a button for the cart and the next step. */
export function NarrowFooter({ step, children }: { step: CheckoutStepKey; children: ReactNode }) {
  const { order } = useCheckoutOrderContext();
  const { isCustomerPickerOpen } = useCheckoutCustomer().customerPicker;
  const { setOffscreen } = Drawer.useDrawer();
  const hasRoom = useHasRoomForCart();
  const coming = useItemsOnTheirWay().length;
  // The search for a client is in the cart's view, which has to stay when somebody turns the tablet.
  const showCartIfNeeded = useEffectEvent(() => setOffscreen(hasRoom || isCustomerPickerOpen));
  // The picker is read inside the effect event and isn't a dependency, so closing it doesn't close
  // the cart's view.
  useEffect(() => showCartIfNeeded(), [hasRoom, step]);
  useEffect(() => {
    if (isCustomerPickerOpen) setOffscreen(true);
  }, [isCustomerPickerOpen, setOffscreen]);

  // Comes after the effects, which have to set the offscreen part even while no footer is drawn.
  if (hasRoom || !order) return null;
  // Starts from the items on their way, one for each: quantities 2 and 1 with one item coming give
  // 4.
  const count = order.items.reduce((sum, { quantity }) => sum + quantity, coming);
  return (
    <Drawer.Footer>
      <ElsewhereNotices order={order} />
      <Flex alignItems="center" justifyContent="space-between" gap="100" css={{ flexWrap: 'wrap' }}>
        <AmountToPayText order={order} />
        <Button
          variant="secondary"
          shape="pill"
          icon={CartIcon}
          iconPosition="left"
          onAction={() => setOffscreen(true)}
        >
          {__('Cart (%{count})', { count })}
        </Button>
      </Flex>
      {children}
    </Drawer.Footer>
  );
}
