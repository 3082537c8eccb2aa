import { createContext, type ReactNode, useContext } from 'react';
import { useStore } from 'zustand';
import type { EmailBuilderState, EmailBuilderStore } from './builderStore.ts';

const DispatchContext = createContext<EmailBuilderStore['dispatch'] | null>(null);
const StateContext = createContext<EmailBuilderStore | null>(null);

/** Lets every view below read and change the mail. */
export const EmailBuilderProvider = ({
  store,
  children,
}: {
  store: EmailBuilderStore;
  children: ReactNode;
}) => (
  <DispatchContext value={store.dispatch}>
    <StateContext value={store}>{children}</StateContext>
  </DispatchContext>
);

export function useAppDispatch() {
  const dispatch = useContext(DispatchContext);
  if (!dispatch) throw new Error('useAppDispatch must be used within a AppDispatchProvider');
  return dispatch;
}

/** One slice of it: the view is drawn again when that changes, and only then. */
export function useAppState<Slice>(select: (state: EmailBuilderState) => Slice): Slice {
  const store = useContext(StateContext);
  if (!store) throw new Error('useAppState must be used within a AppStateProvider');
  return useStore(store, select);
}
