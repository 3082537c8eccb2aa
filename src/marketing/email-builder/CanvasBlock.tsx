/*
 * Draws one block of the mail together with everything around it: the outline, the hidden select
 * button, the line where a tile would land, and the toolbar. CanvasBlock looks the block up by id,
 * and ShownBlock does the rest. A press goes to the store as a selection, comes back as
 * isSelected, and then brings up the toolbar. Edits take the same way: they are dispatched with
 * the block's id and return as a new block.
 */
import { useSortable } from '@dnd-kit/sortable';
import { memo, type MouseEvent, use, useRef, useState } from 'react';
import { isTouchDevice } from '#src/core/browser/touch.ts';
import { css, cx, recipe } from '#src/design-system/foundations/css.ts';
import { SORTABLE_TRANSITION, translationOf } from '#src/design-system/sortable/sortableMovement.ts';
import { useUndoKey } from '#src/marketing/shared/useUndoKey.ts';
import { __ } from '#src/marketing/texts.ts';
import type { RichTextWriter } from '#src/shared-ui/rich-text/InlineRichText.tsx';
import { useIsMobile } from '#src/shared-ui/viewport/useIsMobile.ts';
import { DragStateContext } from './blockDragging.ts';
import { findBlockById } from './blockKinds.ts';
import { blockName } from './blockTiles.ts';
import { BlockToolbar } from './BlockToolbar.tsx';
import { BlockView } from './BlockView.tsx';
import { emailBuilderActions } from './builderStore.ts';
import { EmailBuilderContext } from './EmailBuilderContext.ts';
import { type EmailBlock, isPlainText, isTextBlock } from './emailDocument.ts';
import { useAppDispatch, useAppState } from './EmailBuilderProvider.tsx';
import { useBlockContentGeneration } from './useBlockContentGeneration.ts';

const { blocks, views } = emailBuilderActions;

const look = recipe({
  base: {
    position: 'relative',
    // Room for the head of the page when a link leads here.
    scrollMarginBlock: '[80px]',
    outline: '2px solid transparent',
    outlineOffset: '[4px]',
    _hover: { outlineColor: 'border.accentFaded' },
    '&:has(:focus-visible)': { outlineColor: 'border.accent' },
  },
  variants: {
    isSelected: {
      true: { zIndex: 1, outlineColor: 'border.accent', _hover: { outlineColor: 'border.accent' } },
    },
    isDragging: { true: { zIndex: 3, opacity: 'disabled' } },
  },
});
/**
 * Hidden from sight but still in the page, so that the keyboard and screen readers reach the
 * button. With display: none it could not take the focus.
 */
const unseen = css({
  position: 'absolute',
  width: '[1px]',
  height: '[1px]',
  overflow: 'hidden',
  opacity: '[0]',
});
/**
 * The bar is 4px high and its outer edge lies 6px outside the block, which leaves 2px between the
 * two.
 */
const landing = recipe({
  base: {
    position: 'absolute',
    insetInline: '0',
    height: '[4px]',
    borderRadius: 'rounded',
    background: 'background.accent',
  },
  variants: { isBelow: { true: { insetBlockEnd: '[-6px]' }, false: { insetBlockStart: '[-6px]' } } },
});

/** One block of the mail. A letter typed into another one doesn't draw it again. */
export const CanvasBlock = memo(function CanvasBlock({ id }: { id: string }) {
  // An id that is no longer in the mail finds nothing, and then nothing is drawn.
  const block = useAppState((state) => findBlockById(state.blocks, id));
  return block && <ShownBlock block={block} />;
});

/**
 * Kept apart from the lookup, so that the hooks here can count on having a block.
 */
function ShownBlock({ block }: { block: EmailBlock }) {
  const { id } = block;
  // displayBlock is what gets drawn, while the toolbar below receives the stored block. While text
  // is being generated or streamed, the view is read-only.
  const { displayBlock, ...generation } = useBlockContentGeneration(block);
  // The element is looked up when it is asked for, because it isn't in the page yet during the
  // first render.
  useUndoKey(() => document.getElementById(id), generation.undoGeneration);
  const theme = useAppState((state) => state.theme);
  // Comparing inside the selector gives a boolean, so moving the selection from one block to
  // another changes the answer for those two only.
  const isSelected = useAppState((state) => state.views.meta?.selectedBlockId === id);
  const dispatch = useAppDispatch();
  const { personalizationVariables } = use(EmailBuilderContext);
  const isPhone = useIsMobile();
  // The landing line needs active.type, which tiles have and blocks of the mail don't. A block
  // being moved shows its new place by the shifting of its neighbours instead.
  const { active, over } = use(DragStateContext);
  const [pressedAt, setPressedAt] = useState<{ x: number; y: number }>();
  const writer = useRef<RichTextWriter>(null);
  // A mention typed in the text clicks this button in the toolbar. The ref stays empty while no
  // toolbar is shown or the text isn't written here, and then the click does nothing.
  const variablesButton = useRef<HTMLButtonElement>(null);
  // The id has to be one of the items of the SortableContext in EmailBuilderDndProvider. This
  // isDragging is about this block alone, unlike the one in DragStateContext.
  const { setNodeRef, listeners, transform, transition, isDragging } = useSortable({
    id,
    transition: SORTABLE_TRANSITION,
  });

  const select = () =>
    dispatch(
      views.navigate({
        name: 'CONTENT',
        // A phone has no room for the settings beside the mail.
        meta: { selectedBlockId: id, editingBlockId: isPhone ? undefined : id },
      }),
    );
  // Remembers where the press that selects the block landed. A press at 120, 40 on an unselected
  // block is stored; a later one at 200, 40 leaves it alone, because the block is selected by
  // then. The point is set before selecting, so the view has it once isSelected turns true.
  function press({ clientX, clientY }: MouseEvent) {
    if (!isSelected) setPressedAt({ x: clientX, y: clientY });
    select();
  }
  // Rich text on a device without touch. Only then does the toolbar get the writer, the variables
  // button and, unless the block has version 2.0.0, the variables.
  const isWritten = isTextBlock(block) && !isPlainText(block) && !isTouchDevice();

  // The outer element is measured and moved, but the drag listeners sit on the inner one, so that
  // pressing the toolbar or the hidden button doesn't start a drag.
  return (
    <div
      ref={setNodeRef}
      id={id}
      className={look({ isSelected, isDragging })}
      style={{ transform: translationOf(transform), transition }}
    >
      <button type="button" className={unseen} aria-pressed={isSelected} onClick={select}>
        {__('Select %{block}', { block: blockName(block) })}
      </button>
      {active?.type && over?.id === id && <div className={cx(landing({ isBelow: over.isBelow }))} />}
      {/* The button above does the same for the keyboard. */}
      <div role="presentation" {...listeners} onClick={press}>
        <BlockView
          theme={theme}
          isSelected={isSelected}
          pressedAt={pressedAt}
          writer={writer}
          block={displayBlock}
          isReadOnly={generation.isGenerating || generation.isStreaming}
          edit={(changes) => dispatch(blocks.edit({ blockId: id, block: changes }))}
          onMention={() => variablesButton.current?.click()}
        />
      </div>
      {isSelected && !isDragging && (
        <BlockToolbar
          block={block}
          generation={generation}
          {...(isWritten && { writer, variablesButtonRef: variablesButton })}
          variables={isWritten && block.version !== '2.0.0' ? personalizationVariables.available : undefined}
        />
      )}
    </div>
  );
}
