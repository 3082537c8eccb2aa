import type { Location } from 'history';
import { createContext, type ReactNode, type RefObject, useEffect, useMemo, useRef, useState } from 'react';
import { currentHistory } from './history.ts';

type Stack = readonly Location[];

/** A front desk's window stays open for weeks. */
const LONGEST = 200;

/** The locations visited so far, oldest first. The reference holds the same list, for readers outside a render. */
export const NavigationStackContext = createContext<{
  navigationStack: Stack;
  navigationStackRef: RefObject<Stack>;
}>({ navigationStack: [], navigationStackRef: { current: [] } });

export function NavigationStackProvider({ children }: { children: ReactNode }) {
  const [navigationStack, setStack] = useState<Stack>(() => [currentHistory().location]);
  const navigationStackRef = useRef(navigationStack);
  useEffect(
    () =>
      currentHistory().listen(({ location }) => {
        navigationStackRef.current = [...navigationStackRef.current, location].slice(-LONGEST);
        setStack(navigationStackRef.current);
      }),
    [],
  );
  const value = useMemo(() => ({ navigationStack, navigationStackRef }), [navigationStack]);
  return <NavigationStackContext value={value}>{children}</NavigationStackContext>;
}
