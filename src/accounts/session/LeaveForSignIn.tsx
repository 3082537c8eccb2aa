import { useEffect, useState } from 'react';
import { USER_PATHS } from '#src/accounts/paths.ts';
import { currentHistory } from '#src/core/routing/history.ts';
import { redirectTo } from '#src/core/routing/navigation.ts';
import { getSessionEnd } from './session.ts';

function addressHere() {
  const { pathname, search, hash } = currentHistory().location;
  return pathname + search + hash;
}

export function LeaveForSignIn() {
  const [address] = useState(() => (getSessionEnd() === 'elsewhere' ? '/' : addressHere()));
  // In an effect, because by then the pages are gone, and none can stop the navigation to ask about unsaved changes.
  useEffect(() => {
    redirectTo(USER_PATHS.SIGN_IN, { queryParams: { redirectTo: address === '/' ? '' : address } });
  }, [address]);
  return null;
}
