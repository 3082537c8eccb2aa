import { useEffect } from 'react';
import { clientDrawerPath } from '#src/clients/paths.ts';
import { navigateBack } from '#src/core/routing/navigation.ts';

export const navigateBackToClientDrawer = (customerId: string) => () =>
  navigateBack(clientDrawerPath(customerId), { strict: true });

/** Scrolls in the next task, when the new content is there. */
export function useScrollToTopOnChange(key: unknown, container: Element | null | undefined) {
  useEffect(() => {
    const timer = setTimeout(() => container?.scrollTo({ top: 0 }));
    return () => clearTimeout(timer);
  }, [key, container]);
}
