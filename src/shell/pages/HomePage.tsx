import { useEffect } from 'react';
import { useDefaultRoute } from '#src/accounts/access/PermissionsContext.tsx';
import { redirectTo } from '#src/core/routing/navigation.ts';

/** "/" leads to the first page that the person may open. */
export function HomePage() {
  const { defaultRoute } = useDefaultRoute();
  useEffect(() => redirectTo(defaultRoute, { keepQueryParams: true }), [defaultRoute]);
  return null;
}
