import { currentHistory } from '#src/core/routing/history.ts';
import { usePathWithoutModals } from '#src/core/routing/modalPlaces.ts';
import { redirectTo } from '#src/core/routing/navigation.ts';

export const readQueryParameter = (name: string) =>
  new URLSearchParams(currentHistory().location.search).get(name);

/** Removes a used token from the address and from the browser's history. */
export const dropQueryParameter = (name: string) =>
  redirectTo(currentHistory().location.pathname, { keepQueryParams: true, queryParams: { [name]: '' } });

/** The page's whole path, for flows that identify their screens by it. */
export const useOwnPath = () => usePathWithoutModals().replace(/\/$/, '');
