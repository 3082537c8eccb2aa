/*
 * Sends the service menu's requests: checks before a change, archiving, deleting, category updates
 * and new orders. Each method of `catalogApi` builds a path and, where needed, a JSON:API body,
 * then goes through `send` to one general command bound to the store. That command takes its
 * method and path from the call, so a new request needs no new definition. Answers go back to the
 * caller and aren't merged into the store.
 */
import { bindApiActions, createApiActions } from '#src/core/rest/createApiActions.ts';
import { settings } from '#src/core/startup/settings.ts';
import { store } from '#src/core/store/store.ts';
import type { MenuCategory } from './MenuItem.ts';
import type { Dependent } from '#src/shared-ui/wire.ts';
import { buildServiceGroupCreateRequest, type CategoryFields } from './serviceGroupsApi.ts';
import { allMenuItems } from './serviceMenuItemsStore.ts';

/**
 * The order must match the arguments that `send` passes, since the command's builders pick them by
 * position.
 */
type Call = readonly [method: string, path: string, body: unknown, params: object];

const { createCommand } = bindApiActions(
  store,
  createApiActions(
    [
      [
        {
          command: {
            url: '',
            operations: [
              [
                'create',
                {
                  // `path` is joined as it stands, so callers encode ids and append any query
                  // themselves.
                  makeUrl: ([, path]: Call) => `${settings.API_URL}/${path}`,
                  makeApiParams: ([httpMethod, , body]: Call) => ({ httpMethod, body }),
                },
              ],
            ],
          },
        },
        { rootUrl: settings.API_URL, adapter: 'jsonapi' },
      ],
    ],
    'catalog-api',
  ),
);

/**
 * `updateStore: false` leaves the store as it was, so a caller that wants to show the result has
 * to refresh the menu. `Body` is a promise to the compiler, with no check of the answer.
 */
const send = <Body>(method: string, path: string, body?: unknown) =>
  createCommand<Body>(method, path, body, { updateStore: false });

interface Named {
  id: string;
  name: string;
}

export interface AffectedResources {
  affectedPackages: readonly Named[];
  affectedPaidPlans: readonly Named[];
  affectedLocationProfiles: readonly Named[];
  dependents: readonly Dependent[];
}

export type MenuRecordKind = 'service' | 'package' | 'category';

/**
 * A category goes by another name in the API, so the kind can't serve as the path.
 */
const PATHS = { service: 'services', package: 'packages', category: 'service-groups' };
/**
 * Encodes the id so that a character such as a slash can't split the path.
 */
const pathOf = (kind: MenuRecordKind, id: string) => `${PATHS[kind]}/${encodeURIComponent(id)}`;

const CATEGORY = 'service-group-create-update-requests';
const ONE_MOVE = 'offer-catalog-menu-item-sorting-update-requests';
const ALL_MOVES = 'offer-catalog-menu-batch-sorting-requests';

/**
 * Reuses the create request, so both send the same shape for the same fields. The id is taken out
 * first and then added to `data`.
 */
export const buildServiceGroupUpdateRequest = ({ id, ...fields }: CategoryFields & { id: string }) => ({
  data: { ...buildServiceGroupCreateRequest(fields).data, id },
});

/** `sequence` contains the ids of catalog items. All other items are sent without a position. */
export function buildBookingSequenceRequest(
  categories: readonly MenuCategory[],
  sequence: readonly string[],
) {
  // Positions count from zero and are sent as strings. For items a, b, c and the sequence b, a,
  // the result is a "1", b "0" and c null. An id listed twice takes its first position, and one
  // that matches no item is ignored.
  return {
    data: allMenuItems(categories).map(({ catalogItemId: id, categoryId }) => ({
      id,
      type: 'offer-catalog-menu-items',
      attributes: {
        'service-group-id': categoryId,
        'item-link-id': id,
        'booking-sorting-id': sequence.includes(id) ? String(sequence.indexOf(id)) : null,
      },
    })),
  };
}

export const catalogApi = {
  // Changes nothing; it asks what a change to the record would affect and unwraps `meta` from the
  // answer.
  verify: async (kind: MenuRecordKind, id: string) =>
    (await send<{ meta: AffectedResources }>('GET', `${pathOf(kind, id)}/affected-resources`)).body.meta,
  // Always sent as confirmed, here and in `delete`, so the user's consent has to be obtained
  // before the call.
  archive: (kind: MenuRecordKind, id: string) => send('POST', `${pathOf(kind, id)}/archive?isConfirmed=true`),
  unarchive: (kind: MenuRecordKind, id: string) => send('POST', `${pathOf(kind, id)}/unarchive`),
  delete: (kind: MenuRecordKind, id: string) =>
    send(
      'DELETE',
      `${pathOf(kind, id)}?isConfirmed=true${kind === 'package' ? '&confirmOfflineLocationProfiles=true' : ''}`,
    ),

  updateServiceGroup: (fields: CategoryFields & { id: string }) =>
    send('PUT', `${CATEGORY}/${encodeURIComponent(fields.id)}`, buildServiceGroupUpdateRequest(fields)),

  // Moves one item, and names the category as well as the position, so the same request can carry
  // it into another category.
  reorderOfferCatalogMenuItem: (id: string, categoryId: string, sortingId: number) =>
    send('PUT', `${ONE_MOVE}/${encodeURIComponent(id)}`, {
      data: {
        type: ONE_MOVE,
        id,
        attributes: { 'sorting-id': sortingId },
        relationships: { category: { data: { type: 'offer-catalog-categories', id: categoryId } } },
      },
    }),
  // The order of the array is the order of the categories, as no position is sent. A category with
  // no `items` goes out with an empty `item-ids` list.
  batchReorderOfferCatalogMenu: (order: readonly { id: string; items: readonly { id: string }[] }[]) =>
    send('POST', ALL_MOVES, {
      data: order.map(({ id, items }) => ({
        type: ALL_MOVES,
        id,
        attributes: { 'item-ids': items.map((item) => item.id) },
      })),
    }),
  // Needs all categories, not just the sequence, because items outside the sequence are sent too,
  // with their position cleared.
  saveBookingSequence: (categories: readonly MenuCategory[], sequence: readonly string[]) =>
    send(
      'POST',
      'offer-catalog-menu-items/booking-sequence',
      buildBookingSequenceRequest(categories, sequence),
    ),
};
