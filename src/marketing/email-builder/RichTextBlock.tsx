/*
 * Draws a title or paragraph as cleaned HTML, and swaps in an editor once the block is active on a
 * device without touch. Both get the same class and style from `words`. The cleaned drawing is
 * also handed to the editor as its fallback. New content leaves through `onChange`; the block is
 * never changed here.
 */
import { type Ref, use } from 'react';
import { isTouchDevice } from '#src/core/browser/touch.ts';
import { loadableWithRetry } from '#src/core/registry/loadableWithRetry.tsx';
import { css, cx } from '#src/design-system/foundations/css.ts';
import { escapeHtml } from '#src/shared-ui/rich-text/escapeHtml.ts';
import type { RichTextWriter } from '#src/shared-ui/rich-text/InlineRichText.tsx';
import { chipLook, RICH_TEXT_CONTENT } from '#src/shared-ui/rich-text/richTextLook.ts';
import { textLook } from './blockLooks.ts';
import { blockName } from './blockTiles.ts';
import { cleanRichText } from './cleanRichText.ts';
import { EmailBuilderContext } from './EmailBuilderContext.ts';
import type { EmailTheme, ParagraphBlock, TitleBlock } from './emailDocument.ts';
import { richTextToolsOf } from './richTextTools.ts';

/**
 * The dynamic import keeps the editor's code out of this module; the import of `RichTextWriter`
 * above is for types only and loads nothing.
 */
const InlineRichText = loadableWithRetry(() => import('#src/shared-ui/rich-text/InlineRichText.tsx'));

/**
 * An empty paragraph would collapse to no height. The zero-width space gives it a line, so blank
 * lines stay visible.
 */
const look = css({
  ...RICH_TEXT_CONTENT,
  outline: 'none',
  boxShadow: '[none]',
  '& > p:empty::before': { content: '"\\200b"' },
});

/** As `listLook` has them in the mail. */
const lists: Partial<Record<string, string>> = {
  center: css({ '& > :is(ul, ol)': { display: 'table', margin: '[0 auto]', textAlign: 'start' } }),
  right: css({ '& > :is(ul, ol)': { display: 'table', margin: '[0 0 0 auto]', textAlign: 'start' } }),
};

/**
 * Placed out of the flow, 8px above the positioned ancestor, so the mail doesn't shift when the
 * toolbar appears.
 */
const lettersPlace = css({
  position: 'absolute',
  insetBlockEnd: '[calc(100% + 8px)]',
  insetInlineStart: '0',
  zIndex: 2,
  borderRadius: 'm',
  background: 'background.elevated',
  boxShadow: 'elevated',
  '& > [role=toolbar]': { border: 'none', flexWrap: 'nowrap' },
});

const writeChip = (_name: string, label: string) => `<span class="${escapeHtml(chipLook)}">${label}</span>`;

interface RichTextBlockProps {
  block: TitleBlock | ParagraphBlock;
  theme: EmailTheme;
  /** The block is selected and can be edited, unless its text is being written automatically. */
  isActive: boolean;
  isReadOnly?: boolean;
  pressedAt?: { x: number; y: number };
  onChange: (content: string) => void;
  onMention: () => void;
  writer: Ref<RichTextWriter>;
}

/** A title or paragraph. Selected, it is an editor: the mail looks the same while somebody writes it. */
export function RichTextBlock({ block, theme, isActive, writer, ...editing }: RichTextBlockProps) {
  const { personalizationVariables } = use(EmailBuilderContext);
  // Only centred and right-aligned text has an entry in `lists`; any other alignment gets `look`
  // alone.
  const words = { className: cx(look, lists[block.align]), style: textLook(block, theme) };
  const shown = (
    <div {...words} dangerouslySetInnerHTML={{ __html: cleanRichText(block.content, writeChip) }} />
  );
  // A phone's keyboard would cover the mail: there the text is written in the settings.
  if (!isActive || isTouchDevice()) return shown;
  // `editing` holds the props that the signature doesn't name: `isReadOnly`, `pressedAt`,
  // `onChange` and `onMention`. It is spread first, so the props below win over it.
  return (
    <InlineRichText
      {...editing}
      {...words}
      {...richTextToolsOf(block)}
      ref={writer}
      value={block.content}
      label={blockName(block)}
      variables={personalizationVariables.all}
      renderToolbar={(toolbar) => <div className={lettersPlace}>{toolbar}</div>}
      fallback={shown}
    />
  );
}
