/*
 * Builds the menu of a column from the person's rights, the kind of column and the calendar's
 * view. Each candidate is either an action or a falsy value, and the falsy ones are dropped at the
 * end, so a condition can stand directly in the list. Entries from columnActions come last and
 * receive the same column, day and location.
 */
import { usePermissions } from '#src/accounts/access/PermissionsContext.tsx';
import { nextSlotOn, readDayToAdd } from '#src/calendar/add/slotToAdd.ts';
import { mayBlock } from '#src/calendar/blocked-time/blockedTimeRights.ts';
import { workingDaysStore } from '#src/calendar/data/workingDaysStore.ts';
import { canOpenNewAppointment, openNewAppointment } from '#src/calendar/picking/newAppointment.ts';
import {
  BOOKABLE_ASSET_ACTION_IDS,
  RESOURCE_ACTION_IDS,
  scheduledShiftsUrlForDate,
  STAFF_ACTION_IDS,
} from '#src/calendar/rules/columnMenu.ts';
import { columnActions, openOfferedDrawer } from '#src/calendar/shared/calendarOffers.ts';
import { openNewBlockedTime, openNewTimeOff, openTimeOff } from '#src/calendar/shared/workingTimeDrawers.ts';
import { openDayShifts } from '#src/calendar/shifts/openShiftEditors.ts';
import { useRosterRights } from '#src/calendar/shifts/useRosterRights.ts';
import type { CalendarColumn } from '#src/calendar/state/CalendarState.ts';
import { useCalendar } from '#src/calendar/state/useCalendar.ts';
import { __ } from '#src/calendar/texts.ts';
import { BOOKABLE_ASSET_TYPE, CALENDAR_VIEW, NOBODY } from '#src/calendar/wire.ts';
import { openResourceDay, openResourceForm } from '#src/catalog/shared/resourceAddresses.ts';
import { navigateTo } from '#src/core/routing/navigation.ts';
import { fillPattern } from '#src/core/routing/patterns.ts';
import { TEAM_MEMBER_DRAWER_PATH } from '#src/team/paths.ts';

const action = (id: string, label: string, onAction: () => void) => ({ id, label, onAction });

/** The actions in a column's menu that the person may use. Shifts and time off are offered only for a single day. */
export function useColumnActions({ type, id, isFormer }: Omit<CalendarColumn, 'name'>) {
  const { employees, businessSettings } = usePermissions();
  const { mayEdit, maySee } = useRosterRights();
  // Undefined outside the single-day view, and that alone removes the shift, time off and
  // availability entries further down.
  const day = useCalendar('params', ({ calendarView, calendarDate }) =>
    calendarView === CALENDAR_VIEW.DAY ? calendarDate : undefined,
  );
  const locationId = useCalendar('params', ({ calendarLocationId = '' }) => calendarLocationId);
  const column = { type, id };
  const isPerson = type === BOOKABLE_ASSET_TYPE.EMPLOYEE;
  // Views of several days have no single date, so the day to add to comes from readDayToAdd
  // instead. New appointments and blocked time both start from this slot.
  const slot = nextSlotOn(day ?? readDayToAdd(), column);
  const target = { column, day, locationId };

  function hoursOn(date: string) {
    if (!mayEdit(id)) {
      // The location is appended with an ampersand, so the address for the date must already
      // contain a query string.
      const roster = `${scheduledShiftsUrlForDate(date)}&${new URLSearchParams({ locationId })}`;
      return [maySee(id) && action(STAFF_ACTION_IDS.VIEW_SHIFT, __('View shift'), () => navigateTo(roster))];
    }
    // Takes the first time off of that day. When the store has no entry for the day the result is
    // undefined, and the menu offers to add time off instead of editing it.
    const timeOff = workingDaysStore
      .get({ locationId, date, bookableAsset: column })
      ?.events.find((event) => event.type === 'time-off');
    return [
      action(STAFF_ACTION_IDS.EDIT_SHIFT, __('Edit shift'), () =>
        openDayShifts({ employeeId: id, locationId, date }),
      ),
      timeOff
        ? action(STAFF_ACTION_IDS.EDIT_TIME_OFF, __('Edit time off'), () => openTimeOff(timeOff.id))
        : action(STAFF_ACTION_IDS.ADD_TIME_OFF, __('Add time off'), () => openNewTimeOff(date, id)),
    ];
  }

  // Stays falsy for resources, for the column that stands for nobody, and without the right to
  // employees. It is built before the list because the early return for former members needs it
  // too.
  const viewTeamMember =
    isPerson &&
    id !== NOBODY &&
    employees &&
    action(STAFF_ACTION_IDS.VIEW_TEAM_MEMBER, __('View team member'), () =>
      openOfferedDrawer(fillPattern(TEAM_MEMBER_DRAWER_PATH, { employeeId: id })),
    );
  // A former member keeps at most the link to their details; nothing can be added or edited in
  // their column.
  if (isFormer) return viewTeamMember ? [viewTeamMember] : [];

  // The final flatMap turns each falsy entry into an empty array, so the menu receives only real
  // actions in the order written here.
  return [
    canOpenNewAppointment() &&
      action(BOOKABLE_ASSET_ACTION_IDS.ADD_APPOINTMENT, __('Add appointment'), () =>
        openNewAppointment({ ...column, date: slot.date }, slot.seconds),
      ),
    mayBlock(isPerson ? id : undefined) &&
      action(BOOKABLE_ASSET_ACTION_IDS.ADD_BLOCKED_TIME, __('Add blocked time'), () =>
        openNewBlockedTime(slot),
      ),
    ...(isPerson && day ? hoursOn(day) : []),
    !isPerson &&
      businessSettings &&
      day &&
      action(RESOURCE_ACTION_IDS.EDIT_AVAILABILITY, __('Edit availability'), () => openResourceDay(id, day)),
    !isPerson &&
      businessSettings &&
      action(RESOURCE_ACTION_IDS.EDIT_RESOURCE, __('Edit resource'), () => openResourceForm(id)),
    viewTeamMember,
    ...columnActions
      .for(target)
      .map((offer) => action(offer.id, offer.label(), () => offer.onAction(target))),
  ].flatMap((one) => one || []);
}
