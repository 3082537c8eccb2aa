import { useState } from 'react';
import { deepEqual } from '#src/core/objects/deepEqual.ts';

/** The same object for as long as its content is the same. */
export function useDeepMemo<Value>(value: Value): Value {
  const [kept, keep] = useState(() => value);
  if (deepEqual(kept, value)) return kept;
  keep(() => value);
  return value;
}
