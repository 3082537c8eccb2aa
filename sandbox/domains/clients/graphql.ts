/*
 * Answers GraphQL queries about clients: it finds one by id, records who referred whom, and
 * resolves the fields of a client. The query and the mutation return the plain record, and the
 * field resolvers then decide, by the viewer’s rights, what of it can be seen. Links to other
 * records, such as the referrer or an employee, are followed only when a query asks for those
 * fields.
 */
import { welcomeReferred } from '#sandbox/engines/loyalty/earning.ts';
import { clientNames } from '#sandbox/engines/access/sight.ts';
import { connection, type Paging } from '#sandbox/graphql/connection.ts';
import type { Resolvers } from '#sandbox/graphql/schema.ts';
import { Refusal } from '#sandbox/http/answers.ts';
import type { Client } from '#sandbox/model/clients.ts';
import { changeClients } from '#sandbox/engines/clients/changeClients.ts';
import { newestFirst } from './listing.ts';
import { confirmedEmailOf } from './resources.ts';
import { writerOf } from '#sandbox/world/author.ts';

export default {
  Query: {
    Customers_customer: (_, { id }: { id: string }, { tables, workspace, demand }) => {
      demand('CUSTOMERS', 'CAN_SEE_CUSTOMER_DETAILS');
      const client = tables.clients.get(id);
      // A client of another business gives the same answer as an unknown id, so the response
      // doesn’t reveal that the id exists.
      return client?.businessId === workspace.id ? client : undefined;
    },
  },
  Mutation: {
    Customers_assignReferrerCustomer: (
      _,
      { input }: { input: { refereeCustomerId: string; referrerCustomerId: string } },
      visit,
    ) => {
      visit.demand('CUSTOMERS');
      const { id: referrerId } = visit.own(visit.tables.clients, input.referrerCustomerId);
      // Checked before anything is written, so a refusal leaves both clients unchanged.
      if (input.refereeCustomerId === referrerId) throw new Refusal(422, 'Clients can’t refer themselves.');
      // The referrer has to be stored before the welcome below, which is given only the referee’s
      // id and no referrer.
      const [refereeCustomer] = changeClients(visit, [input.refereeCustomerId], () => ({ referrerId }));
      welcomeReferred(writerOf(visit.world), input.refereeCustomerId);
      return { refereeCustomer };
    },
  },
  // Checked here, the rights apply however somebody gets to a client.
  Customers_Customer: {
    lastName: (client: Client, _args, { may }) => (may('CAN_SEE_CUSTOMER_FULL_NAME') ? client.lastName : ''),
    fullName: (client: Client, _args, visit) => clientNames(visit)(client),
    // Null stands both for a client without an email and for a viewer without the right, so a
    // caller can’t tell the two apart. The contact number works alike.
    email: (client: Client, _args, { may }) =>
      may('CAN_SEE_CUSTOMER_CONTACT_DETAILS') ? client.email : null,
    confirmedEmail: (client: Client, _args, visit) => confirmedEmailOf(visit, client),
    contactNumber: (client: Client, _args, { may }) =>
      may('CAN_SEE_CUSTOMER_CONTACT_DETAILS') ? client.mobileNumber : null,
    referredByCustomer: ({ referrerId }: Client, _args, { tables }) => tables.clients.get(referrerId),
    hasPurchased: ({ id }: Client, _args, { tables }) => tables.salesOfClient(id).length > 0,
    // Sorted before it is cut into pages, as otherwise only the order within a page would be
    // right.
    referredCustomers: ({ id }: Client, paging: Paging, { tables }) =>
      connection(
        newestFirst(tables.clientsReferredBy(id), ({ createdAt }) => createdAt),
        paging,
      ),
    isBlocked: ({ blocked }: Client) => blocked,
    blockedByEmployee: ({ blockedById }: Client, _args, { tables }) => tables.employees.get(blockedById),
    deletedByEmployee: ({ deletedById }: Client, _args, { tables }) => tables.employees.get(deletedById),
  },
} satisfies Resolvers;
