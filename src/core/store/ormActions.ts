/*
 * Turns functions that change a session into action creators, and action creators into plain
 * calls. A created thunk opens a session on the current tables, runs the mutation there and
 * dispatches the resulting state as one action, which the reducer takes over whole.
 * `bindDispatchers` then hides the dispatch, so the caller just gets the mutation's result.
 */
import { rawOrmUpdate } from './ormReducer.ts';
import { Session } from './Session.ts';
import type { Action, Store, Thunk } from './store.ts';

/**
 * With `never[]`, functions with arguments of any type are accepted; the mapped types below bring
 * the exact ones back.
 */
type Mutation = (session: Session, ...args: never[]) => unknown;

/**
 * Drops the session from the parameters: `(session, id: string) => number` becomes `(id: string)
 * => Thunk<number>`.
 */
type ActionCreators<Mutations> = {
  readonly [Name in keyof Mutations]: Mutations[Name] extends (
    session: Session,
    ...args: infer Args
  ) => infer Result
    ? (...args: Args) => Thunk<Result>
    : never;
};

type Bound<Creators> = {
  readonly [Name in keyof Creators]: Creators[Name] extends (...args: infer Args) => Thunk<infer Result>
    ? (...args: Args) => Result
    : Creators[Name];
};

/** "removeProviderCardFromORM" becomes "REMOVE_PROVIDER_CARD_FROM_ORM". */
const toConstantName = (name: string) =>
  name
    .replace(/([a-z\d])([A-Z])/g, '$1_$2')
    .replace(/([A-Z])([A-Z][a-z])/g, '$1_$2')
    .toUpperCase();

/** Changes to the tables that don't come from an answer. Each call updates the store once and returns the result. */
export const createOrmActions = <Mutations extends Record<string, Mutation>>(mutations: Mutations) =>
  Object.fromEntries(
    Object.entries(mutations).map(([name, mutate]) => {
      const type = toConstantName(name);
      const createAction =
        (...args: never[]): Thunk<unknown> =>
        (dispatch, getState) => {
          const session = new Session(getState().orm);
          // If the mutation throws, the dispatch below is not reached and the store keeps its old
          // tables.
          const result = mutate(session, ...args);
          dispatch(rawOrmUpdate(type, session.state));
          return result;
        };
      return [name, createAction];
    }),
  ) as unknown as ActionCreators<Mutations>;

/** Turns action creators into plain functions that dispatch what they create. */
export const bindDispatchers = <
  Creators extends Record<string, (...args: never[]) => Thunk<unknown> | Action>,
>(
  { dispatch }: Store,
  creators: Creators,
) =>
  Object.fromEntries(
    Object.entries(creators).map(([name, create]) => [
      name,
      (...args: never[]) => dispatch(create(...args) as Action),
    ]),
  ) as unknown as Bound<Creators>;
