/*
 * Decides what an employee may do with a report or folder, known only by its id. accessLevelOf
 * finds one level from ownership, shares or the default, and permissionsFor turns it into
 * yes-or-no rights.
 */
import type { Visit } from '#sandbox/http/Visit.ts';
import { REPORT_ACCESS_LEVEL, type ReportAccessLevel } from '#src/reports/wire.ts';

/** A standard report is open to everybody who may use reports, a custom one to who made it, until it is shared otherwise. */
export function accessLevelOf({ tables, workspace, employee }: Visit, resourceId: string): ReportAccessLevel {
  const custom = tables.customReports.get(resourceId);
  if (employee.roleId === 'owner' || custom?.createdBy === employee.id) return 'owner';
  const shares = tables.reportSharesOf(`${workspace.id} ${resourceId}`);
  // The most specific share wins, not the most generous: one for the employee, then one for the
  // role, then one that names neither. An employee's own viewer share therefore outweighs an
  // editor share for the role.
  const share =
    shares.find(({ employeeId }) => employeeId === employee.id) ??
    shares.find(({ roleId }) => roleId === employee.roleId) ??
    shares.find(({ employeeId, roleId }) => !employeeId && !roleId);
  return share?.level ?? usualLevelOf(tables, resourceId);
}

export const usualLevelOf = ({ customReports }: Visit['tables'], resourceId: string): ReportAccessLevel =>
  customReports.get(resourceId) ? 'blocked' : 'viewer';

export function permissionsFor(visit: Visit, resourceId: string) {
  const rank = REPORT_ACCESS_LEVEL[accessLevelOf(visit, resourceId)];
  return {
    canView: rank >= REPORT_ACCESS_LEVEL.viewer,
    canEdit: rank >= REPORT_ACCESS_LEVEL.editor,
    canManage: rank >= REPORT_ACCESS_LEVEL.manager,
    canBeEdited: Boolean(visit.tables.customReports.get(resourceId)),
  };
}
