/*
 * Answers `dealAgreements` with just a start cursor, which is null when the business has none.
 */
import type { Resolvers } from '#sandbox/graphql/schema.ts';

export default {
  Query: {
    dealAgreements: (_, _args, { tables, workspace }) => ({
      pageInfo: { startCursor: tables.dealAgreementsOf(workspace.id)[0]?.id ?? null },
    }),
  },
} satisfies Resolvers;
