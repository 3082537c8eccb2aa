// How often something repeats, and what a change to it should lead to.
import { addDays } from '#sandbox/laws/numbers.ts';
import type { Random } from '#sandbox/world/Random.ts';

declare module '#sandbox/laws/Step.ts' {
  interface Step {
    /** The visits of a series after a change. */
    series?: Outcome;
    blockedTimes?: Outcome;
  }
}

/** What should be in the calendar now and what is, a line for each. */
export interface Outcome {
  should: readonly string[];
  is: readonly string[];
  about: string;
}

const UNITS = { DAILY: 'days', WEEKLY: 'weeks', MONTHLY: 'months' } as const;
export const FREQUENCIES = Object.keys(UNITS) as (keyof typeof UNITS)[];
export const REACHES = ['on_date', 'future', 'all'] as const;

export interface Pace {
  intervalBase: keyof typeof UNITS;
  intervalMultiplier: number;
}

/** Each day is counted from the first one: after a shorter month, the 31st comes back. */
export function daysOf(
  first: string,
  { intervalBase, intervalMultiplier }: Pace,
  { occurrences, endsAt }: { occurrences?: number | null; endsAt?: string | null },
) {
  const days: string[] = [];
  for (let place = 0; place !== occurrences; place++) {
    const steps = { [UNITS[intervalBase]]: place * intervalMultiplier };
    const date = Temporal.PlainDate.from(first).add(steps).toString();
    if (endsAt && date > endsAt) break;
    days.push(date);
  }
  return days;
}

/** Up to two days later, or one earlier. What repeats monthly stays within its month: where is the 31st a day later? */
export function moveBy({ chance, below }: Random, date: string, frequency: string | undefined) {
  const { day } = Temporal.PlainDate.from(date);
  const canMove = frequency !== 'MONTHLY' || (day > 1 && day <= 26);
  return canMove && chance(0.5) ? below(4) - 1 : 0;
}

/** The days from one to another, both included. */
export const daysBetween = (from: string, to: string) =>
  Array.from({ length: Temporal.PlainDate.from(from).until(to).days + 1 }, (_, place) =>
    addDays(from, place),
  );
