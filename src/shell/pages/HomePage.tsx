import { useEffect } from 'react';
import { useDefaultRoute } from '#src/accounts/access/PermissionsContext.tsx';
import { moduleRegistry } from '#src/core/registry/moduleRegistry.ts';
import { redirectTo } from '#src/core/routing/navigation.ts';

/** "/" leads to what must be finished first, else to the first page that the person may open. */
export function HomePage() {
  const { defaultRoute } = useDefaultRoute();
  useEffect(
    () => redirectTo(moduleRegistry.getStartPage() ?? defaultRoute, { keepQueryParams: true }),
    [defaultRoute],
  );
  return null;
}
