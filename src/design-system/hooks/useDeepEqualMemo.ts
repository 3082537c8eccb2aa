import { useState } from 'react';
import { deepEqual } from '#src/core/objects/deepEqual.ts';

/** Plain data that counts as new only when its content changed. */
export function useDeepEqualMemo<Value>(value: Value): Value {
  const [kept, keep] = useState(() => value);
  if (deepEqual(kept, value)) return kept;
  keep(() => value);
  return value;
}
