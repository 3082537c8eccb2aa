/*
 * Holds the ids of the calendar's column menu actions and works out which view entries a column's
 * menu gets. The choice depends on the column, the current view and the whole selection, and the
 * result is a list of action ids in menu order.
 */
import type { BookableAsset } from '#src/calendar/state/CalendarState.ts';
import { BOOKABLE_ASSET_TYPE, CALENDAR_VIEW, type CalendarView } from '#src/calendar/wire.ts';

export const STAFF_ACTION_IDS = {
  EDIT_SHIFT: 'staff-actions-working-hours',
  VIEW_SHIFT: 'staff-actions-view-shift',
  VIEW_TEAM_MEMBER: 'staff-actions-edit-details',
  SWITCH_TO_ALL_RESOURCES: 'staff-actions-all-resources',
  ADD_TIME_OFF: 'staff-actions-add-time-off',
  EDIT_TIME_OFF: 'staff-actions-edit-time-off',
} as const;

export const BOOKABLE_ASSET_ACTION_IDS = {
  DAY_VIEW: 'bookable-asset-actions-day',
  THREE_DAY_VIEW: 'bookable-asset-actions-3-day',
  WEEK_VIEW: 'bookable-asset-actions-week',
  MONTH_VIEW: 'bookable-asset-actions-month',
  ADD_APPOINTMENT: 'bookable-asset-actions-add-appointment',
  ADD_BLOCKED_TIME: 'bookable-asset-actions-blocked-time',
} as const;

export const RESOURCE_ACTION_IDS = {
  EDIT_AVAILABILITY: 'resource-actions-edit-availability',
  EDIT_RESOURCE: 'resource-actions-edit-resource',
} as const;

/**
 * The order here is the order in the menu, as the entries are filtered but not sorted.
 */
const VIEW_OPTIONS = [
  [CALENDAR_VIEW.DAY, BOOKABLE_ASSET_ACTION_IDS.DAY_VIEW],
  [CALENDAR_VIEW.DAY_3, BOOKABLE_ASSET_ACTION_IDS.THREE_DAY_VIEW],
  [CALENDAR_VIEW.WEEK, BOOKABLE_ASSET_ACTION_IDS.WEEK_VIEW],
  [CALENDAR_VIEW.MONTH, BOOKABLE_ASSET_ACTION_IDS.MONTH_VIEW],
] as const;

/** The views that a column's menu offers: for this column alone, or for all resources together. */
export function getColumnViewOptions(
  column: BookableAsset,
  currentView: CalendarView,
  selected: readonly BookableAsset[],
) {
  const [first] = selected;
  // Ids are compared together with the type, because a team member and a resource can have the
  // same id: "e-1" and "r-1" both have the id "1".
  const isAlone = selected.length === 1 && first?.id === column.id && first.type === column.type;
  // An empty array makes `flatMap` drop the entry. The current view is left out only when the
  // column is alone; otherwise the same view for this column alone is still a change.
  const views = VIEW_OPTIONS.flatMap(([view, id]) => (isAlone && view === currentView ? [] : [id]));
  const isResource = column.type === BOOKABLE_ASSET_TYPE.RESOURCE;
  // The "r-all" token is parsed to a resource with the id "all", so this entry stands for every
  // resource.
  const hasAllResources = selected.some(
    ({ type, id }) => type === BOOKABLE_ASSET_TYPE.RESOURCE && id === 'all',
  );
  return isResource && !hasAllResources ? [...views, STAFF_ACTION_IDS.SWITCH_TO_ALL_RESOURCES] : views;
}

/** The page on which a day's shifts are planned. */
export const scheduledShiftsUrlForDate = (day: string) => `/team/scheduled-shifts?date=${day}`;
