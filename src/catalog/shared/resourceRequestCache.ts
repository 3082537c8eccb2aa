import { createNanoEvents } from 'nanoevents';

const events = createNanoEvents<{ stale: () => void }>();

/** Announces changes to resources and their hours, so that caches can be cleared. */
export const resourceRequestCache = {
  invalidateCache: () => events.emit('stale'),
  onInvalidate: (forget: () => void) => events.on('stale', forget),
};
