/*
 * Builds a Lexical editor for one HTML value: the toolbar, the editable text, the undo history and
 * the binding that gets the value and the change callback. The toolbar and the text take the
 * editor from the composer's context, so they have to be rendered inside it. The listed toolbar
 * and hidden extensions decide the editor's extension, and one lock flag goes to both the toolbar
 * and the binding.
 */
import { useLexicalComposerContext } from '@lexical/react/LexicalComposerContext';
import { ContentEditable } from '@lexical/react/LexicalContentEditable';
import { LexicalExtensionComposer } from '@lexical/react/LexicalExtensionComposer';
import { HistoryPlugin } from '@lexical/react/LexicalHistoryPlugin';
import { type AriaAttributes, type FocusEventHandler, type Ref, useEffect, useImperativeHandle } from 'react';
import { getQaProps } from '#src/design-system/conventions/getHtmlProps.ts';
import { fieldLabelId } from '#src/design-system/fields/fieldIds.ts';
import { BARE_CONTROL, BOX_CONTENT } from '#src/design-system/fields/inputLook.ts';
import { css } from '#src/design-system/foundations/css.ts';
import { inputId } from '#src/design-system/foundations/elementIds.ts';
import { HtmlBinding, useRichTextExtension } from './HtmlBinding.tsx';
import type { RichTextExtension, RichTextVariable } from './richText.ts';
import { RICH_TEXT_CONTENT } from './richTextLook.ts';
import { RichTextToolbar } from './RichTextToolbar.tsx';

export interface RichText {
  /** As HTML. */
  value: string;
  onChange: (html: string) => void;
  /** The toolbar's groups. The text can only contain what is listed here or below. */
  toolbarExtensions: readonly (readonly RichTextExtension[])[];
  /** Allowed in the text, though not in the toolbar. */
  hiddenExtensions?: readonly RichTextExtension[];
  variables?: readonly RichTextVariable[];
  readOnly?: boolean;
  /** The text is being written automatically: its end stays in view. */
  isStreaming?: boolean;
  onBlur?: FocusEventHandler;
}

interface RichTextEditorProps extends RichText, Pick<AriaAttributes, 'aria-describedby' | 'aria-required'> {
  id: string;
  qaType?: string;
  isError: boolean;
  /**
   * Receives a function that focuses the text, not the element.
   */
  focusRef: Ref<() => void>;
}

const look = css({
  ...BARE_CONTROL,
  ...BOX_CONTENT,
  paddingBlock: '150',
  ...RICH_TEXT_CONTENT,
});

/**
 * The editable element. It is a component of its own because the composer's context can only be
 * read below the composer.
 */
function Words({
  id,
  qaType,
  isError,
  focusRef,
  value,
  isStreaming,
  onBlur,
  ...aria
}: Omit<
  RichTextEditorProps,
  'onChange' | 'toolbarExtensions' | 'hiddenExtensions' | 'variables' | 'readOnly'
>) {
  const [editor] = useLexicalComposerContext();
  // The outer arrow is the factory that React calls, and the inner one is what lands in the ref.
  useImperativeHandle(focusRef, () => () => editor.focus(), [editor]);
  // The effect doesn't read the value, but depends on it so that it scrolls again after each piece
  // of streamed text.
  useEffect(() => {
    const words = editor.getRootElement();
    if (isStreaming) words?.scrollTo({ top: words.scrollHeight });
  }, [editor, isStreaming, value]);
  return (
    <ContentEditable
      {...aria}
      {...getQaProps(qaType)}
      id={inputId(id)}
      className={look}
      aria-labelledby={fieldLabelId(id)}
      aria-multiline
      aria-invalid={isError || undefined}
      onBlur={onBlur}
    />
  );
}

export default function RichTextEditor({
  value,
  onChange,
  toolbarExtensions,
  hiddenExtensions,
  variables,
  readOnly = false,
  ...rest
}: RichTextEditorProps) {
  // Streaming locks the text just as readOnly does. The flag stays in the rest props because Words
  // needs it too, for scrolling.
  const isLocked = readOnly || Boolean(rest.isStreaming);
  const extension = useRichTextExtension(toolbarExtensions, hiddenExtensions);
  // The composer gets null for contentEditable, as Words renders that element itself.
  return (
    <LexicalExtensionComposer extension={extension} contentEditable={null}>
      <RichTextToolbar variables={variables} toolbarExtensions={toolbarExtensions} isDisabled={isLocked} />
      <Words value={value} {...rest} />
      <HistoryPlugin />
      <HtmlBinding value={value} onChange={onChange} variables={variables} isLocked={isLocked} />
    </LexicalExtensionComposer>
  );
}
