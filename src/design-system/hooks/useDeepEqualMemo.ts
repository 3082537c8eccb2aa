import { deepEqual } from '#src/core/values/deepEqual.ts';
import { useFirstOfEqual } from './useFirstOfEqual.ts';

/** Plain data that counts as new only when its content changed. */
export const useDeepEqualMemo = <Value>(value: Value): Value => useFirstOfEqual(value, deepEqual);
