import {
  createClient,
  getOperationName,
  makeOperation,
  type Client,
  type ClientOptions,
  type Exchange,
  type Operation,
  type OperationContext,
  type OperationResult,
} from '@urql/core';
import { filter, map, pipe, tap } from 'wonka';
import { noteAttempt, noteFailure } from '#src/core/notices/toastService.ts';
import { apiEventEmitter } from '#src/core/rest/apiEvents.ts';
import { fetchUnlocked } from '#src/core/rest/heldRequests.ts';
import {
  askFor,
  createRead,
  noteSources,
  openReads,
  sourcesOf,
  whoAsks,
  type OpenRead,
} from '#src/core/rest/openReads.ts';
import { refusalOf } from '#src/core/rest/refusalOf.ts';
import { readResponseSignals } from '#src/core/rest/responseSignals.ts';
import { toSentUrl } from '#src/core/startup/appUpdates.ts';
import { currentEpoch, onDataReset } from '#src/core/store/dataEpoch.ts';
import { getCurrentLanguage } from '#src/localisation/languages/currentLanguage.ts';
import { askOnceExchange } from './askOnceExchange.ts';
import { sendAgainOnlineExchange } from './sendAgainOnlineExchange.ts';

async function fetchWithSignals(url: string, options?: RequestInit) {
  const headers = {
    ...(options?.headers as Record<string, string>),
    'accept-language': getCurrentLanguage(),
  };
  const response = await fetchUnlocked(toSentUrl(url), { ...options, headers });
  readResponseSignals(response);
  return response;
}

function noticeSignOut({ operation, error }: OperationResult) {
  const response = error?.response as Response | undefined;
  if (response?.status !== 401 || operation.context.noRedirectOnUnauthorized) return;
  apiEventEmitter.emit('unauthorized');
}

// Drops answers to requests from before a sign-out or a workspace switch.
const currentAnswersExchange: Exchange = ({ forward }) => {
  const startedIn = currentEpoch();
  return (operations) =>
    pipe(
      forward(operations),
      filter(() => startedIn === currentEpoch()),
      tap(noticeSignOut),
    );
};

// Writes aren't repeated: they may have got through.
const readAgainOnlineExchange = sendAgainOnlineExchange(({ kind }) => kind === 'query');

const nameOf = ({ kind, query }: Operation) => `${kind} ${getOperationName(query)}`;

/** A new attempt removes the message of the last one. A mutation's answer can contain an error, too. */
const attemptsExchange: Exchange = ({ forward }) => {
  return (operations) =>
    pipe(
      operations,
      tap((operation) => operation.kind !== 'teardown' && noteAttempt(nameOf(operation))),
      forward,
      tap(({ operation, error }) => {
        if (error || operation.kind === 'mutation') noteFailure(nameOf(operation));
      }),
    );
};

/**
 * Queries of open views are repeated once something that they show has changed. If that fails, what they show stays,
 * unless it is gone.
 */
const followingExchange: Exchange = ({ client, forward }) => {
  const reads = new Map<number, OpenRead>();
  const shown = new Map<number, OperationResult>();

  function readOf(operation: Operation): OpenRead {
    const { key, kind, context } = operation;
    const read = reads.get(key) ?? createRead();
    const again = makeOperation(kind, operation, {
      ...context,
      requestPolicy: 'network-only',
      isRepeat: true,
    });
    reads.set(key, read);
    openReads.set(read, () => client.reexecuteOperation(again));
    return read;
  }

  function follow(operation: Operation) {
    const { kind, key, context } = operation;
    if (kind === 'teardown') {
      openReads.delete(reads.get(key)!);
      reads.delete(key);
      shown.delete(key);
    }
    if (kind !== 'query') return operation;
    // A view that asks once knows itself when to ask again.
    const views = (context.reads ?? []) as readonly OpenRead[];
    const read = views.length ? undefined : readOf(operation);
    async function fetch(...request: Parameters<typeof globalThis.fetch>) {
      const ask = () => context.fetch!(...request);
      const response = await (read ? askFor(read, ask) : ask());
      noteSources(sourcesOf(response), read ? [read] : views);
      return response;
    }
    return makeOperation(kind, operation, { ...context, fetch });
  }

  function keepShown(result: OperationResult) {
    const { key, context } = result.operation;
    const read = reads.get(key);
    const refusal = refusalOf(result.error);
    if (!result.error && read) shown.set(key, result);
    // What has changed is still to be read.
    if (result.error && !refusal && read) read.askedAt = 0;
    const known = shown.get(key);
    const stays = known && context.isRepeat && result.error && refusal !== 'gone';
    return stays ? { ...known, stale: false } : result;
  }
  return (operations) => pipe(forward(pipe(operations, map(follow))), map(keepShown));
};

const scopeOf = ({ url, __pid, financeAccountId }: OperationContext) =>
  JSON.stringify([url, String(__pid || ''), String(financeAccountId || '')]);

/**
 * Creates a client that never mixes workspaces. A cache identifies an operation only by its document and variables, so
 * there is a separate client and cache for each address, workspace and finance account. Create it once, when the module
 * loads.
 */
export function createGraphqlClient({ exchanges, ...given }: ClientOptions): Client {
  const options = { fetch: fetchWithSignals as typeof fetch, ...given };
  const ownExchanges = [
    attemptsExchange,
    currentAnswersExchange,
    askOnceExchange,
    followingExchange,
    readAgainOnlineExchange,
    ...exchanges,
  ];
  const clients = new Map<string, Client>();
  onDataReset(() => clients.clear());

  function clientFor(context: OperationContext) {
    const scope = scopeOf(context);
    const known = clients.get(scope);
    if (known) return known;
    const client = createClient({ ...options, exchanges: ownExchanges });
    clients.set(scope, client);
    return client;
  }

  const client = createClient({ ...options, exchanges: [] });
  client.executeRequestOperation = (operation) => {
    const { kind, context } = operation;
    return clientFor(context).executeRequestOperation(
      makeOperation(kind, operation, { ...context, reads: whoAsks() }),
    );
  };
  return client;
}
