import { useEffect, useState } from 'react';
import { useDefaultRoute } from '#src/accounts/access/PermissionsContext.tsx';
import { moduleRegistry } from '#src/core/registry/moduleRegistry.ts';
import { currentHistory } from '#src/core/routing/history.ts';
import { redirectTo } from '#src/core/routing/navigation.ts';

/** "/" leads to unfinished set-up first, or else to the first page that the person may open. */
export function HomePage() {
  const { defaultRoute } = useDefaultRoute();
  // "/onboarding-video" opens a modal over that page.
  const [words] = useState(() => currentHistory().location.pathname.replace(/\/$/, ''));
  useEffect(
    () => redirectTo(moduleRegistry.getStartPage() ?? defaultRoute + words, { keepQueryParams: true }),
    [defaultRoute, words],
  );
  return null;
}
