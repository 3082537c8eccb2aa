import { useSelector } from 'react-redux';
import { providerSelectors } from '#src/core/entities/providerSelectors.ts';
import { createEventBus } from '#src/core/registry/createEventBus.ts';
import { store, type StoreState } from '#src/core/store/store.ts';

const idOf = (state: StoreState) => providerSelectors.getProvider(state)?.id;

/** The workspace that the application is showing; undefined before it is known. */
export const getCurrentWorkspaceId = (): string | undefined => idOf(store.getState());

/** For plain requests to our own services: adds this window's workspace to the address. */
export function withCurrentWorkspace(address: string): string {
  const id = getCurrentWorkspaceId();
  if (!id || /[?&]__pid=/.test(address)) return address;
  return `${address}${address.includes('?') ? '&' : '?'}__pid=${encodeURIComponent(id)}`;
}

export const useActiveWorkspace = () => ({ activeProvider: useSelector(idOf) });

/** For stores outside the view tree whose data belongs to one workspace: `on('changed', readAgain)`. */
export const workspaceChangeEvents = createEventBus<{ changed: (workspaceId: string) => void }>();

let known: string | undefined;
store.subscribe(() => {
  const id = getCurrentWorkspaceId();
  if (id === known) return;
  known = id;
  if (id) workspaceChangeEvents.emit('changed', id);
});
