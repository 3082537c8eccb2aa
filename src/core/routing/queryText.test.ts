import { expect, test } from 'vitest';
import { buildQueryString, parseQueryToObject } from './queryText.ts';

test('reading', () => {
  expect(parseQueryToObject('?status=a,b&page=1&page=2&q=hair+cut%21')).toEqual({
    status: ['a', 'b'],
    page: '2',
    q: 'hair cut!',
  });
  expect(parseQueryToObject('?status=a,b&page=2', ['page'])).toEqual({ page: '2' });
});

test('writing', () => {
  expect(buildQueryString('', [])).toBe('');
  expect(
    buildQueryString('?tab=a&x=1', [
      { key: 'tab', value: 0 },
      { key: 'q', value: 'a&b' },
    ]),
  ).toBe('?tab=0&x=1&q=a%26b');
});
