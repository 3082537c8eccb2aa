import { useEffect, useEffectEvent } from 'react';
import { create } from 'zustand';
import { CALENDAR_PATHS } from '#src/calendar/paths.ts';
import type { CALENDAR_ACTION } from '#src/calendar/wire.ts';
import { readLayers } from '#src/core/routing/drawerPath.ts';
import { currentHistory } from '#src/core/routing/history.ts';
import { redirectTo } from '#src/core/routing/navigation.ts';

// How drawers ask the calendar for a time or an appointment.

export interface PickedSlot {
  /** "2026-03-19" */
  date: string;
  /** Seconds after midnight on the business's clock. */
  startTime: number;
  locationId: string;
  employeeId?: string;
  resourceId?: string;
}

export interface PickedBooking {
  bookingId: string;
  appointmentId: string;
  appointmentGroupId: string | null;
  /** The one that the calendar shows. */
  locationId: string;
}

type Actions = typeof CALENDAR_ACTION;
export type GroupAction = Actions[
  | 'CREATE_APPOINTMENT_GROUP'
  | 'ADD_TO_APPOINTMENT_GROUP'
  | 'GROUP_APPOINTMENT_WITH'];

/** Gets the id that stands in the address behind the action, too. Where to go afterwards is its own decision. */
type GroupPickHandler = (picked: PickedBooking, calendarActionObjectId: string | null) => unknown;

interface SlotWish {
  /** How long the selection under the pointer is; a slot unless said. */
  durationInSeconds?: number;
  onPick?: (slot: PickedSlot) => void;
}

export const calendarPicksStore = create(() => ({
  slotWish: {} as SlotWish,
  groupHandlers: {} as Partial<Record<GroupAction, GroupPickHandler>>,
}));

/**
 * For the open drawer: the calendar comes forward until a time is picked. The drawer is minimised meanwhile
 * (`useDrawerMinimiseControl`), and finds the slot in its address as well: `appt_startDate` and its kin.
 */
export function pickFromCalendar(slotWish: SlotWish = {}) {
  calendarPicksStore.setState({ slotWish });
  const { pathname, state } = currentHistory().location;
  const [page] = readLayers(pathname);
  redirectTo(CALENDAR_PATHS.PICK_FROM_CALENDAR + pathname.slice(page.end), {
    keepQueryParams: true,
    userState: state,
  });
}

export const isPickingFromCalendar = (pathname: string) =>
  readLayers(pathname)[0].path.replace(/\/$/, '') === CALENDAR_PATHS.PICK_FROM_CALENDAR;

/** Takes the appointment that is picked during a group action, for as long as the caller is mounted. */
export function useGroupPickHandler(action: GroupAction, onPick: GroupPickHandler) {
  const pick = useEffectEvent(onPick);
  useEffect(() => {
    const register = (handler?: GroupPickHandler) =>
      calendarPicksStore.setState(({ groupHandlers }) => ({
        groupHandlers: { ...groupHandlers, [action]: handler },
      }));
    register((picked, objectId) => pick(picked, objectId));
    return () => register();
  }, [action]);
}
