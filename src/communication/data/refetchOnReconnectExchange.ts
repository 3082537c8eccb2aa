/*
 * Remembers the queries that are running on a client and can send the marked ones to the server
 * again. The exchange notes queries as they pass and forgets them at teardown; the trigger looks
 * up the client's function and runs it, or does nothing if the client has none.
 */
import { makeOperation, type Client, type Exchange, type Operation, type OperationContext } from '@urql/core';
import { pipe, tap } from 'wonka';

const REFETCH = Symbol('connect-customer/refetchOnReconnect');

/** The context of a query that is asked again when the live connection returns. */
export const REFETCH_ON_RECONNECT_CONTEXT = Object.freeze({ [REFETCH]: true }) as Partial<OperationContext>;

const triggers = new WeakMap<Client, () => void>();

/** Asks the marked queries of every open view again. */
export const triggerRefetchOnReconnect = (client: Client) => triggers.get(client)?.();

export const refetchOnReconnectExchange: Exchange = ({ client, forward }) => {
  const active = new Map<number, Operation>();
  triggers.set(client, () => {
    for (const operation of active.values()) {
      if (!(REFETCH in operation.context)) continue;
      // Spreading copies symbol keys too, so the repeated query keeps its mark for the next time.
      // 'network-only' keeps the cache from answering it.
      const context: OperationContext = { ...operation.context, requestPolicy: 'network-only' };
      client.reexecuteOperation(makeOperation(operation.kind, operation, context));
    }
  });
  return (operations) =>
    pipe(
      operations,
      tap((operation) => {
        if (operation.kind === 'query') active.set(operation.key, operation);
        if (operation.kind === 'teardown') active.delete(operation.key);
      }),
      forward,
    );
};
