import type { Employee } from '#src/core/entities/Employee.ts';

/** The business decides that for each team member. */
export const keepsTimesheets = (employee: Employee | undefined): employee is Employee =>
  Boolean(employee?.compensationAddons?.timesheetsEnabled && employee.locations.length);
