import { createNanoEvents } from 'nanoevents';

const events = createNanoEvents<{ changed: () => void }>();

/**
 * Announces changes to the menu, so that data which depends on it, such as free times or the colours of bookings, is
 * reloaded.
 */
export const menuChanges = {
  announce: () => events.emit('changed'),
  listen: (forget: () => void) => events.on('changed', forget),
};
