import { newSaleUrl, withCheckoutIds } from '#src/checkout/paths.ts';

/** If the visit has a draft sale already, the checkout continues with that. */
export const checkoutUrlOf = (appointmentId: string, draftOrderId?: string | null) =>
  draftOrderId
    ? withCheckoutIds(newSaleUrl(), { orderId: draftOrderId })
    : newSaleUrl({ appointmentIds: [appointmentId] });
