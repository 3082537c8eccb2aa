/*
 * Checks the markdown converters: the exact markdown for single cases, round trips that must
 * return the same HTML, and foreign markup that must end up as words. The check for blank HTML is
 * tested here too.
 */
import { expect, test } from 'vitest';
import { htmlToMarkdown, markdownToHtml } from './markdown.ts';
import { isBlankHtml } from './richText.ts';

const VARIABLES = [{ name: 'firstName', label: 'First name', isAvailable: true }];
/**
 * The label is the same for every name, so the unknown lastName leaves "First name" in the
 * markdown.
 */
const chip = (name: string) => `<span data-variable="${name}">First name</span>`;

test.each([
  ['<p>Hi <u>there</u></p>', 'Hi +there+'],
  ['<p>a</p><p>b</p>', 'a\n\nb'],
  ['<p><s>gone</s> and <strong>new</strong></p>', '~gone~ and **new**'],
  ['<p>one<br>two</p>', 'one<br>\n\ntwo'],
  [`<p>Hi ${chip('firstName')}</p>`, 'Hi -firstName-'],
  [`<p>Hi ${chip('lastName')}</p>`, 'Hi First name'],
])('%s is %s', (html, markdown) => expect(htmlToMarkdown(html, VARIABLES)).toBe(markdown));

// Typed signs such as "*4*" and "+one+" have to be escaped in the markdown, or they would come
// back as formats.
test.each([
  '<p>1 + 1 + 2 ~ 3 ~ *4* **5** &lt;br&gt; a_b_c</p>',
  '<p>+one+ ~two~</p>',
  '<p><strong>Both <em>of</em></strong> <u>these</u> and <s>those</s></p>',
  `<p>Hi ${chip('firstName')}, 5-10</p>`,
])('%s comes back as it was', (html) =>
  expect(markdownToHtml(htmlToMarkdown(html, VARIABLES), VARIABLES)).toBe(html),
);

test('a list comes back as a list', () => {
  const html = markdownToHtml(htmlToMarkdown('<ul><li>One</li><li>Two</li></ul>'));
  // The whitespace between the list's tags doesn't matter here.
  expect(html.replace(/\s+/g, '')).toBe('<ul><li>One</li><li>Two</li></ul>');
});

test('other tags are words', () => {
  expect(markdownToHtml('Hi <img src=x onerror=alert(1)> [here](javascript:alert(1))')).toBe(
    '<p>Hi &lt;img src=x onerror=alert(1)&gt; here</p>',
  );
});

test.each([
  ['', true],
  ['   ', true],
  ['<p></p>', true],
  ['<p>a</p>', false],
])('%s is blank: %s', (html, isBlank) => expect(isBlankHtml(html)).toBe(isBlank));
