import { useEffect, useState } from 'react';

/** True once the condition has been true for that many milliseconds, false as soon as it isn't. */
export function useHeldFor(condition: boolean, milliseconds: number): boolean {
  const [hasHeld, setHasHeld] = useState(false);
  useEffect(() => {
    if (!condition) return undefined;
    const timer = setTimeout(() => setHasHeld(true), milliseconds);
    return () => {
      clearTimeout(timer);
      setHasHeld(false);
    };
  }, [condition, milliseconds]);
  return condition && hasHeld;
}
