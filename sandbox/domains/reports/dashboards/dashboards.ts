/*
 * Finds the dashboards, decides who may open them, and prepares what both dashboard queries need.
 * A question goes through `openDashboard`, which looks up the definition, checks access, settles
 * the period and the comparison, and only then opens a board for the figures. The definition's own
 * functions work out their widgets or numbers from that board later. Whatever can't be answered
 * leaves as a `Refusal` with an HTTP status.
 */
import { permissionsFor } from '#sandbox/domains/reports/access.ts';
import { partiesIn, withChoice } from '#sandbox/domains/reports/figures/common.ts';
import { type ChosenPeriod, hasEarlierPeriod } from '#sandbox/domains/reports/figures/periods.ts';
import type { SentFilter } from '#sandbox/domains/reports/figures/workOut.ts';
import { Refusal } from '#sandbox/http/answers.ts';
import type { Visit } from '#sandbox/http/Visit.ts';
import { importAll } from '#sandbox/world/findFiles.ts';
import { readDay, todayIn } from '#sandbox/world/wallClock.ts';
import { COMPARE_TO } from '#src/reports/wire.ts';
import { openBoard } from './Board.ts';
import type { Dashboard } from './Dashboard.ts';

/**
 * Runs once, when the module loads. A new dashboard needs no registration here: a file with the
 * right ending and a default export is enough.
 */
const FILES = await importAll<{ default: Dashboard }>('domains/**/*.dashboard.ts');
/**
 * Ids have to differ between files, since a later entry with the same id would replace the earlier
 * one.
 */
const DASHBOARDS = new Map(FILES.map(({ default: dashboard }) => [dashboard.id, dashboard]));

export interface DashboardQuestion {
  id: string;
  dateRange?: ChosenPeriod | null;
  filters?: readonly SentFilter[] | null;
  compareTo?: string | null;
}

export const isDashboard = (id: string) => DASHBOARDS.has(id);

/**
 * A dashboard without `rights` or `isOffered` isn't narrowed by them, but `canView` has to hold in
 * each case.
 */
const isOpenTo = (visit: Visit, { id, rights, isOffered }: Dashboard) =>
  permissionsFor(visit, id).canView && (!rights || visit.may(...rights)) && (!isOffered || isOffered(visit));

const describe = ({ words }: Visit, { id, title, description }: Dashboard) => ({
  id,
  name: words.say(title),
  description: words.say(description),
  category: 'dashboards',
});

/** For the list of reports. */
export const offeredDashboards = (visit: Visit) =>
  [...DASHBOARDS.values()]
    .filter((dashboard) => !dashboard.isEmbedded && isOpenTo(visit, dashboard))
    .map((dashboard) => describe(visit, dashboard));

/**
 * Without a range, the period runs from the first of the month to today in the workspace's time
 * zone: on 19 March 2026 that is 2026-03-01 to 2026-03-19.
 */
function periodIn({ world, workspace }: Visit, dateRange?: ChosenPeriod | null): ChosenPeriod {
  const today = todayIn(world, workspace.timeZone);
  const { dateFrom, dateTo, shortcut } = dateRange ?? {
    shortcut: 'month_to_date',
    dateFrom: today.with({ day: 1 }).toString(),
    dateTo: today.toString(),
  };
  // Written as 2026-03-19, days sort as text in the order of the calendar, so the comparison below
  // needs no date arithmetic. A period of a single day passes.
  const [from, to] = [readDay(dateFrom).toString(), readDay(dateTo).toString()];
  if (from > to) throw new Refusal(400, 'The end date can’t be before the start date.');
  return { dateFrom: from, dateTo: to, shortcut };
}

/**
 * A missing or unknown choice falls back to the previous period. A period with nothing earlier
 * overrules even an explicit choice.
 */
function comparisonOf(period: ChosenPeriod, asked?: string | null): string {
  if (asked === COMPARE_TO.NONE || !hasEarlierPeriod(period)) return COMPARE_TO.NONE;
  return asked === COMPARE_TO.PREVIOUS_YEAR ? asked : COMPARE_TO.PREVIOUS_PERIOD;
}

/** Without the right to see everybody's figures, people would take their own for the colleague's. */
function refuseColleagues({ may, employee }: Visit, filters: DashboardQuestion['filters']) {
  // `may` is taken off the visit and called on its own, so it mustn't depend on `this`.
  const asked = filters?.find(({ id }) => id === 'employee_id')?.value;
  if (asked && asked !== employee.id && !may('CAN_SEE_ALL_EMPLOYEES_DATA'))
    throw new Refusal(403, 'You can only see your own data.');
}

/** What both kinds of dashboard are answered with, and the board for their figures. */
export function openDashboard(visit: Visit, { id, dateRange, filters, compareTo }: DashboardQuestion) {
  // The order decides which refusal is seen: 404 for an unknown id, then 403 for a closed
  // dashboard or a colleague's figures, and 400 for a reversed period last.
  const dashboard = DASHBOARDS.get(id);
  if (!dashboard) throw new Refusal(404, 'This dashboard doesn’t exist.');
  if (!isOpenTo(visit, dashboard)) throw new Refusal(403, 'You don’t have access to this dashboard.');
  refuseColleagues(visit, filters);
  const period = periodIn(visit, dateRange);
  const comparison = comparisonOf(period, compareTo);
  // Only the filters of the result are used, so the two functions that would find a row's location
  // and employee can answer null. The list below keeps those that the dashboard names, in the
  // order of `known`.
  const known = withChoice(partiesIn(visit, { locationOf: () => null, employeeOf: () => null }).filters);
  return {
    dashboard,
    comparison,
    board: openBoard(visit, { period, compareTo: comparison, filters: filters ?? [] }),
    permissions: permissionsFor(visit, id),
    filters: Object.entries(known)
      .filter(([name]) => dashboard.filters.includes(name))
      .map(([name, { title, options }]) => ({ id: name, title: visit.words.say(title), options })),
  };
}
