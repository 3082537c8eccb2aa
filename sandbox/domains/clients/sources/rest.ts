/*
 * Serves the list of a workspace's client sources and the requests that add, edit, reorder and
 * delete them. Requests for an existing source start with `changeable`, which demands the
 * permission before it looks the source up. Default sources can be moved and switched on or off,
 * but not renamed or deleted.
 */
import { meetsClients, sourceResource } from '#sandbox/domains/clients/resources.ts';
import { segmentsWith } from '#sandbox/domains/clients/segments/segmentsWith.ts';
import { demandConfirmed } from '#sandbox/http/dependents.ts';
import { noContent, Refusal } from '#sandbox/http/answers.ts';
import { attributesOf, jsonApi, refusedForm } from '#sandbox/http/jsonApi.ts';
import { inOrder, moveInOrder, nextSortingId } from '#sandbox/http/moveInOrder.ts';
import { restDomain, type RestRequest } from '#sandbox/http/routes.ts';
import type { ClientSource } from '#sandbox/model/clients.ts';

const sourcesOf = ({ tables, workspace }: RestRequest) => inOrder(tables.clientSourcesOf(workspace.id));

function readSource(request: RestRequest, id?: string) {
  const sent = attributesOf<ClientSource>(request.body);
  const name = String(sent.name ?? '').trim();
  if (!name) throw refusedForm([{ field: 'name', code: 'blank' }]);
  // The source being edited is left out, so it can keep its name or change only its capitals. For
  // any other, "friends" clashes with "Friends".
  if (sourcesOf(request).some((other) => other.id !== id && other.name.toLowerCase() === name.toLowerCase()))
    throw refusedForm([{ field: 'name', code: 'taken' }]);
  // Only an explicit false switches a source off. A body without `isActive` makes it active, on an
  // edit too.
  return { name, isActive: sent.isActive !== false };
}

function changeable({ tables, params, own, demand }: RestRequest) {
  demand('CLIENT_SETTINGS');
  return own(tables.clientSources, params.id);
}

const belongsToPlatform = () => new Refusal(422, 'You can’t rename or delete a default source.');

export default restDomain(
  {
    'GET /referral-sources': (request) => {
      if (!request.may('CLIENT_SETTINGS')) meetsClients(request);
      return jsonApi(sourcesOf(request).map(sourceResource));
    },

    'POST /referral-sources': (request) => {
      const { tables, workspace, demand } = request;
      demand('CLIENT_SETTINGS');
      const source = tables.clientSources.add({
        ...readSource(request),
        id: tables.clientSources.newId(workspace.id),
        businessId: workspace.id,
        isDefault: false,
        sortingId: nextSortingId(sourcesOf(request)),
      });
      return jsonApi(sourceResource(source), {}, 201);
    },

    'PATCH /referral-sources/:id': (request) => {
      const { id, name, isDefault } = changeable(request);
      const changes = readSource(request, id);
      // The name is required in each edit, so a default source is switched off by sending its
      // present name along. Even a change of capitals counts as renaming.
      if (isDefault && changes.name !== name) throw belongsToPlatform();
      const source = request.tables.clientSources.change(id, changes);
      return jsonApi(sourceResource(source));
    },

    'PATCH /referral-sources/:id/reorder': (request) => {
      const moved = changeable(request);
      const { sortingId } = attributesOf<ClientSource>(request.body);
      moveInOrder(request.tables.clientSources, sourcesOf(request), moved, sortingId);
      // The sources are read again after the move, so that the answer shows the new order.
      return jsonApi(sourcesOf(request).map(sourceResource));
    },

    'DELETE /referral-sources/:id': (request) => {
      const { id, isDefault, businessId } = changeable(request);
      if (isDefault) throw belongsToPlatform();
      // The fixed `false` means that the request can't confirm anything: a segment that uses this
      // source has to be changed first. The check comes before the removal, as it would be too
      // late afterwards.
      demandConfirmed(segmentsWith(request.tables, 'SOURCE', { id, businessId }), false);
      request.tables.clientSources.remove(id);
      return noContent();
    },
  },
  '/services/customers',
);
