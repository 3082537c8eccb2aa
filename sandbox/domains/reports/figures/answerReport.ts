/*
 * Answers a question about a report in two steps. `answerReport` finds the report, checks access,
 * opens the parts of its definition and returns what a page needs to offer groupings, dates and
 * filters. The figures themselves are only worked out when the caller runs the returned `workOut`,
 * which hands the same period, filters and rules to every part. Questions that can't be answered
 * end in a `Refusal`.
 */
import { permissionsFor } from '#sandbox/domains/reports/access.ts';
import type { CustomReport } from '#sandbox/domains/reports/model.ts';
import { rulesBehind } from '#sandbox/domains/reports/rules/readRules.ts';
import { Refusal } from '#sandbox/http/answers.ts';
import type { Visit } from '#sandbox/http/Visit.ts';
import { readDay } from '#sandbox/world/wallClock.ts';
import type { ReportData } from '#src/reports/wire.ts';
import { withChoice } from './common.ts';
import { type Definition, DEFINITIONS } from './definitions.ts';
import { CALENDARS, type ChosenPeriod } from './periods.ts';
import type { SentFilter } from './workOut.ts';

/** The question behind `getReport`, and behind every file and mail of a report. */
export interface ReportQuestion {
  id: string;
  dateRange?: (Partial<ChosenPeriod> & { dateColumn?: string | null; compareTo?: string | null }) | null;
  filters?: readonly SentFilter[] | null;
  groupBy?: string | null;
  sort?: string | null;
  advancedFiltersCode?: string | null;
}

interface OpenReport {
  id: string;
  definition: Definition;
  /**
   * Only set for a report that the salon has saved itself; `definition` is then the standard
   * report it is based on.
   */
  custom?: CustomReport;
}

/**
 * A custom report of another business counts as not found. Its id is then looked up among the
 * standard reports, which ends in the 404. `Object.hasOwn` keeps inherited names such as
 * `toString` from passing as reports.
 */
export function openReport({ tables, workspace }: Visit, id: string): OpenReport {
  const found = tables.customReports.get(id);
  const custom = found?.businessId === workspace.id ? found : undefined;
  const standardId = custom?.basedOn ?? id;
  if (!Object.hasOwn(DEFINITIONS, standardId)) throw new Refusal(404, 'This report doesn’t exist.');
  return { id, definition: DEFINITIONS[standardId]!, custom };
}

/**
 * Names given to a custom report are shown as they were typed; only the standard ones are
 * translated.
 */
export const describeReport = ({ words }: Visit, { id, definition, custom }: OpenReport) => ({
  id,
  name: custom?.name ?? words.say(definition.name),
  description: custom?.description ?? words.say(definition.description),
  category: custom ? 'custom' : 'standard',
});

/**
 * A range with one end missing counts as no period. The days are compared as text, which follows
 * the calendar for days written like `2026-05-09`. A single day, with both ends equal, is allowed.
 */
function periodIn({ dateFrom, dateTo, shortcut }: Partial<ChosenPeriod>): ChosenPeriod | null {
  if (!dateFrom || !dateTo) return null;
  const [from, to] = [readDay(dateFrom).toString(), readDay(dateTo).toString()];
  if (from > to) throw new Refusal(400, 'The end date can’t be before the start date.');
  return { dateFrom: from, dateTo: to, shortcut };
}

export function answerReport(visit: Visit, question: ReportQuestion) {
  const { words } = visit;
  const report = openReport(visit, question.id);
  const { definition, custom } = report;
  const permissions = permissionsFor(visit, report.id);
  if (!permissions.canView) throw new Refusal(403, 'You don’t have access to this report.');
  if (definition.rights) visit.demand(...definition.rights);

  // Parts that aren't for this visitor are dropped before they are opened, so they affect neither
  // the choice between table and sections nor the filters on offer.
  const parts = definition.parts
    .filter(({ isFor }) => isFor?.(visit) ?? true)
    .map((part) => ({ ...part, source: part.open(visit) }));
  // The first part speaks for the report: its dates and filters are the ones offered. At least one
  // part has to be left after the filter above.
  const [{ source, groupBy: usualGrouping }] = parts as [(typeof parts)[0]];
  const isTable = parts.length === 1;
  const dates = Object.entries(source.dates);
  // Sections have no groupings to choose from. For a table, calendar units come first, but only if
  // its records have a date.
  const groupings = isTable ? { ...(dates.length > 0 && CALENDARS), ...source.groupings } : {};
  // The question goes before the custom report, and that before the usual grouping. An id that the
  // table doesn't know is passed over, so an outdated one falls back instead of failing.
  const groupBy =
    [question.groupBy, custom?.groupBy].find((one) => one && Object.hasOwn(groupings, one)) ?? usualGrouping;

  const { dateRange, sort, filters } = question;
  // Looked up now, but refused only in `workOut`: the config can still be shown when the filter
  // code is unknown.
  const rules = rulesBehind(visit, report.id, question.advancedFiltersCode);
  function workOut(): ReportData {
    // Figures that leave a filter out would be wrong.
    if (!rules) throw new Refusal(422, 'This filter code doesn’t exist.');
    // A current state such as stock has no dates, so a sent range is ignored.
    const period = dates.length ? periodIn(dateRange ?? {}) : null;
    // A table grouped by a calendar unit is sorted by that unit unless the question says
    // otherwise. Sections keep the grouping of their definition, whatever was asked.
    const answers = parts.map(({ title, ...part }, index) => ({
      id: String(index),
      title: words.say(title),
      ...part.source.workOut({
        period,
        filters,
        rules,
        dateColumn: dateRange?.dateColumn,
        compareTo: dateRange?.compareTo,
        groupBy: isTable ? groupBy : part.groupBy,
        sort: sort || (isTable && groupBy in CALENDARS ? groupBy : part.sort),
      }),
    }));
    // Every part got the same period and comparison, so the first answer's compared period is
    // given for the whole report.
    return {
      period,
      comparedPeriod: answers[0]!.comparedPeriod,
      tables: answers.map(({ id, title, columns, rows, totals }) => ({ id, title, columns, rows, totals })),
    };
  }

  const titled = (entries: Record<string, { title: string }>) =>
    Object.entries(entries).map(([id, { title }]) => ({ id, title: words.say(title) }));
  // `changedBy` names each table once, even if several parts read it. A rule field is offered only
  // if every part has it with the same type, so that one rule can be applied to all of them.
  return {
    ...describeReport(visit, report),
    changedBy: [
      'reportShares',
      ...new Set([...parts.flatMap((part) => part.source.changedBy), ...(custom ? ['customReports'] : [])]),
    ],
    permissions,
    workOut,
    config: {
      config: { type: isTable ? 'table' : 'sections' },
      groupBy: isTable ? groupBy : null,
      groupings: titled(groupings),
      dateFilterConfig: dates.length
        ? {
            dateRangeFilterColumn: dates[0]![0],
            dateColumns: titled(source.dates),
            hasFuture: Boolean(definition.hasFuture),
          }
        : null,
      // Offers only filters that apply to all sections, so that the sections stay comparable.
      filters: Object.entries(withChoice(source.filters))
        .filter(([id]) => parts.every((part) => id in part.source.filters && (isTable || id !== 'type')))
        .map(([id, { title, options }]) => ({ id, title: words.say(title), options })),
      filterOptions: Object.entries(source.ruleFields)
        .filter(([id, { type }]) => parts.every((part) => part.source.ruleFields[id]?.type === type))
        .map(([value, { title, type, entityType = null, options = [], isDuration = false }]) => ({
          value,
          type,
          entityType,
          options,
          isDuration,
          label: words.say(title),
        })),
      appliedRules: rules ?? [],
      customisation: custom?.sections ?? [],
    },
  };
}
