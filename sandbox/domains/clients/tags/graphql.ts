/*
 * Resolves the GraphQL queries and mutations for client tags. A client holds only the ids of its
 * tags, so renaming a tag touches no client, while deleting one has to take its id off the clients
 * first. Bulk assigning and removing go through `changeClients`, whereas deleting a tag writes to
 * the clients' table directly.
 */
import { changeClients } from '#sandbox/engines/clients/changeClients.ts';
import { meetsClients } from '#sandbox/domains/clients/resources.ts';
import { segmentsWith } from '#sandbox/domains/clients/segments/segmentsWith.ts';
import { demandConfirmed } from '#sandbox/http/dependents.ts';
import { connection, type Paging } from '#sandbox/graphql/connection.ts';
import type { Resolvers } from '#sandbox/graphql/schema.ts';
import { Refusal } from '#sandbox/http/answers.ts';
import type { Visit } from '#sandbox/http/Visit.ts';
import type { Client, ClientTag } from '#sandbox/model/clients.ts';
import { TAG_NAME_MAX_LENGTH, TAGS_PER_CLIENT_MAX } from '#src/clients/wire.ts';

interface BulkInput {
  input: { customerIds: string[]; tagDefinitionIds: string[] };
}

function readName({ tables, workspace, world }: Visit, sent: string, id?: string) {
  const name = sent.trim();
  // Spreading the name counts code points, so a simple emoji counts as one character, where
  // `length` would count two.
  if (!name || [...name].length > TAG_NAME_MAX_LENGTH)
    throw new Refusal(422, 'Enter a name of up to 15 characters.');
  if (
    tables
      .clientTagsOf(workspace.id)
      .some((tag) => tag.id !== id && tag.name.toLowerCase() === name.toLowerCase())
  )
    throw new Refusal(422, 'A tag with this name already exists.', { code: 'DUPLICATE_NAME' });
  return { name, updatedAt: world.clock.now().toString() };
}

/**
 * Takes the ids first and the client later, so that it serves both as the callback of
 * `changeClients` and for one client at a time. Ids that the client doesn't have make no
 * difference.
 */
const without = (ids: readonly string[]) => (client: Client) => ({
  tagIds: client.tagIds.filter((id) => !ids.includes(id)),
});

export default {
  Query: {
    Customers_tagDefinitions: (_, { sortBy, ...paging }: Paging & { sortBy?: string }, visit) => {
      if (!visit.may('CLIENT_SETTINGS')) meetsClients(visit);
      // Sorts by the latest change first if asked, otherwise by name. `toSorted` makes a new list,
      // so the one from the table keeps its order.
      const order = (a: ClientTag, b: ClientTag) =>
        sortBy === 'UPDATED_AT'
          ? Date.parse(b.updatedAt) - Date.parse(a.updatedAt)
          : a.name.localeCompare(b.name);
      return connection(visit.tables.clientTagsOf(visit.workspace.id).toSorted(order), paging);
    },
  },

  Mutation: {
    Customers_createTagDefinition: (_, { input }: { input: { name: string } }, visit) => {
      const { tables, workspace, demand } = visit;
      demand('CUSTOMERS', 'CLIENT_SETTINGS');
      const named = readName(visit, input.name);
      const id = tables.clientTags.newId(workspace.id);
      return { tagDefinition: tables.clientTags.add({ id, businessId: workspace.id, ...named }) };
    },

    Customers_updateTagDefinition: (_, { input }: { input: { id: string; name: string } }, visit) => {
      const { tables, demand, own } = visit;
      demand('CLIENT_SETTINGS');
      const { id } = own(tables.clientTags, input.id);
      const tagDefinition = tables.clientTags.change(id, readName(visit, input.name, id));
      return { tagDefinition };
    },

    Customers_deleteTagDefinition: (_, { input }: { input: { id: string } }, { tables, demand, own }) => {
      demand('CLIENT_SETTINGS');
      const tagDefinition = own(tables.clientTags, input.id);
      // Nothing has been changed yet, so a refusal leaves the clients with their tags. As `false`
      // is fixed, the request can't confirm its way past a segment that uses the tag.
      demandConfirmed(segmentsWith(tables, 'TAG', tagDefinition), false);
      // The ids go before the tag itself, because the `tags` resolver below looks up every id that
      // a client holds.
      for (const client of tables.clients.where(({ tagIds }) => tagIds.includes(input.id)))
        tables.clients.change(client.id, without([input.id])(client));
      tables.clientTags.remove(input.id);
      return { tagDefinition };
    },

    Customers_bulkAssignTagsToCustomers: (_, { input }: BulkInput, visit) => {
      const { tables, world, demand, own } = visit;
      demand('CUSTOMERS');
      // All tags are looked up before the first client is changed.
      const added = input.tagDefinitionIds.map((id) => own(tables.clientTags, id).id);
      changeClients(visit, input.customerIds, (client) => {
        // The set drops duplicates, so a tag that the client already has doesn't count twice
        // towards the limit: [A, B] with [B, C] added gives [A, B, C], which is three.
        const tagIds = [...new Set([...client.tagIds, ...added])];
        if (tagIds.length <= TAGS_PER_CLIENT_MAX) return { tagIds };
        throw new Refusal(422, 'One of these clients already has too many tags.', { code: 'TOO_MANY_TAGS' });
      });
      // Assigning a tag counts as an update and moves it up in the list sorted by "UPDATED_AT".
      // Removing it from clients doesn't.
      for (const id of added) tables.clientTags.change(id, { updatedAt: world.clock.now().toString() });
      return { success: true };
    },

    Customers_bulkRemoveTagsFromCustomers: (_, { input }: BulkInput, visit) => {
      visit.demand('CUSTOMERS');
      // The tag ids aren't looked up here, since an id that no client holds changes nothing.
      changeClients(visit, input.customerIds, without(input.tagDefinitionIds));
      return { success: true };
    },
  },

  Customers_Customer: {
    tags: ({ tagIds }: Client, paging: Paging, { tables }) =>
      connection(
        tagIds.map((id) => tables.clientTags.need(id)),
        paging,
      ),
  },

  Customers_TagDefinition: {
    // Only the total is needed, so the limit of 0 asks for no clients.
    customersCount: ({ id, businessId }: ClientTag, _args, { tables }) =>
      tables.clientList(businessId, { where: ({ tagIds }) => tagIds.includes(id), limit: 0 }).total,
  },
} satisfies Resolvers;
