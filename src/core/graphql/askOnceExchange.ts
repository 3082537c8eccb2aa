import type { Exchange } from '@urql/core';
import { filter, pipe } from 'wonka';

/**
 * When views that share a query all read it again, as after a lost connection, the server is asked once. A later read
 * is always sent: something may have changed since the first.
 */
export const askOnceExchange: Exchange = ({ forward }) => {
  const askedInThisTurn = new Set<number>();
  return (operations) =>
    pipe(
      operations,
      filter(({ kind, key, context }) => {
        if (kind === 'teardown') askedInThisTurn.delete(key);
        if (kind !== 'query' || context.requestPolicy !== 'network-only') return true;
        if (askedInThisTurn.has(key)) return false;
        askedInThisTurn.add(key);
        queueMicrotask(() => askedInThisTurn.delete(key));
        return true;
      }),
      forward,
    );
};
