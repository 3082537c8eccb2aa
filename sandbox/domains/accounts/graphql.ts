import { grantsOf } from '#sandbox/engines/permissions.ts';
import type { Resolvers } from '#sandbox/graphql/schema.ts';
import type { Role } from '#sandbox/model/people.ts';
import { placesOf, workspaceOf } from './resources.ts';

export default {
  Query: {
    workspaces: (_, _args, visit) => placesOf(visit).map((employee) => workspaceOf(visit.tables, employee)),

    currentEmployeePermissions: (_, { providerIds }: { providerIds: string[] }, visit) =>
      placesOf(visit)
        .filter((employee) => !employee.deletedAt && providerIds.includes(employee.businessId))
        .map((employee) => ({ providerId: employee.businessId, ...grantsOf(visit.tables, employee) })),

    Partners_providerRoles: (_, _args, { tables, workspace, demand }) => {
      demand('EMPLOYEES', 'PERMISSIONS');
      return tables.roles.where((role) => role.businessId === workspace.id);
    },
  },
  Partners_ProviderRole: {
    employees: (role: Role, _args, { tables }) =>
      tables
        .employeesOf(role.businessId)
        .filter((employee) => employee.roleId === role.id && !employee.deletedAt),
  },
} satisfies Resolvers;
