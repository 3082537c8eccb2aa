/*
 * Builds the input for saving an appointment from the drawer's draft. Each booking item is mapped
 * on its own, and the date, notes, recurrence, protection and prices are added around the list.
 * The function that saves replaces the prices with its own before sending.
 */
import { toSegmentInputs } from '#src/appointments/availability/itemTimes.ts';
import type { AppointmentDetails, BookingItem } from '#src/appointments/booking-items/BookingItem.ts';
import { hasDeclinedResource, realResourceIds } from '#src/appointments/booking-items/itemResources.ts';
import { toLineChoices, toPackageItemInput } from '#src/appointments/prices/previewInput.ts';
import { toRecurrenceInput } from '#src/appointments/recurrence/toRecurrenceInput.ts';
import type { appointments_createAppointmentMutationVariables } from '#src/core/graphql/types.ts';

export type AppointmentInput = appointments_createAppointmentMutationVariables['input']['appointment'];

/**
 * An item must have its service level by now. A missing start is sent as 0.
 */
export const toItemInput = (item: BookingItem): AppointmentInput['items'][number] => ({
  key: item.key,
  bookingId: item.bookingId,
  servicePricingLevelId: item.servicePricingLevelId!,
  packageItem: toPackageItemInput(item),
  employeeId: item.employeeId,
  employeeRequested: Boolean(item.employeeIsRequested),
  startInSeconds: item.startInSeconds ?? 0,
  segments: toSegmentInputs(item),
  serviceAddOns: (item.serviceAddOns ?? []).map((addOn) => {
    // The fields of updatedServiceAddOn win over those of the add-on itself. If there is none, the
    // spread adds nothing.
    const { id, quantity, durationInSeconds } = { ...addOn, ...addOn.updatedServiceAddOn };
    return { id, quantity, durationInSeconds };
  }),
  resourceIds: realResourceIds(item),
  // The person may save before a free room has been found, so the server is asked to assign one.
  assignMissingResources: !item.areResourcesChosen && !hasDeclinedResource(item),
});

/** If two drafts give the same input, they are the same appointment, apart from their price modifiers. */
export function toAppointmentInput(details: AppointmentDetails, locationId: string): AppointmentInput {
  return {
    locationId,
    customerId: details.customerId,
    waitlistEntryId: details.waitlistEntryId,
    date: details.startDate,
    items: details.bookingItems.map(toItemInput),
    recurrence: toRecurrenceInput(details),
    notes: details.bookingNotes.trim(),
    protection: toProtectionInput(details),
    prices: { lines: toLineChoices(details.bookingItems), discount: details.discount ?? null },
  };
}

function toProtectionInput({ protection, customerId }: AppointmentDetails) {
  // The protection was chosen for one client. If it was chosen for client A and the draft now
  // belongs to client B, null is sent and the choice is dropped.
  if (protection?.customerId !== customerId) return null;
  const { customerId: _chosenFor, ...choice } = protection;
  return choice;
}
