import { safeSessionStorage } from '#src/core/browser/sessionStorage.ts';

// index.html reads it, too: the first request for the session leaves from there.
const KEY = 'quorvelPartners.ownWorkspace';

/** The workspace in which this window stays, also through a reload, while the session has moved on in another window. */
export const ownWorkspace = {
  get: () => safeSessionStorage.get(KEY) || undefined,
  keep: (id: string) => void safeSessionStorage.set(KEY, id),
  forget: () => void safeSessionStorage.remove(KEY),
};
