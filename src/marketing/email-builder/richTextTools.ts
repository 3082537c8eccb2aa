/*
 * Decides from a text block's type and version which editor extensions it gets: paragraphs have
 * lists besides the letter formats, and any version other than '2.0.0' adds 'variables' as a
 * hidden extension.
 */
import type { RichTextExtension } from '#src/shared-ui/rich-text/richText.ts';
import type { ParagraphBlock, TitleBlock } from './emailDocument.ts';

interface RichTextTools {
  /**
   * Each inner list is a group, so a title has one and a paragraph two.
   */
  toolbarExtensions: readonly (readonly RichTextExtension[])[];
  hiddenExtensions: readonly RichTextExtension[];
}

const LETTERS = ['bold', 'italic', 'strikethrough', 'underline'] as const;
const LISTS = ['bulletList', 'orderedList'] as const;

/** The formats that a text can have, by its version. */
export const richTextToolsOf = ({
  type,
  version,
}: Pick<TitleBlock | ParagraphBlock, 'type' | 'version'>): RichTextTools => ({
  toolbarExtensions: type === 'paragraph' ? [LETTERS, LISTS] : [LETTERS],
  hiddenExtensions: version === '2.0.0' ? [] : ['variables'],
});
