/*
 * Serves the reading side of clients: the single record, the search, and small lookups by id for
 * names, avatars and possible duplicates. Every endpoint begins with `meetsClients`, and nothing
 * here changes a client. The resources come from `resources.ts`, which withholds what the visitor
 * may not see.
 */
import { cardsOnFileOf } from '#sandbox/engines/payments/cards.ts';
import { excerpt, jsonApi, resource } from '#sandbox/http/jsonApi.ts';
import { restDomain } from '#sandbox/http/routes.ts';
import type { Visit } from '#sandbox/http/Visit.ts';
import type { Client } from '#sandbox/model/clients.ts';
import { fileAddress } from '#sandbox/storage/storage.ts';
import type { WireMeta } from '#src/core/wire.ts';
import { customerDocument, meetsClients, searchResult } from './resources.ts';
import { personalData } from '#sandbox/engines/access/personalData.ts';
import { searchClients } from './search.ts';

/**
 * Ids that are repeated, unknown or from another workspace drop out silently, so an answer can
 * hold fewer clients than were asked for. Deleted clients aren't filtered out here.
 */
const knownClients = ({ tables, workspace }: Visit, ids: readonly string[]) =>
  [...new Set(ids)]
    .flatMap((id) => tables.clients.get(id) ?? [])
    .filter(({ businessId }) => businessId === workspace.id);

function avatarOf(visit: Visit, { id, firstName, blocked, photoId }: Client) {
  // One address serves all three sizes. Without a photo the whole avatar is null, and the first
  // name is sent either way.
  const address = photoId && fileAddress(visit, photoId);
  return resource('customer-avatars', {
    id,
    avatar: address ? { thumbUrl: address, mediumUrl: address, fullUrl: address } : null,
    firstName,
    customerBlocked: blocked,
    paymentMethodDefined: cardsOnFileOf(visit.tables, { clientId: id }).length > 0,
    fetchedTimestamp: visit.world.clock.now().toString(),
  });
}

export default restDomain(
  {
    'GET /v2/customers/:id': (visit) => {
      const { tables, params, query, own } = visit;
      meetsClients(visit);
      const client = own(tables.clients, params.id);
      const { data, included } = customerDocument(visit, client);
      // Only this exact value of `include` counts. The result is false or undefined if it wasn't
      // asked for or there is no such client.
      const referrer =
        query.get('include') === 'referred_by_customer' && tables.clients.get(client.referrerId);
      // Adds just the record of the referrer, not the addresses and other records that belong to
      // it.
      if (referrer) included.push(customerDocument(visit, referrer).data);
      return jsonApi(data, { included });
    },

    'GET /v2/customer-search': (visit) => {
      meetsClients(visit);
      const { rows, total } = searchClients(visit);
      return jsonApi(
        rows.map((client) => searchResult(visit, client)),
        { meta: { total } satisfies WireMeta['page'] },
      );
    },

    'GET /customer-personal-data': (visit) => {
      meetsClients(visit);
      // The ids come as one text with commas here, while the avatars take a repeated parameter.
      const clients = knownClients(visit, visit.query.get('ids')?.split(',') ?? []);
      return jsonApi(clients.map((client) => excerpt('customers', personalData(visit, client))));
    },

    'GET /customer-avatars': (visit) => {
      meetsClients(visit);
      const clients = knownClients(visit, visit.query.getAll('customerIds[]'));
      return jsonApi(clients.map((client) => avatarOf(visit, client)));
    },

    'GET /customer-merge/closest-duplicates': (visit) => {
      const { tables, workspace, query } = visit;
      meetsClients(visit);
      // Skips the client who is being edited, who would otherwise match their own email address or
      // number. Without a `customerId`, as for a client not yet saved, the first match counts.
      const first = (clients: Client[]) => {
        const other = clients.find(({ id }) => id !== query.get('customerId'));
        return other ? { id: other.id, name: personalData(visit, other).name } : null;
      };
      // The two are looked up separately, so they can name different clients, or one can be null.
      const duplicatesCheck = {
        email: first(tables.clientsWithEmail(workspace.id, query.get('email'))),
        contactNumber: first(tables.clientsWithNumber(workspace.id, query.get('contactNumber'))),
      };
      return jsonApi(null, { meta: { duplicatesCheck } satisfies WireMeta['duplicates'] });
    },
  },
  '/services/customers',
);
