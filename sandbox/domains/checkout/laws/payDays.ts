// Two people have hourly wages, and all are paid once a week.
import type { Action } from '#sandbox/laws/Field.ts';
import { addDays } from '#sandbox/laws/numbers.ts';
import type { Salon } from '#sandbox/laws/Salon.ts';
import { MAIN, type Till } from './till.ts';

/**
 * Adds a field to the shared Known, as till.ts does with prices. It is optional, so whoever reads
 * it must allow for wages that were never set up.
 */
declare module '#sandbox/laws/Step.ts' {
  interface Known {
    /** Who has hourly wages, and on which days they work. */
    hourly?: { saturdays: string; weekdays: string };
  }
}

/**
 * Counts from 1 for Monday to 7 for Sunday, so 6 is Saturday and Sunday falls through every case
 * below.
 */
const weekdayOf = (date: string) => Temporal.PlainDate.from(date).dayOfWeek;

export async function hireForWages({ known, send }: Salon) {
  const hire = async (firstName: string, hourlyRate: string): Promise<string> => {
    const wages = {
      calculationType: 'HOURLY',
      hourlyRate,
      overtimeEnabled: false,
      overtimeHourlyRate: '0.00',
    };
    const attributes = {
      firstName,
      locationIds: [MAIN],
      serviceIds: [],
      wagesAndTimesheets: { enabled: true, timesheets: {}, wages },
    };
    return (await send('POST', '/api/v2/employees', attributes)).data.id;
  };
  // The two are hired one after the other, and known.hourly is set only once both have an id.
  known.hourly = { saturdays: await hire('Ann', '10.00'), weekdays: await hire('Ben', '15.00') };
}

export function payDaysAt({ salon, random: { below, chance }, desk }: Till): Record<string, Action> {
  const { known, today, mutate } = salon;
  /** Days whose hours were forgotten, and when somebody remembers them. */
  const forgotten: { date: string; due: string }[] = [];
  const enterHours = (employeeId: string, date: string) =>
    mutate('createTimesheet', {
      employeeId,
      locationId: MAIN,
      clockIn: { date, time: '09:00:00' },
      clockOut: { date, time: '17:00:00' },
    });

  return {
    async 'hours are entered'() {
      if (!known.hourly) return;
      const { saturdays, weekdays } = known.hourly;
      const date = today();
      const weekday = weekdayOf(date);
      if (weekday === 6) await enterHours(saturdays, date);
      // Forgotten hours wait at least two days. With a draw of 3, those of a Monday are due on
      // Saturday.
      if (weekday < 6 && chance(0.15)) forgotten.push({ date, due: addDays(date, 2 + below(5)) });
      else if (weekday < 6) await enterHours(weekdays, date);
      // Entries stay in the list and match on one exact day, so this must run once each day: a
      // second run would enter the hours twice, a skipped one would lose them. The timesheet keeps
      // the day of the work.
      for (const one of forgotten.filter(({ due }) => due === date)) await enterHours(weekdays, one.date);
      return { did: 'hours are entered' };
    },
    'pay day': desk.payTheWeek,
  };
}
