import { useEffect, useRef } from 'react';

/** Holds true while the view is mounted: for work that ends later than the view may live. */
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
