import { createContext, use } from 'react';
import type { ManualDiscount } from '#src/appointments/booking-items/BookingItem.ts';
import type { DiscountType } from '#src/appointments/wire.ts';
import type { Appointments_PricesInput } from '#src/core/graphql/types.ts';
import type { PriceType } from '#src/core/wire.ts';
import type { OrderPreviewV2Input, PricedOrder } from './purchaseOrderStore.ts';

export interface LinePrice {
  price: string;
  priceType: PriceType;
  strikeThroughPrice?: string;
  /** Of one piece, unless somebody types a price. */
  offeredPrice?: string;
  manualAdjustment?: { signedDelta: number };
  /** What a peak hour adds to one piece. */
  smartIncrease?: string;
  discountNames?: readonly string[];
}

/** By an item's key or an add-on's reference; missing while it isn't known. */
export type LinePrices = Readonly<Record<string, LinePrice | undefined>>;

/** A membership, a reward or one of the business's discounts that a line has or could have. */
export interface DiscountOffer {
  id: string;
  type: DiscountType;
  name: string;
  label: string;
  isSelected: boolean;
  unselectableReason?: string | null;
}

export interface LineDiscounts {
  offers: readonly DiscountOffer[];
  manual: ManualDiscount | null;
  select: (offer: DiscountOffer, isSelected: boolean) => void;
  setManual: (discount: ManualDiscount | null) => void;
}

/** One of the two ways to ask for prices: with price modifiers, or with a discount on each item. */
export interface PriceRoad {
  order?: PricedOrder;
  /** When it is another, the prices are asked for again. */
  question: unknown;
  ask: (isStillWanted: () => boolean) => Promise<unknown>;
  discountsOf: (ref: string) => LineDiscounts;
  /** What a question or a save carries besides the items. */
  getModifiers: () => Pick<OrderPreviewV2Input, 'selectedPriceModifiers' | 'autoApplyPriceModifiers'>;
}

/** All that the drawer's views know of money, whichever road it came by. */
export interface AppointmentPrices extends Pick<PriceRoad, 'order' | 'discountsOf'> {
  lines: LinePrices;
  canDiscount: boolean;
  /** The amounts are not those of what is chosen now. */
  hasFailed: boolean;
  retry: () => void;
  manualPriceOf: (ref: string) => string | null;
  setManualPrice: (ref: string, price: string | null) => void;
  setWholeDiscount: (discount: ManualDiscount | null) => void;
  /** What a save says of them. */
  getChanges: () => Appointments_PricesInput;
}

export const AppointmentPricesContext = createContext<AppointmentPrices | null>(null);

export function useAppointmentPrices(): AppointmentPrices {
  const prices = use(AppointmentPricesContext);
  if (!prices) throw new Error('No appointment is under edit here.');
  return prices;
}
