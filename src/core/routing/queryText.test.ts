/*
 * Checks that a query text is read into an object and written back with the expected order and
 * encoding.
 */
import { expect, test } from 'vitest';
import { buildQueryString, parseQueryToObject } from './queryText.ts';

test('a query is read into lists and texts, and a repeated key by its last value', () => {
  expect(parseQueryToObject('?status=a,b&page=1&page=2&q=hair+cut%21')).toEqual({
    status: ['a', 'b'],
    page: '2',
    q: 'hair cut!',
  });
  expect(parseQueryToObject('?status=a,b&page=2', ['page'])).toEqual({ page: '2' });
});

test('written entries replace those of the same key and leave the others', () => {
  expect(buildQueryString('', [])).toBe('');
  // The existing tab keeps its place and q is added at the end; the number 0 is written as text,
  // not dropped.
  expect(
    buildQueryString('?tab=a&x=1', [
      { key: 'tab', value: 0 },
      { key: 'q', value: 'a&b' },
    ]),
  ).toBe('?tab=0&x=1&q=a%26b');
});
