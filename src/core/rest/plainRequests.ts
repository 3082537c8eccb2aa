import type { JsonApiDocument } from '#src/core/json-api/jsonApiDocument.ts';
import { readJsonBody } from '#src/core/startup/http.ts';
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
