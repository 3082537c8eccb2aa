/*
 * Builds the Redux store from three slices, lets `dispatch` take functions as well as actions, and
 * links the store to an emitter. Actions sent through the emitter and resets of the data both end
 * in `store.dispatch`, which passes `runThunks` before the reducers. The two subscriptions at the
 * end are made when this module loads, so an action emitted earlier doesn't reach the store.
 */
import { createNanoEvents } from 'nanoevents';
import {
  applyMiddleware,
  combineReducers,
  legacy_createStore,
  type Middleware,
  type Store as ReduxStore,
} from 'redux';
import { onDataReset } from './dataEpoch.ts';
import { locationsReducer, type LocationsState } from './locationsReducer.ts';
import type { OrmState } from './OrmState.ts';
import { ormReducer } from './ormReducer.ts';

export interface StoreState {
  locations: LocationsState;
  maintenance: boolean;
  orm: OrmState;
}

export interface Action {
  type: string;
}
export type Thunk<Result> = (dispatch: Dispatch, getState: () => StoreState) => Result;

export interface Dispatch {
  <Result>(thunk: Thunk<Result>): Result;
  <Given extends Action>(action: Given): Given;
}

export interface Store extends Omit<ReduxStore<StoreState>, 'dispatch'> {
  dispatch: Dispatch;
}

const STORE_RESET = 'STORE_RESET';
const ENABLE_MAINTENANCE_PAGE = 'ENABLE_MAINTENANCE_PAGE';
export const resetStore = () => ({ type: STORE_RESET });
export const enableMaintenancePage = () => ({ type: ENABLE_MAINTENANCE_PAGE });

const emitter = createNanoEvents<{ dispatch_action: (action: Action) => void }>();
/** For code outside the view tree that must not import the store. */
export const dispatchGlobally = (action: Action) => emitter.emit('dispatch_action', action);
export const onGlobalDispatch = (handler: (action: Action) => void) => emitter.on('dispatch_action', handler);

const isAction = (value: unknown): value is Action =>
  typeof value === 'object' && value !== null && 'type' in value && typeof value.type === 'string';

/** Runs functions and returns their results; only actions reach the reducers. */
const runThunks: Middleware<object, StoreState> =
  ({ dispatch, getState }) =>
  (next) =>
  (given) => {
    // This is the store's complete `dispatch`, so a function may itself dispatch further
    // functions.
    const value: unknown = typeof given === 'function' ? given(dispatch, getState) : given;
    return isAction(value) ? next(value) : value;
  };

const slices = combineReducers({
  locations: locationsReducer,
  // Once on, it stays on through later actions, until a reset starts it again from the default.
  maintenance: (isOn = false, { type }: Action) => isOn || type === ENABLE_MAINTENANCE_PAGE,
  orm: ormReducer,
});

export function configureStore(): Store {
  // With undefined as their state, the slices return their initial values, so a reset needs no
  // case in the reducers.
  const store = legacy_createStore(
    (state: StoreState | undefined, action: Action) =>
      slices(action.type === STORE_RESET ? undefined : state, action),
    applyMiddleware(runThunks),
  );
  // The cast adds the overload for functions, which `runThunks` handles but doesn't declare in its
  // type.
  return store as Store;
}

export const store = configureStore();
onGlobalDispatch((action) => store.dispatch(action));
onDataReset(() => store.dispatch(resetStore()));
