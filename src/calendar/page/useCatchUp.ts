import { useEffect, useEffectEvent } from 'react';

const CATCH_UP_AFTER = 20_000;

/** While something is missing, asks for it again now and then, and as soon as the line is back. */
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
