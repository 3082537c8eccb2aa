import type { BookableAsset, CalendarColumn, CalendarPageParams } from '#src/calendar/state/CalendarState.ts';
import { BOOKABLE_ASSET_TYPE, CALENDAR_VIEW, type CalendarView, NOBODY } from '#src/calendar/wire.ts';
import { addDays, DAYS_IN_VIEW } from './calendarDays.ts';
import { serialiseCalendarColumns } from './columnTokens.ts';
import { resolveCalendarColumns } from './resolveCalendarColumns.ts';

const { EMPLOYEE, RESOURCE } = BOOKABLE_ASSET_TYPE;
const WORKING_TEAM: BookableAsset = { type: EMPLOYEE, id: 'working' };
const ALL_RESOURCES: BookableAsset = { type: RESOURCE, id: 'all' };

/** The parts of the business that the signed-in person may see. */
export interface CalendarFacts {
  today: string;
  locations: readonly { id: string }[];
  employees: readonly {
    id: string;
    name: string;
    sortingId: number;
    providesServices: boolean;
    locations: readonly string[];
    /** Set for people who take no more bookings: they have no column after that day. */
    lastAppointmentOn?: string | null;
  }[];
  resources: readonly { id: string; name: string; sortingId: number | null; locationId: string }[];
  /** The locations whose resources have loaded. */
  knownLocationIds: readonly string[];
}

interface CalendarOpening {
  params: CalendarPageParams;
  /** Missing while the columns depend on resources that haven't loaded yet. */
  columns?: readonly CalendarColumn[];
}

export const isCompleteCalendarParams = (params: Partial<CalendarPageParams>): params is CalendarPageParams =>
  Boolean(
    params.calendarDate &&
    params.calendarView &&
    params.calendarLocationId &&
    params.calendarBookableAssets?.length,
  );

export type OpenCalendar = CalendarPageParams & { columns: readonly CalendarColumn[] };

/** Whether the calendar has everything it needs to be shown. */
export const isCalendarOpen = (params: Partial<OpenCalendar>): params is OpenCalendar =>
  params.columns !== undefined && isCompleteCalendarParams(params);

export const haveCalendarParamsChanged = (a: Partial<CalendarPageParams>, b: Partial<CalendarPageParams>) =>
  a.calendarDate !== b.calendarDate ||
  a.calendarView !== b.calendarView ||
  a.calendarLocationId !== b.calendarLocationId ||
  serialiseCalendarColumns(a.calendarBookableAssets ?? []) !==
    serialiseCalendarColumns(b.calendarBookableAssets ?? []);

/** Views with hours: one column over several days, or many columns on one day. */
export const isTimeGridView = (shown: {
  calendarView: CalendarView;
  calendarSelectedBookableAssets: readonly BookableAsset[];
}) =>
  shown.calendarView === CALENDAR_VIEW.DAY ||
  (shown.calendarView !== CALENDAR_VIEW.MONTH && shown.calendarSelectedBookableAssets.length === 1);

/** With more than one column, several days are shown as lists instead. */
export const shouldUseCollapsedView = (calendarView: CalendarView, columns: readonly BookableAsset[]) =>
  calendarView !== CALENDAR_VIEW.MONTH &&
  !isTimeGridView({ calendarView, calendarSelectedBookableAssets: columns });

/** For an address that names no location: one where its team members work, preferably the one last shown. */
export function findLocationFor(
  assets: readonly BookableAsset[],
  lastId: string | undefined,
  facts: CalendarFacts,
) {
  const named = facts.employees.filter(({ id }) =>
    assets.some((asset) => asset.type === EMPLOYEE && asset.id === id),
  );
  const ids = facts.locations
    .map(({ id }) => id)
    .toSorted((a, b) => Number(b === lastId) - Number(a === lastId));
  return ids.find((id) => named.some(({ locations }) => locations.includes(id))) ?? ids[0];
}

function isDate(text: string) {
  // The pages beside the first or the last four-digit year would be outside the range that the services accept.
  const time = /^(19|2\d)\d\d-\d\d-\d\d$/.test(text) ? Date.parse(text) : Number.NaN;
  // `Date.parse` accepts the 30th of February as the 2nd of March.
  return !Number.isNaN(time) && new Date(time).toISOString().startsWith(text);
}

const canShow = ({ type, id }: BookableAsset, { employees, resources }: CalendarFacts) => {
  if (id === 'all' || (type === EMPLOYEE && id === 'working')) return true;
  return type === EMPLOYEE
    ? employees.some(
        (employee) => employee.id === id && (employee.providesServices || employee.lastAppointmentOn),
      )
    : resources.some((resource) => resource.id === id);
};

/** Leaves out former team members unless they have appointments on the days in view. */
function withoutFormer(facts: CalendarFacts, date: string, view: CalendarView): CalendarFacts {
  const first = addDays(date, 1 - DAYS_IN_VIEW[view]);
  const employees = facts.employees.filter(
    ({ lastAppointmentOn }) => !lastAppointmentOn || lastAppointmentOn >= first,
  );
  return { ...facts, employees };
}

/** Several days of a single person are shown with their hours, which a second column would prevent. */
const besideOthers = (columns: readonly CalendarColumn[], view: CalendarView) =>
  view !== CALENDAR_VIEW.DAY && columns.length === 2 ? columns.filter(({ id }) => id !== NOBODY) : columns;

/** Returns nothing when the location, the date or all of the columns can't be shown. */
function open(params: CalendarPageParams, known: CalendarFacts): CalendarOpening | undefined {
  const { calendarDate, calendarView, calendarLocationId, calendarBookableAssets: asked } = params;
  if (!isDate(calendarDate) || !known.locations.some(({ id }) => id === calendarLocationId)) return undefined;
  const facts = withoutFormer(known, calendarDate, calendarView);

  const employees = facts.employees.filter(({ locations }) => locations.includes(calendarLocationId));
  const doResourcesMatter = !employees.length || asked.some(({ type }) => type === RESOURCE);
  if (doResourcesMatter && !facts.knownLocationIds.includes(calendarLocationId)) return { params };
  // People who have left the business since the columns were chosen are dropped. The others stay.
  const wanted = asked.filter((asset) => canShow(asset, facts));
  if (!wanted.length) return undefined;

  const resources = facts.resources.filter(({ locationId }) => locationId === calendarLocationId);
  // People chosen at another location may not work here. The location's own columns are shown instead.
  const isHere = resolveCalendarColumns(wanted, employees, resources).length > 0;
  const own = [employees.length || !resources.length ? WORKING_TEAM : ALL_RESOURCES];
  const calendarBookableAssets = isHere ? wanted : own;
  const columns = besideOthers(
    resolveCalendarColumns(calendarBookableAssets, employees, resources),
    calendarView,
  );
  // Somebody from another location may work here for a day; their working hours decide whether they get a column.
  const isAnybodyWelcome =
    calendarView === CALENDAR_VIEW.DAY && calendarBookableAssets.some(({ id }) => id === 'working');
  return {
    params: { calendarDate, calendarView, calendarLocationId, calendarBookableAssets },
    columns: isAnybodyWelcome
      ? resolveCalendarColumns(calendarBookableAssets, facts.employees, resources)
      : columns,
  };
}

/**
 * Decides what the calendar shows: what was asked for if possible, otherwise today's working team at the same location,
 * or at the first one. An incomplete address can still choose the day. Returns nothing for people without a location.
 */
export function openCalendar(
  wanted: Partial<CalendarPageParams>,
  facts: CalendarFacts,
): CalendarOpening | undefined {
  const location = facts.locations.find(({ id }) => id === wanted.calendarLocationId) ?? facts.locations[0];
  if (!location) return undefined;
  const isComplete = isCompleteCalendarParams(wanted);
  const { calendarDate = '' } = wanted;
  return (
    (isComplete && open(wanted, facts)) ||
    open(
      {
        calendarDate: !isComplete && isDate(calendarDate) ? calendarDate : facts.today,
        calendarView: CALENDAR_VIEW.DAY,
        calendarLocationId: location.id,
        calendarBookableAssets: [WORKING_TEAM],
      },
      facts,
    )
  );
}
