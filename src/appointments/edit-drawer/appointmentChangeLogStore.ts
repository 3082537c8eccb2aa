import { useEffect } from 'react';
import { create } from 'zustand';
import type { BookingItem } from '#src/appointments/booking-items/BookingItem.ts';
import { changeItem } from '#src/appointments/booking-items/itemChanges.ts';
import { useFlag } from '#src/core/flags/useFlag.ts';

export const BOOKING_ITEM_CHANGE_TRIGGERS = {
  assignAvailableResources: 'assignAvailableResources',
  useHandleAvailableSlotSelected: 'useHandleAvailableSlotSelected',
  useHandleBookingItemAdded: 'useHandleBookingItemAdded',
  useHandleEmployeeChange: 'useHandleEmployeeChange',
  useHandlePackageSplit: 'useHandlePackageSplit',
} as const;

interface Operation {
  /** The kind of change, a colon and what changed, such as "updateSingle:employeeWasChanged". */
  operationType: string;
  triggerComponent: string;
}

type ItemsChange = (items: readonly BookingItem[]) => readonly BookingItem[];

const store = create((): { changeLog: readonly (Operation & { key?: string })[] } => ({ changeLog: [] }));

let applyChange: ((change: ItemsChange) => void) | undefined;

function changeBookingItems(operation: Operation & { key?: string }, change: ItemsChange) {
  store.setState(({ changeLog }) => ({ changeLog: [...changeLog, operation] }));
  applyChange?.(change);
}

/** Records every change to the drawer's items, so that a save with warnings can report what led to it. */
export const appointmentChangeLogStore = Object.assign(store, {
  /** Begins a new log for a drawer. Gives the function that ends it. */
  open(apply: (change: ItemsChange) => void) {
    applyChange = apply;
    store.setState({ changeLog: [] });
    return () => {
      if (applyChange === apply) applyChange = undefined;
    };
  },
  changeBookingItems,
  updateBookingItem: (operation: Operation) => (key: string, changes: Partial<BookingItem>) =>
    changeBookingItems({ ...operation, key }, (items) => changeItem(items, key, changes)),
});

export function useExposeChangeLogForDebugging() {
  const isExposed = useFlag('DOLWEN_APPOINTMENT_CHANGE_LOG_DEBUG_ENABLED');
  useEffect(() => {
    if (!isExposed) return undefined;
    Object.assign(globalThis, { appointmentChangeLogStore });
    return () => void Reflect.deleteProperty(globalThis, 'appointmentChangeLogStore');
  }, [isExposed]);
}
