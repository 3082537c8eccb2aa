/** Callers with the same question share one answer while it is loading. Another question gets a request of its own. */
export function shareWhilePending<Args extends readonly unknown[], Result>(
  read: (...args: Args) => Promise<Result>,
) {
  const pending = new Map<string, Promise<Result>>();
  return (...args: Args): Promise<Result> => {
    const key = JSON.stringify(args);
    const known = pending.get(key);
    if (known) return known;
    const asked = read(...args).finally(() => pending.delete(key));
    pending.set(key, asked);
    return asked;
  };
}
