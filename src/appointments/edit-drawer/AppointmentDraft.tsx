/*
 * Holds the draft of one appointment and hands it to the drawer's views through a context. `draft`
 * is what the person edits, and `first` is the state it is compared with. New stored values are
 * merged into the draft during rendering and become the next `first`, while a new slot moves the
 * draft in an effect. Booking items change through the change log that is opened here, the other
 * details through `changeDetails`.
 */
import { type ReactNode, useEffect, useEffectEvent, useLayoutEffect, useRef, useState } from 'react';
import type { AppointmentDetails } from '#src/appointments/booking-items/BookingItem.ts';
import { useBookableEmployees } from '#src/appointments/booking-items/itemEmployees.ts';
import { useCustomerPatchTest } from '#src/appointments/item-editor/patchTests.tsx';
import { DraftPrices } from '#src/appointments/prices/DraftPrices.tsx';
import { priceModifierStore } from '#src/appointments/prices/priceModifierStore.ts';
import type { PricedOrder } from '#src/appointments/prices/purchaseOrderStore.ts';
import { keepSeriesLength } from '#src/appointments/recurrence/keepSeriesLength.ts';
import { useSetResourcesLocation } from '#src/catalog/shared/locationResources.ts';
import { employeeSelectors } from '#src/core/entities/employeeSelectors.ts';
import { useAddressParam } from '#src/core/routing/useRouterLocation.ts';
import { store } from '#src/core/store/store.ts';
import { deepEqual } from '#src/core/values/deepEqual.ts';
import { useKeptWork } from '#src/shared-ui/forms/useUnfinished.ts';
import { type AddressSlot } from './addressParams.ts';
import { appointmentChangeLogStore, useExposeChangeLogForDebugging } from './appointmentChangeLogStore.ts';
import { AppointmentDrawerContext, type AppointmentDrawerValue } from './AppointmentDrawerContext.ts';
import { findClashes, takeStored } from './clashes.ts';
import { followStored } from './followStored.ts';
import { moveToSlot } from './moveToSlot.ts';
import { toAppointmentInput } from './toAppointmentInput.ts';

interface AppointmentDraftProps extends Pick<
  AppointmentDrawerValue,
  'locationId' | 'appointmentId' | 'bookingStatus' | 'version'
> {
  /**
   * The initial values. When somebody else saves the appointment, their changes replace everything that wasn't edited
   * here.
   */
  details: AppointmentDetails;
  /** Whenever the slot changes, the appointment moves to it. */
  slot: AddressSlot;
  /** The appointment's stored order. */
  purchaseOrder?: PricedOrder;
  children: ReactNode;
}

/** Holds the appointment being edited. It exists for one opening of the drawer, so nothing has to be reset. */
export function AppointmentDraft({
  children,
  slot,
  appointmentId,
  bookingStatus,
  version,
  purchaseOrder,
  ...given
}: AppointmentDraftProps) {
  const [first, setFirst] = useState(given);
  const [draft, setDraft] = useState(given);
  const [clashes, setClashes] = useState<readonly string[]>([]);
  const { details, locationId } = draft;
  // `keepSeriesLength` also gets the start date from before the change. The functional update
  // builds on changes queued earlier in the same event.
  const changeDetails = (changes: Partial<AppointmentDetails>) =>
    setDraft((draft) => ({
      ...draft,
      details: keepSeriesLength({ ...draft.details, ...changes }, draft.details.startDate),
    }));

  // Setting state while rendering makes React render again with the merged draft before it goes on
  // to the children. `setFirst` ends the cycle, because `given` then equals `first`. A new
  // appointment has no stored state to follow, so its draft ignores changed props.
  if (appointmentId && !deepEqual(given, first)) {
    const versions = [draft.details, first.details, given.details] as const;
    // An unedited value follows the stored one: if the location was A and is now stored as B, a
    // draft still at A moves to B, but a draft at C stays there.
    setDraft({
      locationId: draft.locationId === first.locationId ? given.locationId : draft.locationId,
      details: followStored(...versions),
    });
    // Clashes of earlier merges stay open until they are settled, and the set keeps a part from
    // being listed twice.
    setClashes([...new Set([...clashes, ...findClashes(...versions)])]);
    setFirst(given);
  }

  // Parts in `taken` get their value from `first`, which already holds the newest stored state.
  // Parts that are settled but not taken keep the draft's value.
  function settleClashes(settled: readonly string[], taken: readonly string[]) {
    const take = (mine: AppointmentDetails, part: string) => takeStored(mine, first.details, part);
    setDraft((draft) => ({ ...draft, details: taken.reduce(take, draft.details) }));
    setClashes(clashes.filter((part) => !settled.includes(part)));
  }

  // Layout effects run before passive ones, so the log is already open when the effect below, or
  // one in a child, changes the booking items.
  useLayoutEffect(
    () =>
      appointmentChangeLogStore.open((change) =>
        setDraft((draft) => {
          // Both lists get the same array, so a change can't leave them different.
          const bookingItems = change(draft.details.bookingItems);
          return {
            ...draft,
            details: { ...draft.details, bookingItems, completeBookingItems: bookingItems },
          };
        }),
      ),
    [],
  );
  useExposeChangeLogForDebugging();
  useSetResourcesLocation(locationId);

  const shownLocationId = useAddressParam('location_id');
  // As an effect event it sees the current location and draft, although only a new slot triggers
  // the effect.
  const goToSlot = useEffectEvent(() => {
    // A start of 0 seconds is a valid time, hence the comparison with `undefined`.
    if (!slot.startDate || slot.startInSeconds === undefined) return;
    const there = shownLocationId ?? locationId;
    const member = employeeSelectors.getEmployee(store.getState(), slot.employeeId) ?? null;
    changeDetails({ startDate: slot.startDate });
    setDraft((draft) => ({ ...draft, locationId: there }));
    appointmentChangeLogStore.changeBookingItems(
      { operationType: 'updateAll:slotWasPressed', triggerComponent: 'AppointmentDraft:goToSlot' },
      (items) => moveToSlot(items, slot, member, there),
    );
  });
  // Begins with the slot of the first render, so opening the drawer moves nothing. A new object
  // with equal values doesn't count as a change either.
  const followed = useRef(slot);
  useEffect(() => {
    if (!deepEqual(followed.current, slot)) goToSlot();
    followed.current = slot;
  }, [slot]);

  // Without a service or a note there is nothing to lose, so closing the drawer needs no question.
  const isBlank = !appointmentId && !details.bookingItems.length && !details.bookingNotes;
  // The comparison below is given only the details and the location, so chosen price modifiers
  // need a check of their own.
  const hasChosenModifiers = priceModifierStore(({ userActionVersion }) => userActionVersion > 0);
  // A blank appointment is dirty only if its client differs from the one it began with. Another
  // date or location alone doesn't count.
  const isDirty = isBlank
    ? details.customerId !== first.details.customerId
    : hasChosenModifiers ||
      !deepEqual(
        toAppointmentInput(details, locationId),
        toAppointmentInput(first.details, first.locationId),
      );
  const chosenModifiers = priceModifierStore();
  useKeptWork(
    `appointment ${appointmentId}`,
    () => (isDirty ? { first, draft, chosenModifiers } : undefined),
    (mine) => {
      // With what it began with, so that it still follows what somebody else has saved in the meantime.
      setFirst(mine.first);
      setDraft(mine.draft);
      priceModifierStore.setState(mine.chosenModifiers);
    },
  );
  // The slot's employee is passed on only if they are in this team, so after a change of location
  // the context may have a slot without an employee.
  const team = useBookableEmployees({ locationId });
  const value = {
    appointmentDetails: details,
    locationId,
    appointmentId,
    bookingStatus,
    isDirty,
    changeDetails,
    version,
    clashes,
    stored: first.details,
    settleClashes,
    ...useCustomerPatchTest(details.customerId, details.startDate),
    slot: { ...slot, employeeId: team.find(({ id }) => id === slot.employeeId)?.id },
  };
  return (
    <AppointmentDrawerContext value={value}>
      <DraftPrices purchaseOrder={purchaseOrder}>{children}</DraftPrices>
    </AppointmentDrawerContext>
  );
}
