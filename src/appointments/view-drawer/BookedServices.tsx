import { edgeColour } from '#src/appointments/booking-items/itemColours.ts';
import {
  addOnTitle,
  describeAddOn,
  describeWithWhom,
  ServiceCard,
  ServiceLine,
  serviceTitle,
} from '#src/appointments/booking-items/ServiceLine.tsx';
import type { AppointmentSummary, SummaryBooking } from '#src/appointments/shared/AppointmentSummary.ts';
import { formatTimeRange } from '#src/core/dates/formatRange.ts';
import { PRICE_TYPE } from '#src/core/wire.ts';
import { Price } from '#src/design-system/price/Price.tsx';
import { businessClock } from './businessClock.ts';

interface BookedServicesProps {
  appointment: AppointmentSummary;
  /** Missing where the appointment can't be changed. */
  onEdit?: (bookingId: string) => void;
}

/** What was booked, at which time and with whom. A bundle's services share a card, and so do all the others. */
export function BookedServices({ appointment, onEdit }: BookedServicesProps) {
  const cards = Map.groupBy(appointment.bookings, ({ packageInstance }) => packageInstance?.id ?? '');
  return [...cards].map(([key, bookings]) => (
    <ServiceCard key={key} bundleName={bookings[0]!.packageInstance?.name}>
      {bookings.map((booking) => (
        <BookedService key={booking.id} {...{ booking, appointment, onEdit }} />
      ))}
    </ServiceCard>
  ));
}

function describeBooking(booking: SummaryBooking, appointment: AppointmentSummary): string {
  const { startDatetime, endDatetime, employee, employeeRequested, resources } = booking;
  const { at, timeFormat } = businessClock(appointment);
  const time = formatTimeRange(at(startDatetime), at(endDatetime), { timeFormat });
  const withWhom = describeWithWhom(time, employee?.fullName, employeeRequested);
  return [withWhom, ...resources.map(({ name }) => name)].join(' · ');
}

function BookedService({ booking, appointment, onEdit }: BookedServicesProps & { booking: SummaryBooking }) {
  const { service, servicePricingLevelName, price, priceType, serviceAddOns } = booking;
  const line = { edge: edgeColour(service.appointmentColor), onAction: onEdit && (() => onEdit(booking.id)) };
  return (
    <>
      <ServiceLine
        {...line}
        name={serviceTitle(service.name, servicePricingLevelName)}
        description={describeBooking(booking, appointment)}
        price={<Price font="body-s-semibold" price={price} priceType={PRICE_TYPE[priceType]} />}
      />
      {serviceAddOns.map((addOn) => (
        <ServiceLine
          key={addOn.id}
          {...line}
          name={addOnTitle(addOn)}
          description={describeAddOn(addOn.durationInSeconds * addOn.quantity)}
          price={<Price font="body-s-semibold" price={addOn.totalPrice} />}
        />
      ))}
    </>
  );
}
