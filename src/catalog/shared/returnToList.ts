import { buildAppUrl } from '#src/core/routing/appUrl.ts';
import { returnTo } from '#src/core/routing/navigation.ts';

/** Closes what lies over a list. Its filters stay. */
export const returnToList = (path: string) => returnTo(buildAppUrl(path, { keepQueryParams: true }));
