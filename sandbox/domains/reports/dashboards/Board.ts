// What a dashboard's widgets are made with. Every figure comes from the sources of the reports, and a source is worked
// out once for each grouping, however many widgets show it.
import { CALENDARS, type ChosenPeriod, lengthOf } from '#sandbox/domains/reports/figures/periods.ts';
import type { Source } from '#sandbox/domains/reports/figures/Source.ts';
import { type SentFilter, workOut } from '#sandbox/domains/reports/figures/workOut.ts';
import type { Visit } from '#sandbox/http/Visit.ts';
import { nextDay } from '#sandbox/world/wallClock.ts';
import {
  type BreakdownEntry,
  type ChartColorName,
  type ChartColumn,
  type Figure,
  type FigureChange,
  type FigureFormat,
  type ReportColumnType,
  type ReportFigures,
  type ReportPeriod,
  type RichWidget,
  type WidgetChart,
  type WidgetInterlink,
} from '#src/reports/wire.ts';
import type { TableName } from '#src/core/wire.ts';

export interface BoardQuestion {
  period: ChosenPeriod;
  compareTo: string;
  filters: readonly SentFilter[];
}

type Table = ReturnType<typeof workOut>;

const FORMATS: Partial<Record<ReportColumnType, FigureFormat>> = {
  MONEY: 'CURRENCY',
  PERCENTAGE: 'PERCENTAGE',
};

/** How a measure is written, and how its changes are judged. */
interface Reading {
  measure: string;
  /** By default that of the report. */
  format?: FigureFormat;
  isBetterLower?: boolean;
}

export interface Measured<Row> extends Reading {
  of: (visit: Visit) => Source<Row>;
}

interface Titles {
  id: string;
  title: string;
  tooltip?: string;
  interlink?: WidgetInterlink;
}

export const figure = (value: number | string, format: FigureFormat): Figure => ({
  value: String(value),
  format,
});

/** One column for each day up to a month, for each week up to half a year, and otherwise for each month. */
function columnsFor(period: ReportPeriod) {
  const days = lengthOf(period);
  return days <= 31 ? 'day' : days <= 190 ? 'week' : 'month';
}

const PARTS = { day: { day: 'numeric' }, month: { month: 'short' }, year: { year: 'numeric' } } as const;

const NOTHING = { now: null, before: null, change: null, diff: null };

export type Board = ReturnType<typeof openBoard>;

export function openBoard(visit: Visit, { period, compareTo, filters }: BoardQuestion) {
  const { words, workspace } = visit;
  const question = { period, filters, compareTo };
  const changedBy = new Set<TableName>(['reportShares']);
  const axis = columnsFor(period);

  const opened = new Map<unknown, (groupBy: string) => Table>();
  function tableOf<Row>(open: (visit: Visit) => Source<Row>, groupBy: string = axis): Table {
    const known = opened.get(open);
    if (known) return known(groupBy);
    const source = keepingRows(open(visit));
    for (const kind of source.changedBy) changedBy.add(kind);
    const tables = new Map<string, Table>();
    const read = (by: string) => {
      const table = tables.get(by) ?? workOut(visit, source, { ...question, groupBy: by });
      tables.set(by, table);
      return table;
    };
    opened.set(open, read);
    return read(groupBy);
  }

  function valuesIn({ columns }: Table, figures: ReportFigures, { measure, format, isBetterLower }: Reading) {
    const index = columns.findIndex(({ id }) => id === measure);
    const as = format ?? FORMATS[columns[index]!.type] ?? 'NUMBER';
    const written = (value: number | string | null | undefined) =>
      value === null || value === undefined ? null : figure(value, as);
    const change = figures.changes?.[index] ?? null;
    // More of what is negative, such as refunds, is worse.
    const good = isBetterLower || Number(figures.compared?.[index]) < 0 ? -1 : 1;
    return {
      now: written(figures.values[index]),
      before: written(figures.compared?.[index]),
      change,
      diff:
        change === null
          ? null
          : ({
              value: figure(change, 'PERCENTAGE'),
              sentiment: change * good > 0 ? 'POSITIVE' : change ? 'NEGATIVE' : 'NEUTRAL',
            } satisfies FigureChange),
    };
  }

  // Reports name a day before its month in every language.
  function nameOf(day: string, ...parts: (keyof typeof PARTS)[]) {
    const whole = words.day(day, Object.assign({}, ...parts.map((part) => PARTS[part])));
    // Beside a day, Czech would write the month as a number.
    return /\p{L}/u.test(whole) ? whole : parts.map((part) => words.day(day, PARTS[part])).join(' ');
  }

  /** "9 Mar - 12 Mar 2026" */
  function nameOfDays({ dateFrom, dateTo }: ReportPeriod) {
    const last = nameOf(dateTo, 'day', 'month', 'year');
    if (dateFrom === dateTo) return last;
    const isOneYear = dateFrom.slice(0, 4) === dateTo.slice(0, 4);
    return `${isOneYear ? nameOf(dateFrom, 'day', 'month') : nameOf(dateFrom, 'day', 'month', 'year')} - ${last}`;
  }

  const total = <Row>(measured: Measured<Row>) => {
    const table = tableOf(measured.of);
    return { ...valuesIn(table, table.totals, measured), comparedPeriod: table.comparedPeriod };
  };

  /** A widget of one figure. Without shifts there is no occupancy, not one of 0. */
  function stat<Row>(titles: Titles, measured: Measured<Row>) {
    const { now, diff, comparedPeriod } = total(measured);
    return widget(titles, {
      mainValue: {
        value: now ?? figure('–', 'NUMBER'),
        comparison: comparedPeriod && {
          diff,
          label: words.say('vs $1', nameOfDays(comparedPeriod)),
        },
      },
    });
  }

  const widget = ({ title, tooltip, ...titles }: Titles, more: Partial<RichWidget>): RichWidget => ({
    tooltip: tooltip ? words.say(tooltip) : null,
    description: null,
    interlink: null,
    mainValue: null,
    chart: null,
    breakdown: null,
    ...titles,
    ...more,
    title: words.say(title),
  });

  /** The days, weeks or months of the period; of a long one from the first that has anything. */
  function keysIn(rows: Table['rows']) {
    const { keyOf } = CALENDARS[axis]!;
    const keys = new Set<string>();
    for (let day = period.dateFrom; day <= period.dateTo; day = nextDay(day))
      keys.add(keyOf(day, workspace.weekStart));
    const all = [...keys];
    const first = Math.max(
      0,
      all.findIndex((key) => rows.some(({ id }) => id === key)),
    );
    return lengthOf(period) > 366 ? all.slice(first) : all;
  }

  /** A figure's values over the period. */
  function stepsOf<Row>(measured: Measured<Row>) {
    const table = tableOf(measured.of);
    const rows = new Map(table.rows.map((row) => [row.id, row]));
    return keysIn(table.rows).map((key) => {
      const row = rows.get(key);
      return { key, ...(row ? valuesIn(table, row, measured) : NOTHING) };
    });
  }

  /** A figure over the period as a chart, with the earlier period if there is one. */
  function overTime<Row>(measured: Measured<Row>): WidgetChart {
    const steps = stepsOf(measured);
    const { comparedPeriod } = tableOf(measured.of);
    const present = nameOfDays(period);
    const earlier = comparedPeriod && nameOfDays(comparedPeriod);
    const isWeekdays = axis === 'day' && steps.length <= 7;
    const columns = steps.map(({ key, now, before, diff }): ChartColumn => {
      const name = axis === 'month' ? nameOf(key, 'month', 'year') : nameOf(key, 'day', 'month');
      return {
        name: (isWeekdays ? words.day(key, { weekday: 'short' }) : name).replaceAll(' ', '\u00a0'),
        tooltipLabel: name,
        total: null,
        values: [
          ...(earlier ? [{ name: earlier, value: before, diff: null }] : []),
          { name: present, value: now, diff },
        ],
      };
    });
    return {
      type: steps.length > 14 ? 'line' : 'bar',
      series: [
        ...(earlier ? [{ name: earlier, color: 'COLOR2' as const }] : []),
        { name: present, color: 'COLOR1' },
      ],
      columns,
    };
  }

  interface Part extends Required<Pick<BreakdownEntry, 'label' | 'mainValue' | 'diff'>> {
    /** The key of its row in the report. */
    key: string;
    /** In per cent; null where there was nothing before. */
    change: number | null;
    /** Its share of the total. */
    share: Figure | null;
  }

  /** What a figure is made of, the largest first. */
  function partsOf<Row>(measured: Measured<Row>, groupBy: string): Part[] {
    const table = tableOf(measured.of, groupBy);
    const parts = table.rows.map((row) => ({ row, ...valuesIn(table, row, measured) }));
    const sizeOf = ({ now }: (typeof parts)[0]) => Number(now?.value ?? 0);
    const whole = parts.reduce((sum, part) => sum + sizeOf(part), 0);
    return parts
      .toSorted((a, b) => sizeOf(b) - sizeOf(a))
      .map((part) => ({
        key: part.row.id,
        label: String(part.row.values[0] ?? ''),
        mainValue: part.now,
        diff: part.diff,
        change: part.change,
        share: whole > 0 ? figure((sizeOf(part) / whole) * 100, 'PERCENTAGE') : null,
      }));
  }

  /** A pie has a single column, and a series for each of its parts. */
  const pieOf = (parts: readonly Part[], colors: readonly ChartColorName[]): WidgetChart => ({
    type: 'pie',
    series: parts.map(({ label }, index) => ({ name: label, color: colors[index % colors.length]! })),
    columns: [
      {
        name: nameOfDays(period),
        tooltipLabel: null,
        total: null,
        values: parts.map(({ label, mainValue }) => ({ name: label, value: mainValue, diff: null })),
      },
    ],
  });

  const entry = (given: BreakdownEntry): BreakdownEntry => ({
    icon: null,
    value: null,
    mainValue: null,
    supportingValue: null,
    diff: null,
    ...given,
  });

  /** Links to a report with the same days and filters, so that it shows the same total. */
  const reportLink = (id: string, more: Record<string, string> = {}): WidgetInterlink => ({
    target: 'REPORT',
    id,
    params: Object.entries({
      ...period,
      shortcut: period.shortcut ?? 'custom',
      ...Object.fromEntries(
        filters.map((filter) => [
          filter.id,
          filter.exclusionValue ? `!${filter.exclusionValue}` : (filter.value ?? ''),
        ]),
      ),
      ...more,
    }).map(([key, value]) => ({ key, value })),
  });

  return {
    visit,
    period,
    question,
    changedBy,
    total,
    stat,
    widget,
    stepsOf,
    overTime,
    partsOf,
    pieOf,
    entry,
    reportLink,
  };
}

/** The groupings of a source go through the same records. */
function keepingRows<Row>(source: Source<Row>): Source<Row> {
  const known = new Map<string, readonly Row[]>();
  return {
    ...source,
    rows(period) {
      const key = JSON.stringify(period);
      const rows = known.get(key) ?? source.rows(period);
      known.set(key, rows);
      return rows;
    },
  };
}
