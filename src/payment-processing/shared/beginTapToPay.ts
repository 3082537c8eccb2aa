import { createStore } from 'zustand/vanilla';

/** The orders whose payment was begun on this phone, a moment ago. */
export const paymentsBegunHere = createStore<{ orderIds: readonly string[] }>(() => ({ orderIds: [] }));

/** Before the payment is asked for: its screen then waits for the card at once, on this phone and on no other. */
export const beginTapToPay = (orderId: string) =>
  paymentsBegunHere.setState(({ orderIds }) => ({ orderIds: [...orderIds, orderId] }));
