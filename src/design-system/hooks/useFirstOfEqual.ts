import { useState } from 'react';

/** The earlier value as long as the new one equals it. */
export function useFirstOfEqual<Value>(value: Value, areEqual: (a: Value, b: Value) => boolean): Value {
  // Not a state of its own: setting that while rendering would never end where every value is new.
  const [firstOfEqual] = useState(() => {
    let kept = value;
    return (next: Value) => (kept = areEqual(kept, next) ? kept : next);
  });
  return firstOfEqual(value);
}
