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
 * Returns the order to continue with. If another desk has taken everything that was in this cart, that is the order
 * which holds it now, whether or not it has been paid. A cart with anything else in it stays.
 */
export function useGoOnElsewhere(cart: CheckoutOrder | null): CheckoutOrder | null {
  const { money } = useBusinessFormats();
  const isPaying = useSelectedStep() === 'paymentMethods';
  const isInDialog = usePathWithoutModals() !== useLocationValue(({ pathname }) => pathname);
  const hasMore = useItemsOnTheirWay().length > 0 || Boolean(cart?.items.length || cart?.note);
  // An amount being typed is still valid for the other order, but changes to a cart would be lost.
  const isFree = !hasMore && (isPaying || !isInDialog);
  const elsewhere = isFree ? cart?.appointmentsElsewhere.findLast(({ order }) => order) : undefined;
  const { order: next } = useCheckoutOrder({ orderId: elsewhere?.order?.id });

  // The screen doesn't change until the other order has loaded.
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
