/*
 * Draws an inactive paragraph whose content holds a script-carrying image, and checks the HTML
 * that reaches the page.
 */
import { expect, test } from 'vitest';
import { renderInTest } from '#src/design-system/conventions/renderInTest.tsx';
import { createBlock } from './blockKinds.ts';
import { THEME_DEFAULTS } from './emailDocument.ts';
import { RichTextBlock } from './RichTextBlock.tsx';

test('a colleague’s text is drawn without what would run', () => {
  const block = {
    ...createBlock('paragraph'),
    content: '<p>Hi <img src=x onerror="alert(1)"><b>you</b></p>',
  };
  const { container } = renderInTest(
    <RichTextBlock
      block={block}
      theme={THEME_DEFAULTS}
      isActive={false}
      writer={null}
      onChange={() => {}}
      onMention={() => {}}
    />,
  );
  // The `img` disappears whole, handler included, and `b` comes back as `strong`, so this pins the
  // rewriting of tags too.
  expect(container.firstElementChild!.innerHTML).toBe('<p>Hi <strong>you</strong></p>');
});
