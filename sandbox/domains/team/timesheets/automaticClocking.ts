import type { Employee } from '#sandbox/model/people.ts';
import type { Tables } from '#sandbox/world/tables.ts';

const AUTOMATIC = ['autoClockIn', 'autoClockOut', 'autoManageBreaks'] as const;

export type AutomaticSetting = (typeof AUTOMATIC)[number];

/**
 * What happens automatically for a person. What their own settings leave open goes by the business's. Nobody is clocked
 * in whose hours aren't kept track of: a first wage would pay for them.
 */
export function automaticFor(tables: Tables, employee: Employee): AutomaticSetting[] {
  const { businessId, deletedAt, wagesAndTimesheets } = employee;
  if (deletedAt) return [];
  const ofBusiness = tables.timesheetSettings.get(businessId);
  const { enabled: isTracked, timesheets: own } = wagesAndTimesheets ?? {};
  return AUTOMATIC.filter(
    (name) =>
      (isTracked || name !== 'autoClockIn') &&
      (own?.[name] === 'ENABLED' || (own?.[name] !== 'DISABLED' && ofBusiness?.[name])),
  );
}
