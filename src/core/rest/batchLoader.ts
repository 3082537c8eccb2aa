import { onDataReset } from '#src/core/store/dataEpoch.ts';

type Load<Result = unknown> = (id: string) => Promise<Result>;

/** Collects the ids that callers request at the same time and loads them with one request. */
export function batchLoader<Result>(load: (ids: string[]) => Promise<Result>): Load<Result> {
  let ids = new Set<string>();
  let batch: Promise<Result> | undefined;

  return (id) => {
    ids.add(id);
    return (batch ??= new Promise<void>((resolve) => setTimeout(resolve)).then(() => {
      const asked = [...ids];
      ids = new Set();
      batch = undefined;
      return load(asked);
    }));
  };
}

type FetchedTime = number | string | null | undefined;

let registry = new WeakMap<Load, Map<string, { fetchedTime: FetchedTime; loading: Promise<unknown> }>>();
onDataReset(() => (registry = new WeakMap()));

/**
 * Loads an id once for each version of its record, identified by when that was fetched: twenty avatars of one person on
 * a page cause one request. A failure may be retried.
 */
export function loadWithRegistry(id: string, fetchedTime: FetchedTime, load: Load): Promise<unknown> {
  const known = registry.get(load) ?? new Map();
  registry.set(load, known);
  const last = known.get(id);
  if (last && last.fetchedTime === fetchedTime) return last.loading;

  const loading = load(id);
  known.set(id, { fetchedTime, loading });
  loading.catch(() => known.delete(id));
  return loading;
}
