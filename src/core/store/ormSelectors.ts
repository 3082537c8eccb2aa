import { onDataReset } from './dataEpoch.ts';
import { isSameShallow } from './isSameShallow.ts';
import { tableOf } from './OrmState.ts';
import { Session } from './Session.ts';
import type { Store, StoreState } from './store.ts';

// Enough for a long list in which each row reads a record of its own.
const KEPT_SUBJECTS = 200;
const KEPT_ANSWERS = 20;

interface Answer<Args, Result> {
  args: Args;
  seen: Session['seen'];
  result: Result;
}

const isCurrent = (seen: Session['seen'], { orm }: StoreState) =>
  [...seen].every(([model, table]) => tableOf(orm, model) === table);

/**
 * A selector over the tables, called with the store's state first. It returns the same object until the result really
 * changes, so that views don't render for unrelated changes.
 */
export function createOrmSelector<Args extends unknown[], Result>(
  read: (session: Session, ...args: Args) => Result,
) {
  const answers = new Map<unknown, readonly Answer<Args, Result>[]>();
  onDataReset(() => answers.clear());

  return (state: StoreState, ...args: Args): Result => {
    const subject = typeof args[0] === 'object' ? undefined : args[0];
    const about = answers.get(subject) ?? [];
    const known = about.find(
      (answer) =>
        answer.args.length === args.length && answer.args.every((arg, i) => isSameShallow(arg, args[i])),
    );
    if (known && isCurrent(known.seen, state)) return known.result;

    const session = new Session(state.orm);
    const found = read(session, ...args);
    const result = known && isSameShallow(known.result, found) ? known.result : found;
    const others = about.filter((answer) => answer !== known);
    answers.set(subject, [{ args, seen: session.seen, result }, ...others].slice(0, KEPT_ANSWERS));
    if (answers.size > KEPT_SUBJECTS) answers.delete(answers.keys().next().value);
    return result;
  };
}

type AnyRead = (session: Session, ...args: never[]) => unknown;

/** Turns a record of read functions into selectors: `employeeSelectors.getEmployee(state, id)`. */
export type Selectors<Reads> = {
  readonly [Name in keyof Reads]: Reads[Name] extends (session: Session, ...args: infer Args) => infer Result
    ? (state: StoreState, ...args: Args) => Result
    : never;
};

export const wrapSelectors = <Reads extends Record<string, AnyRead>>(reads: Reads) =>
  Object.fromEntries(
    Object.entries(reads).map(([name, read]) => [name, createOrmSelector(read)]),
  ) as Selectors<Reads>;

type Tree = { readonly [Name in string]: AnyRead | Tree };

type BoundTree<Reads> = {
  readonly [Name in keyof Reads]: Reads[Name] extends (session: Session, ...args: infer Args) => infer Result
    ? (...args: Args) => Result
    : BoundTree<Reads[Name]>;
};

/**
 * Runs each function on the current tables, for code outside the views. Anything that it writes there, such as the rows
 * of a request being built, is discarded.
 */
export function bindSelectorsToStore<Reads extends Tree>(store: Store, tree: Reads): BoundTree<Reads> {
  const bind = (read: AnyRead | Tree) =>
    typeof read === 'function'
      ? (...args: never[]) => read(new Session(store.getState().orm), ...args)
      : bindSelectorsToStore(store, read);
  return Object.fromEntries(
    Object.entries(tree).map(([name, read]) => [name, bind(read)]),
  ) as BoundTree<Reads>;
}
