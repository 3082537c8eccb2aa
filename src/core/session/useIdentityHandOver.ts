import { useEffect } from 'react';
import { useSelector } from 'react-redux';
import { providerSelectors } from '#src/core/entities/providerSelectors.ts';
import { userAccountSelectors } from '#src/core/entities/userAccountSelectors.ts';
import { handOverIdentity } from './identity.ts';

/** Tells monitoring and analytics who is signed in and where. Used once, by the root. */
export function useIdentityHandOver() {
  const workspaceId = useSelector(providerSelectors.getProvider)?.id ?? null;
  const userId = useSelector(userAccountSelectors.getUserAccount)?.id ?? null;
  useEffect(() => handOverIdentity({ workspaceId, userId }), [workspaceId, userId]);
}
