/*
 * Sends the request that creates a connection and keeps its progress as state: at rest, running,
 * failed, or done with an id. Requests are numbered, and just the newest may change that state.
 * The input of a failure is kept, so retry repeats it with the same idempotency key, while action
 * makes a new key each time.
 */
import { useRef, useState } from 'react';
import { useStableCallback } from '#src/core/hooks/useStableCallback.ts';
import { generateId } from '#src/core/values/generateId.ts';
import { writeReporting } from '#src/reports/shared/reportingClient.ts';
import { createConnection } from './dataConnector.graphql.ts';

export interface NewConnection {
  tool: { id: string; name: string };
}

interface Sent {
  tool: string;
  displayName: string;
  idempotencyKey: string;
}

interface Refetch {
  refetchConnections: () => Promise<unknown>;
  refetchAccount: () => Promise<unknown>;
}

interface Progress {
  fetching: boolean;
  error?: unknown;
  connectionId: string;
}

const AT_REST: Progress = { fetching: false, connectionId: '' };

/** Makes a connection. What has failed can be sent again as it was. */
export function useCreateConnection({ refetchConnections, refetchAccount }: Refetch) {
  const [{ fetching, error, connectionId }, setProgress] = useState(AT_REST);
  const failed = useRef<Sent>(undefined);
  const newest = useRef(0);

  async function send(input: Sent) {
    const turn = ++newest.current;
    // Ignores answers that are out of date: if request 1 is running and forget raises the counter
    // to 2, its answer no longer matches. Starting from AT_REST clears an earlier error or id.
    const tell = (progress: Partial<Progress>) =>
      turn === newest.current && setProgress({ ...AT_REST, ...progress });
    tell({ fetching: true });
    try {
      const answer = await writeReporting(createConnection, { input });
      failed.current = undefined;
      tell({ connectionId: answer.createConnection.connectionId });
      // Both reloads run even after forget, since the connection exists all the same. They aren't
      // awaited, so a reload that rejects doesn't reach the catch and make the creation look
      // failed.
      void refetchAccount();
      void refetchConnections();
    } catch (failure) {
      failed.current = input;
      tell({ error: failure });
    }
  }

  return {
    action: useStableCallback(async ({ tool }: NewConnection) => {
      if (!tool.id) return;
      await send({ tool: tool.id, displayName: tool.name.trim(), idempotencyKey: generateId() });
    }),
    retry: useStableCallback(async () => {
      if (failed.current) await send(failed.current);
    }),
    /** Nobody waits for this connection any more, although its answer may still come. */
    forget: useStableCallback(() => {
      newest.current++;
      setProgress(AT_REST);
    }),
    fetching,
    error,
    data: { connectionId },
  };
}
