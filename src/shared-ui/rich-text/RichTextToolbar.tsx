/*
 * Draws the format buttons and the menu of variables, and keeps them in step with the editor. A
 * listener reads the formats and the list at the selection into state after each editor update,
 * and the buttons show themselves as pressed from that state. A click goes the other way: it
 * dispatches a Lexical command, and the resulting update comes back through the listener.
 */
import {
  $isListNode,
  INSERT_ORDERED_LIST_COMMAND,
  INSERT_UNORDERED_LIST_COMMAND,
  REMOVE_LIST_COMMAND,
} from '@lexical/list';
import { useLexicalComposerContext } from '@lexical/react/LexicalComposerContext';
import {
  $findMatchingParent,
  $getSelection,
  $isRangeSelection,
  FORMAT_TEXT_COMMAND,
  type LexicalEditor,
  type LexicalNode,
} from 'lexical';
import { type ReactNode, useEffect, useRef, useState } from 'react';
import { ListBulletIcon } from '#src/design-icons/ListBulletIcon.tsx';
import { ListNumberedIcon } from '#src/design-icons/ListNumberedIcon.tsx';
import { TypeBoldIcon } from '#src/design-icons/TypeBoldIcon.tsx';
import { TypeItalicIcon } from '#src/design-icons/TypeItalicIcon.tsx';
import { TypeStrikethroughIcon } from '#src/design-icons/TypeStrikethroughIcon.tsx';
import { TypeUnderlineIcon } from '#src/design-icons/TypeUnderlineIcon.tsx';
import { Button } from '#src/design-system/actions/Button.tsx';
import { css } from '#src/design-system/foundations/css.ts';
import { __ } from '#src/shared-ui/texts.ts';
import { AddVariableButton } from './AddVariableButton.tsx';
import { insertVariable, useMention } from './insertVariable.ts';
import { type RichTextExtension, type RichTextVariable, TEXT_FORMATS } from './richText.ts';

const bar = css({
  display: 'flex',
  flexWrap: 'wrap',
  alignItems: 'center',
  columnGap: '150',
  padding: '50',
  borderBlockEnd: '[1px solid {colors.border.neutralFaded}]',
});
const group = css({ display: 'flex' });

/**
 * Variables have no entry, as they are drawn as a menu, so the render has to handle them before it
 * looks here. The labels are functions so that they are translated at render and not when the
 * module loads.
 */
const CONTROLS: Record<Exclude<RichTextExtension, 'variables'>, { label: () => string; icon: ReactNode }> = {
  bold: { label: () => __('Bold'), icon: <TypeBoldIcon /> },
  italic: { label: () => __('Italic'), icon: <TypeItalicIcon /> },
  underline: { label: () => __('Underline'), icon: <TypeUnderlineIcon /> },
  strikethrough: { label: () => __('Strikethrough'), icon: <TypeStrikethroughIcon /> },
  bulletList: { label: () => __('Bulleted list'), icon: <ListBulletIcon /> },
  orderedList: { label: () => __('Numbered list'), icon: <ListNumberedIcon /> },
};
type Control = keyof typeof CONTROLS;

/**
 * The keys of TEXT_FORMATS are also Lexical's own names for the formats, which is why a narrowed
 * extension can go straight to hasFormat and FORMAT_TEXT_COMMAND.
 */
const isFormat = (extension: string): extension is keyof typeof TEXT_FORMATS => extension in TEXT_FORMATS;

/**
 * Has to run inside a read of the editor state. Bold words in a numbered list give ['bold',
 * 'orderedList'].
 */
function $findActive(): Control[] {
  const selection = $getSelection();
  if (!$isRangeSelection(selection)) return [];
  const formats = Object.keys(TEXT_FORMATS)
    .filter(isFormat)
    .filter((format) => selection.hasFormat(format));
  // Searches upwards from the selection's anchor and stops at the nearest list, so a bulleted list
  // inside a numbered one counts as bulleted. The selection's other end isn't looked at.
  const list = $findMatchingParent<LexicalNode>(selection.anchor.getNode(), $isListNode);
  if (!$isListNode(list)) return formats;
  return [...formats, list.getListType() === 'number' ? 'orderedList' : 'bulletList'];
}

/**
 * A format command switches the format on or off by itself, so isActive only matters for lists,
 * where adding and removing are separate commands.
 */
function toggle(editor: LexicalEditor, extension: Control, isActive: boolean) {
  if (isFormat(extension)) editor.dispatchCommand(FORMAT_TEXT_COMMAND, extension);
  else if (isActive) editor.dispatchCommand(REMOVE_LIST_COMMAND, undefined);
  else if (extension === 'orderedList') editor.dispatchCommand(INSERT_ORDERED_LIST_COMMAND, undefined);
  else editor.dispatchCommand(INSERT_UNORDERED_LIST_COMMAND, undefined);
}

interface RichTextToolbarProps {
  toolbarExtensions: readonly (readonly RichTextExtension[])[];
  variables?: readonly RichTextVariable[];
  isDisabled: boolean;
}

/** The formats for the selected text. */
export function RichTextToolbar({ toolbarExtensions, variables = [], isDisabled }: RichTextToolbarProps) {
  const [editor] = useLexicalComposerContext();
  const menu = useRef<HTMLButtonElement>(null);
  // The active controls joined into one string, such as "bold,orderedList". An update that leaves
  // them as they were sets an equal string, so React has nothing to render again; a new array
  // would differ each time.
  const [active, setActive] = useState('');
  // registerUpdateListener returns the function that removes the listener, which the effect passes
  // on as its cleanup.
  useEffect(
    () => editor.registerUpdateListener(({ editorState }) => setActive(editorState.read($findActive).join())),
    [editor],
  );
  // If no menu is drawn, the ref is null and "@" is just a typed letter.
  useMention(() => menu.current?.click());

  // The menu only gets these, but onSelect looks the name up in the full list. That finds a
  // variable as long as the menu hands back a name it was given.
  const offered = variables.filter(({ isAvailable }) => isAvailable);
  return (
    <div role="toolbar" aria-label={__('Formatting')} className={bar}>
      {toolbarExtensions.map((extensions) => (
        <div key={extensions.join()} className={group}>
          {extensions.map((extension) => {
            // Has to come before the lookup in CONTROLS, which has no entry for variables. Without
            // any available variable nothing is drawn.
            if (extension === 'variables')
              return (
                offered.length > 0 && (
                  <AddVariableButton
                    isInToolbar
                    key={extension}
                    ref={menu}
                    variables={offered}
                    onSelect={(name) =>
                      insertVariable(
                        editor,
                        variables.find((variable) => variable.name === name)!,
                      )
                    }
                  />
                )
              );
            // Splitting first compares whole names, not parts of the string.
            const isActive = active.split(',').includes(extension);
            const { label, icon } = CONTROLS[extension];
            return (
              <Button
                key={extension}
                variant="tertiary"
                size="s"
                customIcon={icon}
                isLabelHidden
                isSelected={isActive}
                aria-pressed={isActive}
                isDisabled={isDisabled}
                qaType={`toolbar-${extension}`}
                // The text keeps the focus, and so the selection.
                onMouseDown={(event) => event.preventDefault()}
                onAction={() => toggle(editor, extension, isActive)}
              >
                {label()}
              </Button>
            );
          })}
        </div>
      ))}
    </div>
  );
}
