/*
 * Tells who has access to a report, dashboard or folder, and changes it. Both resolvers demand
 * `ACCESS_REPORTS` and then ask `permissionsFor` about the one resource: `canView` for reading,
 * `canManage` for changing. Owners are worked out on each reading and not taken from the stored
 * shares, and `shareResource` answers with the same list that `getSharedWith` would give.
 */
import { permissionsFor, usualLevelOf } from '#sandbox/domains/reports/access.ts';
import { isDashboard } from '#sandbox/domains/reports/dashboards/dashboards.ts';
import { openReport } from '#sandbox/domains/reports/figures/answerReport.ts';
import type { ReportShare } from '#sandbox/domains/reports/model.ts';
import type { Resolvers } from '#sandbox/graphql/schema.ts';
import { Refusal } from '#sandbox/http/answers.ts';
import type { Visit } from '#sandbox/http/Visit.ts';
import { REPORT_ACCESS_LEVEL, type ReportAccessLevel } from '#src/reports/wire.ts';

/**
 * Without an employee and a role, the change is about everyone. Without a level, it takes the
 * share away.
 */
interface Change {
  employeeId?: string | null;
  roleId?: string | null;
  level?: string | null;
}

const isGiven = (level: string): level is ReportAccessLevel =>
  level !== 'owner' && Object.hasOwn(REPORT_ACCESS_LEVEL, level);

/** The people who always own it, whatever the shares say. */
function ownersOf({ tables, workspace }: Visit, resourceId: string) {
  // Undefined when the resource isn't a custom report; then only employees with the role 'owner'
  // are left.
  const maker = tables.customReports.get(resourceId)?.createdBy;
  return tables.employeesOf(workspace.id).filter(({ id, roleId }) => roleId === 'owner' || id === maker);
}

function sharesOf(visit: Visit, resourceId: string) {
  const { tables, workspace } = visit;
  const shares = tables.reportSharesOf(`${workspace.id} ${resourceId}`);
  const isForAll = ({ employeeId, roleId }: ReportShare) => !employeeId && !roleId;
  const nobody = { employeeId: null, roleId: null };
  // The entry for everyone comes first, then the owners, then the other shares. If no share for
  // everyone is stored, the usual level stands in under a made-up id, so that first entry is there
  // even when nothing has been shared.
  return [
    shares.find(isForAll) ?? {
      id: `usual ${resourceId}`,
      ...nobody,
      level: usualLevelOf(tables, resourceId),
    },
    ...ownersOf(visit, resourceId).map(({ id }) => ({
      ...nobody,
      id: `owner ${id}`,
      employeeId: id,
      level: 'owner',
    })),
    ...shares.filter((share) => !isForAll(share)),
  ];
}

export default {
  Query: {
    getSharedWith(_, { resourceId }: { resourceId: string }, visit) {
      visit.demand('ACCESS_REPORTS');
      // Somebody who can't view the resource gets an empty list here, not a refusal.
      return permissionsFor(visit, resourceId).canView ? sharesOf(visit, resourceId) : [];
    },
  },

  Mutation: {
    shareResource(_, { resourceId, changes }: { resourceId: string; changes: Change[] }, visit) {
      const { tables, workspace, own } = visit;
      visit.demand('ACCESS_REPORTS');
      if (!tables.reportFolders.get(resourceId) && !isDashboard(resourceId)) openReport(visit, resourceId);
      if (!permissionsFor(visit, resourceId).canManage) throw new Refusal(403, 'You can’t share this.');
      const owners = ownersOf(visit, resourceId).map(({ id }) => id);
      // All are checked before the first is changed.
      const checked = changes.map(({ employeeId = null, roleId = null, level = null }) => {
        if (employeeId) own(tables.employees, employeeId);
        if (roleId) own(tables.roles, roleId);
        // Refuses a change that names both a person and a role, one that touches an owner, and a
        // level that can't be given, 'owner' among them. A null level passes, because it means
        // removal.
        if ((employeeId && (roleId || owners.includes(employeeId))) || (level !== null && !isGiven(level)))
          throw new Refusal(422, 'You can’t give anyone this kind of access.');
        return { employeeId, roleId, level };
      });
      for (const { employeeId, roleId, level } of checked) {
        // Absent ids were turned into null above, so this strict comparison also finds the share
        // for everyone. The old share goes before a new one is added, which keeps a change of
        // level from leaving two shares for the same person or role.
        const share = tables
          .reportSharesOf(`${workspace.id} ${resourceId}`)
          .find((one) => one.employeeId === employeeId && one.roleId === roleId);
        if (share) tables.reportShares.remove(share.id);
        if (level === null) continue;
        const id = tables.reportShares.newId(workspace.id);
        tables.reportShares.add({
          id,
          businessId: workspace.id,
          resourceId,
          employeeId,
          roleId,
          level: level as ReportAccessLevel,
        });
      }
      return sharesOf(visit, resourceId);
    },
  },
} satisfies Resolvers;
