import { createNanoEvents } from 'nanoevents';
import { onDataReset } from '#src/core/store/dataEpoch.ts';

/**
 * The resources whose kept answers others may clear, by the name of their API. The file that declares the API adds them;
 * a name that isn't among its resources doesn't compile.
 */
export interface ApiCaches {}

export type CacheKey = {
  [Api in keyof ApiCaches]: `@quorvel/${Api}:${ApiCaches[Api] & string}`;
}[keyof ApiCaches];

interface CacheEvents {
  /** The caches to empty; "*" means all. */
  CLEAR_CACHE: (keys: readonly (CacheKey | '*')[]) => void;
}

export const apiCacheEmitter = createNanoEvents<CacheEvents>();
export const clearApiCaches = (keys: readonly (CacheKey | '*')[]) =>
  apiCacheEmitter.emit('CLEAR_CACHE', keys);
onDataReset(() => clearApiCaches(['*']));

interface ApiEvents {
  /** A service no longer recognises the session. */
  unauthorized: () => void;
  /** A service says that the screen is locked. */
  locked: () => void;
}

export const apiEventEmitter = createNanoEvents<ApiEvents>();
export const onApiEvent = apiEventEmitter.on.bind(apiEventEmitter);

/** Events between features that load in separate chunks. */
export const sharedEmitter = createNanoEvents();

const listeners = new Set<() => void>();
export const listenerRegistry = {
  subscribe(listener: () => void) {
    listeners.add(listener);
    return () => void listeners.delete(listener);
  },
  notifyAll: () => listeners.forEach((listener) => listener()),
};
