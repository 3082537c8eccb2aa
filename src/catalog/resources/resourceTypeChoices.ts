/*
 * Turns an icon and a name into one string and back, keeps the request for suggested types for a
 * limited time, filters types by typed text, and holds the id of a newly made type until it is
 * reset. The suggestions store keeps the promise, not its answer, so callers that ask while it is
 * pending share one request.
 */
import { mainGraphqlClient } from '#src/core/graphql/mainGraphqlClient.ts';
import { createResettableStore } from '#src/core/store/createResettableStore.ts';
import { matcherOf } from '#src/core/values/foldText.ts';
import { resources_getSuggestedResourceTypes } from './resources.graphql.ts';

/**
 * `['chair', 'Room']` becomes `chair:Room`. Neither part may contain a colon, or parsing the value
 * throws.
 */
export const joinResourceTypeValue = ([icon, name]: readonly [string, string]) => `${icon}:${name}`;

/**
 * Looser than the parser: one colon anywhere is enough.
 */
export const isResourceTypeValue = (value: string) => value.includes(':');

/** Only for values made by this file, not for typed names, which may contain a colon. */
export function parseResourceTypeValue(value: string) {
  // `a:b:c` leaves `['c']` in `more` and throws, as does `a:`, whose name is empty.
  const [resourceTypeIcon, resourceTypeName, ...more] = value.split(':');
  if (!resourceTypeIcon || !resourceTypeName || more.length)
    throw new Error(`Invalid resource type format. Expected "icon:name". Got: ${value}`);
  return { resourceTypeIcon, resourceTypeName };
}

const KEY = 'resourceSuggestedTypes';
/**
 * In milliseconds, so five minutes.
 */
const KEPT_FOR = 300_000;

const askForSuggestions = () =>
  mainGraphqlClient
    .query(resources_getSuggestedResourceTypes, {}, { requestPolicy: 'network-only' })
    .toPromise();

type Requests = Readonly<
  Record<string, { fetchedAt: number; request: ReturnType<typeof askForSuggestions> }>
>;

export const resourceSuggestedTypesStore = createResettableStore(
  (): { requests: Requests } => ({ requests: {} }),
  ({ get, set }) => {
    // The limit itself counts as expired: by default an entry aged 299,999 ms stays and one aged
    // 300,000 ms goes.
    function clearExpiredRequests(maximumAge = KEPT_FOR) {
      const fresh = Object.entries(get().requests).filter(
        ([, { fetchedAt }]) => Date.now() - fetchedAt < maximumAge,
      );
      set({ requests: Object.fromEntries(fresh) });
    }
    return {
      clearExpiredRequests,
      invalidateCache: () => set({ requests: {} }),
      fetchResourceSuggestedTypes() {
        // Has to come before the lookup, which reuses whatever entry it finds, however old.
        clearExpiredRequests();
        const stored = get().requests[KEY] ?? { fetchedAt: Date.now(), request: askForSuggestions() };
        // A reused entry keeps its old `fetchedAt`, so frequent reading doesn't prolong its life.
        set({ requests: { [KEY]: stored } });
        return stored.request;
      },
    };
  },
);

export const useSuggestedResourceTypeFilter = <Type extends { name: string }>(types: readonly Type[]) => ({
  getFilteredSuggestedTypes(text: string) {
    const matches = matcherOf(text);
    return types.filter(({ name }) => matches(name));
  },
});

/** The type that was made from within the resource form, until the form has chosen it. */
export const createdResourceTypeStore = createResettableStore(
  () => ({ createdResourceTypeId: null as string | null }),
  ({ set }) => ({
    setCreatedResourceTypeId: (createdResourceTypeId: string) => set({ createdResourceTypeId }),
    resetCreatedResourceTypeId: () => set({ createdResourceTypeId: null }),
  }),
);
export const useCreatedResourceTypeStore = createdResourceTypeStore;
