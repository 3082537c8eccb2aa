import {
  findLocationFor,
  haveCalendarParamsChanged,
  isCompleteCalendarParams,
  openCalendar,
  type CalendarFacts,
} from '#src/calendar/rules/openCalendar.ts';
import { loadResources } from '#src/catalog/shared/resourcesDataStore.ts';
import { getCalendarResources, resourcesStore } from '#src/catalog/shared/resourcesStore.ts';
import { getCurrentWorkspacePermissions } from '#src/accounts/access/workspacePermissions.ts';
import { __ } from '#src/calendar/texts.ts';
import { NOBODY } from '#src/calendar/wire.ts';
import { Temporal } from '#src/core/dates/temporal.ts';
import { userAccountSelectors } from '#src/core/entities/userAccountSelectors.ts';
import { readLayers } from '#src/core/routing/drawerPath.ts';
import { currentHistory } from '#src/core/routing/history.ts';
import { redirectTo } from '#src/core/routing/navigation.ts';
import { getCurrentWorkspaceId } from '#src/core/session/currentWorkspace.ts';
import { store } from '#src/core/store/store.ts';
import {
  isCalendarPath,
  readPageParams,
  readSavedPageParams,
  readSelection,
  savePageParams,
  toCalendarParams,
} from './calendarAddress.ts';
import {
  calendarEmployeesStore,
  getCalendarEmployees,
  getFormerCalendarEmployees,
} from './calendarEmployeesStore.ts';
import { calendarLocationsStore, getAccessibleLocations } from './calendarLocationsStore.ts';
import { calendarSettingsStore, getCalendarTimeZone } from './calendarSettingsStore.ts';
import type { CalendarPageParams, CalendarParamsState, CalendarSelectionState } from './CalendarState.ts';

function readFacts(): CalendarFacts {
  const team = getCalendarEmployees(calendarEmployeesStore.getState());
  // Like the columns of people who have left, this one is there only on days with appointments.
  const nobody = {
    id: NOBODY,
    name: __('No team member'),
    sortingId: Infinity,
    providesServices: false,
    locations: team.flatMap(({ locations }) => locations),
    lastAppointmentOn: '9999-12-31',
  };
  return {
    today: Temporal.Now.plainDateISO(getCalendarTimeZone()).toString(),
    locations: getAccessibleLocations(calendarLocationsStore.getState()),
    employees: [
      ...team,
      ...getFormerCalendarEmployees(calendarEmployeesStore.getState()),
      ...(getCurrentWorkspacePermissions().all_calendars ? [nobody] : []),
    ],
    resources: getCalendarResources(resourcesStore.getState()),
    knownLocationIds: resourcesStore.getState().knownLocationIds,
  };
}

/** Changes only the query: whatever is open beside the calendar stays open, and the way back still works. */
export function writeAddress(params: Partial<CalendarPageParams>) {
  const { pathname, state } = currentHistory().location;
  redirectTo(pathname, {
    userState: state,
    keepQueryParams: true,
    queryParams: { ...toCalendarParams(params) },
  });
}

/** Where the calendar's state lives. */
interface Home {
  getParams: () => CalendarParamsState;
  setParams: (params: CalendarParamsState) => void;
  setSelection: (selection: Partial<CalendarSelectionState>) => void;
}

/**
 * Keeps the calendar in step with the address. Returns the function that stops this. An incomplete address is
 * completed; one that can't be shown is replaced.
 */
export function followAddress({ getParams, setParams, setSelection }: Home): () => void {
  const accountId = userAccountSelectors.getUserAccount(store.getState())?.id ?? '';

  function follow() {
    const { pathname, search } = currentHistory().location;
    // When the person leaves for another page or signs out, the calendar stays mounted for a moment.
    if (!isCalendarPath(pathname) || !getCurrentWorkspaceId()) return;
    setSelection(readSelection(pathname));

    const facts = readFacts();
    const asked = readPageParams(search);
    // A link to an appointment may not name a day. The calendar behind the drawer then stays on its day.
    const [, drawer] = readLayers(pathname);
    const keptDate = drawer && getParams().calendarDate;
    const calendarDate = asked.calendarDate ?? keptDate ?? facts.today;
    const saved = { ...readSavedPageParams(accountId), calendarDate };
    const wanted = asked.calendarLocationId
      ? asked
      : {
          ...asked,
          calendarDate,
          calendarLocationId: findLocationFor(
            asked.calendarBookableAssets ?? [],
            saved.calendarLocationId,
            facts,
          ),
        };
    const opening = openCalendar(isCompleteCalendarParams(wanted) ? wanted : saved, facts);
    if (!opening) return;
    setParams({ ...opening.params, columns: opening.columns });
    if (!opening.columns) return void loadResources(opening.params.calendarLocationId);
    savePageParams(accountId, opening.params);
    if (haveCalendarParamsChanged(asked, opening.params)) writeAddress(opening.params);
  }

  follow();
  const stops = [
    currentHistory().listen(follow),
    ...[calendarSettingsStore, calendarEmployeesStore, calendarLocationsStore, resourcesStore].map((facts) =>
      facts.subscribe(follow),
    ),
  ];
  return () => stops.forEach((stop) => stop());
}
