import { useCallback, useState } from 'react';
import { currentHistory } from '#src/core/routing/history.ts';
import { latestAddress } from '#src/core/routing/journal.ts';
import { returnTo } from '#src/core/routing/navigation.ts';

const isInside = (address: string) => /^\/messages(?=[/?]|$)/.test(address);

/** The page that led here may have left its address. Only an address of this application counts. */
function readReturnPath(state: unknown) {
  const from = (state as { from?: unknown } | null)?.from;
  if (typeof from !== 'string' || !URL.canParse(from, window.location.origin)) return undefined;
  const { origin, pathname, search } = new URL(from, window.location.origin);
  return origin === window.location.origin && !isInside(pathname) ? pathname + search : undefined;
}

/** The way out, back to where the person was. It is fixed when Connect opens. */
export function useConnectClose(defaultPath: string) {
  const [returnPath] = useState(
    () =>
      readReturnPath(currentHistory().location.state) ??
      latestAddress((address) => !isInside(address)) ??
      defaultPath,
  );
  const connectClose = useCallback(() => returnTo(returnPath), [returnPath]);
  return { connectClose };
}
