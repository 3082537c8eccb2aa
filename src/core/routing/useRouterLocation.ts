import type { Location } from 'history';
import { createContext, useContext, useSyncExternalStore } from 'react';
import { currentHistory } from './history.ts';
import type { RouteParams } from './patterns.ts';

const subscribe = (onChange: () => void) => currentHistory().listen(onChange);
const read = () => currentHistory().location;

/** A view that is closing keeps the address at which it was open, so that nothing in it starts over. */
export const SeenLocationContext = createContext<Location | undefined>(undefined);

export function useRouterLocation(): Location {
  const seen = useContext(SeenLocationContext);
  return useSyncExternalStore(subscribe, () => seen ?? read());
}

/** One value from the location: a view that reads only the query doesn't render when the path changes. */
export function useLocationValue<T extends string | number | boolean | null | undefined>(
  select: (location: Location) => T,
): T {
  const seen = useContext(SeenLocationContext);
  return useSyncExternalStore(subscribe, () => select(seen ?? read()));
}

/** One parameter of the address's query; null where it is absent. */
export const useAddressParam = (name: string) =>
  useLocationValue(({ search }) => new URLSearchParams(search).get(name));

export const RouteParamsContext = createContext<RouteParams>({});

/** The parameters of the nearest page, drawer or modal. */
export const useRouteParams = () => useContext(RouteParamsContext);
