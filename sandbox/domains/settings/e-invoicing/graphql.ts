/*
 * Answers the GraphQL queries about e-invoicing and starts a connection. A salon without a
 * connection row gets a null configuration and can't connect. Connecting doesn't wait for the tax
 * office: it returns the configuration as it is right after the try, and the outcome shows in a
 * later query.
 */
import { connection, type Paging } from '#sandbox/graphql/connection.ts';
import type { Resolvers } from '#sandbox/graphql/schema.ts';
import { Refusal } from '#sandbox/http/answers.ts';
import type { Visit } from '#sandbox/http/Visit.ts';
import { type ActivityFilter, activityOf } from './activity.ts';
import { connect, pendingActionsOf } from './connection.ts';

const MOST_ROWS = 100;

function configurationOf({ world, tables, workspace }: Visit) {
  const known = tables.eInvoicingConnections.get(workspace.id);
  return {
    id: workspace.id,
    eInvoicingConfiguration: known
      ? {
          configurationIntegrationStatus: known.status,
          integrationIssues: known.issueCodes.map((code) => ({ code })),
          pendingActions: pendingActionsOf(world, workspace),
        }
      : null,
  };
}

export default {
  Query: {
    accountConfiguration: (_, _args, visit) => configurationOf(visit),

    AccountingDocuments_eInvoicingActivity: (
      _,
      { filter, first, after }: Paging & { filter: ActivityFilter },
      visit,
    ) => {
      visit.demand('BUSINESS_SETTINGS');
      // A page has 100 rows unless fewer are asked for: 500 becomes 100, and -5 becomes 0.
      const size = Math.min(Math.max(first ?? MOST_ROWS, 0), MOST_ROWS);
      return connection(activityOf(visit, filter), { first: size, after });
    },
  },

  Mutation: {
    AccountingDocuments_onboardEInvoicing: (
      _,
      { input }: { input: { oneTimePassword?: string | null } },
      visit,
    ) => {
      visit.demand('EDIT_BILLING_INFO');
      const { world, tables, workspace } = visit;
      // Has to come before `connect`, whose steps rely on the row being there.
      if (!tables.eInvoicingConnections.get(workspace.id))
        throw new Refusal(422, 'Electronic invoices aren’t required in this country.');
      connect(world, workspace, input.oneTimePassword);
      return { accountConfiguration: configurationOf(visit) };
    },
  },
} satisfies Resolvers;
