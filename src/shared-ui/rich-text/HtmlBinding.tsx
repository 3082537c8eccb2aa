/*
 * Keeps a rich-text editor and the caller's HTML in step, and defines what that editor can
 * contain. The last HTML that passed in either direction is remembered, and the same HTML is
 * neither loaded nor reported again. The extension is built once and filters the formats of text
 * nodes, however they got there.
 */
import { ListExtension } from '@lexical/list';
import { useLexicalComposerContext } from '@lexical/react/LexicalComposerContext';
import { RichTextExtension as RichTextBase } from '@lexical/rich-text';
import {
  defineExtension,
  HISTORY_MERGE_TAG,
  SKIP_DOM_SELECTION_TAG,
  TEXT_TYPE_TO_FORMAT,
  TextNode,
} from 'lexical';
import { useEffect, useEffectEvent, useLayoutEffect, useRef, useState } from 'react';
import { flushSync } from 'react-dom';
import { ChipNode } from './ChipNode.ts';
import { type RichTextExtension, type RichTextVariable, TEXT_FORMATS } from './richText.ts';
import { $readHtml, $writeHtml } from './richTextHtml.ts';

/**
 * A separate class for text with both formats, since two rules for text-decoration would override
 * each other.
 */
const theme = {
  text: { underlineStrikethrough: 'underline-strikethrough' },
};

/** Keyboard shortcuts and pasted text add formats, too. */
function allowFormats(extensions: ReadonlySet<RichTextExtension>) {
  // Joins the allowed formats into one bit mask. With bold (1) and italic (2) it is 3.
  const allowed = Object.keys(TEXT_FORMATS)
    .filter((format) => extensions.has(format as RichTextExtension))
    .reduce((formats, format) => formats | TEXT_TYPE_TO_FORMAT[format]!, 0);
  return (node: TextNode) => {
    const format = node.getFormat();
    // Bold and underlined text has the format 9; with a mask of 3, the 8 is removed and 1 remains.
    // Nodes without a forbidden format are left alone, as each change would run the transform
    // again.
    if (format & ~allowed) node.setFormat(format & allowed);
  };
}

const NONE: readonly RichTextVariable[] = [];

interface HtmlBindingProps {
  value: string;
  onChange: (html: string) => void;
  variables?: readonly RichTextVariable[];
  isLocked: boolean;
}

/** Synchronises the editor's text with the caller's. */
export function HtmlBinding({ value, onChange, variables = NONE, isLocked }: HtmlBindingProps) {
  const [editor] = useLexicalComposerContext();
  // Undefined at first, so that even an empty value is loaded once.
  const written = useRef<string>(undefined);
  useLayoutEffect(() => editor.setEditable(!isLocked), [editor, isLocked]);

  const show = useEffectEvent((html: string) => {
    if (html === written.current) return;
    // The variables are looked at only when a new value is loaded. A change to them alone doesn't
    // read the text again.
    const available = new Set(variables.filter(({ isAvailable }) => isAvailable).map(({ name }) => name));
    // Applied at once rather than batched, so the text is in place before the browser paints and
    // before other components' ordinary effects run.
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
    // Must come before the call: flushSync renders the caller's new value immediately, and show
    // would otherwise load it over the text being typed.
    written.current = html;
    // Immediately, or an older text could overwrite what is typed next.
    flushSync(() => onChange(html));
  });
  useEffect(
    () =>
      editor.registerUpdateListener(({ dirtyElements, dirtyLeaves, tags }) => {
        // Moving the caret changes no nodes and needs no HTML. Updates with this tag include those
        // made by show, which the caller already knows.
        if ((dirtyElements.size || dirtyLeaves.size) && !tags.has(SKIP_DOM_SELECTION_TAG)) tell();
      }),
    [editor],
  );
  return null;
}

const NO_EXTENSIONS: readonly RichTextExtension[] = [];

/** What the text can contain; this can't change while the editor is mounted. */
export function useRichTextExtension(
  toolbarExtensions: readonly (readonly RichTextExtension[])[],
  hiddenExtensions = NO_EXTENSIONS,
) {
  // The initialiser runs only on the first render, so later changes to either list have no effect
  // here.
  const [extension] = useState(() => {
    const all = new Set([...toolbarExtensions.flat(), ...hiddenExtensions]);
    const hasLists = all.has('bulletList') || all.has('orderedList');
    return defineExtension({
      name: 'rich-text-area',
      nodes: all.has('variables') ? [ChipNode] : [],
      dependencies: [RichTextBase, ...(hasLists ? [ListExtension] : [])],
      theme,
      // Covers text formats only; chips and lists are governed by the nodes and dependencies
      // above.
      register: (editor) => editor.registerNodeTransform(TextNode, allowFormats(all)),
    });
  });
  return extension;
}
