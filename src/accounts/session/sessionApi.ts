/*
 * Reads, updates and deletes the session on the server. readSession first tries the answer that
 * the page already asked for, through takeFirstAnswer, and sends its own request only when there
 * is none. Both ways lead the document into the store, and errors reach the caller, except a 403
 * for a window that names its own workspace: that workspace is forgotten and the read starts
 * again. enterWorkspace and endSession send their request and leave reading the session again to
 * the caller.
 */
import type { PinSwitchingState } from '#src/accounts/wire.ts';
import type { JsonApiDocument, JsonApiResource } from '#src/core/json-api/jsonApiDocument.ts';
import { camelCaseDeep } from '#src/core/json-api/keyCase.ts';
import { bindApiActions, createApiActions } from '#src/core/rest/createApiActions.ts';
import type { ApiRequestError } from '#src/core/rest/ApiRequestError.ts';
import { parseJsonApiResponse } from '#src/core/rest/plainRequests.ts';
import { readResponseSignals } from '#src/core/rest/responseSignals.ts';
import { ownWorkspace } from '#src/core/session/ownWorkspace.ts';
import { settings } from '#src/core/startup/settings.ts';
import { dropAfterReset } from '#src/core/store/dataEpoch.ts';
import { jsonApiOrmUpdate } from '#src/core/store/ormReducer.ts';
import { store } from '#src/core/store/store.ts';

type SessionDocument = JsonApiDocument<
  JsonApiResource<{ featureAnnouncements?: readonly string[]; pinSwitching?: PinSwitchingState | null }>
>;

// These requests check whether somebody is signed in, so "nobody" is a valid answer, not a failure.
const quiet = { noRedirectOnUnauthorized: true, namesNoWorkspace: true } as const;

const api = bindApiActions(
  store,
  createApiActions(
    [
      [
        {
          session: {
            url: 'session',
            operations: [
              ['single-read', quiet],
              ['single-update', quiet],
              [
                'delete',
                { ...quiet, makeUrl: (_: [], _options, { url }, { rootUrl }) => `${rootUrl}/${url}` },
              ],
            ],
          },
        },
        { rootUrl: settings.API_URL, adapter: 'jsonapi' },
      ],
    ],
    'session-api',
  ),
);

async function readAnswer(response: Response): Promise<SessionDocument> {
  readResponseSignals(response);
  return camelCaseDeep<SessionDocument>(await parseJsonApiResponse(response));
}

/** The page requested the session while its scripts were still loading; that answer is used once. */
async function takeFirstAnswer(): Promise<SessionDocument | undefined> {
  // A missing or rejected early request becomes undefined here, so readSession falls back to a
  // request of its own instead of failing.
  const first = await globalThis.QUORVEL_INITIAL_SESSION_FETCH?.catch(() => undefined);
  // Cleared before the answer is parsed: if parsing throws, a later call doesn't meet the same
  // response, whose body can be read only once.
  globalThis.QUORVEL_INITIAL_SESSION_FETCH = undefined;
  if (!first) return undefined;
  const document = await dropAfterReset(readAnswer(first));
  // This answer didn't come through the api actions, so it has to be dispatched here; the regular
  // request asks for the same with updateStore.
  store.dispatch(jsonApiOrmUpdate(document));
  return document;
}

/** Fills the tables with the person, their workspaces, and this window's business. */
export async function readSession(): Promise<SessionDocument> {
  const __pid = ownWorkspace.get();
  try {
    const first = await takeFirstAnswer();
    return first ?? (await api.readSession<SessionDocument>({ __pid, updateStore: true })).body;
  } catch (error) {
    // The person has lost access to it in the meantime.
    if (!__pid || (error as ApiRequestError).status !== 403) throw error;
    // Must come before the retry, which reads ownWorkspace again. A 403 without a workspace is
    // rethrown above, so it doesn't lead to another attempt.
    ownWorkspace.forget();
    return readSession();
  }
}

export const enterWorkspace = (providerId: string) =>
  api.updateSession({ data: { type: 'sessions', attributes: { providerId } } });

export const endSession = () => api.deleteSession();
