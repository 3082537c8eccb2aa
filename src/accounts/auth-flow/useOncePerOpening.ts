import { useEffect, useEffectEvent, useRef } from 'react';

/** For actions with a token that works only once, because an effect may run twice. */
export function useOncePerOpening(act: () => Promise<void>) {
  const hasBegun = useRef(false);
  const begin = useEffectEvent(act);
  useEffect(() => {
    if (hasBegun.current) return;
    hasBegun.current = true;
    void begin();
  }, []);
}
