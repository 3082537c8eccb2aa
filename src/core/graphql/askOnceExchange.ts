import type { Exchange } from '@urql/core';
import { filter, pipe } from 'wonka';

/**
 * Views that share a query and read it again together, as after a lost connection, ask the server once. A later
 * reading always goes out: something may have changed since the first one left.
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
