import { useEffect, useRef } from 'react';

/** Holds true while the component is mounted. */
export function useDSMountedRef() {
  const isMounted = useRef(false);
  useEffect(() => {
    isMounted.current = true;
    return () => {
      isMounted.current = false;
    };
  }, []);
  return isMounted;
}
