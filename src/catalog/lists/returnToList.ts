import { buildAppUrl } from '#src/core/routing/appUrl.ts';
import { returnTo } from '#src/core/routing/navigation.ts';

/**
 * Closes whatever is open over a list. The list's filters stay in the query; parameters with the prefix are removed.
 */
export function returnToList(path: string, ownPrefix?: string) {
  const own = [...new URLSearchParams(location.search).keys()].filter(
    (key) => ownPrefix && key.startsWith(ownPrefix),
  );
  returnTo(
    buildAppUrl(path, {
      keepQueryParams: true,
      queryParams: Object.fromEntries(own.map((key) => [key, ''])),
    }),
  );
}
