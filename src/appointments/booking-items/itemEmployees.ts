import { useMemo } from 'react';
import { useSelector } from 'react-redux';
import { usePermissions } from '#src/accounts/access/PermissionsContext.tsx';
import { useAppointmentDrawer } from '#src/appointments/edit-drawer/AppointmentDrawerContext.ts';
import { employeeSelectors } from '#src/core/entities/employeeSelectors.ts';
import { useDeepMemo } from '#src/core/hooks/useDeepMemo.ts';
import type { StoreState } from '#src/core/store/store.ts';
import type { BookingItem } from './BookingItem.ts';

interface Pick {
  /** The item is still being picked. */
  isDraft?: boolean;
  editedBookingItem?: BookingItem;
  employeeId?: string | null;
  selectedEmployeeName?: string | null;
  bookingItems: readonly BookingItem[];
  employeeDict: ReadonlyMap<string, { name: string }>;
}

/** A new service goes, unless told otherwise, to the team member of the latest item that has one. */
export function resolvePickedItemEmployee(pick: Pick) {
  const { isDraft, editedBookingItem: edited, employeeId, selectedEmployeeName, employeeDict } = pick;
  const employeeName = edited?.employeeName ?? selectedEmployeeName;
  if (isDraft) return { employeeId: edited?.employeeId ?? employeeId, employeeName };
  const fallbackId = employeeId
    ? undefined
    : (pick.bookingItems.findLast((item) => item.employeeId)?.employeeId ?? [...employeeDict.keys()][0]);
  return {
    employeeId: edited ? edited.employeeId : employeeId || fallbackId,
    employeeName: employeeName ?? (fallbackId && (employeeDict.get(fallbackId)?.name ?? '')),
  };
}

/**
 * The team members who take bookings at a location. People who see only their own calendar can book only themselves.
 */
export function useBookableEmployees({ locationId }: { locationId: string }) {
  const team = useSelector((state: StoreState) =>
    employeeSelectors.getBookableEmployeeListForLocation(state, locationId),
  );
  const ownId = useSelector(employeeSelectors.getCurrentEmployee)?.id;
  const { allCalendars } = usePermissions();
  return useMemo(
    () => (allCalendars ? team : team.filter(({ id }) => id === ownId)),
    [team, allCalendars, ownId],
  );
}

function useProviders(items: readonly BookingItem[]) {
  const serviceIds = useDeepMemo(items.flatMap(({ serviceId }) => serviceId ?? []));
  return useSelector((state: StoreState) =>
    employeeSelectors.getEmployeesProvidingServicesDict(state, serviceIds),
  );
}

/**
 * Returns a function that tells whether a team member provides the service of one item, or those of all items if no key
 * is given.
 */
export function useCanEmployeeProvideServices({ bookingItemKey }: { bookingItemKey?: string } = {}) {
  const { bookingItems } = useAppointmentDrawer().appointmentDetails;
  const providers = useProviders(bookingItems);
  const lists = Object.values(providers);
  const serviceId = bookingItems.find(({ key }) => key === bookingItemKey)?.serviceId ?? '';
  return (employeeId: string) =>
    bookingItemKey && lists.length
      ? (providers[serviceId]?.includes(employeeId) ?? false)
      : lists.every((ids) => ids.includes(employeeId));
}

export function useCanAssignedEmployeesProvideServices() {
  const assigned = useAppointmentDrawer().appointmentDetails.bookingItems.filter(
    ({ employeeId, serviceId }) => employeeId && serviceId,
  );
  const providers = useProviders(assigned);
  return {
    canAssignedEmployeesProvideServices: assigned.every(({ employeeId, serviceId }) =>
      providers[serviceId!]?.includes(employeeId!),
    ),
  };
}
