import type { ReactNode } from 'react';
import { PermissionsProvider } from '#src/accounts/access/PermissionsContext.tsx';
import { loadUserData } from '#src/accounts/session/loadUserData.ts';
import { RetryErrorPlaceholder } from '#src/clients/loading/RetryErrorPlaceholder.tsx';
import { useLoadOnMount } from '#src/core/hooks/useLoadOnMount.ts';

/** The gallery works without signing in, but views of clients need the business and the person's rights. */
export function SignedInForGallery({ children }: { children: ReactNode }) {
  const { loading, error, retry } = useLoadOnMount(loadUserData);
  return (
    <RetryErrorPlaceholder hasError={Boolean(error)} onRetry={retry}>
      {!loading && <PermissionsProvider>{children}</PermissionsProvider>}
    </RetryErrorPlaceholder>
  );
}
