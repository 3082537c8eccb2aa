/*
 * Edits HTML directly where it is displayed, with a toolbar that the caller places. The extension
 * defines the possible content, HtmlBinding loads and reports the HTML, and Words renders the
 * editable element, sets the first caret and offers the commands for a toolbar outside. They share
 * one editor through the composer's context, so the toolbar and Words have to be rendered inside
 * it.
 */
import { useLexicalComposerContext } from '@lexical/react/LexicalComposerContext';
import { ContentEditable } from '@lexical/react/LexicalContentEditable';
import { LexicalExtensionComposer } from '@lexical/react/LexicalExtensionComposer';
import { HistoryPlugin } from '@lexical/react/LexicalHistoryPlugin';
import { $getRoot, $getSelection, $isRangeSelection } from 'lexical';
import {
  type CSSProperties,
  type ReactNode,
  type Ref,
  useEffect,
  useEffectEvent,
  useImperativeHandle,
} from 'react';
import { HtmlBinding, useRichTextExtension } from './HtmlBinding.tsx';
import { insertVariable, useMention } from './insertVariable.ts';
import type { RichTextExtension, RichTextVariable } from './richText.ts';
import { RichTextToolbar } from './RichTextToolbar.tsx';

/** The commands for a caller's own toolbar. */
export interface RichTextWriter {
  /**
   * Inserts plain text at the caret in place of any selected text, or at the end if there is no
   * caret.
   */
  insertText: (text: string) => void;
  insertVariable: (variable: Pick<RichTextVariable, 'name' | 'label'>) => void;
}

interface InlineRichTextProps {
  /** As HTML. */
  value: string;
  onChange: (html: string) => void;
  /**
   * Read once for what the text can contain, but on each render for the toolbar. Keep the lists
   * the same while this is mounted, so that the two agree.
   */
  toolbarExtensions: readonly (readonly RichTextExtension[])[];
  hiddenExtensions?: readonly RichTextExtension[];
  variables?: readonly RichTextVariable[];
  isReadOnly?: boolean;
  label: string;
  className?: string;
  style?: CSSProperties;
  /** The position in the window that was pressed, for the caret. By default, the caret is at the end. */
  pressedAt?: { x: number; y: number };
  onMention?: () => void;
  /** Wraps the toolbar for text formats. */
  renderToolbar: (toolbar: ReactNode) => ReactNode;
  ref?: Ref<RichTextWriter>;
}

function Words({
  label,
  className,
  style,
  pressedAt,
  onMention,
  ref,
}: Pick<InlineRichTextProps, 'label' | 'className' | 'style' | 'pressedAt' | 'onMention' | 'ref'>) {
  const [editor] = useLexicalComposerContext();
  // Wrapped, as the handler is optional; without one, a mention does nothing.
  useMention(() => onMention?.());
  useImperativeHandle(
    ref,
    () => ({
      insertText(text) {
        editor.update(() => {
          // The selection can be missing or of another kind, for example before the first focus.
          // The end of the text is used then.
          const selected = $getSelection();
          const selection = $isRangeSelection(selected) ? selected : $getRoot().selectEnd();
          selection.insertText(text);
        });
        // Deferred until the current event is over, so that a control which takes the focus during
        // it doesn't keep it.
        setTimeout(() => editor.focus());
      },
      insertVariable: (variable) => insertVariable(editor, variable),
    }),
    [editor],
  );

  // An effect event, because it reads the pressed position without running again when that
  // changes: the caret is placed only once, on mounting.
  const begin = useEffectEvent(() => {
    // Not every browser has this function. Without it, or without a pressed position, the caret
    // stays at the end.
    const place = pressedAt && document.caretPositionFromPoint?.(pressedAt.x, pressedAt.y);
    editor.focus(() => {
      // The position may lie outside the text, such as on the toolbar, and the selection must not
      // leave the editor.
      if (place && editor.getRootElement()?.contains(place.offsetNode))
        getSelection()?.collapse(place.offsetNode, place.offset);
    });
  });
  // The text is already there, although HtmlBinding is rendered later: it loads the HTML in a
  // layout effect, and React runs those before effects like this one.
  useEffect(() => begin(), []);

  return (
    // The editor removes the alignment from its own element.
    <div style={{ textAlign: style?.textAlign }}>
      <ContentEditable className={className} style={style} aria-label={label} aria-multiline spellCheck />
    </div>
  );
}

/** A text that is edited in place, within the displayed content. For a form field, use `RichTextArea`. */
export default function InlineRichText({
  value,
  onChange,
  toolbarExtensions,
  hiddenExtensions,
  variables,
  isReadOnly = false,
  renderToolbar,
  ...words
}: InlineRichTextProps) {
  const extension = useRichTextExtension(toolbarExtensions, hiddenExtensions);
  // The toolbar is created here but placed by the caller's function, which has to return it within
  // this tree for it to find the editor. Read-only mode both disables the toolbar and locks the
  // editor.
  return (
    <LexicalExtensionComposer extension={extension} contentEditable={null}>
      {renderToolbar(
        <RichTextToolbar
          variables={variables}
          toolbarExtensions={toolbarExtensions}
          isDisabled={isReadOnly}
        />,
      )}
      <Words {...words} />
      <HistoryPlugin />
      <HtmlBinding value={value} onChange={onChange} variables={variables} isLocked={isReadOnly} />
    </LexicalExtensionComposer>
  );
}
