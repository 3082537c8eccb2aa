/*
 * Runs extractTexts on two sources held in memory: an area's texts.ts, which binds the functions
 * to the domain "rating", and a page that uses them. One table expects texts and no faults, the
 * other exactly one fault with its place and advice.
 */
import { expect, test } from 'vitest';
import { extractTexts } from './extractTexts.ts';

const texts = `export const { dgettext: __, dngettext: n__, dpgettext: p__ } = bindTranslationDomain('rating');`;

function extract(source: string) {
  const { texts: found, faults } = extractTexts(
    new Map([
      ['src/reviews/texts.ts', texts],
      ['src/reviews/page/Page.tsx', source],
    ]),
  );
  // The place is dropped, and each domain stands beside the faults, so a row that expects {} also
  // proves that no domain was found.
  return {
    faults,
    ...Object.fromEntries(
      [...found].map(([domain, entries]) => [
        domain,
        [...entries.values()].map(({ key, texts }) => ({ key, texts })),
      ]),
    ),
  };
}

/**
 * Importing n__ as count shows that calls are recognised by their import and not by their name.
 */
const own = `import { __, n__ as count, p__ } from '#src/reviews/texts.ts';`;

test.each([
  [
    'a text',
    `${own} <b title={__('Rate “us”', { a: 1 })} />`,
    { rating: [{ key: 'Rate “us”', texts: ['Rate “us”'] }] },
  ],
  [
    'a renamed function',
    `${own} count('%{n} star', '%{n} stars', 2)`,
    { rating: [{ key: '%{n} star', texts: ['%{n} star', '%{n} stars'] }] },
  ],
  ['a context', `${own} p__('stock', 'Full')`, { rating: [{ key: 'stock\u0004Full', texts: ['Full'] }] }],
  [
    'a choice',
    `${own} __(a ? 'Yes' : 'No')`,
    { rating: ['Yes', 'No'].map((key) => ({ key, texts: [key] })) },
  ],
  [
    'a text with and without count',
    `${own} count('Day', 'Days', 2); __('Day')`,
    { rating: [{ key: 'Day', texts: ['Day', 'Days'] }] },
  ],
  ['a message of the server', `${own} __(message)`, {}],
  ['a function of the same name', `const __ = String; __('No text')`, {}],
])('finds %s', (_, source, found) => expect(extract(source)).toEqual({ faults: [], ...found }));

test.each([
  ['__(`Hi ${name}`)', 'Name the values in the text'],
  ["__('Hi ' + name)", 'Keep the whole sentence in one text'],
  [`__("It's late")`, 'Texts have curly marks'],
  ["const { dgettext } = bindTranslationDomain('rating')", "Import __ from the area's own texts.ts"],
  ['<b>Save</b>', 'Nobody can translate "Save"'],
  ['<Button label="Save" qaType="save">%</Button>', 'Nobody can translate "Save"'],
])('complains of %s and says where', (line, advice) => {
  expect(extract(`${own}\n${line}`)).toEqual({
    faults: [expect.stringMatching(`^src/reviews/page/Page.tsx:2: ${advice}`)],
  });
});
