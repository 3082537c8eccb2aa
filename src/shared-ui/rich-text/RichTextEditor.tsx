import { ListExtension } from '@lexical/list';
import { useLexicalComposerContext } from '@lexical/react/LexicalComposerContext';
import { ContentEditable } from '@lexical/react/LexicalContentEditable';
import { LexicalExtensionComposer } from '@lexical/react/LexicalExtensionComposer';
import { HistoryPlugin } from '@lexical/react/LexicalHistoryPlugin';
import { RichTextExtension as RichTextBase } from '@lexical/rich-text';
import {
  defineExtension,
  HISTORY_MERGE_TAG,
  SKIP_DOM_SELECTION_TAG,
  TEXT_TYPE_TO_FORMAT,
  TextNode,
} from 'lexical';
import {
  type AriaAttributes,
  type FocusEventHandler,
  type Ref,
  useEffect,
  useEffectEvent,
  useImperativeHandle,
  useLayoutEffect,
  useRef,
  useState,
} from 'react';
import { flushSync } from 'react-dom';
import { getQaProps } from '#src/design-system/conventions/getHtmlProps.ts';
import { fieldLabelId } from '#src/design-system/fields/fieldIds.ts';
import { BARE_CONTROL, BOX_CONTENT } from '#src/design-system/fields/inputLook.ts';
import { css } from '#src/design-system/foundations/css.ts';
import { inputId } from '#src/design-system/foundations/elementIds.ts';
import { ChipNode } from './ChipNode.ts';
import { type RichTextExtension, type RichTextVariable, TEXT_FORMATS } from './richText.ts';
import { $readHtml, $writeHtml } from './richTextHtml.ts';
import { RichTextToolbar } from './RichTextToolbar.tsx';

export interface RichText {
  /** As HTML. */
  value: string;
  onChange: (html: string) => void;
  /** The toolbar's groups. What isn't named here or below can't be in the text. */
  toolbarExtensions: readonly (readonly RichTextExtension[])[];
  /** In the text, though not in the toolbar. */
  hiddenExtensions?: readonly RichTextExtension[];
  variables?: readonly RichTextVariable[];
  readOnly?: boolean;
  /** The text is being written by somebody else: its end stays in view. */
  isStreaming?: boolean;
  onBlur?: FocusEventHandler;
}

interface RichTextEditorProps extends RichText, Pick<AriaAttributes, 'aria-describedby' | 'aria-required'> {
  id: string;
  qaType?: string;
  isError: boolean;
  focusRef: Ref<() => void>;
}

const look = css({
  ...BARE_CONTROL,
  ...BOX_CONTENT,
  paddingBlock: '150',
  overflowWrap: 'anywhere',
  '& > :is(p, ul, ol)': { unicodeBidi: 'plaintext' },
  '& > ul': { listStyle: 'disc', paddingInlineStart: '300' },
  '& > ol': { listStyle: 'decimal', paddingInlineStart: '300' },
  '& .underline-strikethrough': { textDecoration: 'underline line-through' },
});

const theme = {
  text: { underlineStrikethrough: 'underline-strikethrough' },
};

/** Formats come by keys and with what is pasted, too. */
function allowFormats(extensions: ReadonlySet<RichTextExtension>) {
  const allowed = Object.keys(TEXT_FORMATS)
    .filter((format) => extensions.has(format as RichTextExtension))
    .reduce((formats, format) => formats | TEXT_TYPE_TO_FORMAT[format]!, 0);
  return (node: TextNode) => {
    const format = node.getFormat();
    if (format & ~allowed) node.setFormat(format & allowed);
  };
}

const NONE: readonly RichTextVariable[] = [];

/** Keeps the editor's text and the caller's the same. */
function HtmlBinding({
  value,
  onChange,
  variables = NONE,
  isLocked,
}: Pick<RichText, 'value' | 'onChange' | 'variables'> & { isLocked: boolean }) {
  const [editor] = useLexicalComposerContext();
  const written = useRef<string>(undefined);
  useLayoutEffect(() => editor.setEditable(!isLocked), [editor, isLocked]);

  const show = useEffectEvent((html: string) => {
    if (html === written.current) return;
    const available = new Set(variables.filter(({ isAvailable }) => isAvailable).map(({ name }) => name));
    editor.update(() => $readHtml(editor, html, (name) => available.has(name)), {
      discrete: true,
      tag: [HISTORY_MERGE_TAG, SKIP_DOM_SELECTION_TAG],
    });
    written.current = html;
  });
  useLayoutEffect(() => show(value), [value]);

  const tell = useEffectEvent(() => {
    const html = editor.read($writeHtml);
    if (html === written.current) return;
    written.current = html;
    // At once, or an older text could come back over what is typed next.
    flushSync(() => onChange(html));
  });
  useEffect(
    () =>
      editor.registerUpdateListener(({ dirtyElements, dirtyLeaves, tags }) => {
        if ((dirtyElements.size || dirtyLeaves.size) && !tags.has(SKIP_DOM_SELECTION_TAG)) tell();
      }),
    [editor],
  );
  return null;
}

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
  useImperativeHandle(focusRef, () => () => editor.focus(), [editor]);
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
  hiddenExtensions = [],
  variables,
  readOnly = false,
  ...rest
}: RichTextEditorProps) {
  const isLocked = readOnly || Boolean(rest.isStreaming);
  const [extension] = useState(() => {
    const all = new Set([...toolbarExtensions.flat(), ...hiddenExtensions]);
    const hasLists = all.has('bulletList') || all.has('orderedList');
    return defineExtension({
      name: 'rich-text-area',
      nodes: all.has('variables') ? [ChipNode] : [],
      dependencies: [RichTextBase, ...(hasLists ? [ListExtension] : [])],
      theme,
      register: (editor) => editor.registerNodeTransform(TextNode, allowFormats(all)),
    });
  });
  return (
    <LexicalExtensionComposer extension={extension} contentEditable={null}>
      <RichTextToolbar {...{ variables, toolbarExtensions }} isDisabled={isLocked} />
      <Words {...{ value }} {...rest} />
      <HistoryPlugin />
      <HtmlBinding {...{ value, onChange, variables, isLocked }} />
    </LexicalExtensionComposer>
  );
}
