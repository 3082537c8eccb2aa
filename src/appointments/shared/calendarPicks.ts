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
  /** The location that the calendar shows. */
  locationId: string;
}

type Actions = typeof CALENDAR_ACTION;
export type GroupAction = Actions[
  | 'CREATE_APPOINTMENT_GROUP'
  | 'ADD_TO_APPOINTMENT_GROUP'
  | 'GROUP_APPOINTMENT_WITH'];

/** Also gets the id that follows the action in the address. The handler decides where to go afterwards. */
type GroupPickHandler = (picked: PickedBooking, calendarActionObjectId: string | null) => unknown;

interface SlotWish {
  /** The length of the selection under the pointer; one slot by default. */
  durationInSeconds?: number;
  onPick?: (slot: PickedSlot) => void;
}

export const calendarPicksStore = create(() => ({
  slotWish: {} as SlotWish,
  groupHandlers: {} as Partial<Record<GroupAction, GroupPickHandler>>,
}));

/**
 * For the open drawer: shows the calendar until a time is picked, and minimises the drawer meanwhile
 * (`useDrawerMinimiseControl`). The drawer also finds the slot in its address, in `appt_startDate` and similar
 * parameters.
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
