import type { Exchange, Operation } from '@urql/core';
import { filter, makeSubject, merge, pipe } from 'wonka';
import { isOffline, waitForLine } from '#src/core/rest/offline.ts';

/** A query that fails because the network is down is repeated later. Writes aren't: they may have got through. */
export const readAgainOnlineExchange: Exchange = ({ forward }) => {
  const again = makeSubject<Operation>();
  return (operations) =>
    pipe(
      merge([operations, again.source]),
      forward,
      filter(({ operation, error }) => {
        if (operation.kind !== 'query' || !error?.networkError || !isOffline()) return true;
        void waitForLine().then(() => again.next(operation));
        return false;
      }),
    );
};
