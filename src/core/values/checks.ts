/**
 * Collects small checks on values: type guards that answer with a boolean, and assertions that
 * throw. After an assertion returns, TypeScript treats the value as narrowed.
 */
export const isTruthy = <T>(value: T): value is Exclude<T, false | 0 | 0n | '' | null | undefined> =>
  Boolean(value);

export const isSameReference = (a: unknown, b: unknown) => a === b;

export const alwaysTrue = () => true;

export const noop = () => {};

/** The value, or undefined when it is falsy. */
export const valueOrAbsent = <T>(value: T) => (isTruthy(value) ? value : undefined);

/**
 * The narrowed type has a first element, so `list[0]` needs no further check.
 */
export const isNonEmptyList = <T>(list: readonly T[] | null | undefined): list is readonly [T, ...T[]] =>
  Boolean(list?.length);

/**
 * The `?.` is needed because `typeof null` is "object" too.
 */
export const isPromiseLike = (value: unknown): value is PromiseLike<unknown> =>
  (typeof value === 'object' || typeof value === 'function') &&
  typeof (value as PromiseLike<unknown> | null)?.then === 'function';

export function assert(condition: unknown, message: string): asserts condition {
  if (!condition) throw new Error(message);
}

export function assertNonNull<T>(value: T, message?: string): asserts value is NonNullable<T> {
  assert(value !== null && value !== undefined, message ?? `Value not non-null but '${value}'`);
}

export function assertNumber(value: unknown, message?: string): asserts value is number {
  // NaN passes, as its type is "number".
  assert(typeof value === 'number', message ?? `Value is not a number but a ${typeof value}`);
}

/** For the default case of an exhaustive `switch`: `throw new UnreachableCaseError(status)`. */
export class UnreachableCaseError extends Error {
  override name = 'UnreachableCaseError';

  /**
   * The `never` parameter makes a forgotten case of the `switch` a type error.
   */
  constructor(value: never) {
    super(`Unreachable case: ${String(value)}`);
  }
}
