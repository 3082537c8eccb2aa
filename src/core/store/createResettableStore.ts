import { create, type StoreApi, type UseBoundStore } from 'zustand';
import { onDataReset } from './dataEpoch.ts';

interface Access<State> {
  get(): State;
  set(values: Partial<State>): void;
  /** Changes with every reset: compare it before and after a request, and drop answers that arrive too late. */
  getGeneration(): number;
}

type ResettableStore<State, Actions> = UseBoundStore<StoreApi<State>> &
  Actions & { getGeneration(): number; reset(): void };

/**
 * A hook store that returns to its initial state when somebody signs out or changes the workspace. `const useTaxes =
 * createResettableStore(() => ({ isLoading: false }), ({ get, set }) => ({ fetchTaxes() { ... } }))`
 */
export function createResettableStore<State extends object, Actions extends object>(
  createState: () => State,
  createActions: (access: Access<State>) => Actions,
): ResettableStore<State, Actions> {
  const store = create<State>(createState);
  let generation = 0;
  const getGeneration = () => generation;
  const reset = () => {
    generation += 1;
    store.setState(createState(), true);
  };
  onDataReset(reset);
  const actions = createActions({ get: store.getState, set: store.setState, getGeneration });
  return Object.assign(store, actions, { getGeneration, reset });
}
