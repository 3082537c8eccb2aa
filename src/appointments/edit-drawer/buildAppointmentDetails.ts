/*
 * Builds the details that the appointment drawer edits, either blank for a new appointment or
 * filled from a stored one. The stored path starts from the blank details and overrides what the
 * appointment knows, so both have the same shape. Its bookings are placed on one time axis, in
 * seconds from midnight of the day on which the appointment starts, as read from the business's
 * clock.
 */
import {
  mapRecurrenceToBookingSequence,
  NO_RESOURCE_ID,
} from '#src/appointments/booking-items/appointmentInputs.ts';
import type { AppointmentDetails, BookingItem } from '#src/appointments/booking-items/BookingItem.ts';
import { mapResourcesToRequirementRows } from '#src/appointments/booking-items/itemResources.ts';
import { mainTimeOf } from '#src/appointments/booking-items/itemsFromMenu.ts';
import { keyOfBooking } from '#src/appointments/paths.ts';
import type { AppointmentSummary, SummaryBooking } from '#src/appointments/shared/AppointmentSummary.ts';
import { businessClock } from '#src/appointments/view-drawer/businessClock.ts';

const DAY_SECONDS = 86_400;

/**
 * Also the base of `buildAppointmentDetails`, so a field added here needs an override there if a
 * stored appointment has a value for it.
 */
export const newAppointmentDetails = (startDate: string, customerId: string | null): AppointmentDetails => ({
  bookingItems: [],
  completeBookingItems: [],
  customerId,
  startDate,
  bookingSequence: null,
  bookingNotes: '',
  bookingSaleId: null,
  primaryBookingId: null,
  customerPaidPlans: [],
  entryPoint: 'new',
});

/**
 * `startInSeconds` comes from the caller, because it depends on the appointment's day, which a
 * booking alone doesn't tell.
 */
function toBookingItem(booking: SummaryBooking, startInSeconds: number): BookingItem {
  const { employee, packageInstance: bundle, resources, service } = booking;
  // Picks the four fields that an item's segments have, with the base duration under its new name.
  // The same array then yields the main segment's duration below.
  const bookingTimeSegments = booking.bookingTimeSegments.map(
    ({ type, baseDurationInSeconds: durationInSeconds, sortingId, isMainServicingTime }) => ({
      type,
      durationInSeconds,
      sortingId,
      isMainServicingTime,
    }),
  );
  // Without a package the package fields are `undefined`, and without an employee the id and name
  // are `null`. The resource names are looked up by index, which relies on one requirement row per
  // resource in the same order.
  return {
    key: keyOfBooking(booking.id),
    bookingId: booking.id,
    serviceId: service.id,
    serviceName: service.name,
    servicePricingLevelId: booking.servicePricingLevelId,
    servicePricingLevelName: booking.servicePricingLevelName,
    packageInstanceId: bundle?.id,
    packageInstanceName: bundle?.name,
    packageItemId: bundle?.packageItemId,
    packageVersionId: bundle?.packageVersionId,
    employeeId: employee?.id ?? null,
    employeeName: employee?.fullName ?? null,
    employeeIsRequested: booking.employeeRequested,
    requestedEmployeeId: booking.employeeRequested ? employee?.id : null,
    employeeRequired: Boolean(employee),
    startInSeconds,
    bookingTimeSegments,
    baseMainSegmentDurationInSeconds: mainTimeOf({ bookingTimeSegments }),
    serviceAddOns: booking.serviceAddOns.map(({ id, name, quantity, durationInSeconds, price }) => ({
      id,
      name,
      quantity,
      durationInSeconds,
      price,
    })),
    // Opening a booking that was saved without a resource must not add one.
    resourceId: resources[0]?.id ?? NO_RESOURCE_ID,
    resourceSelections: mapResourcesToRequirementRows(resources).map((row, index) => ({
      ...row,
      resourceName: resources[index]!.name,
    })),
    areResourcesChosen: true,
    booked: { appointmentColor: service.appointmentColor },
  };
}

/** A stored appointment as the drawer edits it: every booking becomes one item. */
export function buildAppointmentDetails(appointment: AppointmentSummary): AppointmentDetails {
  const { at } = businessClock(appointment);
  // The day comes from the appointment's start and not from each booking's, so that all items
  // share one midnight.
  const day = at(appointment.appointmentStart).toPlainDate();
  const bookingItems = appointment.bookings.map((booking) => {
    const start = at(booking.startDatetime);
    const days = day.until(start.toPlainDate()).days;
    // Clock readings are added up rather than elapsed time, so 10:00 is 36000 even on a day when
    // the clocks change. A booking at 01:30 on the following day gets 86400 + 3600 + 1800 = 91800.
    return toBookingItem(booking, days * DAY_SECONDS + start.hour * 3600 + start.minute * 60 + start.second);
  });
  // The spread has to come first, or the blank values would replace the stored ones.
  return {
    ...newAppointmentDetails(day.toString(), appointment.customer?.id ?? null),
    bookingItems,
    completeBookingItems: bookingItems,
    bookingSequence: mapRecurrenceToBookingSequence(appointment.recurrenceInfo),
    bookingNotes: appointment.primaryBooking.notes,
    bookingSaleId: appointment.saleId,
    primaryBookingId: appointment.primaryBooking.id,
    entryPoint: 'view',
  };
}
