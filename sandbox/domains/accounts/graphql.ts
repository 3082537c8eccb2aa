import { grantsOf } from '#sandbox/engines/permissions.ts';
import type { Resolvers } from '#sandbox/graphql/schema.ts';
import type { Role } from '#sandbox/model/people.ts';
import { changesOf } from '#sandbox/socket/changesOf.ts';
import { workspaceOf } from './resources.ts';

export default {
  Query: {
    workspaces: (_, _args, { tables, person }) =>
      tables.employeesOfAccount(person.id).map((employee) => workspaceOf(tables, employee)),

    currentEmployeePermissions: (_, { providerIds }: { providerIds: string[] }, { tables, person }) =>
      tables
        .employeesOfAccount(person.id)
        .filter((employee) => providerIds.includes(employee.businessId))
        .map((employee) => ({ providerId: employee.businessId, ...grantsOf(tables, employee) })),

    provider: (_, _args, { workspace }) => workspace,

    Partners_providerRoles: (_, _args, { tables, workspace }) =>
      tables.roles.where((role) => role.businessId === workspace.id),

    professionalProfileUserProfileMenuOptionVisible: () => true,
  },
  Subscription: {
    providerChanged: (_, _args, visit) => changesOf(visit, 'businesses', () => visit.workspace),
  },
  Partners_ProviderRole: {
    employees: (role: Role, _args, { tables }) =>
      tables
        .employeesOf(role.businessId)
        .filter((employee) => employee.roleId === role.id && !employee.deletedAt),
  },
} satisfies Resolvers;
