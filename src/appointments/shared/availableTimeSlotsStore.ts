/*
 * Shares requests for free appointment times by keeping their promises, so a caller who comes
 * while one is under way joins it. `fetch` first drops expired entries, then returns a known
 * promise or sends a request and stores it before the answer is there. A change to the menu or an
 * invalidation of the resource requests empties everything, whatever the age.
 */
import { stringifyVariables } from '@urql/core';
import { menuChanges } from '#src/catalog/shared/menuChanges.ts';
import { resourceRequestCache } from '#src/catalog/shared/resourceRequestCache.ts';
import { queryAnew } from '#src/core/graphql/queryAnew.ts';
import type { availableTimeSlotsQueryVariables } from '#src/core/graphql/types.ts';
import { createResettableStore } from '#src/core/store/createResettableStore.ts';
import { availableTimeSlots } from './availableTimeSlots.graphql.ts';

export type AvailableTimeSlotsInput = availableTimeSlotsQueryVariables['input'];

const LIFETIME = 60_000;

const ask = (variables: availableTimeSlotsQueryVariables) => queryAnew(availableTimeSlots, variables);

interface Request {
  cacheKey: string;
  fetchedAt: number;
  request: ReturnType<typeof ask>;
}

/** Requests for the same free times within a minute share one answer, even if it is an error. */
export const availableTimeSlotsStore = createResettableStore(
  (): { requests: ReadonlyMap<string, Request> } => ({ requests: new Map() }),
  ({ get, set }) => {
    function clearExpiredRequests(maxAge = LIFETIME) {
      const now = Date.now();
      // An entry whose age equals `maxAge` is dropped, too.
      set({ requests: new Map([...get().requests].filter(([, { fetchedAt }]) => now - fetchedAt < maxAge)) });
    }
    return {
      clearExpiredRequests,
      clearCache: () => set({ requests: new Map() }),
      fetch(input: AvailableTimeSlotsInput, { withAttendees = false, skipCache = false } = {}) {
        clearExpiredRequests();
        // `stringifyVariables` sorts object keys, so the order in which the input was written
        // makes no difference. `withAttendees` belongs in the key because it changes what is
        // asked.
        const cacheKey = stringifyVariables({ input, withAttendees });
        const known = get().requests.get(cacheKey);
        if (known && !skipCache) return known.request;
        const request = ask({ input, withAttendees });
        // With `skipCache` the new request replaces the old one under the same key, so later
        // callers get the fresh answer. The minute counts from sending, not from the answer.
        set({
          requests: new Map(get().requests).set(cacheKey, { cacheKey, fetchedAt: Date.now(), request }),
        });
        return request;
      },
    };
  },
);
export const useAvailableTimeSlotsStore = availableTimeSlotsStore;

// Both listeners are added once, when the module loads, and stay for as long as it lives.
menuChanges.listen(availableTimeSlotsStore.clearCache);
resourceRequestCache.onInvalidate(availableTimeSlotsStore.clearCache);
