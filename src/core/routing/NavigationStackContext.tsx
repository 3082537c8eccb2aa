import type { Location } from 'history';
import { createContext, type ReactNode, type RefObject, useEffect, useMemo, useRef, useState } from 'react';
import { currentHistory } from './history.ts';

type Stack = readonly Location[];

/** Limited, because a front desk's window stays open for weeks. */
const LONGEST = 200;

/** The addresses visited so far, oldest first. The ref contains the same list, for code outside rendering. */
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
