/*
 * One table of calls, with the HTML expected of them, serves the unit test and a component that
 * shows the same calls in a page. An entry holds a function instead of a result, so the
 * translation runs when the test or the component calls it, in the language of that moment.
 */
import type { ReactNode } from 'react';
import { bindTranslationDomain } from './bindTranslationDomain.ts';

/**
 * While this domain has no catalog, the calls fall back to their source texts, which is why the
 * expected HTML is in English.
 */
const { dgettext, dngettext, dhtmlgettext, dnhtmlgettext } = bindTranslationDomain('toolbox_default');

/**
 * Passes on just the href, so "external" in the attributes case disappears. Attribute names arrive
 * in lower case, so HREF is found as well. For a script target, the attribute was dropped before
 * this call; href is then undefined and React writes the element without it.
 */
const link = (content: ReactNode, { href }: Readonly<Record<string, string>>) => <a href={href}>{content}</a>;

/** Calls without translations, and the HTML that they should render, in unit tests as in a browser. */
export const textCases: [name: string, call: () => ReactNode, html: string][] = [
  ['a value', () => dgettext('Hi %{name}', { name: 'Ana' }), 'Hi Ana'],
  ['a value that looks like a placeholder', () => dgettext('%{a} %{b}', { a: '%{b}', b: 2 }), '%{b} 2'],
  ['a name without a value', () => dgettext('Hi %{name} %{constructor}', {}), 'Hi %{name} %{constructor}'],
  ['tags in a plain text', () => dgettext('Dear all,<br>'), 'Dear all,&lt;br&gt;'],
  ['an element as value', () => dgettext('One.%{lineBreak}Two.', { lineBreak: <br /> }), 'One.<br>Two.'],
  ['a count by itself', () => dngettext('%{count} star', '%{count} stars', 4), '4 stars'],
  [
    'a count beside a value',
    () => dngettext('%{count} at %{at}', '%{count} at %{at}', 1, { at: 'nine' }),
    '1 at nine',
  ],
  [
    'a value never becomes markup',
    () => dhtmlgettext('Hi <strong>%{name}</strong>', { name: '<img src=x onerror=alert(1)>' }),
    'Hi <strong>&lt;img src=x onerror=alert(1)&gt;</strong>',
  ],
  [
    'a renderer for one tag, the basic element for another',
    () => dhtmlgettext('No data. <br /> Please <a>try <b>again</b></a>.', null, { a: link }),
    'No data. <br> Please <a>try <b>again</b></a>.',
  ],
  [
    'attributes',
    () => dhtmlgettext('<a HREF="%{to}?a=b" external="true">Guide</a>', { to: '/help' }, { a: link }),
    '<a href="/help?a=b">Guide</a>',
  ],
  [
    'a script as link target',
    () => dhtmlgettext('<a href="%{to}">Guide</a>', { to: ' java\nscript:alert(1)' }, { a: link }),
    '<a>Guide</a>',
  ],
  ['a tag that nobody knows', () => dhtmlgettext('<script>1</script> < <3 <b>'), '1 &lt; &lt;3 &lt;b&gt;'],
  [
    'markup with a count',
    () => dnhtmlgettext('<b>%{count}</b> visit', '<b>%{count}</b> visits', 2),
    '<b>2</b> visits',
  ],
];

/**
 * The row carries the expected HTML as an attribute beside the cell with the rendered result, so
 * the two can be compared in the page. The case names are the React keys and must therefore stay
 * unique.
 */
function CallsTable() {
  return (
    <table>
      <tbody>
        {textCases.map(([name, call, html]) => (
          <tr key={name} data-expected={html}>
            <th scope="row">{name}</th>
            <td>{call()}</td>
          </tr>
        ))}
      </tbody>
    </table>
  );
}

export default { calls: CallsTable };
