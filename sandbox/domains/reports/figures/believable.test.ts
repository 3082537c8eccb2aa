/*
 * Works out every standard report on two fixed days and compares it with the period before. The
 * test collects each change that is too large, with its preset, report and column, and expects to
 * find none. A failure therefore lists all jumps at once.
 */
import { expect, test } from 'vitest';
import { Visit } from '#sandbox/http/Visit.ts';
import { worldNamed } from '#sandbox/world/World.ts';
import { getDateRangePreset } from '#src/core/dates/dateRangePresets.ts';
import { COMPARE_TO } from '#src/reports/wire.ts';
import { answerReport } from './answerReport.ts';
import { DEFINITIONS } from './definitions.ts';

const PRESETS = ['yesterday', 'week_to_date', 'last_7_days', 'last_month', 'month_to_date'];
/** The reports whose rows are looked at, too. */
const ROWS_OF = [['sales_summary', 'channel'], ['appointments', 'channel'], ['finance_summary']] as const;

// The first and the last day of a month: month to date is a single day on one and the whole month
// on the other.
test.each(['2026-05-01', '2026-05-31'])(
  'on %s, every report compares its figures in a way that a salon would believe',
  (day) => {
    // The name contains the day, so each case sets the clock of its own world.
    const world = worldNamed(`believable ${day}`);
    world.clock.set(Temporal.Instant.from(`${day}T13:00:00Z`));
    const visit = new Visit(`/?sandbox-world=${encodeURIComponent(world.name)}`, {});
    const today = Temporal.PlainDate.from(day);
    const jumps = PRESETS.flatMap((shortcut) => {
      const { startDate, endDate } = getDateRangePreset(shortcut).range!({ today, firstDayOfWeek: 1 });
      const days = { dateFrom: startDate.toString(), dateTo: endDate.toString(), shortcut };
      const dateRange = { ...days, compareTo: COMPARE_TO.PREVIOUS_PERIOD };
      const tablesOf = (id: string, groupBy?: string) =>
        answerReport(visit, { id, dateRange, groupBy }).workOut().tables;
      const figures = [
        ...Object.keys(DEFINITIONS).flatMap((id) =>
          tablesOf(id).map(({ title, columns, totals }) => ({
            name: `${id}, ${title}`,
            columns,
            most: 120,
            ...totals,
          })),
        ),
        ...ROWS_OF.flatMap(([id, groupBy]) =>
          tablesOf(id, groupBy).flatMap(({ columns, rows }) =>
            rows.map((row) => ({ name: `${id}, ${String(row.values[0])}`, columns, most: 150, ...row })),
          ),
        ),
      ];
      // Totals may change by up to 120 per cent, single rows by 150, as smaller figures vary more.
      return figures.flatMap(({ name, columns, most, changes }) =>
        columns.flatMap((column, index) => {
          // A change that `changeOf` withholds is null and counts as none.
          const change = changes?.[index] ?? 0;
          return Math.abs(change) > most ? `${shortcut}: ${name}, ${column.title} ${change}` : [];
        }),
      );
    });
    expect(jumps).toEqual([]);
  },
  120_000,
);
