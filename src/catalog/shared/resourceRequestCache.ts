import { createNanoEvents } from 'nanoevents';

const events = createNanoEvents<{ stale: () => void }>();

/** Whoever keeps resources or their hours listens here, and forgets them when one has changed. */
export const resourceRequestCache = {
  invalidateCache: () => events.emit('stale'),
  onInvalidate: (forget: () => void) => events.on('stale', forget),
};
