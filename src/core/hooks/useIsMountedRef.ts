import { useEffect, useRef } from 'react';

/** True while the view is mounted: for work that may finish after the view is gone. */
export function useIsMountedRef() {
  const isMounted = useRef(false);
  useEffect(() => {
    isMounted.current = true;
    return () => {
      isMounted.current = false;
    };
  }, []);
  return isMounted;
}
