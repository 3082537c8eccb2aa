import type { Filling } from '#sandbox/salons/Filling.ts';

const GOES_BY_THE_BUSINESS = {
  autoClockIn: 'DEFAULT',
  autoClockOut: 'DEFAULT',
  autoManageBreaks: 'DEFAULT',
} as const;

/** Where people clock in. */
export default {
  tables: [],
  salons: ['main', 'busy'],
  fill({ tables, business }) {
    for (const { id, wagesAndTimesheets } of tables.employeesOf(business.id))
      if (!wagesAndTimesheets)
        tables.employees.change(id, {
          wagesAndTimesheets: { enabled: true, wages: null, timesheets: GOES_BY_THE_BUSINESS },
        });
  },
} satisfies Filling;
