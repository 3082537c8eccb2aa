/*
 * Draws the buttons below the selected block and carries out what they ask. Moving, copying and
 * removing are dispatched to the builder's store, with the block's place worked out from the list
 * of useBlockIds. Writing texts is left to the functions in generation, and variables and emoji go
 * to the editor behind the writer ref. Moving and removing also set the focus, since the element
 * that had it changes its place or disappears.
 */
import type { MouseEvent, Ref, RefObject } from 'react';
import { flushSync } from 'react-dom';
import { generateId } from '#src/core/values/generateId.ts';
import { ArrowDownIcon } from '#src/design-icons/ArrowDownIcon.tsx';
import { ArrowUndoIcon } from '#src/design-icons/ArrowUndoIcon.tsx';
import { ArrowUpIcon } from '#src/design-icons/ArrowUpIcon.tsx';
import { CopyIcon } from '#src/design-icons/CopyIcon.tsx';
import { EditIcon } from '#src/design-icons/EditIcon.tsx';
import { SparkleIcon } from '#src/design-icons/SparkleIcon.tsx';
import { TrashIcon } from '#src/design-icons/TrashIcon.tsx';
import { Button, type ButtonProps } from '#src/design-system/actions/Button.tsx';
import { css } from '#src/design-system/foundations/css.ts';
import { tellPlace } from '#src/design-system/sortable/sortableTexts.ts';
import { VisuallyHidden } from '#src/design-system/text/VisuallyHidden.tsx';
import type { TextVariable } from '#src/shared-ui/rich-text/textVariables.ts';
import { __ } from '#src/marketing/texts.ts';
import { EmojiPickerButton } from '#src/shared-ui/emoji/EmojiPickerButton.tsx';
import { AddVariableButton } from '#src/shared-ui/rich-text/AddVariableButton.tsx';
import type { RichTextWriter } from '#src/shared-ui/rich-text/InlineRichText.tsx';
import { useIsMobile } from '#src/shared-ui/viewport/useIsMobile.ts';
import { blockName } from './blockTiles.ts';
import { AI_CONTENT_TEXTS } from './blockWriting.ts';
import { emailBuilderActions } from './builderStore.ts';
import { type EmailBlock, isKnownBlock } from './emailDocument.ts';
import { useAppDispatch } from './EmailBuilderProvider.tsx';
import type { useBlockContentGeneration } from './useBlockContentGeneration.ts';
import { useBlockIds } from './useBlockIds.ts';

const { blocks, views } = emailBuilderActions;

/**
 * Hangs 8px below the nearest positioned ancestor, at its inline end, so the element around the
 * block has to be positioned. It takes no room in the layout and lies over what follows.
 */
const bar = css({
  position: 'absolute',
  insetBlockStart: '[calc(100% + 8px)]',
  insetInlineEnd: '0',
  zIndex: 2,
  display: 'flex',
  padding: '50',
  borderRadius: 'm',
  background: 'background.elevated',
  boxShadow: 'elevated',
  // Keeps a finger on "Duplicate" from pressing "Remove".
  '@media (pointer: coarse)': { gap: '100' },
});

const progressLook = css({
  alignSelf: 'center',
  paddingInline: '100',
  textStyle: 'body.xs.regular',
  whiteSpace: 'nowrap',
});

/**
 * The children are the button's label, which is hidden on screen. The other props come after the
 * defaults and can replace them.
 */
const Action = ({ name, ...rest }: ButtonProps & { name: string }) => (
  <Button variant="tertiary" size="s" isLabelHidden qaType={`block-toolbar-${name}`} {...rest} />
);

/**
 * The button that writes texts, the one that takes them back, and the progress in words. Undo
 * appears only while generation offers a function for it.
 */
function Writing({
  isGenerating,
  isStreaming,
  contentGenerationMode: mode,
  generateBlockContent,
  undoGeneration,
}: BlockToolbarProps['generation']) {
  const isPhone = useIsMobile();
  // This also narrows the mode, so that it can be used as a key of the action texts below.
  if (mode === 'unsupported') return null;
  const [analyzing, writing] = AI_CONTENT_TEXTS.progress;
  // Generating wins if both are true. With neither, the output element stays in the page but is
  // empty: screen readers announce a change within an element they already know more reliably than
  // a new one.
  const progress = isGenerating ? analyzing : isStreaming ? writing : undefined;
  return (
    <>
      <Action
        name="generate"
        icon={SparkleIcon}
        isPending={isGenerating || isStreaming}
        onAction={generateBlockContent}
      >
        {AI_CONTENT_TEXTS.action[mode]()}
      </Action>
      {undoGeneration && (
        <Action name="undo" icon={ArrowUndoIcon} onAction={undoGeneration}>
          {__('Undo')}
        </Action>
      )}
      {isPhone ? (
        // There is no room for words beside the buttons, and the busy one shows it, too.
        <VisuallyHidden as="output">{progress?.()}</VisuallyHidden>
      ) : (
        <output className={progress && progressLook}>{progress?.()}</output>
      )}
    </>
  );
}

interface BlockToolbarProps {
  block: EmailBlock;
  /** The automatic writing of the block's texts. */
  generation: Omit<ReturnType<typeof useBlockContentGeneration>, 'displayBlock'>;
  /** The editor of the text that is being written. */
  writer?: RefObject<RichTextWriter | null>;
  /**
   * Without variables there is no button for them.
   */
  variables?: readonly TextVariable[];
  variablesButtonRef?: Ref<HTMLButtonElement>;
}

/** What can be done to the selected block. */
export function BlockToolbar({
  block,
  generation,
  writer,
  variables = [],
  variablesButtonRef,
}: BlockToolbarProps) {
  const dispatch = useAppDispatch();
  const ids = useBlockIds();
  const isPhone = useIsMobile();
  const { id } = block;
  const index = ids.indexOf(id);

  // Moves the block by one place: -1 is up, 1 is down. For the third of five blocks the index is
  // 2, so moving up sends it to index 1 and announces position 2 of 5.
  function move(by: number, { currentTarget }: MouseEvent<HTMLElement>) {
    // flushSync has the page updated before the next line. Without it the focus would be set first
    // and could be lost when the element moves.
    flushSync(() => dispatch(blocks.move({ blockId: id, destinationIndex: index + by })));
    // An element that moves in the page loses the focus.
    currentTarget.focus();
    // 'nearest' scrolls only as far as needed, and not at all if the button is in view.
    currentTarget.scrollIntoView({ block: 'nearest' });
    // The index is still the one from before the move, because this function belongs to the
    // earlier render; hence "by" is added again.
    tellPlace({ name: blockName(block), position: index + by + 1, total: ids.length });
  }
  // The id of the copy is made here and not in the store, because the second dispatch needs it to
  // open the copy. A phone stays on the content with the copy selected, while a wider screen opens
  // its sidebar.
  function duplicate() {
    const copy = { ...block, id: generateId() };
    dispatch(blocks.duplicate({ id, values: { id: copy.id } }));
    dispatch(
      isPhone
        ? views.navigate({ name: 'CONTENT', meta: { selectedBlockId: copy.id } })
        : views.navigateToBlockSidebar(copy),
    );
  }
  function remove() {
    // The next block gets the focus, or the previous one if the last was removed. With a, b and c,
    // removing c at index 2 finds nothing at 3 and takes b. If it was the only block, there is no
    // neighbour and the focus is left alone.
    const neighbour = ids[index + 1] ?? ids[index - 1];
    dispatch(blocks.remove(id));
    dispatch(views.navigate({ name: 'CONTENT' }));
    // An id may start with a digit, which is not valid after # unless it is escaped. The selector
    // relies on the block's element having a button as its direct child.
    if (neighbour) document.querySelector<HTMLElement>(`#${CSS.escape(neighbour)} > button`)?.focus();
  }

  // Editing has its own button only on a phone, and only for blocks of a known type. The emoji
  // button needs a writer; the ref may still be empty when something is chosen, and then nothing
  // is inserted.
  return (
    <div
      role="toolbar"
      aria-label={__('Change %{block}', { block: blockName(block) })}
      className={bar}
      data-qa="block-toolbar-wrapper"
    >
      <Action name="move-up" icon={ArrowUpIcon} isDisabled={index <= 0} onClick={(event) => move(-1, event)}>
        {__('Move up')}
      </Action>
      <Action
        name="move-down"
        icon={ArrowDownIcon}
        isDisabled={index === ids.length - 1}
        onClick={(event) => move(1, event)}
      >
        {__('Move down')}
      </Action>
      {isPhone && isKnownBlock(block) && (
        <Action name="edit" icon={EditIcon} onAction={() => dispatch(views.navigateToBlockSidebar(block))}>
          {__('Edit')}
        </Action>
      )}
      <Action name="duplicate" icon={CopyIcon} onAction={duplicate}>
        {__('Duplicate')}
      </Action>
      <Action name="remove" icon={TrashIcon} onAction={remove}>
        {__('Remove')}
      </Action>
      <Writing {...generation} />
      {variables.length > 0 && (
        <AddVariableButton
          isInToolbar
          ref={variablesButtonRef}
          variables={variables}
          qaType="block-toolbar-variable"
          onSelect={(name) => writer?.current?.insertVariable(variables.find((one) => one.name === name)!)}
        />
      )}
      {writer && (
        <EmojiPickerButton
          isInToolbar
          qaType="block-toolbar-emoji"
          onSelect={({ emoji }) => writer.current?.insertText(emoji)}
        />
      )}
    </div>
  );
}
