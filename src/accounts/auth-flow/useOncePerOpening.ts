import { useEffect, useEffectEvent, useRef } from 'react';

/** An effect may run twice, and a token serves once. */
export function useOncePerOpening(act: () => Promise<void>) {
  const hasBegun = useRef(false);
  const begin = useEffectEvent(act);
  useEffect(() => {
    if (hasBegun.current) return;
    hasBegun.current = true;
    void begin();
  }, []);
}
