import { onDataReset } from '#src/core/store/dataEpoch.ts';

interface Callbacks {
  beforeFetch?: () => void;
  /** Called after a failure, too. */
  afterFetch?: () => void;
}

/** Remembers which ids are being read, or were read within the last `milliseconds`, to avoid repeated requests. */
export function recentReadFetcher(read: (id: string) => Promise<unknown>, milliseconds: number) {
  const running = new Set<string>();
  const endedAt = new Map<string, number>();
  onDataReset(() => {
    running.clear();
    endedAt.clear();
  });

  return {
    isFetching: (id: string) => running.has(id),
    wasFetchedRecently: (id: string) => Date.now() - (endedAt.get(id) ?? -Infinity) < milliseconds,

    async fetch(id: string, { beforeFetch, afterFetch }: Callbacks = {}) {
      running.add(id);
      beforeFetch?.();
      try {
        await read(id);
      } finally {
        running.delete(id);
        endedAt.set(id, Date.now());
        afterFetch?.();
      }
    },
  };
}
