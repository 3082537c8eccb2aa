import { createStore } from 'zustand/vanilla';

/** Orders whose payment was just begun on this phone. */
export const paymentsBegunHere = createStore<{ orderIds: readonly string[] }>(() => ({ orderIds: [] }));

/** Call it before requesting the payment: then this phone, and no other, waits for the card at once. */
export const beginTapToPay = (orderId: string) =>
  paymentsBegunHere.setState(({ orderIds }) => ({ orderIds: [...orderIds, orderId] }));
