/*
 * Sends signed requests to the chat's service and turns its failures into TeamChatRequestError.
 * Each request goes from ask to send, which waits for the token before it fetches. An error
 * without a status means that no usable answer came, one with a status that the service refused;
 * reportTeamChatError relies on this difference.
 */
import { getFetchDefaults, readJsonBody, withJsonContentType } from '#src/core/startup/http.ts';
import { TeamChatRequestError } from './TeamChatClient.ts';

type Method = 'GET' | 'POST' | 'PUT' | 'PATCH' | 'DELETE';
type Refusal = { error?: string; code?: string } | null | undefined;

const lost = () => new TeamChatRequestError('The chat’s service can’t be reached.');

/** Requests to the chat's service, signed with a token that is kept here and nowhere else. */
export function createTeamChatRequests(address: string, fetchToken: () => Promise<string>) {
  // The promise is kept rather than its result, so requests that start together share one fetch of
  // the token.
  let token: Promise<string> | undefined;

  const forgetToken = () => void (token = undefined);
  function readToken(): Promise<string> {
    // If this fetch fails, the kept promise is dropped only while it is still the current one, so
    // a late failure can't remove a newer token.
    const current = (token ??= fetchToken());
    // The next request gets a new token.
    current.catch(() => token === current && forgetToken());
    return current;
  }

  async function send(method: Method, path: string, body?: unknown, signal?: AbortSignal) {
    const { headers, ...defaults } = getFetchDefaults();
    headers.set('Authorization', `Bearer ${await readToken()}`);
    const isForm = body instanceof FormData;
    const init = { ...defaults, headers, method, signal: signal ?? null };
    // A form goes out without a JSON content type, because fetch itself must add the multipart
    // boundary.
    const request = isForm
      ? { ...init, body }
      : withJsonContentType({ ...init, ...(body !== undefined && { body: JSON.stringify(body) }) });
    return fetch(address + path, request).catch((error: unknown) => {
      // An abort by the caller passes through unchanged, so it isn't taken for a lost connection.
      if (signal?.aborted) throw error;
      throw lost();
    });
  }

  async function ask<Answer>(
    method: Method,
    path: string,
    body?: unknown,
    signal?: AbortSignal,
  ): Promise<Answer> {
    let response = await send(method, path, body, signal);
    // There is one retry: a second 401 is thrown below as a refusal.
    if (response.status === 401) {
      // The token may have expired.
      forgetToken();
      response = await send(method, path, body, signal);
    }
    // After a success an unreadable body counts as a lost connection. After a refusal it is
    // ignored, and a 502 then reads “The chat’s service answered 502.”
    const answer = await readJsonBody(response).catch(() => {
      if (response.ok) throw lost();
    });
    if (response.ok) return answer as Answer;
    const refusal = answer as Refusal;
    const message = refusal?.error ?? `The chat’s service answered ${response.status}.`;
    throw new TeamChatRequestError(message, response.status, refusal?.code);
  }

  return { ask, readToken, forgetToken };
}

export type AskTeamChat = ReturnType<typeof createTeamChatRequests>['ask'];
