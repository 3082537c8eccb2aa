/*
 * Checks, through the rendered `Text`, which pieces of a line are isolated when its script runs
 * against the direction of the page. The direction is read from the root element during rendering,
 * so each test sets `dir` before it renders.
 */
import { afterEach, expect, test } from 'vitest';
import { renderInTest } from '#src/design-system/conventions/renderInTest.tsx';
import { DotCharacter } from './DotCharacter.ts';
import { Text } from './Text.tsx';

// The root element outlives a test, so its direction would leak into the next one.
afterEach(() => document.documentElement.removeAttribute('dir'));

// In the second row, only "Marylebone" has Latin letters and no Arabic ones, so the date stays
// bare. "£58.00" has no letters at all, and a piece that mixes both scripts isn't isolated.
test.each([
  ['rtl', '14 Luxborough Street', ['14 Luxborough Street']],
  ['rtl', `Marylebone${DotCharacter}16–22 مارس 2026`, ['Marylebone']],
  ['rtl', 'Priya Nair لم تسجل الانصراف', []],
  ['rtl', '£58.00', []],
  ['ltr', '14 Luxborough Street', []],
  ['ltr', `نورة القحطاني${DotCharacter}24 Mar, 13:30`, ['نورة القحطاني']],
])('on a page in %s, "%s" keeps the order of %j', (dir, text, kept) => {
  document.documentElement.dir = dir;
  const { container } = renderInTest(<Text>{text}</Text>);
  expect([...container.querySelectorAll('bdi')].map(({ textContent }) => textContent)).toEqual(kept);
  // Isolating must neither lose nor add characters, separators included.
  expect(container.textContent).toBe(text);
});

// Here every piece gets a span, even the separator, and the list must match all spans in the
// container.
test('a line that is cut keeps a date together beside a name in another script', () => {
  document.documentElement.dir = 'rtl';
  const text = `Keratin smoothing${DotCharacter}20 مارس، 6:30 م`;
  const { container } = renderInTest(<Text overflow="ellipsis">{text}</Text>);
  const pieces = [...container.querySelectorAll('span')].map(({ textContent }) => textContent);
  expect(pieces).toEqual(['Keratin smoothing', DotCharacter, '20 مارس، 6:30 م']);
});
