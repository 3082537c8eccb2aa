import { createNanoEvents } from 'nanoevents';

/** Whose doings monitoring and analytics record. */
export interface Identity {
  workspaceId: string | null;
  userId: string | null;
}

let identity: Identity = { workspaceId: null, userId: null };
const emitter = createNanoEvents<{ change: (identity: Identity) => void }>();

export const currentIdentity = () => identity;

/** Calls back at once, and whenever somebody else works, or the same person somewhere else. */
export function onIdentity(callback: (identity: Identity) => void): () => void {
  callback(identity);
  return emitter.on('change', callback);
}

export function handOverIdentity(next: Identity) {
  identity = next;
  emitter.emit('change', identity);
}
