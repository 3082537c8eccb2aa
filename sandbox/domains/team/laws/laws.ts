// People at work and their pay.
import { lawsOf } from '#sandbox/laws/Field.ts';
import { addDays, cents, differences, pounds, tally } from '#sandbox/laws/numbers.ts';
import { SALON } from '#sandbox/laws/requests.ts';
import type { Salon } from '#sandbox/laws/Salon.ts';
import { earningsOf } from './earnings.ts';
import { hourLaws, sheetsFrom } from './hourLaws.ts';
import { payLaws } from './payLaws.ts';
import { planLaws } from './planLaws.ts';
import { readRoster } from './roster.ts';

/**
 * The earnings and sheets are made once and handed to both the checks after a step and the evening
 * laws, so all of them judge by the same readings of the tables.
 */
export function laws(salon: Salon) {
  const { tables, today, nameOf } = salon;
  const earnings = earningsOf(salon);
  const sheets = sheetsFrom(salon);

  return lawsOf({
    /** What each has earned on which day, by kind. */
    look: () =>
      tally(
        [...earnings.soldLines(), ...earnings.hourLines().filter(earnings.isSince)].map(
          ({ employeeId, date, type, amount }) => [`${employeeId} ${date} ${type}`, cents(amount)] as const,
        ),
      ),
    always: {
      // A step may bring its own rule for whose pay it can alter. Without one, only passing time
      // may do so, and only from yesterday on.
      *'what was earned on a day that is over stays'({ step, before, after }) {
        // Last night, the clock may have ended somebody's day.
        const mayChange =
          step.mayChangePay ??
          ((_: string, date: string) => step.did === 'time passes' && date >= addDays(today(), -1));
        for (const { key } of differences(before, after)) {
          // This undoes the key built in look, so none of its three parts may contain a space.
          const [id, date, type] = key.split(' ') as [string, string, string];
          const [was, is] = [before.get(key) ?? 0, after.get(key) ?? 0];
          // Dates are compared as text, which works as the year comes first. Today's earnings are
          // still open and never told. A kind that is new or gone counts as 0 on the side where it
          // is missing.
          if (date < today() && !mayChange(id, date))
            yield [`${step.did}: ${type}`, `${nameOf(id)} ${date} ${pounds(was)} -> ${pounds(is)}`];
        }
      },
      *'nobody is at work twice at a time'({ step }) {
        for (const { id } of tables.employeesOf(SALON))
          if (sheets.isTwiceAtWork(id)) yield [step.did, nameOf(id)];
      },
      // The step itself carries the refusal, if there was one, and the law only passes it on.
      *'whoever moves can be planned where they work now'({ step }) {
        if (step.refusal) yield [step.did, step.refusal];
      },
    },
    readDay: (date) => readRoster(salon, date),
    evenings: {
      ...payLaws(salon, earnings, sheets),
      ...planLaws(salon, sheets),
      ...hourLaws(salon, earnings, sheets),
    },
  });
}
