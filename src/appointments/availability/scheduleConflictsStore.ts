/*
 * Keeps a shared store of booking conflicts in step with the appointment drawer. The registering
 * hook turns the drawer's items into a query input, loads the conflicts and writes them to the
 * store by item key; the other hooks read single entries from there. A change of input empties the
 * store before the next load, so entries for old times don't linger.
 */
import { useCallback, useEffect } from 'react';
import { create } from 'zustand';
import { hasStart } from '#src/appointments/booking-items/bookingItems.ts';
import { realResourceIds } from '#src/appointments/booking-items/itemResources.ts';
import { useAppointmentDrawer } from '#src/appointments/edit-drawer/AppointmentDrawerContext.ts';
import { followLiveChanges } from '#src/appointments/shared/liveChanges.ts';
import { __ } from '#src/appointments/texts.ts';
import { queryAnew } from '#src/core/graphql/queryAnew.ts';
import type { appointments_scheduleConflictsQuery } from '#src/core/graphql/types.ts';
import { useDeepMemo } from '#src/core/hooks/useDeepMemo.ts';
import { deepEqual } from '#src/core/values/deepEqual.ts';
import { appointments_scheduleConflicts } from './conflicts.graphql.ts';
import { toTimeInputs } from './itemTimes.ts';

type ItemConflicts = appointments_scheduleConflictsQuery['items'][number];

interface State {
  /** By the items' keys. Empty until the conflicts for the current times have loaded. */
  items: Readonly<Record<string, ItemConflicts | undefined>>;
  hasFailed: boolean;
  /** When the conflicts last changed because of a colleague, and not because of a change in the drawer. */
  changedAt: number;
  fetchConflicts?: () => Promise<void>;
}

const store = create((): State => ({ items: {}, hasFailed: false, changedAt: 0 }));

/** The conflicts of the drawer's items with other bookings. */
export const scheduleConflictsStore = Object.assign(store, {
  setFetchFunction: (fetchConflicts: State['fetchConflicts']) => store.setState({ fetchConflicts }),
});

export const useItemConflicts = (key: string) => scheduleConflictsStore(({ items }) => items[key]);

/**
 * Number of the latest request, shared by all calls. A reply is kept if its number is still the
 * latest: when request 5 starts before 4 has answered, the reply to 4 is dropped.
 */
let newest = 0;

/** Refreshes the conflicts whenever the items' times or other bookings change. */
export function useRegisterScheduleConflictsFetch() {
  const { appointmentDetails, locationId, appointmentId } = useAppointmentDrawer();
  // `fetchConflicts` depends on this object's identity, so equal contents must keep the same
  // reference, or a mere render would load again.
  const input = useDeepMemo({
    locationId,
    date: appointmentDetails.startDate,
    excludeAppointmentId: appointmentId,
    items: appointmentDetails.bookingItems.filter(hasStart).map((item) => ({
      key: item.key,
      servicePricingLevelId: item.servicePricingLevelId!,
      employeeId: item.employeeId,
      resourceIds: realResourceIds(item),
      startInSeconds: item.startInSeconds,
      ...toTimeInputs(item),
    })),
  });

  const fetchConflicts = useCallback(async () => {
    if (!input.items.length) return;
    const request = ++newest;
    const { data } = await queryAnew(appointments_scheduleConflicts, { input });
    if (request !== newest) return;
    const items = Object.fromEntries(data?.items.map((item) => [item.key, item]) ?? []);
    const before = store.getState().items;
    // Earlier entries exist only when this same input has loaded before, since a change of input
    // clears them. A first load therefore never counts as news.
    const isNews = Object.keys(before).length > 0 && !deepEqual(items, before);
    store.setState({ items, hasFailed: !data, ...(isNews && { changedAt: Date.now() }) });
  }, [input]);

  useEffect(() => {
    scheduleConflictsStore.setFetchFunction(fetchConflicts);
    void fetchConflicts();
    return () => {
      // Outdates requests still under way, so that a late reply can't refill the store after it
      // was cleared.
      newest += 1;
      store.setState({ items: {}, hasFailed: false, changedAt: 0, fetchConflicts: undefined });
    };
  }, [fetchConflicts]);
  // Looks up the function at the time of each live change, so the subscription needn't be renewed
  // when the input changes.
  useEffect(() => followLiveChanges(() => void store.getState().fetchConflicts?.()), []);
}

export function useServiceUnavailableHint({ bookingItemKey }: { bookingItemKey: string }) {
  const isOutside = useItemConflicts(bookingItemKey)?.conflicts.some(
    ({ conflictType }) => conflictType === 'OUTSIDE_SERVICE_SCHEDULE',
  );
  return isOutside ? __('Service is unavailable at this time') : undefined;
}
