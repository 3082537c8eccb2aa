/*
 * Checks the helpers that compare, pick from, clean and track plain objects, along with the
 * runtime checks and the JSON parser. Comparison comes first, as a table of pairs. The remaining
 * tests call the helpers directly, and only the one for `trackChanges` depends on the order of its
 * calls, since the function it returns remembers what it gave before.
 */
import { expect, test } from 'vitest';
import { Temporal } from '#src/core/dates/temporal.ts';
import { changedFields, trackChanges } from './changedFields.ts';
import { assertNonNull, assertNumber, isPromiseLike, UnreachableCaseError } from './checks.ts';
import { deepEqual } from './deepEqual.ts';
import { keysWithPrefix } from './keysWithPrefix.ts';
import { emptyStringsToNull, omitKey, pick, pickPrefixed } from './records.ts';
import { safeJsonParse } from './safeJsonParse.ts';

const day = (text: string) => Temporal.PlainDate.from(text);

// Objects are compared by content, so an array equals an object with the same indexes. Both
// objects with an undefined field have one key each, so counting keys or reading values isn't
// enough: the key itself must exist on the other side.
test.each<[unknown, unknown, boolean]>([
  [NaN, NaN, true],
  [0, -0, true],
  [1, '1', false],
  [null, {}, false],
  [[1, 2], { 0: 1, 1: 2 }, true],
  [{ a: { b: [1] } }, { a: { b: [1] } }, true],
  [{ a: undefined }, { b: undefined }, false],
  [{ from: new Date(1) }, { from: new Date(1) }, true],
  [{ from: new Date(1) }, { from: new Date(2) }, false],
  [new Date(1), 1, false],
  [day('2026-05-03'), day('2026-05-03'), true],
  [day('2026-05-03'), day('2026-05-04'), false],
  [new Set([1]), new Set([2]), false],
  [new Map([['a', { b: 1 }]]), new Map([['a', { b: 1 }]]), true],
])('%o and %o: %s', (a, b, areEqual) => {
  expect(deepEqual(a, b)).toBe(areEqual);
  // Swapped, so that a comparison that walks only the keys of its first argument can't pass.
  expect(deepEqual(b, a)).toBe(areEqual);
});

test('records are picked from, compared and cleaned', () => {
  // `toStrictEqual` is needed here: `toEqual` ignores undefined fields and would pass without the
  // key `c`.
  expect(pick({ a: 1, b: 2 } as { a: number; b: number; c?: number }, ['a', 'c'])).toStrictEqual({
    a: 1,
    c: undefined,
  });
  expect(pick(undefined as { a: number } | undefined, ['a'])).toEqual({});
  const form = { email: '', age: 0, isNew: false, address: { street: '' } };
  // Only the top level is cleaned: `street` stays an empty text, and 0 and false are not taken for
  // empty.
  expect(emptyStringsToNull(form)).toEqual({ ...form, email: null });
  expect(pickPrefixed({ 'c-row': 1, row: 2 }, 'c-')).toEqual({ row: 1 });
  expect(changedFields({ a: 1, b: [1], c: '' }, { a: 1, b: [1, 2], c: '' })).toEqual({ b: [1, 2] });
  expect(omitKey({ a: 1, b: 2 }, 'a')).toEqual({ obj: { b: 2 }, omittedValue: 1 });
  expect([safeJsonParse('{"a":1}'), safeJsonParse('{a')]).toEqual([{ a: 1 }, undefined]);
});

test('a failed check says what it got', () => {
  // What counts is a `then` that can be called, not the class of the object.
  expect([Promise.resolve(), { then() {} }, { then: 1 }, null].map(isPromiseLike)).toEqual([
    true,
    true,
    false,
    false,
  ]);
  expect(() => assertNonNull(null)).toThrow("Value not non-null but 'null'");
  expect(() => assertNumber('1')).toThrow('string');
  expect(new UnreachableCaseError('late' as never).message).toBe('Unreachable case: late');
});

test('what a form has sent goes with its next attempts, too', () => {
  const changesOf = trackChanges({ name: 'Cut', price: 38, length: 60 });
  expect(changesOf({ name: 'Cut', price: 40, length: 60 })).toEqual({ price: 40 });
  // The price is back at its initial 38 but is returned all the same, because the call before gave
  // 40 and that value may have been stored.
  expect(changesOf({ name: 'Trim', price: 38, length: 60 })).toEqual({ name: 'Trim', price: 38 });
});

test('keys lose their prefix, and the filter sees them whole', () => {
  const settings = { 'tab-day': 1, 'tab-week': 2, day: 3 };
  expect(keysWithPrefix(settings, 'tab-')).toEqual(['day', 'week']);
  expect(keysWithPrefix(settings, 'tab-', (key) => key !== 'tab-day')).toEqual(['week']);
});
