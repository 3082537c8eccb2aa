/*
 * Renders a text inside a search context, and checks which pieces are marked and that the text
 * itself stays unchanged.
 */
import { expect, test } from 'vitest';
import { renderInTest } from '#src/design-system/conventions/renderInTest.tsx';
import { HighlightableText, TextToHighlightContext } from './HighlightableText.tsx';

// Marked pieces are in brackets. Signs such as "." and "$&" match only themselves, while case and
// accents make no difference in either direction.
test.each([
  ['an', 'banana', ['b', '[an]', '[an]', 'a']],
  ['1.5', '105 or 1.5', ['105 or ', '[1.5]']],
  ['$&', 'a $& b', ['a ', '[$&]', ' b']],
  ['<b>', '<b>bold</b>', ['[<b>]', 'bold</b>']],
  ['ANNA', 'Hannah', ['H', '[anna]', 'h']],
  ['shampoo 250', 'Repair Shampoo, 250 ml', ['Repair ', '[Shampoo]', ', ', '[250]', ' ml']],
  ['s', 'Kaş', ['Ka', '[ş]']],
  ['ş', 'Wash', ['Wa', '[s]', 'h']],
  ['renes', 'Irène’s e\u0301', ['I', '[rène’s]', ' e\u0301']],
  ['  ', 'a  b', []],
])('searching for "%s" in "%s"', (search, text, pieces) => {
  const { container } = renderInTest(
    <TextToHighlightContext value={search}>
      <HighlightableText>{text}</HighlightableText>
    </TextToHighlightContext>,
  );
  // Empty pieces render no element, so a match at the start comes first in the list. A blank
  // search renders no inner span, so nothing is found.
  const shown = [...container.querySelectorAll('span > span > *')].map(({ tagName, textContent }) =>
    tagName === 'MARK' ? `[${textContent}]` : textContent,
  );
  expect(shown).toEqual(pieces);
  expect(container.textContent).toBe(text);
});
