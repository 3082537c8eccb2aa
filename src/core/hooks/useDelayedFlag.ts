import { useEffect, useState } from 'react';

/** False at first, true once the view has been mounted for that many milliseconds. */
export function useDelayedFlag(milliseconds: number): boolean {
  const [isOn, setIsOn] = useState(false);
  useEffect(() => {
    const timer = setTimeout(() => setIsOn(true), milliseconds);
    return () => clearTimeout(timer);
  }, [milliseconds]);
  return isOn;
}
