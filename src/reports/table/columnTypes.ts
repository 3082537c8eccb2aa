/*
 * Sorts the column types into text-like ones at the start and figures at the end of a cell, and
 * uses that same split to pick a report's main column. A type's alignment therefore also decides
 * whether it can be the main one.
 */
import type { ReportColumn, ReportColumnType } from '#src/reports/wire.ts';

/** The alignment of a column's cells: "start" is where reading begins. */
export const COLUMN_ALIGNMENT_BY_TYPE = {
  BOOLEAN: 'start',
  DATE: 'start',
  DATE_DAY: 'start',
  DATE_HOUR: 'start',
  DATE_HOUR_WITH_DIFF: 'start',
  DATE_MONTH: 'start',
  DATE_QUARTER: 'start',
  DATE_WEEK: 'start',
  DATE_YEAR: 'start',
  DATE_YEAR_MONTH: 'start',
  INTEGER: 'end',
  LINK: 'start',
  MONEY: 'end',
  PERCENTAGE: 'end',
  PHONE: 'start',
  SLOT: 'start',
  SUMMARY: 'end',
  SUMMARY_INTEGER: 'end',
  SUMMARY_PERCENTAGE: 'end',
  TEXT: 'start',
  TIME_HOURS: 'start',
  TIME_MINUTES: 'start',
  TIME_MINUTES_WITH_NULLS: 'start',
} as const satisfies Record<ReportColumnType, 'start' | 'end'>;

/** The most important column of a report. */
export function mainColumnId(columns: readonly Pick<ReportColumn, 'id' | 'type'>[]) {
  // Durations are aligned to the start, so a column of hours never counts as a figure here.
  const figures = columns.filter(({ type }) => COLUMN_ALIGNMENT_BY_TYPE[type] === 'end');
  // A figure with the id "total" wins wherever it stands, otherwise the last figure does. The
  // result is undefined if the report has no figures.
  return (figures.find(({ id }) => id === 'total') ?? figures.at(-1))?.id;
}
