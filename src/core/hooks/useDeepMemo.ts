import { useState } from 'react';
import { deepEqual } from '#src/core/values/deepEqual.ts';

/** Returns the same object for as long as its content is equal. */
export function useDeepMemo<Value>(value: Value): Value {
  // No state updates here: a value that contains a function differs at every render, so they would never settle.
  const [firstOfEqual] = useState(() => {
    let kept = value;
    return (next: Value) => (kept = deepEqual(kept, next) ? kept : next);
  });
  return firstOfEqual(value);
}
