/*
 * Holds the draft of a waitlist entry and shares it with the wizard's steps through a context.
 * Every change goes through one state object: the add-on functions build on the service change,
 * which builds on the item change. A view can also take a snapshot of the items on mount and have
 * them put back on unmount, unless it has switched that off. The snapshot lives with the draft,
 * while the switch belongs to the view.
 */
import { createContext, use, useCallback, useEffect, useEffectEvent, useRef, useState } from 'react';
import type { BookingItemServiceAddOn } from '#src/appointments/booking-items/BookingItem.ts';
import { deepEqual } from '#src/core/values/deepEqual.ts';
import type { PreferredTime } from './preferredTimes.ts';
import { type RequestedItem, type RequestedService, toOfferItemInput } from './requestedItems.ts';

export interface WaitlistEntryDetails {
  requestedOfferItems: readonly RequestedItem[];
  note: string;
  /**
   * Null until a client is chosen; only the id is kept here.
   */
  customerId: string | null;
  locationId: string | null;
  preferredTimes: readonly PreferredTime[];
}

export const EMPTY_WAITLIST_ENTRY_DETAILS: WaitlistEntryDetails = {
  requestedOfferItems: [],
  note: '',
  customerId: null,
  locationId: null,
  preferredTimes: [],
};

/** Everything that a save sends. If two drafts have the same input, they are the same entry. */
export const toEntryInput = (details: WaitlistEntryDetails) => ({
  locationId: details.locationId,
  customerId: details.customerId,
  requestedOfferItems: details.requestedOfferItems.map(toOfferItemInput),
  preferredTimes: details.preferredTimes
    .map(({ date, fromTime, toTime }) => ({ date, fromTime, toTime }))
    .toSorted((a, b) => `${a.date}${a.fromTime ?? ''}`.localeCompare(`${b.date}${b.fromTime ?? ''}`)),
  note: details.note.trim(),
});

type Items = readonly RequestedItem[];
type AddOns = readonly BookingItemServiceAddOn[];
/** Refers to one service of an item: the item's key and the index of the service. */
type ServiceRef = { key: string; index: number };

/** The entry being edited. It exists for one opening of the wizard, so later changes to `given` have no effect. */
export function useWaitlistEntryDraft(given: WaitlistEntryDetails) {
  // The baseline for `isDirty`. Both sides are compared as save input, so a trailing space in the
  // note is not a change, and neither is picking the same days in another order.
  const [first] = useState(given);
  const [waitlistEntryDetails, setWaitlistEntryDetails] = useState(given);
  // A ref, because taking or clearing the snapshot must not cause a render. There is one slot per
  // draft.
  const originalWaitlistEntryOfferItemsSnapshot = useRef<Items | null>(null);

  // Builds on the latest state and not on the rendered one, so several calls in one event add up.
  // Applying add-ons depends on this, as it may remove, update and add in a single pass.
  const change = (changes: Partial<WaitlistEntryDetails>) =>
    setWaitlistEntryDetails((details) => ({ ...details, ...changes }));
  const changeItems = (next: (items: Items) => Items) =>
    setWaitlistEntryDetails((details) => ({
      ...details,
      requestedOfferItems: next(details.requestedOfferItems),
    }));
  /** An item can be replaced by several, for example when a bundle is split. */
  const updateRequestedOfferItem = (key: string, next: (item: RequestedItem) => RequestedItem | Items) =>
    changeItems((items) => items.flatMap((item) => (item.key === key ? next(item) : item)));
  // The index must exist in the item: `with` throws a RangeError beyond the end. A key that
  // matches no item leaves the items as they are.
  const changeService = ({ key, index }: ServiceRef, next: (service: RequestedService) => RequestedService) =>
    updateRequestedOfferItem(key, (item) => ({
      ...item,
      services: item.services.with(index, next(item.services[index]!)),
    }));
  const changeAddOns = (ref: ServiceRef, next: (addOns: AddOns) => AddOns) =>
    changeService(ref, (service) => ({ ...service, serviceAddOns: next(service.serviceAddOns) }));

  return {
    waitlistEntryDetails,
    isDirty: !deepEqual(toEntryInput(waitlistEntryDetails), toEntryInput(first)),
    originalWaitlistEntryOfferItemsSnapshot,
    setWaitlistEntryDetails,
    setCustomerId: (customerId: string | null) => change({ customerId }),
    setNotes: (note: string) => change({ note }),
    setPreferredTimes: (preferredTimes: readonly PreferredTime[]) => change({ preferredTimes }),
    setRequestedOfferItems: (requestedOfferItems: Items) => change({ requestedOfferItems }),
    updateRequestedOfferItem,
    // Replacing an item with an empty list removes it, because `flatMap` flattens the list away.
    removeRequestedOfferItem: (key: string) => updateRequestedOfferItem(key, () => []),
    changeService,
    // Appends without checking for duplicates, so the caller must know that the add-on isn't there
    // yet.
    addServiceAddOnToOfferItem: (ref: ServiceRef, addOn: BookingItemServiceAddOn) =>
      changeAddOns(ref, (addOns) => [...addOns, addOn]),
    // Does nothing for an id that the service doesn't have, so it can't be used to add.
    updateServiceAddOnQuantity: (ref: ServiceRef, id: string, quantity: number) =>
      changeAddOns(ref, (addOns) =>
        addOns.map((addOn) => (addOn.id === id ? { ...addOn, quantity } : addOn)),
      ),
    removeServiceAddOnFromOfferItem: (ref: ServiceRef, id: string) =>
      changeAddOns(ref, (addOns) => addOns.filter((addOn) => addOn.id !== id)),
  };
}

export const WaitlistEntryContext = createContext<ReturnType<typeof useWaitlistEntryDraft> | null>(null);
WaitlistEntryContext.displayName = 'WaitlistEntryContext';

/**
 * Use it only below a provider. Without one the value is null despite the type, and reading a
 * field from it throws.
 */
export const useWaitlistEntryContext = () => use(WaitlistEntryContext)!;

/** Undoes a view's changes to the items when it closes, unless the view has confirmed them. */
export function useRestoreRequestedItemsOnUnmount() {
  const context = useWaitlistEntryContext();
  const { originalWaitlistEntryOfferItemsSnapshot: snapshotRef } = context;
  // Starts as true, so a view that never touches the switch gets its changes undone.
  const isRestoring = useRef(true);
  // An effect event can read the current items without listing them as a dependency. If they were
  // one, each edit would replace the snapshot and nothing would be left to undo.
  const remember = useEffectEvent(() => {
    snapshotRef.current = context.waitlistEntryDetails.requestedOfferItems;
    return () => {
      // The flag is read at cleanup time, so the last value set before unmounting counts. An empty
      // snapshot is still an array and is restored too; only null skips it.
      if (isRestoring.current && snapshotRef.current) context.setRequestedOfferItems(snapshotRef.current);
      snapshotRef.current = null;
    };
  });
  // Runs once per mount, so the snapshot holds the items as the view found them.
  useEffect(() => remember(), []);
  // Keeps the same identity between renders. `ServicesStep` has it as an effect dependency, and a
  // new function each time would rerun that effect and overwrite the switch.
  const changeResetToOriginalRequestedItemDetailsOnUnmount = useCallback((restores: boolean) => {
    isRestoring.current = restores;
  }, []);
  return { changeResetToOriginalRequestedItemDetailsOnUnmount };
}
