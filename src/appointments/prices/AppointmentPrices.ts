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
  /** The price of one unit, unless a price was entered by hand. */
  offeredPrice?: string;
  manualAdjustment?: { signedDelta: number };
  /** The peak-time surcharge for one unit. */
  smartIncrease?: string;
  discountNames?: readonly string[];
}

/** By an item's key or an add-on's reference; missing until the price is known. */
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

/** One of the two ways of pricing an appointment: with price modifiers, or with one discount for each item. */
export interface PricingMethod {
  order?: PricedOrder;
  /** Whenever this changes, the prices are requested again. */
  question: unknown;
  ask: (isStillWanted: () => boolean) => Promise<unknown>;
  discountsOf: (ref: string) => LineDiscounts;
  /** The price modifiers that a price request or a save includes besides the items. */
  getModifiers: () => Pick<OrderPreviewV2Input, 'selectedPriceModifiers' | 'autoApplyPriceModifiers'>;
}

/** Everything that the drawer's views need about prices, whichever way they are calculated. */
export interface AppointmentPrices extends Pick<PricingMethod, 'order' | 'discountsOf'> {
  lines: LinePrices;
  canDiscount: boolean;
  /** The amounts don't match the current choices. */
  hasFailed: boolean;
  retry: () => void;
  manualPriceOf: (ref: string) => string | null;
  setManualPrice: (ref: string, price: string | null) => void;
  setWholeDiscount: (discount: ManualDiscount | null) => void;
  /** The price changes to include in a save. */
  getChanges: () => Appointments_PricesInput;
}

export const AppointmentPricesContext = createContext<AppointmentPrices | null>(null);

export function useAppointmentPrices(): AppointmentPrices {
  const prices = use(AppointmentPricesContext);
  if (!prices) throw new Error('No appointment is under edit here.');
  return prices;
}
