/*
 * Edits plain text in which the parts that the caller recognises appear as chips. The caller's
 * string is the source: TextBinding writes it into the editor, a transform turns its parts into
 * chips, and changes go back as a string in which each chip counts as its own text. Comparing both
 * texts in each direction stops the two from answering each other endlessly. Words renders the
 * editable element and handles presses on chips and the typing of "@".
 */
import { useLexicalComposerContext } from '@lexical/react/LexicalComposerContext';
import { ContentEditable } from '@lexical/react/LexicalContentEditable';
import { LexicalErrorBoundary } from '@lexical/react/LexicalErrorBoundary';
import { LexicalExtensionComposer } from '@lexical/react/LexicalExtensionComposer';
import { HistoryPlugin } from '@lexical/react/LexicalHistoryPlugin';
import { PlainTextPlugin } from '@lexical/react/LexicalPlainTextPlugin';
import {
  $createParagraphNode,
  $createTextNode,
  $getNearestNodeFromDOMNode,
  $getRoot,
  $getSelection,
  $isRangeSelection,
  $onUpdate,
  defineExtension,
  HISTORY_MERGE_TAG,
  SKIP_DOM_SELECTION_TAG,
  TextNode,
} from 'lexical';
import {
  type AriaAttributes,
  type FocusEventHandler,
  type MouseEvent,
  type Ref,
  useEffect,
  useEffectEvent,
  useImperativeHandle,
  useLayoutEffect,
} from 'react';
import { flushSync } from 'react-dom';
import { getQaProps } from '#src/design-system/conventions/getHtmlProps.ts';
import { fieldLabelId } from '#src/design-system/fields/fieldIds.ts';
import { BARE_CONTROL, BOX_CONTENT } from '#src/design-system/fields/inputLook.ts';
import { css } from '#src/design-system/foundations/css.ts';
import { inputId } from '#src/design-system/foundations/elementIds.ts';
import { $createChipNode, ChipNode } from './ChipNode.ts';
import type { TextChip, TextWriter } from './textChip.ts';

export interface ChipText {
  value: string;
  onChange: (text: string) => void;
  /** Splits the text at its chips. Keep the function's identity as long as it finds the same chips. */
  readChips: (text: string) => (string | TextChip)[];
  readOnly?: boolean;
  /** Called when "@" is typed at the start of a word. */
  onMention?: () => void;
  onBlur?: FocusEventHandler;
}

interface ChipTextEditorProps extends ChipText, Pick<AriaAttributes, 'aria-describedby' | 'aria-required'> {
  id: string;
  qaType?: string;
  isError: boolean;
  ref: Ref<TextWriter>;
}

const extension = defineExtension({ name: 'chip-text', nodes: [ChipNode] });

const look = css({
  ...BARE_CONTROL,
  ...BOX_CONTENT,
  paddingBlock: '150',
  overflowWrap: 'anywhere',
  // Each line has its own direction, as in a text area.
  '& > p': { unicodeBidi: 'plaintext' },
});

const $text = () => $getRoot().getTextContent();

/**
 * Looks only at the text node that holds the caret, and gives an empty string for a selected
 * range. Directly after a chip a new node begins, so an "@" typed there counts as the start of a
 * word.
 */
function $textBeforeCaret() {
  const selection = $getSelection();
  if (!$isRangeSelection(selection) || !selection.isCollapsed()) return '';
  const { anchor } = selection;
  return anchor.type === 'text' ? anchor.getNode().getTextContent().slice(0, anchor.offset) : '';
}

/**
 * The pieces must add up to exactly the node's text, since their lengths decide where it is split.
 */
function $showChips(node: TextNode, readChips: ChipText['readChips']) {
  const pieces = readChips(node.getTextContent());
  // Ends the work: the transform runs again for the text left between the chips, and must then
  // change nothing.
  if (pieces.every((piece) => typeof piece === 'string')) return;
  let end = 0;
  // "Hi {Name}!" has pieces of 3, 6 and 1 characters, which end at 3, 9 and 10. The last end is
  // the end of the text, so the node is split at 3 and 9, and the second part becomes the chip.
  const ends = pieces.map((piece) => (end += (typeof piece === 'string' ? piece : piece.text).length));
  for (const [index, part] of node.splitText(...ends.slice(0, -1)).entries()) {
    const piece = pieces[index]!;
    if (typeof piece !== 'string') part.replace($createChipNode(piece));
  }
}

/** Synchronises the editor's text with the caller's. */
function TextBinding({
  value,
  onChange,
  readChips,
  readOnly = false,
  ref,
}: Omit<ChipText, 'onMention' | 'onBlur'> & { ref: Ref<TextWriter> }) {
  const [editor] = useLexicalComposerContext();

  useLayoutEffect(() => editor.setEditable(!readOnly), [editor, readOnly]);
  // Registering checks the existing text nodes again. A new function on each render would
  // therefore repeat that for the whole text.
  useEffect(
    () => editor.registerNodeTransform(TextNode, (node) => $showChips(node, readChips)),
    [editor, readChips],
  );

  const show = useEffectEvent(() => {
    // After typing, the caller's value comes back equal to the text. Writing it again would
    // replace the nodes and lose the caret.
    if (editor.read($text) === value) return;
    // The tags keep a text from the caller from becoming an undo step of its own, and from moving
    // the window's selection into this field.
    editor.update(
      () => {
        // Line breaks stay inside a single paragraph, because Lexical would put an empty line
        // between two paragraphs when reading the text.
        const words = $createParagraphNode().append($createTextNode(value));
        $getRoot().clear().append(words);
      },
      { tag: [HISTORY_MERGE_TAG, SKIP_DOM_SELECTION_TAG] },
    );
  });
  useEffect(() => show(), [value]);

  // Sees the latest value and handler without registering the listener again. The text that was
  // just written by the caller is equal and isn't reported.
  const tell = useEffectEvent((text: string) => {
    // Immediately, or an older text could overwrite what is typed next.
    if (text !== value) flushSync(() => onChange(text));
  });
  useEffect(() => editor.registerTextContentListener((text) => tell(text)), [editor]);

  useImperativeHandle(
    ref,
    () => ({
      focus: () => editor.focus(),
      insertText(text, called) {
        editor.update(() => {
          // Without a caret, for example before the field was first focused, the text is added at
          // the end.
          const selected = $getSelection();
          const selection = $isRangeSelection(selected) ? selected : $getRoot().selectEnd();
          // Replaces what opened the menu: with "Hi @" and the caret at 4, the anchor moves back
          // to 3, so that inserting overwrites the "@". A match also proves that the anchor is in
          // a text node, which the offset relies on.
          if (called && $textBeforeCaret().endsWith(called))
            selection.anchor.set(selection.anchor.key, selection.anchor.offset - called.length, 'text');
          selection.insertText(text);
        });
        // The focus may still be in a menu that is about to close, and would return there.
        setTimeout(() => editor.focus());
      },
    }),
    [editor],
  );
  return null;
}

function Words({
  id,
  qaType,
  isError,
  onMention,
  onBlur,
  ...aria
}: Omit<ChipTextEditorProps, keyof ChipText | 'ref'> & Pick<ChipText, 'onMention' | 'onBlur'>) {
  const [editor] = useLexicalComposerContext();

  /** Otherwise the browser would put the caret inside the chip, where nothing can be typed. */
  function selectChip(event: MouseEvent) {
    // Runs while the event is being handled, so the browser's own reaction can still be prevented.
    editor.update(() => {
      const chip = $getNearestNodeFromDOMNode(event.target as Node);
      if (!(chip instanceof ChipNode) || !editor.isEditable()) return;
      event.preventDefault();
      // Selects the chip as a range in its paragraph: as the second child it is the range from 1
      // to 2. Typing then replaces the whole chip.
      const index = chip.getIndexWithinParent();
      chip.getParentOrThrow().select(index, index + 1);
      // Waits until the selection has been applied, or focusing could restore the earlier one.
      $onUpdate(() => editor.focus());
    });
  }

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
      onMouseDown={selectChip}
      onKeyUp={({ key }) => {
        // In the middle of a word, "@" belongs to an email address.
        if (key === '@' && editor.read(() => /(^|\s)@$/.test($textBeforeCaret()))) onMention?.();
      }}
    />
  );
}

export default function ChipTextEditor({
  value,
  onChange,
  readChips,
  readOnly,
  ref,
  ...rest
}: ChipTextEditorProps) {
  // The composer renders no editable element of its own, as the plugin gets Words for that. The
  // binding is a sibling that renders nothing and reaches the editor through the context.
  return (
    <LexicalExtensionComposer extension={extension} contentEditable={null}>
      <PlainTextPlugin contentEditable={<Words {...rest} />} ErrorBoundary={LexicalErrorBoundary} />
      <HistoryPlugin />
      <TextBinding value={value} onChange={onChange} readChips={readChips} readOnly={readOnly} ref={ref} />
    </LexicalExtensionComposer>
  );
}
