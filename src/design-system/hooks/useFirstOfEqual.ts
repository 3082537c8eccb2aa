import { useState } from 'react';

/** Returns the earlier value as long as the new one is equal. */
export function useFirstOfEqual<Value>(value: Value, areEqual: (a: Value, b: Value) => boolean): Value {
  // No state updates here: while rendering, they would never end if every value is new.
  const [firstOfEqual] = useState(() => {
    let kept = value;
    return (next: Value) => (kept = areEqual(kept, next) ? kept : next);
  });
  return firstOfEqual(value);
}
