/*
 * Builds stores that remember answers under a key made from the input. `fetch` looks for a fresh
 * answer first and otherwise runs `read`, then writes the result to the state. The cache and the
 * visible fields follow different rules: a late answer is still cached, but only the latest
 * question may change `data` and `error`.
 */
import { askFor, createRead, keptReads, noteSources } from '#src/core/rest/openReads.ts';
import { createResettableStore } from './createResettableStore.ts';
import { stableKey } from './stableKey.ts';

export const CACHE_LIFETIME = 300_000;

interface CachedResponse<Data> {
  cachedAt: number;
  cachedData: Data;
}

interface CachedFetchState<Input, Data> {
  cachedResponses: Readonly<Record<string, CachedResponse<Data>>>;
  /** The answer to the latest question, even if earlier answers arrive later. */
  data: Data | null;
  isLoading: boolean;
  error: unknown;
  lastUsedInput: Input | null;
}

interface Options<Input, Data> {
  read: (input: Input) => Promise<Data>;
  ignoreListOrder?: boolean;
  /** Converts a failure into the value of `error`. */
  onError?: (error: unknown) => unknown;
}

/** Asks the server once for each input, and then answers from memory for five minutes. */
export function createCachedFetchStore<Input extends object, Data>({
  read,
  ignoreListOrder,
  onError = (error) => error,
}: Options<Input, Data>) {
  let newest = '';

  return createResettableStore(
    (): CachedFetchState<Input, Data> => ({
      cachedResponses: {},
      data: null,
      isLoading: false,
      error: null,
      lastUsedInput: null,
    }),
    ({ get, set }) => {
      // The comparison is strict: an answer cached at 0 is gone at 300,000, because 0 > 0 is
      // false.
      const freshResponses = (maximumAge = CACHE_LIFETIME) =>
        Object.fromEntries(
          Object.entries(get().cachedResponses).filter(
            ([, { cachedAt }]) => cachedAt > Date.now() - maximumAge,
          ),
        );

      const kept = createRead();
      // Empties only the cache; `data` stays as it is, and the next fetch has to read again.
      keptReads.set(kept, () => set({ cachedResponses: {} }));

      return {
        clearExpiredCachedResponses: (maximumAge?: number) =>
          set({ cachedResponses: freshResponses(maximumAge) }),

        async fetch(input: Input): Promise<Data> {
          const key = stableKey(input, { ignoreListOrder });
          // Set before the cache is consulted, so that a question answered from memory also
          // outdates a slower one before it.
          newest = key;
          const cachedResponses = freshResponses();
          const known = cachedResponses[key];
          if (known) {
            noteSources(kept.madeFrom);
            const { cachedData: data } = known;
            set({ cachedResponses, data, isLoading: false, error: null, lastUsedInput: input });
            return data;
          }

          set({ cachedResponses, isLoading: true, error: null });
          const settle = (values: Partial<CachedFetchState<Input, Data>>) => {
            if (newest === key) set({ ...values, isLoading: false, lastUsedInput: input });
          };
          try {
            const data = await askFor(kept, () => read(input));
            // Filters the current state again, because other answers may have been cached during
            // the wait; reusing `cachedResponses` from above would lose them.
            set({
              cachedResponses: { ...freshResponses(), [key]: { cachedAt: Date.now(), cachedData: data } },
            });
            settle({ data, error: null });
            return data;
          } catch (error) {
            // The state gets the converted error, the caller the original one. Nothing is cached,
            // so the next call reads again.
            settle({ data: null, error: onError(error) });
            throw error;
          }
        },
      };
    },
  );
}
