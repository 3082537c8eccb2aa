import type { ReactNode } from 'react';
import { PermissionsProvider } from '#src/accounts/access/PermissionsContext.tsx';
import { loadUserData } from '#src/accounts/session/loadUserData.ts';
import { useLoadOnMount } from '#src/core/hooks/useLoadOnMount.ts';
import { RetryErrorPlaceholder } from './RetryErrorPlaceholder.tsx';

/** The gallery opens for everybody. What shows clients needs the business and the person's rights. */
export function SignedInForGallery({ children }: { children: ReactNode }) {
  const { loading, error, retry } = useLoadOnMount(loadUserData);
  return (
    <RetryErrorPlaceholder hasError={Boolean(error)} onRetry={retry}>
      {!loading && <PermissionsProvider>{children}</PermissionsProvider>}
    </RetryErrorPlaceholder>
  );
}
