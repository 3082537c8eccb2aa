import type { Employee } from '#src/core/entities/Employee.ts';

/** The business decides for each team member whether they keep timesheets. */
export const keepsTimesheets = (employee: Employee | undefined): employee is Employee =>
  Boolean(employee?.compensationAddons?.timesheetsEnabled && employee.locations.length);
