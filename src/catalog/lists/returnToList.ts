import { buildAppUrl } from '#src/core/routing/appUrl.ts';
import { returnTo } from '#src/core/routing/navigation.ts';

/** Closes what lies over a list. Its filters stay; those with the prefix belong to what is closed. */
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
