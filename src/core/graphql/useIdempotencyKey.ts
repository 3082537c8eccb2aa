import { useEffect, useState } from 'react';
import { createWriteKeys, type HasTakenEffect } from './writeKeys.ts';

/**
 * One key for each write with one content, so that trying again never books or pays twice:
 * ```ts
 * const withKey = useIdempotencyKey((lost: Sale) => isOrderPaid(lost.orderId));
 * const save = () => withKey(sale, (idempotencyKey) => saveSale({ ...sale, idempotencyKey }));
 * ```
 * `hasTakenEffect` is asked only when an answer was lost and the person then sends something else.
 */
export function useIdempotencyKey<Content>(hasTakenEffect: HasTakenEffect<Content>) {
  const [keys] = useState(() => createWriteKeys(hasTakenEffect));
  useEffect(() => keys.askFromNowOn(hasTakenEffect));
  useEffect(() => keys.enterView(), [keys]);
  return keys.withKey;
}
