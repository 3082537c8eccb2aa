/*
 * Translates between the calendar's address and its state. Query strings and saved parameters both
 * go through `toPageParams`, so a view is checked the same way wherever it comes from, and
 * `toCalendarParams` is the way back for saving. The path is handled apart: `readLayers` splits it
 * into page and drawer, from which `readSelection` takes the pending action and the open ids.
 * Nothing here keeps state.
 */
import { readSavedCalendarParams, saveCalendarParams } from '#src/core/entities/savedCalendarParams.ts';
import { readLayers } from '#src/core/routing/drawerPath.ts';
import { matchRoutePattern } from '#src/core/routing/patterns.ts';
import { parseCalendarColumnIds, serialiseCalendarColumns } from '#src/calendar/rules/columnTokens.ts';
import {
  CALENDAR_ACTION,
  CALENDAR_VIEW,
  type CalendarAction,
  type CalendarView,
} from '#src/calendar/wire.ts';
import type { CalendarPageParams, CalendarSelectionState } from './CalendarState.ts';

/** The calendar's part of the query, and of what is kept between visits. */
export interface CalendarParams {
  view: string;
  /** "2026-03-19" */
  date: string;
  location_id: string;
  /** "e-working,r-3" */
  calendar_selected_resources: string;
}

/**
 * Narrows free text to one of the table's values by comparing with the values, not the keys.
 * Anything else gives undefined.
 */
const memberOf = <Value extends string>(table: Record<string, Value>, text: string | null | undefined) =>
  Object.values(table).find((value) => value === text);

export const toCalendarAction = (text: string | null | undefined): CalendarAction | undefined =>
  memberOf(CALENDAR_ACTION, text);

/**
 * Empty text counts as missing, so `?date=` gives undefined. Only the view is checked against a
 * list here; date and location pass through as they are.
 */
const toPageParams = (params: Partial<CalendarParams>): Partial<CalendarPageParams> => ({
  calendarDate: params.date || undefined,
  calendarView: memberOf<CalendarView>(CALENDAR_VIEW, params.view),
  calendarLocationId: params.location_id || undefined,
  calendarBookableAssets: parseCalendarColumnIds(params.calendar_selected_resources),
});

/**
 * If a name occurs twice in the query, the last value wins.
 */
export const readPageParams = (search: string) =>
  toPageParams(Object.fromEntries(new URLSearchParams(search)) as Partial<CalendarParams>);

/**
 * Missing values keep their key with undefined, except the columns, which are serialised as an
 * empty list.
 */
export const toCalendarParams = (params: Partial<CalendarPageParams>): Partial<CalendarParams> => ({
  view: params.calendarView,
  date: params.calendarDate,
  location_id: params.calendarLocationId,
  calendar_selected_resources: serialiseCalendarColumns(params.calendarBookableAssets ?? []),
});

export const readSavedPageParams = (accountId: string) => toPageParams(readSavedCalendarParams(accountId));

export const savePageParams = (accountId: string, params: CalendarPageParams) =>
  saveCalendarParams(accountId, toCalendarParams(params));

export const isCalendarPath = (pathname: string) => matchRoutePattern('/calendar', pathname) !== null;

const APPOINTMENT_DRAWERS = ['/new-appointment', '/appointments/:id', '/reschedule/:id'];

/** Whether the drawer shows an appointment: a new one, an existing one, or one being moved. */
export function isAppointmentDrawerPath({ pathname }: { pathname: string }): boolean {
  const [, drawer] = readLayers(pathname);
  // A path without a drawer has no second layer, and then no pattern counts as matched.
  return APPOINTMENT_DRAWERS.some((pattern) => drawer && matchRoutePattern(pattern, drawer.path));
}

/** The task that waits for a pick on the calendar, and what is open in the drawer. */
export function readSelection(pathname: string): Omit<CalendarSelectionState, 'focusedCalendarEventId'> {
  const [page, drawer] = readLayers(pathname);
  // Both segments are optional, so plain "/calendar" matches too, without an action.
  const route = matchRoutePattern('/calendar/:action?/:objectId?', page.path)?.params;
  const calendarAction = toCalendarAction(route?.action);
  // Whatever the pattern calls `:id` is returned, so a longer pattern names its earlier segment
  // differently. "/blocked-time/8" gives "8"; "/blocked-time/new" gives null, because nothing
  // exists yet to be selected.
  const idIn = (pattern: string) => {
    const id = matchRoutePattern(pattern, drawer?.path ?? '')?.params.id;
    return id && id !== 'new' ? id : null;
  };
  // The object id counts only with a known action. The appointment's pattern accepts digits alone,
  // so "/appointments/42/9" selects appointment 9 but "/appointments/42/edit" selects only booking
  // 42.
  return {
    calendarAction,
    calendarActionObjectId: (calendarAction && route?.objectId) ?? null,
    selectedBookingId: idIn('/appointments/:id'),
    selectedAppointmentId: idIn('/appointments/:bookingId/:id(\\d+)'),
    selectedBlockedTimeId: idIn('/blocked-time/:id') ?? idIn('/resource-blocked-time/:id'),
    selectedAppointmentGroupId: idIn('/group-appointments/:id'),
  };
}
