/*
 * Holds the state of the form builder in a reducer and hands it down with its dispatch by React
 * context; components beneath the provider read both through the hook.
 */
import { createContext, type Dispatch, type ReactNode, use, useMemo, useReducer } from 'react';
import { noop } from '#src/core/values/checks.ts';
import { type BuilderAction, builderReducer } from './builderReducer.ts';
import { BUILDER_INITIAL_STATE, type BuilderState, normalizeORM } from './builderState.ts';

const BuilderContext = createContext<{ store: BuilderState; dispatch: Dispatch<BuilderAction> }>({
  store: BUILDER_INITIAL_STATE,
  dispatch: noop,
});

function BuilderProvider({
  initialState = BUILDER_INITIAL_STATE,
  children,
}: {
  initialState?: BuilderState;
  children: ReactNode;
}) {
  const [store, dispatch] = useReducer(builderReducer, initialState);
  // React keeps `dispatch` the same for the component's whole life, so the context value changes
  // just when the state does.
  const value = useMemo(() => ({ store, dispatch }), [store]);
  return <BuilderContext value={value}>{children}</BuilderContext>;
}

/** The form being edited. Nothing is sent to the service until it is saved. */
export const consultationFormBuilderStore = {
  Provider: BuilderProvider,
  Context: BuilderContext,
  normalizeORM,
};

export const useBuilder = () => use(BuilderContext);
