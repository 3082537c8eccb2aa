import { safeSessionStorage } from '#src/core/browser/sessionStorage.ts';

// index.html reads this key, too, because it sends the first request for the session.
const KEY = 'quorvelPartners.ownWorkspace';

/** This window's workspace. It survives a reload, even if the session has moved to another one elsewhere. */
export const ownWorkspace = {
  get: () => safeSessionStorage.get(KEY) || undefined,
  keep: (id: string) => void safeSessionStorage.set(KEY, id),
  forget: () => void safeSessionStorage.remove(KEY),
};
