/*
 * Starts a new appointment from what the address says. Permission and location are checked first,
 * then one of three routes is taken: a waitlist entry, a repeat of an earlier booking, or an empty
 * draft. All three receive the same starting details and slot. Rebooking is the one that must wait
 * here, because the old services are matched against the menu, the add-ons and the team before the
 * draft can begin.
 */
import { useState } from 'react';
import { useClock } from '#src/appointments/booking-flow/useClock.ts';
import type { AppointmentDetails } from '#src/appointments/booking-items/BookingItem.ts';
import { useBookableEmployees } from '#src/appointments/booking-items/itemEmployees.ts';
import { loadMenu, useLoadMenu, useMenu } from '#src/appointments/booking-items/menu.ts';
import { useAppointmentSummary } from '#src/appointments/shared/useAppointmentSummary.ts';
import { __ } from '#src/appointments/texts.ts';
import { BookWaitlistEntry } from '#src/appointments/waitlists/BookWaitlistEntry.tsx';
import { useServiceAddOnsStore } from '#src/catalog/shared/serviceAddOnsStore.ts';
import { useAddressParam } from '#src/core/routing/useRouterLocation.ts';
import { DrawerWaiting } from '#src/shared-ui/drawer/DrawerWaiting.tsx';
import {
  type AddressSlot,
  parseStartDateParam,
  useShownLocationId,
  useSlotFromUrl,
} from './addressParams.ts';
import { AppointmentDraft } from './AppointmentDraft.tsx';
import { BookingDrawer } from './BookingDrawer.tsx';
import { newAppointmentDetails } from './buildAppointmentDetails.ts';
import { rebookItems } from './rebookItems.ts';
import { RefusedDrawer } from './RefusedDrawer.tsx';
import { useCanEditAppointment } from './useCanEditAppointment.ts';

export default function NewAppointmentDrawer() {
  const { canEditAppointment } = useCanEditAppointment({});
  const locationId = useShownLocationId();
  const rebookId = useAddressParam('appt_rebookBookingId');
  const waitlistEntryId = useAddressParam('appt_waitlistEntryId');
  // An empty parameter counts as no client, so the details get null instead of an empty id.
  const customerId = useAddressParam('appt_customerId') || null;
  const slot = useSlotFromUrl();
  const { today } = useClock();
  const shownDay = useAddressParam('date') ?? '';
  // Read on the first render and then kept, so moving the calendar afterwards doesn't change the
  // day of the draft. The pattern checks the shape only: a month written with one digit doesn't
  // match and gives undefined.
  const [calendarDay] = useState(() =>
    /^\d{4}-\d\d-\d\d$/.test(shownDay) ? parseStartDateParam(shownDay) : undefined,
  );

  if (!canEditAppointment) return <RefusedDrawer header={__('You can’t book appointments')} isForbidden />;
  if (!locationId) return <RefusedDrawer header={__('You can’t book at any location')} />;
  // The day of the pressed slot goes first, then the day the calendar showed, then today.
  const details = newAppointmentDetails(slot.startDate ?? calendarDay ?? today, customerId);
  if (waitlistEntryId)
    return (
      <BookWaitlistEntry
        key={waitlistEntryId}
        waitlistEntryId={waitlistEntryId}
        details={details}
        slot={slot}
      />
    );
  const draft = { details, locationId, slot };
  // The key remounts Rebook when the address names another booking; otherwise its state would
  // still hold the items built from the previous one.
  return rebookId ? <Rebook key={rebookId} bookingId={rebookId} {...draft} /> : <FromScratch {...draft} />;
}

interface Beginning {
  details: AppointmentDetails;
  locationId: string;
  slot: AddressSlot;
}

function FromScratch(draft: Beginning) {
  useLoadMenu();
  return (
    <AppointmentDraft {...draft}>
      <BookingDrawer firstStep="service" />
    </AppointmentDraft>
  );
}

function Rebook({ bookingId, details, locationId, slot }: Beginning & { bookingId: string }) {
  useLoadMenu();
  const { appointmentSummary: past, error, retry } = useAppointmentSummary({ bookingId });
  const menu = useMenu();
  // A failed load of the add-ons counts as an answer too, so rebooking goes on without them
  // instead of waiting for good.
  const knowsAddOns = useServiceAddOnsStore(({ isFetched, hasError }) => isFetched || hasError);
  const team = useBookableEmployees({ locationId });
  const [again, setAgain] = useState<AppointmentDetails>();

  // Builds the draft once, when everything it depends on is there. Later refreshes of the summary,
  // menu or team don't rebuild it and so can't overwrite edits.
  if (!again && past && menu.isFetched && knowsAddOns) {
    const before = past.bookings.find(({ id }) => id === bookingId)?.employee?.id;
    // Undefined when no column was pressed or its member isn't bookable here. Example: last time
    // was A and the column is B. An item of A goes to B, an item of C stays with C if C is in the
    // team and otherwise goes to B, and an item without a member gets null. With no column, A
    // stays if still in the team.
    const pressed = team.find(({ id }) => id === slot.employeeId);
    // The team member of the pressed column replaces the one from last time, and anyone who has left or works
    // elsewhere.
    const memberOf = (id: string | null | undefined) =>
      (id && ((id === before && pressed) || (team.find((one) => one.id === id) ?? pressed))) || null;
    const bookingItems = rebookItems(past, { locationId, ...slot }, memberOf);
    // The client of the earlier booking replaces the one in details, even when that booking had
    // none.
    const customerId = past.customer?.id ?? null;
    setAgain({
      ...details,
      customerId,
      bookingItems,
      completeBookingItems: bookingItems,
      bookingNotes: past.primaryBooking.notes,
      entryPoint: 'rebook',
    });
  }
  if (!again) {
    const headers = { gone: __('This appointment couldn’t be found') };
    // Reloads both the appointment and the menu, since either can be the failure on screen.
    const retryAll = () => Promise.all([retry(), loadMenu()]);
    const failure = error ?? menu.error ?? undefined;
    return <DrawerWaiting error={failure} onRetry={retryAll} headers={headers} />;
  }
  // Compared with undefined because a start of 0 is a valid time and must lead to the summary. If
  // no service could be carried over, the drawer begins with choosing one instead.
  const afterServices = slot.startInSeconds === undefined ? 'time' : 'summary';
  return (
    <AppointmentDraft details={again} locationId={locationId} slot={slot}>
      <BookingDrawer firstStep={again.bookingItems.length ? afterServices : 'service'} />
    </AppointmentDraft>
  );
}
