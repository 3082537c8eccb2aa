/*
 * Turns one column of a report table into a chart widget. The drawable columns are picked first,
 * then the saved or default choice among them, and each chosen column is drawn from the table's
 * own rows and totals. Rows in time order keep that order and may have gaps filled; other rows are
 * ranked and cut to the highest. When the totals carry compared figures and there is a compared
 * period, each bar gets a second, earlier value.
 */
import { Temporal } from '#src/core/dates/temporal.ts';
import { __ } from '#src/reports/texts.ts';
import {
  type ChartColumn,
  type Figure,
  type FigureFormat,
  REPORT_CUSTOMISATION_SECTION,
  type ReportColumn,
  type ReportColumnType,
  type ReportData,
  type ReportFigures,
  type ReportPeriod,
  type ReportTableData,
  type ReportTableRow,
  type ReportValue,
  type RichWidget,
  type WidgetChart,
} from '#src/reports/wire.ts';
import { mainColumnId } from '#src/reports/table/columnTypes.ts';
import { percentChange } from '#src/reports/widgets/percentChange.ts';
import type { SectionChoice } from './customisation.ts';
import { formatDateLabel, formatDayRange } from './dateLabels.ts';

/**
 * Doubles as the list of types that can be drawn: a column whose type has no entry here is left
 * out.
 */
const FORMATS: Partial<Record<ReportColumnType, FigureFormat>> = {
  MONEY: 'CURRENCY',
  INTEGER: 'NUMBER',
  PERCENTAGE: 'PERCENTAGE',
};
/** With more bars, their names would no longer be readable. */
const MOST_BARS = 12;
/**
 * A month of days still fits as bars; from 32 points on a calendar chart becomes a line.
 */
const MOST_DAYS_AS_BARS = 31;

/**
 * Works on plain dates without a time or zone, so clock changes can't shift the day.
 */
const later = (day: string, duration: { days?: number; months?: number }) =>
  Temporal.PlainDate.from(day).add(duration).toString();
/**
 * Non-breaking spaces keep a name such as "3 Jan" on one line of the axis.
 */
const asLabel = (text: string) => text.replaceAll(' ', '\u00a0');

/** Rows that follow each other in time: which comes next, and its name on an axis. */
const CALENDARS: Partial<
  Record<ReportColumnType, { next?: (key: string) => string; nameOf: (key: string) => string }>
> = {
  DATE_DAY: { next: (day) => later(day, { days: 1 }), nameOf: (day) => formatDateLabel(day, 'dayMonth') },
  DATE_WEEK: { next: (day) => later(day, { days: 7 }), nameOf: (day) => formatDateLabel(day, 'dayMonth') },
  DATE_YEAR_MONTH: {
    // A day is added so that the month can be reckoned as a date, then cut off again: "2025-12"
    // becomes "2025-12-01", "2026-01-01" and at last "2026-01".
    next: (month) => later(`${month}-01`, { months: 1 }).slice(0, 7),
    nameOf: (month) => formatDateLabel(`${month}-01`, 'monthYear'),
  },
  DATE_QUARTER: { nameOf: (quarter) => quarter },
  DATE_YEAR: { nameOf: (year) => year },
};

/** The columns that can be drawn. If each row is a single record, comparing them says nothing. */
export function drawableColumns({ columns }: ReportTableData): ReportColumn[] {
  const isOfRecords = columns.some(({ type }) => type === 'DATE');
  // The first column names the rows, so it is never drawn, whatever its type.
  return isOfRecords ? [] : columns.slice(1).filter(({ type }) => type in FORMATS);
}

/** Until somebody chooses columns, there is one chart for the main one. */
export function chartChoice(columns: readonly ReportColumn[], choice?: SectionChoice): SectionChoice {
  const ids = columns.map(({ id }) => id);
  // A saved choice counts once it names at least one current column, shown or hidden. Thus hiding
  // all of them is respected, while an empty choice or one with only unknown ids gives way to the
  // default.
  if (choice && ids.some((id) => choice.shownItems.includes(id) || choice.hiddenItems.includes(id)))
    return choice;
  const main = mainColumnId(columns);
  return {
    section: REPORT_CUSTOMISATION_SECTION.CHART,
    shownItems: ids.filter((id) => id === main),
    hiddenItems: ids.filter((id) => id !== main),
  };
}

/** Sorts the rows by time and adds days without any figures. */
function withoutGaps(rows: readonly ReportTableRow[], type: ReportColumnType, period: ReportPeriod | null) {
  // The ids are ISO-like texts of one length within a table, so comparing them as text orders them
  // by time.
  const sorted = rows.toSorted((a, b) => (a.id < b.id ? -1 : 1));
  const { next } = CALENDARS[type]!;
  // Quarters and years have no next step and are only sorted. A table without rows stays empty,
  // even if the period has days.
  if (!next || !sorted.length) return sorted;
  // Days run over the whole period, so rows outside it are dropped. Weeks and months, or days
  // without a period, run from the first row to the last.
  const isOfDays = type === 'DATE_DAY' && period;
  const last = isOfDays ? period.dateTo : sorted.at(-1)!.id;
  const known = new Map(sorted.map((row) => [row.id, row]));
  const all: ReportTableRow[] = [];
  // A step must land exactly on the ids of the rows, as only those are looked up. An added row
  // holds just its id, so its other values are undefined.
  for (let id = isOfDays ? period.dateFrom : sorted[0]!.id; id <= last; id = next(id))
    all.push(known.get(id) ?? { id, values: [id] });
  return all;
}

interface Options {
  /**
   * Must be the very object from the table's columns, with a type that has a figure format.
   */
  column: ReportColumn;
  /** Writes the name of a row. */
  format: (value: ReportValue, type: ReportColumnType) => string;
}

/** A column of a report's table as a widget. Its figures are those of the rows and totals. */
export function chartOf(
  table: ReportTableData,
  { period, comparedPeriod }: Pick<ReportData, 'period' | 'comparedPeriod'>,
  { column, format }: Options,
): RichWidget & { chart: WidgetChart } {
  const index = table.columns.indexOf(column);
  const valueFormat = FORMATS[column.type]!;
  // Null means that there is no figure. A value that is absent, as in an added day, counts as 0
  // for sums, but an average of nothing stays null.
  const figure = (value: ReportValue | undefined): Figure | null =>
    value === null || (value === undefined && column.isAverage)
      ? null
      : { value: value ?? 0, format: valueFormat };
  // More of what is negative, such as refunds, is worse.
  const changeIn = ({ changes, compared }: ReportFigures) =>
    percentChange(changes?.[index], Number(compared?.[index]) < 0);

  const { type: rowType } = table.columns[0]!;
  const calendar = CALENDARS[rowType];
  // Sorts a copy, so the table keeps its order. Amounts may be texts and are compared as numbers,
  // with a missing one as 0.
  const highest = () =>
    table.rows
      .toSorted((a, b) => Number(b.values[index] ?? 0) - Number(a.values[index] ?? 0))
      .slice(0, MOST_BARS);
  const rows = calendar ? withoutGaps(table.rows, rowType, period) : highest();

  // Falsy unless both the totals and the period for comparison are there; this one value decides
  // on the second series throughout.
  const earlier =
    table.totals.compared && comparedPeriod && formatDayRange(comparedPeriod.dateFrom, comparedPeriod.dateTo);
  const present = earlier && period ? formatDayRange(period.dateFrom, period.dateTo) : column.title;
  // A week may begin before the period does. For a period from 4 March, the week of 2 March is
  // then named "4 Mar" on the axis.
  const isCut = (week: string) => rowType === 'DATE_WEEK' && period !== null && week < period.dateFrom;
  const columns = rows.map((row): ChartColumn => {
    const { id, values, compared } = row;
    const name = format(values[0]!, rowType);
    // Calendar rows get a short name on the axis and keep the full one for the tooltip; other rows
    // use the full name for both.
    return {
      name: calendar ? asLabel(calendar.nameOf(period && isCut(id) ? period.dateFrom : id)) : name,
      tooltipLabel: name,
      values: [
        ...(earlier ? [{ name: earlier, value: figure(compared?.[index]) }] : []),
        { name: present, value: figure(values[index]), diff: changeIn(row) },
      ],
    };
  });

  // The description appears only when rows were cut off, such as 12 of 30. The main value comes
  // from the table's totals, so it isn't the sum of the bars drawn.
  return {
    id: `chart-${column.id}`,
    title: column.title,
    description:
      calendar || rows.length === table.rows.length
        ? null
        : __('Top %{count} of %{total}', { count: rows.length, total: table.rows.length }),
    mainValue: {
      value: figure(table.totals.values[index]) ?? { value: 0, format: valueFormat },
      comparison: { diff: changeIn(table.totals), label: earlier || null },
    },
    chart: {
      type: calendar && columns.length > MOST_DAYS_AS_BARS ? 'line' : 'bar',
      series: [
        ...(earlier ? [{ name: earlier, color: 'COLOR2' as const }] : []),
        { name: present, color: 'COLOR1' },
      ],
      columns,
    },
  };
}
