import { useEffect, useState } from 'react';

/** Follows a value once it has stayed the same for `interval` ms. */
export function useDebouncedValue<Value>(value: Value, interval: number): Value {
  const [settled, setSettled] = useState(() => value);
  useEffect(() => {
    const timer = setTimeout(() => setSettled(() => value), interval);
    return () => clearTimeout(timer);
  }, [value, interval]);
  return settled;
}
