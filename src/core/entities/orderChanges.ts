import { createEventBus } from '#src/core/registry/createEventBus.ts';

interface OrderChange {
  orderId: string;
  saleId: string | null;
  appointmentIds: readonly string[];
}

/** Signals that a draft sale or a sale has changed on this page, without loading any code of the checkout. */
export const orderChanges = createEventBus<{
  changed: (change: OrderChange) => void;
  /** A checkout on this page has ended with a sale. */
  sold: () => void;
}>();
