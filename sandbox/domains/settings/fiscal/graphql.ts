import type { Resolvers } from '#sandbox/graphql/schema.ts';

export default {
  Query: {
    nf525FiscalEntities: (_, _args, { tables, workspace }) =>
      tables
        .locationsOf(workspace.id)
        .filter(({ deletedAt }) => !deletedAt && workspace.countryCode === 'FR')
        .map(({ id }) => ({
          locationId: id,
          activatedAt: tables.locationSelling.get(id)?.fiscalActivatedAt ?? null,
        })),
  },
} satisfies Resolvers;
