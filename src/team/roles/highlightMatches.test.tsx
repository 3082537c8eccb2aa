/*
 * Renders each highlighted text to static markup and turns the mark elements into square brackets,
 * so the expected strings show exactly which pieces were marked.
 */
import { renderToStaticMarkup } from 'react-dom/server';
import { expect, test } from 'vitest';
import { highlightMatches } from './highlightMatches.tsx';

// The query "." must match literally: as a pattern it would match every character, yet nothing may
// be marked. "(NET" would not even compile as a pattern without escaping.
test.each([
  ['See all sales, Sales', ' SALES ', 'See all [sales], [Sales]'],
  ['Prices (net)', '(NET', 'Prices [(net])'],
  ['See all sales', '.', 'See all sales'],
  ['See all sales', '  ', 'See all sales'],
])('in "%s" the search "%s" marks %s', (text, query, marked) =>
  expect(
    renderToStaticMarkup(highlightMatches(text, query))
      .replaceAll(/<mark[^>]*>/g, '[')
      .replaceAll('</mark>', ']'),
  ).toBe(marked),
);
