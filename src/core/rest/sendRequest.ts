/*
 * Sends one request in the format of its adapter and returns the decoded answer, or throws an
 * `ApiRequestError`. The headers and body are built first, then the whole text is fetched, and
 * what the answer's headers and status announce is noted before parsing, so that refusals count as
 * well. Unless a request passes the lock, it waits while the page is locked.
 */
import { identity, JSON_API_MEDIA_TYPE } from '#src/core/json-api/jsonApiDocument.ts';
import { camelCaseDeep, kebabCaseDeep } from '#src/core/json-api/keyCase.ts';
import { toSentUrl } from '#src/core/startup/appUpdates.ts';
import { asAttempt } from '#src/core/notices/toastService.ts';
import { getFetchDefaults } from '#src/core/startup/http.ts';
import { getCurrentLanguage } from '#src/localisation/languages/currentLanguage.ts';
import { ApiRequestError } from './ApiRequestError.ts';
import { fetchUnlocked } from './heldRequests.ts';
import { noteSources, sourcesOf, whoAsks } from './openReads.ts';
import { readResponseSignals } from './responseSignals.ts';

export type AdapterName = 'jsonapi' | 'raw';

export interface ApiRequest {
  url: string;
  method: string;
  headers?: Record<string, string>;
  body?: unknown;
  /** Sent even while the screen is locked. */
  passesLock?: boolean;
}

/** The format of the service's bodies. */
const ADAPTERS = {
  jsonapi: { mediaType: JSON_API_MEDIA_TYPE, encode: kebabCaseDeep, decode: camelCaseDeep },
  raw: { mediaType: 'application/json', encode: identity, decode: identity },
};

/**
 * These go to `fetch` unchanged and without a content type from here, since the browser adds its
 * own, such as the boundary of a form.
 */
const isReady = (body: unknown) =>
  body instanceof URLSearchParams || body instanceof FormData || body instanceof Blob;

/** Sends the request and returns the parsed answer; rejects with an `ApiRequestError`. */
export const sendRequest = (request: ApiRequest, adapterName: AdapterName): Promise<unknown> =>
  asAttempt(`${request.method.toUpperCase()} ${request.url}`, () => send(request, adapterName));

async function send({ url, method, headers = {}, body, passesLock }: ApiRequest, adapterName: AdapterName) {
  // Must come before the first `await`: the list of asking reads is put back once the caller's
  // synchronous part ends, and the sources would then go to the wrong reads.
  const reads = whoAsks();
  const adapter = ADAPTERS[adapterName];
  const init = { ...getFetchDefaults(), method: method.toUpperCase() } as RequestInit & { headers: Headers };
  init.headers.set('Accept', adapter.mediaType);
  // Texts written by the services must match this page's language.
  init.headers.set('Accept-Language', getCurrentLanguage());
  if (isReady(body)) init.body = body as BodyInit;
  else if (body !== undefined) {
    init.headers.set('Content-Type', adapter.mediaType);
    // A string is taken as already encoded; encoding it again would put it in quotes.
    init.body = typeof body === 'string' ? body : JSON.stringify(adapter.encode(body));
  }
  // Set last, so the caller's headers win over those above, including the content type.
  for (const [name, value] of Object.entries(headers)) init.headers.set(name, value);

  const { response, text } = await exchange(passesLock ? fetch : fetchUnlocked, toSentUrl(url), init);
  // Has to precede the throw below: a joined write learns from a 412 here that it should be
  // repeated, and checks this when the error reaches it.
  readResponseSignals(response);
  noteSources(sourcesOf(response), reads);
  const answer = adapter.decode(parseAnswer(response, text));
  if (!response.ok) {
    throw new ApiRequestError(`The service answered ${response.status}.`, {
      status: response.status,
      body: answer,
    });
  }
  return answer;
}

async function exchange(ask: typeof fetchUnlocked, url: string, init: RequestInit) {
  try {
    const response = await ask(url, init);
    // The text is read inside the `try`, so a connection that breaks halfway through the body also
    // counts as no answer.
    return { response, text: await response.text() };
  } catch (cause) {
    // No status is given, which is how `createApiActions` tells a lost connection from a refusal
    // before it repeats a GET.
    throw new ApiRequestError('No answer came.', undefined, cause);
  }
}

function parseAnswer({ ok, status }: Response, text: string): unknown {
  // An answer without a body, such as a 204, isn't a parse error.
  if (!text) return null;
  try {
    return JSON.parse(text);
  } catch (cause) {
    // A failed service answers with an error page of its own; its status is enough.
    if (!ok) return undefined;
    // Keeps the status, so that a good answer with unreadable text isn't taken for a lost
    // connection.
    throw new ApiRequestError('The answer is not JSON.', { status, body: undefined }, cause);
  }
}
