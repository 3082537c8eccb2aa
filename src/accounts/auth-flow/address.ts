import { currentHistory } from '#src/core/routing/history.ts';
import { usePathWithoutModals } from '#src/core/routing/modalPlaces.ts';
import { redirectTo } from '#src/core/routing/navigation.ts';

export const readQueryParameter = (name: string) =>
  new URLSearchParams(currentHistory().location.search).get(name);

/** A token that has served doesn't stay in the address, nor in the browser's history. */
export const dropQueryParameter = (name: string) =>
  redirectTo(currentHistory().location.pathname, { keepQueryParams: true, queryParams: { [name]: '' } });

/** The path of the page, whole, for roads that tell their screens apart by it. */
export const useOwnPath = () => usePathWithoutModals().replace(/\/$/, '');
