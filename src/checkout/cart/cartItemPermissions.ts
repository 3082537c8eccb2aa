import { useCheckoutOrderContext } from '#src/checkout/new-sale/CheckoutOrderContext.ts';
import { useSelectedStep } from '#src/checkout/new-sale/checkoutPlace.ts';

export function useCartItemPermissions() {
  const { order, isPayForUnpaid } = useCheckoutOrderContext();
  const isFilling = useSelectedStep() === 'addToOrder';
  // After the first step the last item can't be removed, since there would be nothing left to pay for.
  const count = order?.items.filter(({ type }) => type !== 'SERVICE_ADD_ON').length ?? 0;
  return { showCartActions: !isPayForUnpaid, canRemoveItem: !isPayForUnpaid && (isFilling || count > 1) };
}
