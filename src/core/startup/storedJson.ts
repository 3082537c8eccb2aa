import { type GenericSchema, safeParse } from 'valibot';
import { safeJsonParse } from '#src/core/values/safeJsonParse.ts';
import { safeLocalStorage } from './localStorage.ts';

/**
 * The stored value, if it has the expected shape; otherwise undefined, and the caller uses its default. Older versions,
 * extensions and people write there, too: `readStoredJson('seenTips', v.array(v.string())) ?? []`.
 */
export function readStoredJson<Value>(
  key: string,
  shape: GenericSchema<unknown, Value>,
  storage = safeLocalStorage,
): Value | undefined {
  const read = safeParse(shape, safeJsonParse(storage.get(key)));
  return read.success ? read.output : undefined;
}
