import type { ApiOptions, ApiResourceDefinition } from '#src/core/rest/ApiResourceDefinition.ts';

export const replaceIdInPath = (path: string, id: string) =>
  path.replace(':id', () => encodeURIComponent(id));

/** For what is created under an address with an id: the body comes first, the id second. */
export const makeUrlWithId = (
  [, id]: readonly [body: unknown, id: string],
  _options: unknown,
  { url }: ApiResourceDefinition,
  { rootUrl }: ApiOptions,
) => `${rootUrl}/${replaceIdInPath(url, id)}`;
