/*
 * Makes booking items from picked offers, gives them a team member and a start, and writes them to
 * the change log store. `askWhoIsFree` returns a promise only if availability can help to choose
 * the person, and its result fits the second parameter of `add`. Without that result, `add` falls
 * back to the other rules for person and time.
 */
import type { BookingItem } from '#src/appointments/booking-items/BookingItem.ts';
import { getLastBookingItemEndInSeconds } from '#src/appointments/booking-items/bookingItems.ts';
import {
  replaceItem,
  spanOfItems,
  splitPackageOf,
  startItemsAt,
} from '#src/appointments/booking-items/itemChanges.ts';
import {
  resolvePickedItemEmployee,
  useBookableEmployees,
} from '#src/appointments/booking-items/itemEmployees.ts';
import {
  createItems,
  type PickedOffer,
  type PickedService,
} from '#src/appointments/booking-items/itemsFromMenu.ts';
import { getLevel } from '#src/appointments/booking-items/menu.ts';
import { useClock } from '#src/appointments/booking-flow/useClock.ts';
import {
  appointmentChangeLogStore,
  BOOKING_ITEM_CHANGE_TRIGGERS,
} from '#src/appointments/edit-drawer/appointmentChangeLogStore.ts';
import { useAppointmentDrawer } from '#src/appointments/edit-drawer/AppointmentDrawerContext.ts';
import { inResource } from '#src/appointments/edit-drawer/moveToSlot.ts';
import { priceModifierStore } from '#src/appointments/prices/priceModifierStore.ts';
import { readWhoIsFree, type WhoIsFree } from './readWhoIsFree.ts';

const triggerComponent = `ServicePicker:${BOOKING_ITEM_CHANGE_TRIGGERS.useHandleBookingItemAdded}`;

/** Turns what was picked into items, added at the end or replacing `edited`. */
export function useHandleBookingItemAdded(edited: BookingItem | undefined) {
  const { appointmentDetails, locationId, slot } = useAppointmentDrawer();
  const { bookingItems } = appointmentDetails;
  const team = useBookableEmployees({ locationId });
  const { today } = useClock();
  // The pressed slot counts only while the appointment is empty. After that, its time, team member
  // and resource are ignored.
  const pressed = bookingItems.length ? {} : slot;

  const providersOf = ({ servicePricingLevelId }: PickedService) => {
    const { serviceId } = getLevel(servicePricingLevelId)!;
    return team.filter(({ services }) => services.includes(serviceId));
  };
  /** Those who already have a service of this appointment and provide this one, too. */
  function itemsOfProviders(service: PickedService) {
    const ids = new Set(providersOf(service).map(({ id }) => id));
    return ids.size
      ? bookingItems.filter(({ employeeId }) => employeeId && ids.has(employeeId))
      : bookingItems;
  }
  // The member of the pressed slot wins. The one from last time counts only while still on the
  // team.
  const nameFor = ({ employeeId: lastTime }: PickedService) =>
    pressed.employeeId ?? team.find(({ id }) => id === lastTime)?.id;

  function memberFor(service: PickedService, free: ReadonlySet<string> = new Set()) {
    if (!getLevel(service.servicePricingLevelId)!.employeeRequired && !pressed.employeeId) return null;
    const providers = providersOf(service);
    const freeOnes = [...free].flatMap((id) => providers.find((member) => member.id === id) ?? []);
    // A Map keeps each key where it was first inserted, so free providers precede other providers,
    // and these the rest of the team. With B free, providers A and B, and a team of A, B and C,
    // the order is B, A, C.
    const { employeeId, employeeName } = resolvePickedItemEmployee({
      editedBookingItem: edited?.employeeId ? edited : undefined,
      employeeId: nameFor(service),
      bookingItems: itemsOfProviders(service),
      employeeDict: new Map([...freeOnes, ...providers, ...team].map((member) => [member.id, member])),
    });
    const name = team.find(({ id }) => id === employeeId)?.name ?? employeeName ?? '';
    return employeeId ? { id: employeeId, name } : null;
  }

  const after = spanOfItems(bookingItems)
    ? getLastBookingItemEndInSeconds(bookingItems)
    : pressed.startInSeconds;
  // A replacement starts when the edited item did. This may be undefined, and then `add` sets no
  // start.
  const start = edited ? edited.startInSeconds : after;

  /**
   * Checks who is free only if no team member was chosen. While there is no time yet, the person comes with the chosen
   * time.
   */
  function askWhoIsFree(offers: readonly PickedOffer[]) {
    // Mirrors the rules of `memberFor`: a service is open if it requires a team member and neither
    // the edited item, a name nor the appointment's other items suggest one. Change both together.
    const isOpen = (service: PickedService) =>
      getLevel(service.servicePricingLevelId)!.employeeRequired &&
      !edited?.employeeId &&
      !nameFor(service) &&
      !itemsOfProviders(service).some((item) => item.employeeId);
    const isAsked = team.length > 1 && offers.some(({ services }) => services.some(isOpen));
    if (typeof start !== 'number' || !isAsked) return undefined;
    // Made without team members, since who could take them is the question.
    const items = offers.flatMap((offer) => createItems(offer, locationId, () => null));
    return readWhoIsFree({
      items,
      locationId,
      date: appointmentDetails.startDate,
      startInSeconds: start,
      isProposed: pressed.isProposed,
      isToday: appointmentDetails.startDate === today,
    });
  }

  const add = (offers: readonly PickedOffer[], free?: WhoIsFree) => {
    const made = offers.flatMap((offer) =>
      createItems(offer, locationId, (service) =>
        memberFor(service, free?.members.get(service.servicePricingLevelId)),
      ),
    );
    if (pressed.resourceId) made[0] = { ...made[0]!, ...inResource(pressed.resourceId) };
    // The answer differs from `start` only for a proposed time. If 36000 was proposed and 34200
    // and 37800 are free, the items start at 37800.
    const from = free?.startInSeconds ?? start;
    const added = typeof from === 'number' ? startItemsAt(made, from) : made;
    if (!edited) {
      const operation = { operationType: 'add:serviceWasPicked', triggerComponent };
      return appointmentChangeLogStore.changeBookingItems(operation, (items) => [...items, ...added]);
    }
    // Keeps the booking's identity, so that links to it still work and its editor finds it.
    const { key, bookingId, employeeIsRequested, requestedEmployeeId } = edited;
    // The key outlives the change of service, so the price modifiers chosen under it are emptied.
    priceModifierStore.choose(key, []);
    // Only the first new item takes over the identity; any others follow it with their own keys.
    // The offers must yield at least one item, as `with(0, …)` throws on an empty array.
    const first = { ...added[0]!, key, bookingId, employeeIsRequested, requestedEmployeeId };
    return appointmentChangeLogStore.changeBookingItems(
      { operationType: 'updateSingle:serviceWasChanged', triggerComponent, key },
      (items) => replaceItem(splitPackageOf(items, key), key, added.with(0, first)),
    );
  };

  // Without an edited or pressed member, the last item that has one decides, then a team of one.
  const likelyId =
    edited?.employeeId ?? pressed.employeeId ?? bookingItems.findLast((item) => item.employeeId)?.employeeId;
  const onlyId = team.length === 1 ? team[0]!.id : undefined;
  return { askWhoIsFree, add, employeeId: likelyId ?? onlyId, resourceId: pressed.resourceId };
}
