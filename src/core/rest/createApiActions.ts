import { areasOnTheirWay } from '#src/core/registry/areas.ts';
import { getCurrentWorkspaceId } from '#src/core/session/currentWorkspace.ts';
import { currentEpoch, dropAfterReset } from '#src/core/store/dataEpoch.ts';
import { jsonApiOrmUpdate, rawApiOrmUpdate } from '#src/core/store/ormReducer.ts';
import type { Store, Thunk } from '#src/core/store/store.ts';
import { ActionCache, cacheKeyOf } from './ActionCache.ts';
import { apiCacheEmitter, apiEventEmitter, clearApiCaches } from './apiEvents.ts';
import { ApiRequestError } from './ApiRequestError.ts';
import type {
  ActionParams,
  ApiActionResult,
  ApiActions,
  ApiDeclaration,
  ApiName,
} from './ApiResourceDefinition.ts';
import { describeRequest, type Operation, OPERATIONS } from './describeRequest.ts';
import { isOffline, waitForLine } from './offline.ts';
import { askFor, noteSources } from './openReads.ts';
import { type ApiRequest, sendRequest } from './sendRequest.ts';

type Result = ApiActionResult<unknown>;
type ActionCreator = (...args: unknown[]) => Thunk<Promise<Result>>;
type CacheTable = Map<string, readonly Pick<ActionCache<unknown>, 'clear'>[]>;

/** Action creators that remember the types of the functions that they are bound to. */
type ApiActionCreators<Actions> = Readonly<Record<string, ActionCreator>> & {
  readonly types?: Actions;
};

const STORE_ACTIONS = { jsonapi: jsonApiOrmUpdate, raw: rawApiOrmUpdate };

export function clearActionCaches(caches: CacheTable, keys: readonly string[]) {
  for (const key of keys.includes('*') ? caches.keys() : keys)
    caches.get(key)?.forEach((cache) => cache.clear());
}

/**
 * Turns a table of resources into actions. A feature binds them once and then calls plain functions: `const {
 * readAlertsList } = bindApiActions(store, createApiActions([[resources, api]], 'alerts-api'))`.
 */
export function createApiActions<
  const Declarations extends readonly ApiDeclaration[],
  const Name extends string,
>(
  declarations: Declarations,
  apiName: ApiName<Declarations, Name>,
): ApiActionCreators<ApiActions<Declarations>> {
  const actions: Record<string, ActionCreator> = {};
  const caches: CacheTable = new Map();

  for (const [resources, api] of declarations) {
    for (const [resourceName, resource] of Object.entries(resources)) {
      const built = resource.operations.map((entry) => {
        const [name, options] = typeof entry === 'string' ? [entry, {}] : entry;
        return createAction(resourceName, { name, options, resource, api });
      });
      const key = `@quorvel/${apiName}:${resourceName}`;
      caches.set(key, [...(caches.get(key) ?? []), ...built.map(({ cache }) => cache)]);
      for (const { name, action } of built) actions[name] = action;
    }
  }
  apiCacheEmitter.on('CLEAR_CACHE', (keys) => clearActionCaches(caches, keys));
  return actions;
}

function defaultName({ name }: Operation, resourceName: string) {
  const capitalised = resourceName.charAt(0).toUpperCase() + resourceName.slice(1);
  return OPERATIONS[name].verb + capitalised + (name === 'list' ? 'List' : '');
}

function createAction(resourceName: string, operation: Operation) {
  const { options, resource, api } = operation;
  const name = options.actionName ?? defaultName(operation, resourceName);
  const cache = new ActionCache<Result>(options.cache ?? 0);
  const staleCaches = [...(resource.invalidatesCacheFor ?? []), ...(options.invalidatesCacheFor ?? [])];

  const action: ActionCreator =
    (...args) =>
    async (dispatch) => {
      const { params, ...request } = describeRequest(operation, args);
      const isStored = params.updateStore ?? isForOwnWorkspace(params);
      const key = cacheKeyOf(request, isStored);
      const known = cache.find(key);
      if (known) {
        noteSources(cache.read.madeFrom);
        return known;
      }

      const keep = cache.prepare(key);
      const ask = () => send(request, operation);
      const answer = options.cache ? askFor(cache.read, ask) : ask();
      const body = await dropAfterReset(answer.then(whenAreasStand));
      // Many writes are answered without a body.
      if (isStored && body) dispatch(STORE_ACTIONS[api.adapter](body, options, params));
      if (staleCaches.length) clearApiCaches(staleCaches);
      const result = { body, _actionOptions: options, _actionParams: params, _actionName: name };
      if (options.cache) keep(result);
      return result;
    };
  return { name, action, cache };
}

/** The first answers may arrive before the areas, which declare the tables for their records. */
const whenAreasStand = async (body: unknown) => {
  await areasOnTheirWay();
  return body;
};

/** The tables contain a single workspace's records, which must not mix with another one's. */
const isForOwnWorkspace = ({ __pid }: ActionParams) => !__pid || String(__pid) === getCurrentWorkspaceId();

async function send(request: ApiRequest, { options, api }: Operation): Promise<unknown> {
  const startedIn = currentEpoch();
  for (;;) {
    const wasOffline = isOffline();
    try {
      return await sendRequest(request, api.adapter);
    } catch (error) {
      const { status } = error as ApiRequestError;
      if (startedIn !== currentEpoch()) throw error;
      if (status === 401 && !options.noRedirectOnUnauthorized) apiEventEmitter.emit('unauthorized');
      if (status || options.ignoreOffline || !(wasOffline || isOffline())) throw error;

      // It isn't known whether a write got through, so only reads are repeated automatically.
      if (request.method !== 'GET') throw error;
      // The connection may have returned before the failure was reported.
      if (isOffline()) await waitForLine();
      if (startedIn !== currentEpoch()) throw error;
    }
  }
}

/** Plain functions that send the request, fill the tables and return a promise of the answer. */
export const bindApiActions = <Actions>(
  { dispatch }: Pick<Store, 'dispatch'>,
  actions: ApiActionCreators<Actions>,
): Actions =>
  Object.fromEntries(
    Object.entries(actions as Record<string, ActionCreator>).map(([name, create]) => [
      name,
      (...args: unknown[]) => dispatch(create(...args)),
    ]),
  ) as Actions;
