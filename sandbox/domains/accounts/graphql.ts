/*
 * Answers two queries from the places of a visit, once as workspaces and once as permissions.
 */
import { grantsOf } from '#sandbox/engines/access/permissions.ts';
import type { Resolvers } from '#sandbox/graphql/schema.ts';
import { placesOf, workspaceOf } from './resources.ts';

export default {
  Query: {
    workspaces: (_, _args, visit) => placesOf(visit).map((employee) => workspaceOf(visit.tables, employee)),

    // Ids outside the visitor's places are dropped without an error, so fewer entries than
    // providerIds may come back.
    currentEmployeePermissions: (_, { providerIds }: { providerIds: string[] }, visit) =>
      placesOf(visit)
        .filter((employee) => !employee.deletedAt && providerIds.includes(employee.businessId))
        .map((employee) => ({ providerId: employee.businessId, ...grantsOf(visit.tables, employee) })),
  },
} satisfies Resolvers;
