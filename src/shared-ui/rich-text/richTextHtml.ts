/*
 * Moves a text between Lexical's nodes and the stored HTML. $writeHtml walks the tree and writes
 * only the few tags that writeNode knows, while $readHtml parses HTML, prepares its elements and
 * puts the resulting nodes in place of the old ones. The first has to run inside a read or an
 * update of the editor, the second inside an update.
 */
import { $generateNodesFromDOM } from '@lexical/html';
import { $isListItemNode, $isListNode } from '@lexical/list';
import {
  $createParagraphNode,
  $getRoot,
  $isElementNode,
  $isLineBreakNode,
  $isTextNode,
  type LexicalEditor,
  type LexicalNode,
} from 'lexical';
import { ChipNode } from './ChipNode.ts';
import { escapeHtml } from './escapeHtml.ts';
import { TEXT_FORMATS } from './richText.ts';

function writeNode(node: LexicalNode): string {
  if (node instanceof ChipNode) {
    const { text, label } = node.getChip();
    return `<span data-variable="${escapeHtml(text)}">${escapeHtml(label)}</span>`;
  }
  if ($isLineBreakNode(node)) return '<br>';
  // Each format wraps what is there so far, so the order of TEXT_FORMATS decides the nesting: a
  // bold and italic "a" becomes <em><strong>a</strong></em>.
  if ($isTextNode(node))
    return Object.entries(TEXT_FORMATS).reduce(
      (html, [format, tag]) =>
        node.hasFormat(format as keyof typeof TEXT_FORMATS) ? `<${tag}>${html}</${tag}>` : html,
      escapeHtml(node.getTextContent()),
    );
  if (!$isElementNode(node)) return '';
  const content = node.getChildren().map(writeNode).join('');
  // An element that is neither a list nor a list item is written as a paragraph.
  const tag = $isListNode(node) ? node.getTag() : $isListItemNode(node) ? 'li' : 'p';
  return `<${tag}>${content}</${tag}>`;
}

/** The editor's text as HTML, with only the formats that the toolbar offers. */
export const $writeHtml = () => $getRoot().getChildren().map(writeNode).join('');

/** Replaces the editor's text. */
export function $readHtml(editor: LexicalEditor, html: string, isAvailable: (name: string) => boolean) {
  const parsed = new DOMParser().parseFromString(html, 'text/html');
  // Keeps repeated spaces, and one at the end.
  for (const block of parsed.querySelectorAll<HTMLElement>('p, li')) block.style.whiteSpace = 'pre-wrap';
  for (const chip of parsed.querySelectorAll<HTMLElement>('[data-variable]'))
    if (!isAvailable(chip.dataset.variable!)) chip.dataset.faulty = '';
  const root = $getRoot().clear();
  for (const node of $generateNodesFromDOM(editor, parsed)) {
    // The root can't hold loose text, so an inline node gets a paragraph of its own: "Hi" without
    // a tag becomes one paragraph.
    const isBlock = $isElementNode(node) && !node.isInline();
    root.append(isBlock ? node : $createParagraphNode().append(node));
  }
}
