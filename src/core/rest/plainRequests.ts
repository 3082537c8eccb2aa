import type { JsonApiDocument } from '#src/core/json-api/jsonApiDocument.ts';
import { withCurrentWorkspace } from '#src/core/session/currentWorkspace.ts';
import { getFetchDefaults, readJsonBody, withJsonContentType } from '#src/core/startup/http.ts';
import { getCurrentLanguage } from '#src/localisation/languages/currentLanguage.ts';
import { ApiRequestError } from './ApiRequestError.ts';

/** For the requests whose answer depends on the user's language. */
export const getLanguageHeaders = () => ({ 'Quorvel-Language': getCurrentLanguage() });

/** For requests outside the declared resources: the document, if the answer is good and contains `successKey`. */
export async function parseJsonApiResponse<Document = JsonApiDocument>(
  response: Response,
  { successKey = 'data' } = {},
): Promise<Document> {
  const body = await readJsonBody(response).catch(() => undefined);
  if (response.ok && typeof body === 'object' && body && successKey in body) return body as Document;
  throw new ApiRequestError(`The service answered ${response.status} without "${successKey}".`, {
    status: response.status,
    body,
  });
}

/** Sends JSON to an address below LEGACY_API_URL and returns the parsed answer. */
export async function legacyPostJson<Answer = unknown>(url: string, body: unknown): Promise<Answer> {
  const options = { ...getFetchDefaults(), method: 'POST', body: JSON.stringify(body) };
  const response = await fetch(withCurrentWorkspace(url), withJsonContentType(options));
  const answer = await readJsonBody(response).catch(() => undefined);
  if (response.ok) return answer as Answer;
  throw new ApiRequestError(`The service answered ${response.status}.`, {
    status: response.status,
    body: answer,
  });
}
