import type { BookingItemServiceAddOn, ServiceAddOnFields } from './BookingItem.ts';

export type ServiceAddOns = readonly BookingItemServiceAddOn[] | null | undefined;

const ADD_ON_MARK = 'add-on-id-';

/** The reference for an item's add-on in price requests. The item itself is referred to by its key alone. */
export const getBookingItemAddOnRef = (itemKey: string, addOnId: string) =>
  `bookingItem-${itemKey}-${ADD_ON_MARK}${addOnId}`;

export const isBookingItemAddOnRef = (ref: string | null | undefined) => ref?.includes(ADD_ON_MARK) ?? false;

export const formatAddOnCount = (count: number) => `+${count}`;

const durationOf = ({ durationInSeconds, updatedServiceAddOn, quantity }: BookingItemServiceAddOn) =>
  (updatedServiceAddOn?.durationInSeconds ?? durationInSeconds) * quantity || 0;

/** The total length in seconds, including changes made in the drawer. */
export const sumServiceAddOnDurations = (addOns: ServiceAddOns) =>
  (addOns ?? []).reduce((sum, addOn) => sum + durationOf(addOn), 0);

export const addServiceAddOnDurations = (seconds: number, addOns: ServiceAddOns) =>
  seconds + sumServiceAddOnDurations(addOns) || 0;

/** Changes one add-on and keeps the catalog's values beside it. */
export const applyServiceAddOnOverrides = ({
  serviceAddOns,
  serviceAddOnId,
  overrides,
}: {
  serviceAddOns: readonly BookingItemServiceAddOn[];
  serviceAddOnId: string;
  overrides: Partial<ServiceAddOnFields>;
}): BookingItemServiceAddOn[] =>
  serviceAddOns.map((addOn) => {
    if (addOn.id !== serviceAddOnId) return addOn;
    const { updatedServiceAddOn, ...own } = addOn;
    return { ...own, updatedServiceAddOn: { ...own, ...updatedServiceAddOn, ...overrides } };
  });
