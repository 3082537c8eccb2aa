// The weeks in which overtime is counted. They begin on the business's first day of the week.
import type { Business } from '#sandbox/model/business.ts';
import { PAY_RUN_WEEK_DAYS } from '#src/team/wire.ts';
import { periodAt, type PayRhythm, startOfChange } from './payPeriods.ts';

type Weeks = Pick<Business, 'weekStart' | 'weekStarts'>;

const rhythmOf = ({ from, weekStart }: NonNullable<Business['weekStarts']>[number]): PayRhythm => ({
  validFrom: from,
  periodFrequency: 'WEEKLY',
  periodStartWeekDay: PAY_RUN_WEEK_DAYS[weekStart]!,
  periodStartMonthDay: null,
});

const startsOf = ({ weekStart, weekStarts }: Weeks) => weekStarts ?? [{ from: null, weekStart }];

export const firstOfOvertimeWeek = (business: Weeks, date: string) =>
  periodAt(startsOf(business).map(rhythmOf), date).startDate;

/** A week that has begun keeps its days. */
export function withWeekStart(business: Weeks, weekStart: number, today: string): Weeks {
  const begun = startsOf(business).filter(({ from }) => !from || from <= today);
  if (begun.at(-1)!.weekStart === weekStart) return { weekStart, weekStarts: begun };
  const from = startOfChange(begun.map(rhythmOf), rhythmOf({ from: null, weekStart }), today);
  return { weekStart, weekStarts: [...begun, { from, weekStart }] };
}
