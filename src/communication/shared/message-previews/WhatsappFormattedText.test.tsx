/*
 * Compares the rendered markup: signs may be nested, those inside words or between digits stay,
 * and HTML in a text is escaped.
 */
import { renderToStaticMarkup } from 'react-dom/server';
import { expect, test } from 'vitest';
import { WhatsappFormattedText } from './WhatsappFormattedText.tsx';

test.each([
  ['*Hannah*, see _you_ ~soon~', '<strong>Hannah</strong>, see <em>you</em> <s>soon</s>'],
  ['*_both_*', '<strong><em>both</em></strong>'],
  ['example.com/a_b_c 2*3*4', 'example.com/a_b_c 2*3*4'],
  ['*<b>*', '<strong>&lt;b&gt;</strong>'],
])('%s', (text, markup) => {
  expect(renderToStaticMarkup(<WhatsappFormattedText>{text}</WhatsappFormattedText>)).toBe(markup);
});
