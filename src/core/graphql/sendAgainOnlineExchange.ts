import { type Exchange, makeOperation, type Operation, type OperationResult } from '@urql/core';
import { filter, makeSubject, merge, pipe } from 'wonka';
import { getsThrough, waitForLine } from '#src/core/rest/offline.ts';

/**
 * Sends an operation again that got no answer and may be repeated: once the connection is back if it is down. Otherwise
 * only the answer was lost; then a write is sent once more, to find out whether it has arrived.
 */
export const sendAgainOnlineExchange =
  (mayRepeat: (operation: Operation) => boolean): Exchange =>
  ({ forward }) => {
    const again = makeSubject<Operation>();
    const failed = makeSubject<OperationResult>();

    async function sendAgain(result: OperationResult) {
      const { operation } = result;
      const { kind, context } = operation;
      const isLineDown = !(await getsThrough());
      if (isLineDown) await waitForLine();
      else if (kind === 'query' || context.isLastTry) return failed.next(result);
      again.next(makeOperation(kind, operation, { ...context, isLastTry: !isLineDown }));
    }
    return (operations) =>
      merge([
        pipe(
          merge([operations, again.source]),
          forward,
          filter((result) => {
            // What `fetch` reports when no answer comes, or when it breaks off; an error of ours isn't one.
            const isUnanswered = result.error?.networkError instanceof TypeError;
            if (!isUnanswered || !mayRepeat(result.operation)) return true;
            void sendAgain(result);
            return false;
          }),
        ),
        failed.source,
      ]);
  };
