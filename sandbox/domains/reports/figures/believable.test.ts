import { expect, test } from 'vitest';
import { Visit } from '#sandbox/http/Visit.ts';
import { worldNamed } from '#sandbox/world/World.ts';
import { getDateRangePreset } from '#src/core/dates/dateRangePresets.ts';
import { COMPARE_TO } from '#src/reports/wire.ts';
import { answerReport } from './answerReport.ts';
import { DEFINITIONS } from './definitions.ts';

const PRESETS = ['yesterday', 'week_to_date', 'last_7_days', 'last_month', 'month_to_date'];
const BY_CHANNEL = ['sales_summary', 'appointments'];

test.each(['2026-05-01', '2026-05-31'])(
  'on %s, every report compares its totals, and how clients booked, in a way that a salon would believe',
  (day) => {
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
          tablesOf(id).map(({ title, columns, totals }) => ({ name: `${id}, ${title}`, columns, ...totals })),
        ),
        ...BY_CHANNEL.flatMap((id) =>
          tablesOf(id, 'channel').flatMap(({ columns, rows }) =>
            rows.map((row) => ({ name: `${id}, ${String(row.values[0])}`, columns, ...row })),
          ),
        ),
      ];
      return figures.flatMap(({ name, columns, changes }) =>
        columns.flatMap((column, index) => {
          const change = changes?.[index] ?? 0;
          return Math.abs(change) > 120 ? `${shortcut}: ${name}, ${column.title} ${change}` : [];
        }),
      );
    });
    expect(jumps).toEqual([]);
  },
  120_000,
);
