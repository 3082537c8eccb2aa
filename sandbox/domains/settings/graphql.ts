import type { Resolvers } from '#sandbox/graphql/schema.ts';

export default {
  Query: {
    accountConfiguration: (_, _args, { tables, workspace: { id } }) => {
      const status = tables.sellingSettings.need(id).eInvoicingStatus;
      return { id, eInvoicingConfiguration: status ? { configurationIntegrationStatus: status } : null };
    },
    dealAgreements: (_, _args, { tables, workspace }) => ({
      pageInfo: { startCursor: tables.dealAgreementsOf(workspace.id)[0]?.id ?? null },
    }),
  },
} satisfies Resolvers;
