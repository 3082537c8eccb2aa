/*
 * Serves the REST requests that add, edit, block, unblock and delete clients, and that prepare
 * photo uploads. Changes to existing clients go through `changeClients`, which takes a function
 * that works out the changes for a client; a new client is added to its table directly. Deleting
 * only marks the record with a time and an employee, which is why the handlers look at
 * `deletedAt`.
 */
import { welcomeReferred } from '#sandbox/engines/loyalty/earning.ts';
import { demandConfirmed } from '#sandbox/http/dependents.ts';
import { changeClients } from '#sandbox/engines/clients/changeClients.ts';
import { doubtSharing } from '#sandbox/engines/clients/doubtSharing.ts';
import { customerDocument, searchResult } from '#sandbox/domains/clients/resources.ts';
import { Refusal } from '#sandbox/http/answers.ts';
import { attributesOf, jsonApi, relatedIds, resource } from '#sandbox/http/jsonApi.ts';
import { restDomain, type RestRequest } from '#sandbox/http/routes.ts';
import type { Visit } from '#sandbox/http/Visit.ts';
import { newClient, type Client } from '#sandbox/model/clients.ts';
import { presign } from '#sandbox/storage/storage.ts';
import { LARGEST_CLIENT_FILE } from '#src/clients/wire.ts';
import { cancelVisitsOf, dependentsOfClients } from './endClients.ts';
import { demandSightOfChanges, readClient } from './readClient.ts';
import { writerOf } from '#sandbox/world/author.ts';

/** Anybody who books or sells must be able to add a client. */
const mayAdd = ({ demand }: Visit) => demand('CUSTOMERS', 'CAN_BOOK_APPOINTMENTS', 'CAN_CHECKOUT_SALES');

/** Answers with the client's record and its row in the lists. */
function answerWith(visit: Visit, client: Client, status?: number) {
  const { data, included } = customerDocument(visit, client);
  return jsonApi(data, { included: [...included, searchResult(visit, client)] }, status);
}

/**
 * The shared end of blocking, unblocking and deleting. It demands the permission itself, so
 * handlers that do nothing beforehand needn't.
 */
function command(
  request: RestRequest,
  ids: string[] | undefined,
  changesFor: (client: Client) => Partial<Client>,
) {
  request.demand('CUSTOMERS');
  const clients = changeClients(request, ids, changesFor);
  return jsonApi(
    clients.map((client) => customerDocument(request, client).data),
    { included: clients.map((client) => searchResult(request, client)) },
  );
}

const idsOf = ({ body }: RestRequest) => attributesOf<{ ids: string[] }>(body).ids;

/**
 * The inner function ignores the client, so everyone in a bulk request gets the same note. A
 * missing note becomes an empty text; without the `??`, `String` would store the word "undefined".
 */
const blockingBy =
  ({ world, employee, body }: RestRequest) =>
  () => ({
    blocked: true,
    blockNote: String(attributesOf<{ blockNote: string }>(body).blockNote ?? ''),
    blockedAt: world.clock.now().toString(),
    blockedById: employee.id,
  });

export default restDomain(
  {
    'POST /v2/customers': (request) => {
      const { world, tables, workspace } = request;
      mayAdd(request);
      const details = readClient(request);
      const own = { id: tables.clients.newId(workspace.id), businessId: workspace.id };
      const createdAt = world.clock.now().toString();
      // The order of the spreads matters: the empty first name is only a fallback for `details`,
      // while the id, business and time of creation come last so that nothing before them can
      // replace them.
      const client = tables.clients.add(newClient({ firstName: '', ...details, ...own, createdAt }));
      doubtSharing(tables, client);
      world.publish({ table: 'clients', businessId: workspace.id, ids: [client.id] });
      // The client has to be in the table by now, since only the id is handed over.
      if (client.referrerId) welcomeReferred(writerOf(world), client.id);
      return answerWith(request, client, 201);
    },

    'PATCH /v2/customers/:id': (request) => {
      request.demand('CUSTOMERS');
      demandSightOfChanges(request);
      // The body is read inside the callback, so a deleted client is refused with 404 before any
      // mistake in the form is reported. Passing the id makes `readClient` treat the form as an
      // edit.
      const [client] = changeClients(request, [request.params.id!], ({ id, deletedAt }) => {
        if (deletedAt) throw new Refusal(404, 'This client has been deleted.');
        return readClient(request, id);
      });
      // This looks at the client after the change, not at what was sent, so it also runs when a
      // client with a referrer only gets a new phone number.
      if (client!.referrerId) welcomeReferred(writerOf(request.world), client!.id);
      return answerWith(request, client!);
    },

    'POST /customer-photos/presign': (request) => {
      mayAdd(request);
      return jsonApi(resource('presigns', presign(request, LARGEST_CLIENT_FILE)));
    },

    'POST /block-customer-requests': (request) =>
      command(request, relatedIds(request.body, 'customer'), blockingBy(request)),

    'POST /bulk-block-customers': (request) => command(request, idsOf(request), blockingBy(request)),

    'POST /bulk-unblock-customers': (request) =>
      command(request, idsOf(request), () => ({
        blocked: false,
        blockNote: '',
        blockedAt: null,
        blockedById: null,
      })),

    'POST /bulk-delete-customers': (request) => {
      const { world, tables, employee, demand, own, body } = request;
      demand('CUSTOMERS');
      const { ids = [], isConfirmed } = attributesOf<{ ids: string[]; isConfirmed: boolean }>(body);
      // Clients who are already deleted need no confirmation and have no visits cancelled again.
      // `command` below still gets all the ids, so they appear in the answer, and the empty
      // changes keep their first time of deletion and employee.
      const clients = ids.map((id) => own(tables.clients, id)).filter(({ deletedAt }) => !deletedAt);
      // The result isn't used, so this can only stop the request by throwing. It must therefore
      // come before the visits are cancelled.
      demandConfirmed(dependentsOfClients(request, clients), isConfirmed);
      cancelVisitsOf(request, clients);
      return command(request, ids, ({ deletedAt }) =>
        deletedAt ? {} : { deletedAt: world.clock.now().toString(), deletedById: employee.id },
      );
    },
  },
  '/services/customers',
);
