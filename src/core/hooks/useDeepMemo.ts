import { useState } from 'react';
import { deepEqual } from '#src/core/values/deepEqual.ts';

/** The same object for as long as its content is the same. */
export function useDeepMemo<Value>(value: Value): Value {
  // Not a state of its own: a value with a function in it is new at every rendering, and would never come to rest.
  const [firstOfEqual] = useState(() => {
    let kept = value;
    return (next: Value) => (kept = deepEqual(kept, next) ? kept : next);
  });
  return firstOfEqual(value);
}
