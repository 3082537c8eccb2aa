import { expect, test } from 'vitest';
import { extractTexts } from './extractTexts.ts';

const texts = `export const { dgettext: __, dngettext: n__, dpgettext: p__ } = bindTranslationDomain('rating');`;
const appI18n = `const { dgettext: __ } = bindTranslationDomain('partners_shell_default'); export const appI18n = { __, d__ };`;

function extract(source: string) {
  const { texts: found, faults } = extractTexts(
    new Map([
      ['src/reviews/texts.ts', texts],
      ['src/localisation/texts/appI18n.ts', appI18n],
      [
        'src/shared.ts',
        `const { dgettext: __ } = bindTranslationDomain('toolbox'); export const sharedUiI18n = { __ };`,
      ],
      ['src/reviews/Page.tsx', source],
    ]),
  );
  return {
    faults,
    ...Object.fromEntries([...found].map(([domain, entries]) => [domain, [...entries.values()]])),
  };
}

const own = `import { __, n__ as count, p__ } from './texts.ts';`;
const app = `import { appI18n } from '#src/localisation/texts/appI18n.ts';`;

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
  [
    'the application itself',
    `${app} appI18n.__('Retry')`,
    { partners_shell_default: [{ key: 'Retry', texts: ['Retry'] }] },
  ],
  [
    'its functions taken out',
    `${app} const { __: t } = appI18n; t('Retry')`,
    { partners_shell_default: [{ key: 'Retry', texts: ['Retry'] }] },
  ],
  [
    'another bundle of translators',
    `import { sharedUiI18n } from '#src/shared.ts'; const { __ } = sharedUiI18n; __('Send'); sharedUiI18n.__('Send')`,
    { toolbox: [{ key: 'Send', texts: ['Send'] }] },
  ],
  [
    'a named domain',
    `${app} appI18n.d__('paid_plans', 'Edit')`,
    { paid_plans: [{ key: 'Edit', texts: ['Edit'] }] },
  ],
  ['a message of the server', `${own} __(message)`, {}],
  ['a function of the same name', `const __ = String; __('No text')`, {}],
])('finds %s', (_, source, found) => expect(extract(source)).toEqual({ faults: [], ...found }));

test.each([
  ['__(`Hi ${name}`)', 'Name the values in the text'],
  ["__('Hi ' + name)", 'Keep the whole sentence in one text'],
  ["const texts = bindTranslationDomain('rating')", 'Take the functions out'],
  ['<b>Save</b>', 'Nobody can translate "Save"'],
  ['<Button label="Save" qaType="save">%</Button>', 'Nobody can translate "Save"'],
])('complains of %s and says where', (line, advice) => {
  expect(extract(`${own}\n${line}`)).toEqual({
    faults: [expect.stringMatching(`^src/reviews/Page.tsx:2: ${advice}`)],
  });
});
