/*
 * Gallery examples of the whole editor, each with a mail of its own. Each entry passes a function
 * that makes blocks to Builder, which puts them into a new store and wraps the editor in the
 * provider it needs. The presets and variables are shared constants.
 */
import { useState } from 'react';
import { TextVariableSet } from '#src/shared-ui/rich-text/textVariables.ts';
import { createBlock } from './blockKinds.ts';
import { createEmailBuilderStore } from './builderStore.ts';
import EmailBuilderEditor from './EmailBuilderEditor.tsx';
import { EmailBuilderProvider } from './EmailBuilderProvider.tsx';
import { type EmailBlock, THEME_DEFAULTS, type ThemePreset, withFooterColor } from './emailDocument.ts';

const VARIABLES = new TextVariableSet([
  { name: 'firstName', label: 'First name', preview: 'Helen', isAvailable: true, reservedLength: 20 },
]);

/**
 * The second preset changes four colours and keeps the other defaults. It goes through
 * withFooterColor, because the theme is no longer the default one.
 */
const PRESETS: ThemePreset[] = [
  { id: 'plain', name: 'Plain', theme: THEME_DEFAULTS },
  {
    id: 'night',
    name: 'Night',
    theme: withFooterColor({
      ...THEME_DEFAULTS,
      templateBackgroundColor: '#14213D',
      buttonBackgroundColor: '#FCA311',
      buttonBorderColor: '#FCA311',
      buttonTextColor: '#000000',
    }),
  },
];

/**
 * The data-variable name has to match a name in VARIABLES, here firstName.
 */
const hello = '<p>Hi <span data-variable="firstName">First name</span>, we <strong>missed</strong> you.</p>';

function Builder({ blocks }: { blocks: () => readonly EmailBlock[] }) {
  // The function form of useState builds the store once per mount. Made directly in the render, a
  // new store would replace the edited mail each time.
  const [store] = useState(() => createEmailBuilderStore({ blocks: blocks() }));
  return (
    <EmailBuilderProvider store={store}>
      <EmailBuilderEditor
        getPreview={() => '<p>The mail</p>'}
        themePresets={PRESETS}
        personalizationVariables={VARIABLES}
      />
    </EmailBuilderProvider>
  );
}

const paragraphs = (count: number) => () =>
  Array.from({ length: count }, (_, index) =>
    createBlock('paragraph', { content: `<p>Line ${index + 1}</p>` }),
  );

/**
 * The video block is written out as a plain object, while the others come from createBlock.
 */
export default {
  'All kinds of blocks': () => (
    <Builder
      blocks={() => [
        createBlock('title', { content: '<p>Spring is here</p>' }),
        createBlock('paragraph', { content: hello }),
        createBlock('divider'),
        createBlock('image'),
        createBlock('button', { content: 'Book now', link: 'https://example.com' }),
        createBlock('social'),
        createBlock('deal'),
        createBlock('referral'),
        { id: 'film', type: 'video', version: '1.0.0' },
      ]}
    />
  ),
  Empty: () => <Builder blocks={() => []} />,
  'Ten blocks': () => <Builder blocks={paragraphs(10)} />,
  'A hundred blocks': () => <Builder blocks={paragraphs(100)} />,
};
