/*
 * Posts JSON outside the declared resources and throws an `ApiRequestError` with status and body
 * if the service refuses.
 */
import { withCurrentWorkspace } from '#src/core/session/currentWorkspace.ts';
import { getFetchDefaults, readJsonBody, withJsonContentType } from '#src/core/startup/http.ts';
import { ApiRequestError } from './ApiRequestError.ts';

/** Sends JSON to an address below LEGACY_API_URL and returns the parsed answer. */
export async function legacyPostJson<Answer = unknown>(url: string, body: unknown): Promise<Answer> {
  const options = { ...getFetchDefaults(), method: 'POST', body: JSON.stringify(body) };
  const response = await fetch(withCurrentWorkspace(url), withJsonContentType(options));
  // A body that can't be read becomes undefined, so a success still resolves and a refusal still
  // reports its status.
  const answer = await readJsonBody(response).catch(() => undefined);
  if (response.ok) return answer as Answer;
  throw new ApiRequestError(`The service answered ${response.status}.`, {
    status: response.status,
    body: answer,
  });
}
