/*
 * Renders the rows for one booked service: the service itself, then a row per add-on under it. The
 * item supplies names, staff, resources and timing, while prices come from a separate lookup,
 * under the item's key for the service and under a reference built from the item and add-on ids
 * for each add-on. Discounts and hints appear as children of the row they concern. Pressing a row,
 * add-ons included, leads to the one edit callback.
 */
import { EmployeeHint, ResourceHints, TimeHints } from '#src/appointments/availability/BookingHints.tsx';
import { useClock } from '#src/appointments/booking-flow/useClock.ts';
import type { BookingItem } from '#src/appointments/booking-items/BookingItem.ts';
import { lengthOfItem, spanOfItems } from '#src/appointments/booking-items/itemChanges.ts';
import { getServiceColour } from '#src/appointments/booking-items/itemColours.ts';
import { getBookingItemResourceLabels } from '#src/appointments/booking-items/itemResources.ts';
import {
  getBookingItemAddOnRef,
  sumServiceAddOnDurations,
} from '#src/appointments/booking-items/serviceAddOns.ts';
import {
  addOnTitle,
  describeAddOn,
  describeWithWhom,
  ServiceLine,
  serviceTitle,
} from '#src/appointments/booking-items/ServiceLine.tsx';
import { useFetchServicePricingLevelOverrides } from '#src/appointments/item-editor/customisations.ts';
import { ItemPatchTest } from '#src/appointments/item-editor/patchTests.tsx';
import { useAppointmentDrawer } from './AppointmentDrawerContext.ts';
import type { AppointmentPrices } from '#src/appointments/prices/AppointmentPrices.ts';
import { DiscountLine, ItemPrice } from '#src/appointments/prices/ItemPrice.tsx';
import { useResourcesDict } from '#src/catalog/shared/locationResources.ts';
import { formatDuration } from '#src/core/dates/formatDuration.ts';
import { DotCharacter } from '#src/design-system/text/DotCharacter.ts';

interface BookingItemCardProps {
  item: BookingItem;
  prices: AppointmentPrices;
  onEdit: () => void;
}

/** One service with its add-ons, and any warnings before it is saved. */
export function BookingItemCard({ item, prices, onEdit }: BookingItemCardProps) {
  // Called for its effect alone: nothing is returned to this component, and the item key says
  // which item the fetch is for.
  useFetchServicePricingLevelOverrides({ bookingItemKey: item.key });
  const { formatSpan } = useClock();
  // The item's own fields are spread in beside the dictionary. The hook inside the argument still
  // runs on each render, so the order of hooks stays fixed.
  const resources = getBookingItemResourceLabels({
    ...item,
    resourcesDict: useResourcesDict(),
    showsTypeNames: true,
  });
  const { startDate } = useAppointmentDrawer().appointmentDetails;
  const span = spanOfItems([item]);
  // An item without a span has no clock time to show, so the row falls back to how long the
  // service lasts.
  const time = span ? formatSpan(startDate, span) : formatDuration({ seconds: lengthOfItem(item) });
  // Shared by the service and its add-on rows, so add-ons carry the service's colour and open the
  // same editor instead of one of their own.
  const line = { edge: getServiceColour(item), onAction: onEdit };
  return (
    <>
      <ServiceLine
        {...line}
        qaType="booking-item"
        name={serviceTitle(item.serviceName, item.servicePricingLevelName)}
        description={[describeWithWhom(time, item.employeeName, item.employeeIsRequested), ...resources].join(
          DotCharacter,
        )}
        price={<ItemPrice line={prices.lines[item.key]} />}
      >
        <DiscountLine line={prices.lines[item.key]} />
        <EmployeeHint item={item} />
        <TimeHints item={item} />
        <ResourceHints item={item} />
        <ItemPatchTest item={item} />
      </ServiceLine>
      {item.serviceAddOns?.map((addOn) => (
        <ServiceLine
          key={addOn.id}
          {...line}
          name={addOnTitle(addOn)}
          description={describeAddOn(sumServiceAddOnDurations([addOn]))}
          price={<ItemPrice line={prices.lines[getBookingItemAddOnRef(item.key, addOn.id)]} />}
        >
          <DiscountLine line={prices.lines[getBookingItemAddOnRef(item.key, addOn.id)]} />
        </ServiceLine>
      ))}
    </>
  );
}
