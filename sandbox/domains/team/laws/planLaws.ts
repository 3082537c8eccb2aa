// Everybody is planned as was said, and only while they work here.
import type { Laws } from '#sandbox/laws/Field.ts';
import { addDays } from '#sandbox/laws/numbers.ts';
import type { Salon } from '#sandbox/laws/Salon.ts';
import { mondayOf } from './crew.ts';
import type { Sheets } from './hourLaws.ts';
import type { Day } from './roster.ts';
import type { Plan, Shift } from './staff.ts';

/**
 * Temporal counts Monday as 1 and Sunday as 7; the remainder turns Sunday into 0, which is how the
 * days in a plan's weeks are indexed.
 */
const weekdayOf = (date: string) => Temporal.PlainDate.from(date).dayOfWeek % 7;

/** What a plan says of one of its days. */
function shiftsIn({ from, weeks = [], day }: Plan, date: string): Shift[] {
  // Shifts given for a day itself win over the repeating weeks.
  if (day) return day;
  // Weeks are counted from the Monday of the first week, so they turn on Mondays even if the plan
  // starts on a Wednesday. Twelve days after that Wednesday, 14 days have passed since its Monday:
  // 2 weeks, and 2 % 2 = 0 is the first week again. Without a day, the plan needs at least one
  // week.
  const passed = Math.floor(Temporal.PlainDate.from(mondayOf(from)).until(date).days / 7);
  return weeks[passed % weeks.length]![weekdayOf(date)]!;
}

export function planLaws(
  { tables, known, nameOf }: Salon,
  { sheetsOf }: Sheets,
): NonNullable<Laws<unknown, object, Day>['evenings']> {
  return {
    *'nobody is planned or clocked in before the first day or after the last one'({ date, roster }) {
      // As text, every date lies between '' and '9', so a missing first or last day excludes
      // nothing.
      for (const [id, { from = '', until = '9', hasGap }] of known.staff) {
        const isOutside = (day: string) => day < from || day > until;
        const when = (day: string) => (day < from ? 'before' : 'after');
        const planned = [...roster.keys()]
          .map((key) => key.split(' ') as [id: string, day: string])
          .find(([who, day]) => who === id && isOutside(day))?.[1];
        if (planned) yield [`planned ${when(planned)}`, `${nameOf(id)} ${planned}`];
        // Only sheets whose first activity has a null employeeId count, not those that a person
        // began.
        const isClockedIn = sheetsOf(id).some(
          (sheet) => sheet.date === date && sheet.activity[0]?.employeeId === null,
        );
        if (!hasGap && isOutside(date) && isClockedIn)
          yield [`clocked in ${when(date)}`, `${nameOf(id)} ${date}`];
      }
    },
    *'everybody is planned as was last said'({ date, roster }) {
      for (const [id, { from = '', until = '9', plans, hasMoved }] of known.staff) {
        const { deletedAt, locationIds } = tables.employees.need(id);
        if (!plans || hasMoved || deletedAt) continue;
        const days = Array.from({ length: 15 }, (_, count) => addDays(date, count)).filter(
          (day) => day >= from && day <= until,
        );
        for (const place of locationIds)
          for (const day of days) {
            // Later plans override earlier ones for the same place and day. Where none applies, no
            // shifts are expected.
            const plan = plans.findLast(
              (one) => one.place === place && one.from <= day && (!one.to || day <= one.to),
            );
            // Comparing the text means that the order of shifts and of their fields matters, too.
            const said = JSON.stringify(plan ? shiftsIn(plan, day) : []);
            const shown = JSON.stringify(roster.get(`${id} ${day} ${place}`) ?? []);
            if (said === shown) continue;
            yield ['the calendar', `${nameOf(id)} ${day}: said ${said}, shown ${shown}`];
            // One difference per place is enough; the days after it would mostly repeat it.
            break;
          }
      }
    },
  };
}
