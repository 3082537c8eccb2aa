/*
 * Opens the booking drawer with a draft made from a waitlist entry. readEntry gathers the entry,
 * the menu and, if a start was given, the items offered at that time; BookWaitlistEntry shows a
 * waiting view until this is there and refuses an entry that is already booked. Filled then turns
 * the result into booking items once and picks the step at which the drawer starts. Filled is
 * mounted only after the read, because its first render fixes the items.
 */
import { useState } from 'react';
import type { AppointmentDetails } from '#src/appointments/booking-items/BookingItem.ts';
import { useBookableEmployees } from '#src/appointments/booking-items/itemEmployees.ts';
import { loadMenu } from '#src/appointments/booking-items/menu.ts';
import type { AddressSlot } from '#src/appointments/edit-drawer/addressParams.ts';
import { AppointmentDraft } from '#src/appointments/edit-drawer/AppointmentDraft.tsx';
import { BookingDrawer } from '#src/appointments/edit-drawer/BookingDrawer.tsx';
import { RefusedDrawer } from '#src/appointments/edit-drawer/RefusedDrawer.tsx';
import { __ } from '#src/appointments/texts.ts';
import { offerCatalogStore } from '#src/catalog/shared/offerCatalogStore.ts';
import { secondsToHms } from '#src/core/dates/secondsOfDay.ts';
import { useNewestRead } from '#src/core/hooks/useNewestRead.ts';
import { DrawerWaiting } from '#src/shared-ui/drawer/DrawerWaiting.tsx';
import { toBookingItems } from './toBookingItems.ts';
import { findOfferedItems } from './waitlistAvailability.ts';
import { fetchWaitlistEntryForAppointment } from './waitlistEntries.ts';
import { isOfferItemDeleted, normalizeWaitlistEntry, requestedItemsOf } from './WaitlistEntry.ts';

async function readEntry(waitlistEntryId: string, { startDate, startInSeconds }: AddressSlot) {
  // Started before the entry is fetched and awaited further down, so the two reads overlap instead
  // of adding up.
  const menuIsRead = loadMenu();
  const whole = normalizeWaitlistEntry(
    (await fetchWaitlistEntryForAppointment({ waitlistEntryId }))?.waitlistEntry,
  );
  if (!whole) throw new Error('The waitlist entry could not be read.');
  // Deleted services are dropped before anything is looked up or booked. What is left goes under a
  // single attendee, which replaces the entry's own attendees.
  const requestedOfferItems = requestedItemsOf(whole).filter((item) => !isOfferItemDeleted(item));
  const entry = { ...whole, attendees: [{ requestedOfferItems }] };
  // The start is compared with undefined because 0 is a valid start, midnight. Without a date, a
  // start or a remaining item, or with a booked entry, no lookup is made and offered stays null.
  const hasSlot =
    startDate && startInSeconds !== undefined && requestedOfferItems.length && entry.status !== 'BOOKED';
  const offered = hasSlot ? await findOfferedItems(entry, startDate, secondsToHms(startInSeconds)) : null;
  await menuIsRead;
  // The store may be read only after the menu has been awaited. A menu that didn't arrive is
  // thrown as an error, so the drawer offers a retry instead of opening without services.
  const { isFetched, error } = offerCatalogStore.getState();
  if (!isFetched) throw error ?? new Error('The menu could not be read.');
  return { entry, offered };
}

interface BookWaitlistEntryProps {
  waitlistEntryId: string;
  details: AppointmentDetails;
  slot: AddressSlot;
}

/** The booking drawer, filled in with what somebody on the waitlist has asked for. */
export function BookWaitlistEntry({ waitlistEntryId, ...beginning }: BookWaitlistEntryProps) {
  // The slot of the first render is kept for the read, so a retry looks up the same time even if
  // the parent passes another slot by then.
  const [firstSlot] = useState(beginning.slot);
  const { data, error, retry } = useNewestRead(waitlistEntryId, (id) => readEntry(id, firstSlot));
  if (!data) return <DrawerWaiting error={error} onRetry={retry} />;
  if (data.entry.status === 'BOOKED')
    return <RefusedDrawer header={__('This waitlist entry has already been booked.')} />;
  return <Filled {...data} {...beginning} />;
}

function Filled({
  entry,
  offered,
  details,
  slot,
}: Awaited<ReturnType<typeof readEntry>> & Omit<BookWaitlistEntryProps, 'waitlistEntryId'>) {
  const { id: waitlistEntryId, customerId, locationId } = entry;
  const team = useBookableEmployees({ locationId });
  // The initialiser runs on the first render only. A later change of team, offered or slot doesn't
  // rebuild the items, so what has been built isn't replaced under the person booking.
  const [bookingItems] = useState(() =>
    toBookingItems(entry, { team, offered, startInSeconds: slot.startInSeconds }),
  );
  const filled = {
    ...details,
    customerId,
    waitlistEntryId,
    bookingItems,
    completeBookingItems: bookingItems,
  };
  // With items and a start the drawer opens on the summary, with items alone on the time, and
  // without items on the services, whatever the start. A start of 0 counts as given.
  const afterServices = slot.startInSeconds === undefined ? 'time' : 'summary';
  return (
    <AppointmentDraft details={{ ...filled, entryPoint: 'waitlist' }} locationId={locationId} slot={slot}>
      <BookingDrawer firstStep={bookingItems.length ? afterServices : 'service'} />
    </AppointmentDraft>
  );
}
