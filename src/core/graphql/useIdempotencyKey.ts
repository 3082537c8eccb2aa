import { useCallback, useRef } from 'react';
import { generateId } from '#src/core/values/generateId.ts';

const hasFailed = (result: unknown) =>
  typeof result === 'object' && result !== null && 'error' in result && Boolean(result.error);

/**
 * One key for each intended write, so that trying again never books or pays twice:
 * `const withKey = useIdempotencyKey(); const save = () => withKey((idempotencyKey) => saveSale({ ...sale, idempotencyKey }));`
 * The key stays the same until the write has succeeded.
 */
export function useIdempotencyKey() {
  const current = useRef<string>(undefined);
  return useCallback(async <Result>(write: (key: string) => PromiseLike<Result>): Promise<Result> => {
    const key = (current.current ??= generateId());
    const result = await write(key);
    if (!hasFailed(result) && current.current === key) current.current = undefined;
    return result;
  }, []);
}
