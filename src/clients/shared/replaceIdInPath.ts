import type { ApiOptions, ApiResourceDefinition } from '#src/core/rest/ApiResourceDefinition.ts';

export const replaceIdInPath = (path: string, id: string) =>
  path.replace(':id', () => encodeURIComponent(id));

/**
 * For requests that create something under an address with an id. The first argument is the body, the second the id.
 */
export const makeUrlWithId = (
  [, id]: readonly [body: unknown, id: string],
  _options: unknown,
  { url }: ApiResourceDefinition,
  { rootUrl }: ApiOptions,
) => `${rootUrl}/${replaceIdInPath(url, id)}`;
