/*
 * Loads, saves, reorders and deletes cancellation reasons over a JSON:API interface, and reads
 * them from the shared store. The calls in `api` are bound to that store, the functions around
 * them add what the settings screens need, and the selectors read the `CancellationReason` table.
 * There is no call for a single reason, so one is found by loading the list and picking it out.
 */
import { ORDER_BY_SORTING_ID } from '#src/core/entities/orderBySortingId.ts';
import { useLoadOnMount } from '#src/core/hooks/useLoadOnMount.ts';
import { bindApiActions, createApiActions } from '#src/core/rest/createApiActions.ts';
import { GONE } from '#src/core/rest/refusalOf.ts';
import { settings } from '#src/core/startup/settings.ts';
import { wrapSelectors } from '#src/core/store/ormSelectors.ts';
import { store } from '#src/core/store/store.ts';
import { forgetDeleted, keepListed } from '#src/settings/shared/storedLists.ts';
import { CancellationReason } from './CancellationReason.ts';

/**
 * The names of the calls follow from the keys and operations: `cancellationReason` with "list"
 * becomes `readCancellationReasonList`. The sorting call is named by its `actionName` instead.
 */
const api = bindApiActions(
  store,
  createApiActions(
    [
      [
        {
          cancellationReason: {
            url: 'cancellation-reasons',
            answers: 'cancellation-reasons',
            operations: ['list', 'create', 'update', 'delete'],
          },
          cancellationReasonSorting: {
            url: 'cancellation-reasons/:id/sort',
            operations: [['patch', { actionName: 'cancellationReasonReorder' }]],
          },
        },
        { rootUrl: settings.API_URL, adapter: 'jsonapi' },
      ],
    ],
    'cancellation-reasons-api',
  ),
);

export const { cancellationReasonReorder } = api;

export const readCancellationReasonList = async () =>
  keepListed(CancellationReason, await api.readCancellationReasonList());

/**
 * An empty id counts as none, so it creates a reason as well.
 */
export function saveCancellationReason(id: string | undefined, name: string) {
  const body = CancellationReason.toApiResource({ name });
  return id ? api.updateCancellationReason(id, body) : api.createCancellationReason(body);
}

/** The stored reasons, which the editor of a reason follows while it is open. */
export const storedCancellationReason = (id: string) => ({
  async read() {
    await readCancellationReasonList();
    // The selectors are declared further down as a `const`. That works because `read` runs only
    // when called, after the module has loaded.
    const reason = cancellationReasonSelectors.getCancellationReason(store.getState(), id);
    // A reason that is not in the store even after loading the list is treated as deleted.
    if (!reason) throw GONE;
    return { name: reason.name };
  },
  tables: ['cancellationReasons'] as const,
});

/**
 * The request is sent at once, and `forgetDeleted` receives its promise along with the id.
 */
export const deleteCancellationReason = (id: string) =>
  forgetDeleted(CancellationReason, id, api.deleteCancellationReason(id));

export const useLoadCancellationReasons = () => useLoadOnMount(readCancellationReasonList);

export const cancellationReasonSelectors = wrapSelectors({
  getCancellationReasonList: (session) => session.all(CancellationReason),
  getCancellationReason: (session, id: string | undefined) => session.get(CancellationReason, id),
  // `toSorted` makes a new array, so the one from `session.all` keeps its order.
  getSortedCancellationReasonList: (session) => session.all(CancellationReason).toSorted(ORDER_BY_SORTING_ID),
});
