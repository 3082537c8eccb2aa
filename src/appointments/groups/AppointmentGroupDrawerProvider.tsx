/*
 * Holds the state of one group drawer and wraps the group requests for the components below it. A
 * child reports which group is open through setGroupId and hands over the loaded data through
 * setAppointmentGroup; prices and the loading flag are derived from these two. Requests that end
 * in navigation check first whether the provider is still mounted.
 */
import { type ReactNode, use, useState } from 'react';
import { afterAppointmentChange } from '#src/appointments/shared/appointmentChanges.ts';
import { useIsMountedRef } from '#src/core/hooks/useIsMountedRef.ts';
import { DrawerContext } from '#src/core/routing/DrawerContext.ts';
import type { AppointmentGroup } from './AppointmentGroup.ts';
import {
  type AppointmentGroupDrawer,
  AppointmentGroupDrawerContext,
} from './AppointmentGroupDrawerContext.ts';
import { showGroup } from './groupNavigation.ts';
import {
  requestAddAppointmentToGroup,
  requestCreateAppointmentGroup,
  requestDeleteAppointmentGroup,
  requestRemoveAppointmentFromGroup,
} from './groupRequests.ts';

/** Sends the requests about groups. After each one the calendar is refreshed and the drawer moves on. */
export function AppointmentGroupDrawerProvider({ children }: { children: ReactNode }) {
  const { closeDrawer } = use(DrawerContext);
  const isMounted = useIsMountedRef();
  const [groupId, setGroupId] = useState<string>();
  const [appointmentGroup, setAppointmentGroup] = useState<AppointmentGroup>();
  const [isGrouping, setIsGrouping] = useState(false);
  // Empty until the group is loaded, which also leaves the price map empty.
  const members = appointmentGroup?.appointments ?? [];

  // The calendar is refreshed even after a failure, since the request may have worked without an answer.
  function group<Result>(appointmentId: string, request: Promise<Result>) {
    // The flag is lowered on success and failure alike, so a failed request can't leave the
    // calendar loader on. The refresh is not awaited, and a rejection still reaches the caller.
    setIsGrouping(true);
    return request.finally(() => {
      setIsGrouping(false);
      void afterAppointmentChange(appointmentId);
    });
  }

  const value: AppointmentGroupDrawer = {
    appointmentGroup,
    setAppointmentGroup,
    setGroupId,
    shouldShowCalendarLoader: isGrouping,
    isPurchaseOrderPricesLoading: groupId !== undefined && !appointmentGroup,
    purchaseOrderPrices: new Map(members.map(({ id, purchaseOrderPrice }) => [id, purchaseOrderPrice])),

    async createAppointmentGroupAndNavigateToGroup(appointmentIds, locationId) {
      // The list must not be empty, as its first id stands for the group in the refresh. A failed
      // request throws here, so no group is shown.
      const { id } = await group(
        appointmentIds[0]!,
        requestCreateAppointmentGroup(appointmentIds, locationId),
      );
      if (isMounted.current) showGroup(id);
    },

    addAppointmentToGroup: (appointmentId, id) =>
      group(appointmentId, requestAddAppointmentToGroup(appointmentId, id)),

    async removeAppointmentFromGroup(appointmentId, id) {
      // Here the refresh is awaited, so the id is returned only once the calendar has caught up.
      await requestRemoveAppointmentFromGroup(appointmentId, id).finally(() =>
        afterAppointmentChange(appointmentId),
      );
      return appointmentId;
    },

    async deleteGroup() {
      if (!groupId) throw new Error('No group is open.');
      await requestDeleteAppointmentGroup(groupId);
      // Any member will do for the refresh; a group that isn't loaded yet has none to offer.
      if (members[0]) void afterAppointmentChange(members[0].id);
      if (isMounted.current) closeDrawer();
    },
  };
  return <AppointmentGroupDrawerContext value={value}>{children}</AppointmentGroupDrawerContext>;
}
