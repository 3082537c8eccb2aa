import { useEffect, useEffectEvent } from 'react';

const CATCH_UP_AFTER = 20_000;

/** While data is missing, retries at intervals and as soon as the device is back online. */
export function useCatchUp(isMissing: boolean, retry: () => unknown) {
  const catchUp = useEffectEvent(() => void retry());
  useEffect(() => {
    if (!isMissing) return undefined;
    const ask = () => catchUp();
    const timer = setInterval(ask, CATCH_UP_AFTER);
    window.addEventListener('online', ask);
    return () => {
      clearInterval(timer);
      window.removeEventListener('online', ask);
    };
  }, [isMissing]);
}
