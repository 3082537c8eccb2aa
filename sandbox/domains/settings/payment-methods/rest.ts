/*
 * Answers the requests about a business's payment methods: listing, adding, renaming, deleting and
 * sorting them. The lookups build on each other: one finds a method that isn't deleted and demands
 * the right, the next also insists that it is the business's own kind. Handlers that rename or
 * delete go through the stricter one, while sorting uses the first, so built-in methods can be
 * moved but not changed.
 */
import { changed } from '#sandbox/http/changed.ts';
import { readName } from '#sandbox/http/sentFields.ts';
import { noContent, Refusal } from '#sandbox/http/answers.ts';
import { attributesOf, jsonApi, refusedForm, resource } from '#sandbox/http/jsonApi.ts';
import { inOrder, moveInOrder, nextSortingId } from '#sandbox/http/moveInOrder.ts';
import { restDomain, type RestRequest } from '#sandbox/http/routes.ts';
import type { PaymentType } from '#sandbox/model/sellingRules.ts';
import { PAYMENT_CHANNEL } from '#src/settings/wire.ts';

const CHANNELS: Record<PaymentType['kind'], string> = {
  cash: PAYMENT_CHANNEL.CASH,
  own: PAYMENT_CHANNEL.OTHER,
};

const methodResource = ({ id, name, sortingId, kind }: PaymentType) =>
  resource('payment-methods', { id, name, sortingId, channel: CHANNELS[kind] });

/**
 * Deleted methods are left out here, and so also from the names that a new one is checked against
 * and from the order in which methods are moved.
 */
const methodsOf = ({ tables, workspace }: RestRequest) =>
  inOrder(tables.paymentTypesOf(workspace.id).filter(({ deletedAt }) => !deletedAt));

function addressedMethod({ tables, params, demand, own }: RestRequest) {
  demand('POINT_OF_SALE_SETTINGS');
  const method = own(tables.paymentTypes, params.id);
  // Deleted rows stay in the table, so finding one isn't enough: it has to be refused as if it
  // were gone.
  if (method.deletedAt) throw new Refusal(404, 'This payment method has been deleted.');
  return method;
}

function customMethodId(request: RestRequest) {
  const { id, kind } = addressedMethod(request);
  // Built-in methods have another kind, such as `cash`. Returning only the id means that callers
  // can't reach a row without passing this check.
  if (kind !== 'own')
    throw refusedForm([{ code: 'built-in', detail: 'You can’t change a built-in payment method.' }]);
  return id;
}

/**
 * On renaming, the list still contains the method itself, so its id is passed along to tell it
 * apart from the others.
 */
const nameIn = (request: RestRequest, ownId?: string) =>
  readName(attributesOf<PaymentType>(request.body).name, methodsOf(request), ownId);

export default restDomain({
  'GET /payment-methods': (request) =>
    jsonApi(
      methodsOf(request).map((method) =>
        methodResource({ ...method, name: request.words.payment(method.name) }),
      ),
    ),

  'POST /payment-methods': (request) => {
    const { tables, workspace, demand } = request;
    demand('POINT_OF_SALE_SETTINGS');
    // The kind is fixed here and not read from the body, so a client can only add methods of its
    // own kind, which it can later rename and delete.
    const method = tables.paymentTypes.add({
      name: nameIn(request),
      id: tables.paymentTypes.newId(workspace.id),
      businessId: workspace.id,
      kind: 'own',
      sortingId: nextSortingId(methodsOf(request)),
      deletedAt: null,
    });
    return jsonApi(methodResource(method));
  },

  'PUT /payment-methods/:id': (request) => {
    const id = customMethodId(request);
    const method = request.tables.paymentTypes.change(id, { name: nameIn(request, id) });
    changed(request, 'paymentTypes', id);
    return jsonApi(methodResource(method));
  },

  /** The method is only marked as deleted, because past payments refer to it. */
  'DELETE /payment-methods/:id': (request) => {
    request.tables.paymentTypes.change(customMethodId(request), {
      deletedAt: request.world.clock.now().toString(),
    });
    return noContent();
  },

  'PATCH /payment-methods/:id/sort': (request) => {
    const moved = addressedMethod(request);
    // The wanted place is given as a `sortingId`, not as a position in the list.
    const { sortingId } = attributesOf<PaymentType>(request.body);
    moveInOrder(request.tables.paymentTypes, methodsOf(request), moved, sortingId);
    return noContent();
  },
});
