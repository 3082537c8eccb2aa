/*
 * Reads and changes payment methods over REST and exposes them as a sorted list from the store.
 * Reads and deletions pass through `keepListed` and `forgetDeleted` together with the model, while
 * components take the methods from the selector. There is no request for a single method, so
 * `readPaymentMethod` reads the full list and then searches the store.
 */
import { ORDER_BY_SORTING_ID } from '#src/core/entities/orderBySortingId.ts';
import { bindApiActions, createApiActions } from '#src/core/rest/createApiActions.ts';
import { GONE } from '#src/core/rest/refusalOf.ts';
import { settings } from '#src/core/startup/settings.ts';
import { createOrmSelector } from '#src/core/store/ormSelectors.ts';
import { store } from '#src/core/store/store.ts';
import { PaymentMethod } from '#src/settings/shared/PaymentMethod.ts';
import { keepListed, forgetDeleted } from '#src/settings/shared/storedLists.ts';

/**
 * The names of the bound actions follow from the keys and operations, as in
 * `readPaymentMethodList` for the list operation of `paymentMethod`. Renaming a key therefore
 * breaks the calls below. The sort action has its name set explicitly.
 */
const api = bindApiActions(
  store,
  createApiActions(
    [
      [
        {
          paymentMethod: { url: 'payment-methods', operations: ['list', 'create', 'update', 'delete'] },
          paymentMethodSorting: {
            url: 'payment-methods/:id/sort',
            operations: [['patch', { actionName: 'paymentMethodsReorder' }]],
          },
        },
        { rootUrl: settings.API_URL, adapter: 'jsonapi' },
      ],
    ],
    'legacy-payments-api',
  ),
);

export const readPaymentMethodList = async () => keepListed(PaymentMethod, await api.readPaymentMethodList());

/**
 * An undefined or empty id creates a method; any other id updates that one. Only the name is sent,
 * so no other attribute can be changed from here.
 */
export function savePaymentMethod(id: string | undefined, name: string) {
  const body = PaymentMethod.toApiResource({ name });
  return id ? api.updatePaymentMethod(id, body) : api.createPaymentMethod(body);
}

/**
 * The request has already started when its promise is handed to `forgetDeleted`, which gets the id
 * to know which record is meant.
 */
export const deletePaymentMethod = (id: string) =>
  forgetDeleted(PaymentMethod, id, api.deletePaymentMethod(id));

/** `sortingId` is that of the method whose place it takes. */
export const movePaymentMethod = (id: string, sortingId: number) =>
  api.paymentMethodsReorder(id, { data: { type: 'payment-methods', attributes: { sortingId } } });

/**
 * `toSorted` returns a new array, so the order is applied without altering the one from the
 * session.
 */
export const getAllPaymentMethodList = createOrmSelector((session) =>
  session.all(PaymentMethod).toSorted(ORDER_BY_SORTING_ID),
);

/**
 * The read must finish before the lookup, or the search would run on whatever list the store held
 * earlier.
 */
export async function readPaymentMethod(id: string) {
  await readPaymentMethodList();
  const method = getAllPaymentMethodList(store.getState()).find((one) => one.id === id);
  // A method that the fresh list lacks counts as deleted, and callers get a rejection, not
  // undefined.
  if (!method) throw GONE;
  return method;
}
