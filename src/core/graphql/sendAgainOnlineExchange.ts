import type { Exchange, Operation } from '@urql/core';
import { filter, makeSubject, merge, pipe } from 'wonka';
import { isOffline, waitForLine } from '#src/core/rest/offline.ts';

/** Sends an operation again once the network is back, if it was down and the operation may be repeated. */
export const sendAgainOnlineExchange =
  (mayRepeat: (operation: Operation) => boolean): Exchange =>
  ({ forward }) => {
    const again = makeSubject<Operation>();
    return (operations) =>
      pipe(
        merge([operations, again.source]),
        forward,
        filter(({ operation, error }) => {
          if (!error?.networkError || !isOffline() || !mayRepeat(operation)) return true;
          void waitForLine().then(() => again.next(operation));
          return false;
        }),
      );
  };
