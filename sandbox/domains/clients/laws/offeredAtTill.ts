/*
 * Flattens the metadata of an order's payment methods and sorts it by __typename into three lists;
 * a method without metadata adds nothing, so lists can be empty.
 */
import type { Order } from '#sandbox/laws/Salon.ts';

/** What its client can pay an order with, besides money. */
export function offeredAtTill({ paymentMethods }: Order) {
  const offers = paymentMethods.flatMap(({ metadata }) => metadata ?? []);
  return {
    vouchers: offers.flatMap((one) =>
      one.__typename === 'Checkout_VoucherMetadata' ? one.customerVouchers : [],
    ),
    credits: offers.flatMap((one) => (one.__typename === 'Checkout_QuorvelCreditMetadata' ? one : [])),
    giftCards: offers.flatMap((one) => (one.__typename === 'Checkout_GiftCardMetadata' ? one.giftCards : [])),
  };
}
