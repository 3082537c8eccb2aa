import { useEffect, useEffectEvent, useState } from 'react';
import { useCheckoutOrder } from '#src/checkout/data/useCheckoutOrder.ts';
import { CHECKOUT_PATHS } from '#src/checkout/paths.ts';
import type { CheckoutOrder } from '#src/checkout/shared/CheckoutOrder.ts';
import { useBusinessFormats } from '#src/core/dates/useBusinessFormats.ts';
import { toastService } from '#src/core/notices/toastService.ts';
import { usePathWithoutModals } from '#src/core/routing/modalPlaces.ts';
import { useLocationValue } from '#src/core/routing/useRouterLocation.ts';
import { describeElsewhere } from './appointmentsElsewhere.ts';
import { setCheckoutParams, useSelectedStep } from './checkoutPlace.ts';
import { useItemsOnTheirWay } from './itemsOnTheirWay.ts';

/**
 * Gives the order to go on with. Once another desk has taken all that was in a cart, that is the one which holds it
 * now: with what is left to pay, or with the sale. A cart in which anything else lies stays.
 */
export function useGoOnElsewhere(cart: CheckoutOrder | null): CheckoutOrder | null {
  const { money } = useBusinessFormats();
  const isPaying = useSelectedStep() === 'paymentMethods';
  const isInDialog = usePathWithoutModals() !== useLocationValue(({ pathname }) => pathname);
  const hasMore = useItemsOnTheirWay().length > 0 || Boolean(cart?.items.length || cart?.note);
  // An amount that is being typed counts for the other order as well; what is typed about a cart would be lost.
  const isFree = !hasMore && (isPaying || !isInDialog);
  const elsewhere = isFree ? cart?.appointmentsElsewhere.findLast(({ order }) => order) : undefined;
  const { order: next } = useCheckoutOrder({ orderId: elsewhere?.order?.id });

  // Until the other order is there, nothing on the screen moves.
  const [shown, setShown] = useState(cart);
  const order = elsewhere ? (next ?? shown) : cart;
  if (shown !== order) setShown(order);

  const goOn = useEffectEvent((id: string) => {
    toastService.addInfoToast(describeElsewhere(elsewhere!, money));
    setCheckoutParams({ [CHECKOUT_PATHS.ORDER_ID_PARAM]: id });
  });
  const nextId = next?.id;
  useEffect(() => {
    if (nextId) goOn(nextId);
  }, [nextId]);
  return order;
}
