import { createNanoEvents } from 'nanoevents';

const events = createNanoEvents<{ changed: () => void }>();

/** Whoever keeps what follows from the menu, such as free times or the colors of bookings, forgets it on a change. */
export const menuChanges = {
  announce: () => events.emit('changed'),
  listen: (forget: () => void) => events.on('changed', forget),
};
