import type { BookableAsset, CalendarColumn, CalendarPageParams } from '#src/calendar/state/CalendarState.ts';
import { BOOKABLE_ASSET_TYPE, CALENDAR_VIEW, type CalendarView } from '#src/calendar/wire.ts';
import { addDays, DAYS_IN_VIEW } from './calendarDays.ts';
import { serialiseCalendarColumns } from './columnTokens.ts';
import { resolveCalendarColumns } from './resolveCalendarColumns.ts';

const { EMPLOYEE, RESOURCE } = BOOKABLE_ASSET_TYPE;
const WORKING_TEAM: BookableAsset = { type: EMPLOYEE, id: 'working' };
const ALL_RESOURCES: BookableAsset = { type: RESOURCE, id: 'all' };

/** What the business has, as far as the signed-in person may see it. */
export interface CalendarFacts {
  today: string;
  locations: readonly { id: string }[];
  employees: readonly {
    id: string;
    name: string;
    sortingId: number;
    providesServices: boolean;
    locations: readonly string[];
    /** For one who takes no bookings any more: the columns of such people end with that day. */
    lastAppointmentOn?: string | null;
  }[];
  resources: readonly { id: string; name: string; sortingId: number | null; locationId: string }[];
  /** The locations whose resources have arrived. */
  knownLocationIds: readonly string[];
}

interface CalendarOpening {
  params: CalendarPageParams;
  /** Missing while they depend on the location's resources, and those have not arrived. */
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

/** Whether it is settled what the calendar shows. */
export const isCalendarOpen = (params: Partial<OpenCalendar>): params is OpenCalendar =>
  params.columns !== undefined && isCompleteCalendarParams(params);

export const haveCalendarParamsChanged = (a: Partial<CalendarPageParams>, b: Partial<CalendarPageParams>) =>
  a.calendarDate !== b.calendarDate ||
  a.calendarView !== b.calendarView ||
  a.calendarLocationId !== b.calendarLocationId ||
  serialiseCalendarColumns(a.calendarBookableAssets ?? []) !==
    serialiseCalendarColumns(b.calendarBookableAssets ?? []);

/** Hours are drawn for one column over several days, or for many columns of one day. */
export const isTimeGridView = (shown: {
  calendarView: CalendarView;
  calendarSelectedBookableAssets: readonly BookableAsset[];
}) =>
  shown.calendarView === CALENDAR_VIEW.DAY ||
  (shown.calendarView !== CALENDAR_VIEW.MONTH && shown.calendarSelectedBookableAssets.length === 1);

/** Several days of anything but one column are listed instead. */
export const shouldUseCollapsedView = (calendarView: CalendarView, columns: readonly BookableAsset[]) =>
  calendarView !== CALENDAR_VIEW.MONTH &&
  !isTimeGridView({ calendarView, calendarSelectedBookableAssets: columns });

/** For an address that names no location: one where its team members work, if possible the one seen last. */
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
  // The pages beside the first and the last year of four digits would lie outside of what the services take.
  const time = /^(19|2\d)\d\d-\d\d-\d\d$/.test(text) ? Date.parse(text) : Number.NaN;
  // The platform takes the 30th of February for the 2nd of March.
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

/** The team as it is, and those who left appointments behind for the days in view. */
function withoutFormer(facts: CalendarFacts, date: string, view: CalendarView): CalendarFacts {
  const first = addDays(date, 1 - DAYS_IN_VIEW[view]);
  const employees = facts.employees.filter(
    ({ lastAppointmentOn }) => !lastAppointmentOn || lastAppointmentOn >= first,
  );
  return { ...facts, employees };
}

/** Nothing when the location, the date or none of the columns can be shown. */
function open(params: CalendarPageParams, known: CalendarFacts): CalendarOpening | undefined {
  const { calendarDate, calendarView, calendarLocationId, calendarBookableAssets: asked } = params;
  if (!isDate(calendarDate) || !known.locations.some(({ id }) => id === calendarLocationId)) return undefined;
  const facts = withoutFormer(known, calendarDate, calendarView);

  const employees = facts.employees.filter(({ locations }) => locations.includes(calendarLocationId));
  const doResourcesMatter = !employees.length || asked.some(({ type }) => type === RESOURCE);
  if (doResourcesMatter && !facts.knownLocationIds.includes(calendarLocationId)) return { params };
  // Somebody may have left the business since the columns were chosen. The others stay.
  const wanted = asked.filter((asset) => canShow(asset, facts));
  if (!wanted.length) return undefined;

  const resources = facts.resources.filter(({ locationId }) => locationId === calendarLocationId);
  // Whoever was chosen at another location may not work here: the location's own columns stand in.
  const isHere = resolveCalendarColumns(wanted, employees, resources).length > 0;
  const own = [employees.length || !resources.length ? WORKING_TEAM : ALL_RESOURCES];
  const calendarBookableAssets = isHere ? wanted : own;
  const columns = resolveCalendarColumns(calendarBookableAssets, employees, resources);
  // For a day somebody may come over from another location. The hours tell.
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
 * What the calendar shows: what is wanted if it can be shown, else today's working team at the same location, or at the
 * first one. An address that says too little still chooses the day. Nothing for somebody without a location.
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
