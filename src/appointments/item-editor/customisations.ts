import { useEffect } from 'react';
import type { BookingItem } from '#src/appointments/booking-items/BookingItem.ts';
import { mainTimeOf } from '#src/appointments/booking-items/itemsFromMenu.ts';
import { getOffer, useHasLeftMenu, useMenu } from '#src/appointments/booking-items/menu.ts';
import { pricingLevelOverridesStore } from '#src/appointments/booking-items/pricingLevelOverridesStore.ts';
import {
  useAppointmentDrawer,
  useBookingItem,
} from '#src/appointments/edit-drawer/AppointmentDrawerContext.ts';

/** The menu includes the overrides of its own services. Those of an archived service are loaded here. */
export function useFetchServicePricingLevelOverrides({ bookingItemKey }: { bookingItemKey: string }) {
  const { locationId } = useAppointmentDrawer();
  const id = useBookingItem(bookingItemKey)?.servicePricingLevelId;
  const hasLeftMenu = useHasLeftMenu(id);
  useEffect(() => {
    if (id && hasLeftMenu) void pricingLevelOverridesStore.fetch({ id, locationIds: [locationId] });
  }, [id, hasLeftMenu, locationId]);
}

/** The times that the item's team member usually takes at the drawer's location. */
export function useUsualSegments(item: BookingItem | undefined) {
  const { locationId } = useAppointmentDrawer();
  useMenu();
  return getOffer(item?.servicePricingLevelId, { employeeId: item?.employeeId, locationId })?.segments;
}

/** Whether the length was set by hand; undefined until the usual one is known. */
export function useIsDurationCustomised({ bookingItemKey }: { bookingItemKey: string | undefined }) {
  const item = useBookingItem(bookingItemKey);
  const usual = useUsualSegments(item);
  return item && usual && mainTimeOf(item) !== mainTimeOf({ bookingTimeSegments: usual });
}

/** Whether changing the service would lose something that was chosen for this one. */
export function useHasOwnChoices(item: BookingItem | undefined): boolean {
  const usual = useUsualSegments(item);
  const lengths = (segments: BookingItem['bookingTimeSegments']) =>
    segments?.map(({ type, durationInSeconds }) => type + durationInSeconds).join();
  if (!item) return false;
  return (
    Boolean(item.serviceAddOns?.length || item.packageInstanceId) ||
    lengths(item.bookingTimeSegments) !== lengths(usual)
  );
}
