import { deepEqual } from '#src/core/values/deepEqual.ts';
import { useFirstOfEqual } from './useFirstOfEqual.ts';

/** Returns plain data that keeps its identity until its content changes. */
export const useDeepEqualMemo = <Value>(value: Value): Value => useFirstOfEqual(value, deepEqual);
