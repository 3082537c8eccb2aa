/** Tries again while `accept` refuses how it ended, be that a result or an error. */
export async function retryWithDelay<Result>(
  call: () => Promise<Result>,
  accept: (outcome: unknown) => boolean,
  delay = 1000,
  retries = 3,
): Promise<Result> {
  for (let attempt = 0; attempt <= retries; attempt++) {
    if (attempt) await new Promise((resolve) => setTimeout(resolve, delay));
    try {
      const result = await call();
      if (accept(result)) return result;
    } catch (error) {
      if (accept(error)) throw error;
    }
  }
  throw new Error('Max retries exceeded');
}

interface TimedOut {
  response?: { body?: { errors?: readonly { code?: unknown; detail?: unknown }[] } };
}

/** False if the server took too long to count a segment, which happens the first time. Any other outcome is final. */
export function isNotSegmentQueryTimeout(outcome: unknown) {
  const [error] = (outcome as TimedOut | undefined)?.response?.body?.errors ?? [];
  return !(Number(error?.code) === 408 && error?.detail === 'segment_query_timeout');
}
