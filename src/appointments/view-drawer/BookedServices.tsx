/*
 * Lists what was booked, grouped into cards by bundle. Each booking gives one line for its service
 * and one for each of its add-ons. Prices aren't part of the bookings: they are looked up in
 * `lines` by a key made from the booking's id, or from that key and the add-on's id, so these keys
 * have to match those under which the prices were stored.
 */
import { edgeColour } from '#src/appointments/booking-items/itemColours.ts';
import { getBookingItemAddOnRef } from '#src/appointments/booking-items/serviceAddOns.ts';
import {
  addOnTitle,
  describeAddOn,
  describeWithWhom,
  ServiceCard,
  ServiceLine,
  serviceTitle,
} from '#src/appointments/booking-items/ServiceLine.tsx';
import { keyOfBooking } from '#src/appointments/paths.ts';
import type { LinePrices } from '#src/appointments/prices/AppointmentPrices.ts';
import { DiscountLine, ItemPrice } from '#src/appointments/prices/ItemPrice.tsx';
import type { AppointmentSummary, SummaryBooking } from '#src/appointments/shared/AppointmentSummary.ts';
import { formatTimeRange } from '#src/core/dates/formatRange.ts';
import { DotCharacter } from '#src/design-system/text/DotCharacter.ts';
import { businessClock } from './businessClock.ts';

interface BookedServicesProps {
  /**
   * Also needed for single bookings, because the clock that formats their times is derived from
   * the whole appointment.
   */
  appointment: AppointmentSummary;
  lines: LinePrices;
  /** Missing where the appointment can't be changed. */
  onEdit?: (bookingId: string) => void;
}

/**
 * The booked services with their times and team members. The services of a bundle share a card, and so do all others.
 */
export function BookedServices({ appointment, lines, onEdit }: BookedServicesProps) {
  // Bookings without a bundle share the empty key. The map keeps the order in which keys first
  // appear: for a haircut, a bundled massage and a shave, the first card holds haircut and shave,
  // the second the massage. Each group has at least one booking, which is why `bookings[0]` can
  // supply the name for the card.
  const cards = Map.groupBy(appointment.bookings, ({ packageInstance }) => packageInstance?.id ?? '');
  return [...cards].map(([key, bookings]) => (
    <ServiceCard key={key} bundleName={bookings[0]!.packageInstance?.name}>
      {bookings.map((booking) => (
        <BookedService
          key={booking.id}
          booking={booking}
          appointment={appointment}
          lines={lines}
          onEdit={onEdit}
        />
      ))}
    </ServiceCard>
  ));
}

/**
 * Joins the time range and team member with the names of any resources, separated by dots. A
 * booking without resources gives just the first part.
 */
function describeBooking(booking: SummaryBooking, appointment: AppointmentSummary): string {
  const { startDatetime, endDatetime, employee, employeeRequested, resources } = booking;
  // Start and end are converted with the same clock, so both are in one time zone and format.
  const { at, timeFormat } = businessClock(appointment);
  const time = formatTimeRange(at(startDatetime), at(endDatetime), { timeFormat });
  const withWhom = describeWithWhom(time, employee?.fullName, employeeRequested);
  return [withWhom, ...resources.map(({ name }) => name)].join(DotCharacter);
}

function BookedService({
  booking,
  appointment,
  lines,
  onEdit,
}: BookedServicesProps & { booking: SummaryBooking }) {
  const { service, servicePricingLevelName, serviceAddOns } = booking;
  // Finds the service's own price; combined with an add-on's id, it finds that add-on's price and
  // discount.
  const key = keyOfBooking(booking.id);
  // Shared by the service and its add-ons, so clicking an add-on edits the booking it belongs to.
  // Without `onEdit`, `onAction` stays undefined instead of becoming a function that does nothing.
  const line = { edge: edgeColour(service.appointmentColor), onAction: onEdit && (() => onEdit(booking.id)) };
  // An add-on's duration is stored per unit and multiplied by its quantity: 600 seconds booked
  // twice are described as 1200.
  return (
    <>
      <ServiceLine
        {...line}
        name={serviceTitle(service.name, servicePricingLevelName)}
        description={describeBooking(booking, appointment)}
        price={<ItemPrice line={lines[key]} />}
      >
        <DiscountLine line={lines[key]} />
      </ServiceLine>
      {serviceAddOns.map((addOn) => (
        <ServiceLine
          key={addOn.id}
          {...line}
          name={addOnTitle(addOn)}
          description={describeAddOn(addOn.durationInSeconds * addOn.quantity)}
          price={<ItemPrice line={lines[getBookingItemAddOnRef(key, addOn.id)]} />}
        >
          <DiscountLine line={lines[getBookingItemAddOnRef(key, addOn.id)]} />
        </ServiceLine>
      ))}
    </>
  );
}
