import { createNanoEvents } from 'nanoevents';
import { onDataReset } from '#src/core/store/dataEpoch.ts';

interface CacheEvents {
  /** The caches to empty, as "@quorvel/<api>:<resource>"; "*" means all. */
  CLEAR_CACHE: (keys: readonly string[]) => void;
}

export const apiCacheEmitter = createNanoEvents<CacheEvents>();
export const clearApiCaches = (keys: readonly string[]) => apiCacheEmitter.emit('CLEAR_CACHE', keys);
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
