/*
 * Gives time tracking to the employees who have no wage and timesheet settings yet, so settings
 * that exist already are never overwritten. Tracking is switched on in both salons, but only the
 * main one gets wages. The three automatic settings are left to the business.
 */
import type { Filling } from '#sandbox/salons/Filling.ts';
import type { WageSettings } from '#src/team/wire.ts';

const GOES_BY_THE_BUSINESS = {
  autoClockIn: 'DEFAULT',
  autoClockOut: 'DEFAULT',
  autoManageBreaks: 'DEFAULT',
} as const;

const HOURLY: WageSettings = {
  calculationType: 'HOURLY',
  hourlyRate: '12.50',
  overtimeEnabled: false,
  overtimeCalculationType: 'WEEKLY',
  overtimeRateType: 'HOURLY_RATE',
  overtimeHourlyRate: '0.00',
  overtimeMultiplier: 2,
  standardDayInSeconds: 8 * 3600,
  standardWeekInSeconds: 40 * 3600,
};

/** In the main salon, by the place in the team. The others are paid without regard to their hours. */
const WAGES: Record<number, WageSettings> = {
  1: {
    ...HOURLY,
    hourlyRate: '14.00',
    overtimeEnabled: true,
    overtimeCalculationType: 'DAILY',
    overtimeRateType: 'MULTIPLIER',
    overtimeMultiplier: 1.5,
  },
  2: HOURLY,
  4: HOURLY,
  5: { ...HOURLY, hourlyRate: '11.44' },
};

/** Where people clock in. */
export default {
  tables: [],
  salons: ['main', 'busy'],
  fill({ tables, business, salon }) {
    // The place is the zero-based index in employeesOf, so a changed team order moves the wages to
    // other people. Places 0 and 3 have no entry in WAGES and get null.
    for (const [place, { id, wagesAndTimesheets }] of tables.employeesOf(business.id).entries())
      if (!wagesAndTimesheets)
        tables.employees.change(id, {
          wagesAndTimesheets: {
            enabled: true,
            wages: (salon === 'main' && WAGES[place]) || null,
            timesheets: GOES_BY_THE_BUSINESS,
          },
        });
  },
} satisfies Filling;
