import { useLexicalComposerContext } from '@lexical/react/LexicalComposerContext';
import { $getRoot, $getSelection, $insertNodes, $isRangeSelection, type LexicalEditor } from 'lexical';
import { useEffect } from 'react';
import { useStableCallback } from '#src/core/hooks/useStableCallback.ts';
import { $createChipNode } from './ChipNode.ts';
import type { RichTextVariable } from './richText.ts';

/** "@" at the start of a word opens the menu of variables, and the chosen one replaces it. */
function $takeMention() {
  const selection = $getSelection();
  if (!$isRangeSelection(selection) || !selection.isCollapsed() || selection.anchor.type !== 'text') return;
  const { key, offset } = selection.anchor;
  if (selection.anchor.getNode().getTextContent().slice(0, offset).endsWith('@'))
    selection.anchor.set(key, offset - 1, 'text');
}

/** Inserts it at the caret, or at its last position. */
export function insertVariable(
  editor: LexicalEditor,
  { name, label }: Pick<RichTextVariable, 'name' | 'label'>,
) {
  editor.update(() => {
    if (!$getSelection()) $getRoot().selectEnd();
    $takeMention();
    $insertNodes([$createChipNode({ text: name, label })]);
    const selection = $getSelection();
    if ($isRangeSelection(selection)) selection.insertText(' ');
  });
  // The focus may still be in a menu that is about to close, and would return there.
  setTimeout(() => editor.focus());
}

/** Calls back after every "@" that is typed. */
export function useMention(onMention: () => void) {
  const [editor] = useLexicalComposerContext();
  const tell = useStableCallback(onMention);
  useEffect(
    () =>
      editor.registerRootListener((root, before) => {
        const listen = ({ key }: KeyboardEvent) => {
          if (key === '@') tell();
        };
        before?.removeEventListener('keyup', listen);
        root?.addEventListener('keyup', listen);
      }),
    [editor, tell],
  );
}
