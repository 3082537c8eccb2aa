/*
 * Renders small mails to HTML and looks for telling pieces in the result: escaped values, links,
 * the footer's colour. The last test covers the steps in which a text is typed out. Blocks are
 * given with just the fields a case needs, and `render` supplies the rest of the mail.
 */
import { expect, test } from 'vitest';
import {
  type EmailBlock,
  latestVersion,
  readableTextColor,
  THEME_DEFAULTS,
  withFooterColor,
} from './emailDocument.ts';
import { renderEmailHtml } from './renderEmailHtml.ts';
import { streamHtml } from './streamHtml.ts';

/**
 * A block's own fields come after the defaults, so a case can set another version; without one its
 * content is plain text.
 */
const render = (blocks: object[], theme = THEME_DEFAULTS) =>
  renderEmailHtml(
    { theme, blocks: blocks.map((block) => ({ version: '1.0.0', id: 'a', ...block }) as EmailBlock) },
    {
      language: 'en',
      subject: 'Hi -firstName-',
      previewLine: '',
      values: new Map([['firstName', '<b>Ann</b>']]),
      footer: { name: 'Fern & Fold', unsubscribe: 'Unsubscribe', unsubscribeUrl: 'https://a.test/out' },
      dealLink: () => '',
      referralLink: () => '',
      placeholderUrl: 'https://a.test/placeholder.png',
    },
  );

test('what clients and stored texts hold is read as words', () => {
  const html = render([
    {
      type: 'paragraph',
      version: '3.0.0',
      content: '<p>Dear <span data-variable="firstName">x</span><img src=x onerror=alert(1)></p>',
    },
    { type: 'title', content: 'For -firstName- & <i>you</i>' },
  ]);
  // The value of the variable holds tags itself, and they have to arrive as visible characters.
  expect(html).toContain('Dear &lt;b&gt;Ann&lt;/b&gt;');
  expect(html).toContain('For &lt;b&gt;Ann&lt;/b&gt; &amp; &lt;i&gt;you&lt;/i&gt;');
  expect(html).not.toContain('onerror');
});

test.each([
  ['https://a.test/?x=1&y=2', true],
  ['javascript:alert(1)', false],
  [' java\nscript:alert(1)', false],
  ['data:text/html,x', false],
  ['', false],
])('a button to "%s" is a link: %s', (link, isLink) => {
  const html = render([{ type: 'button', content: 'Go', link }]);
  expect(html.includes('<a href="https://a.test/?x=1&amp;y=2"')).toBe(isLink);
  expect(html).not.toContain('javascript');
  // The words stay even where the address is refused.
  expect(html).toContain('>Go</');
});

test('the footer can be read on every ground, and a block keeps a colour of its own', () => {
  const dark = withFooterColor({ ...THEME_DEFAULTS, templateBackgroundColor: '#000000' });
  const html = render([{ type: 'title', content: 'Hi', color: '#123456' }, { type: 'video' }], dark);
  expect(html).toContain('color:#123456');
  expect(/color:#FFFFFF[^>]*>Fern &amp; Fold/.test(html)).toBe(true);
  // The grey #767676 is a close case: black text has a contrast of about 4.62 and white about
  // 4.54, so black wins.
  expect(['#F8F8FB', '#000000', '#767676'].map(readableTextColor)).toEqual(['#000000', '#FFFFFF', '#000000']);
  expect(latestVersion(['3.0.0', '1.0.0'])).toBe('3.0.0');
});

test('a text that is typed out is whole at every step', () => {
  const html = '<p>A <em>b&amp;</em></p>';
  // Tags take no step of their own, and the escaped ampersand comes as one piece.
  expect([...streamHtml(html)]).toEqual([
    '<p>A</p>',
    '<p>A </p>',
    '<p>A <em>b</em></p>',
    '<p>A <em>b&amp;</em></p>',
  ]);
});
