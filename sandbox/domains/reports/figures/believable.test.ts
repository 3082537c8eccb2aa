import { expect, test } from 'vitest';
import { Visit } from '#sandbox/http/Visit.ts';
import { worldNamed } from '#sandbox/world/World.ts';
import { getDateRangePreset } from '#src/core/dates/dateRangePresets.ts';
import { COMPARE_TO } from '#src/reports/wire.ts';
import { answerReport } from './answerReport.ts';
import { DEFINITIONS } from './definitions.ts';

const PRESETS = ['yesterday', 'last_7_days', 'last_month', 'month_to_date'];

test.each(['2026-05-01', '2026-05-31'])(
  'on %s, every report compares its totals in a way that a salon would believe',
  (day) => {
    const world = worldNamed(`believable ${day}`);
    world.clock.set(Temporal.Instant.from(`${day}T13:00:00Z`));
    const visit = new Visit(`/?sandbox-world=${encodeURIComponent(world.name)}`, {});
    const today = Temporal.PlainDate.from(day);
    const jumps = PRESETS.flatMap((shortcut) => {
      const { startDate, endDate } = getDateRangePreset(shortcut).range!({ today, firstDayOfWeek: 1 });
      const days = { dateFrom: startDate.toString(), dateTo: endDate.toString(), shortcut };
      const dateRange = { ...days, compareTo: COMPARE_TO.PREVIOUS_PERIOD };
      return Object.keys(DEFINITIONS).flatMap((id) =>
        answerReport(visit, { id, dateRange })
          .workOut()
          .tables.flatMap(({ title, columns, totals }) =>
            columns.flatMap((column, index) => {
              const change = totals.changes?.[index] ?? 0;
              return Math.abs(change) > 120 ? `${shortcut}: ${id}, ${title}, ${column.title} ${change}` : [];
            }),
          ),
      );
    });
    expect(jumps).toEqual([]);
  },
  120_000,
);
