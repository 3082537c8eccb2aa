/*
 * Runs dragging for the whole builder: tiles going into the mail, and blocks moving within it or
 * out of it. During a drag each move event is reduced to a small state, which the context shares
 * with the canvas and the sidebar. The drop reads its own event afresh, resets that state, and
 * dispatches an add, a move or a removal. The canvas and the sidebar both have to be inside this
 * provider, since a drag can start in one and end in the other.
 */
import { DndContext, type DragMoveEvent, useSensor, useSensors } from '@dnd-kit/core';
import { SortableContext, verticalListSortingStrategy } from '@dnd-kit/sortable';
import { type ReactNode, useState } from 'react';
import { createPortal } from 'react-dom';
import { SortableDragOverlay } from '#src/design-system/sortable/SortableDragOverlay.tsx';
import {
  AT_REST,
  BlockDragSensor,
  blockDragSensor,
  DragStateContext,
  DROP_PLACES,
  dropIndex,
  snapCenterToCursor,
  useStickyCollisionDetection,
} from './blockDragging.ts';
import { BlockTile } from './BlockTileGrid.tsx';
import { BLOCK_TILES } from './blockTiles.ts';
import { emailBuilderActions } from './builderStore.ts';
import type { KnownBlockType } from './emailDocument.ts';
import { useAppDispatch } from './EmailBuilderProvider.tsx';
import { useBlockIds } from './useBlockIds.ts';
import { useNewBlock } from './useFriendRewards.ts';

const { blocks, views } = emailBuilderActions;

// Above every drawer and dialog.
const OVERLAY_Z_INDEX = 2 ** 31 - 1;
const OVERLAY_LOOK = { width: '131.5px' };

/**
 * Only a tile gets a picture under the cursor; for a block of the mail the overlay stays empty, as
 * the block itself moves. It is drawn in the body, so that no scrolling or clipping parent cuts it
 * off.
 */
function BlockDragOverlay({ type, isOver }: { type?: KnownBlockType; isOver: boolean }) {
  return createPortal(
    <SortableDragOverlay
      zIndex={OVERLAY_Z_INDEX}
      dropAnimation={null}
      modifiers={[snapCenterToCursor]}
      style={OVERLAY_LOOK}
    >
      {type && (
        <BlockTile
          icon={BLOCK_TILES[type].icon}
          title={BLOCK_TILES[type].label()}
          variant={isOver ? 'active' : 'default'}
          cursor="grabbing"
        />
      )}
    </SortableDragOverlay>,
    document.body,
  );
}

// Only a mouse drags here. Screen readers get buttons, which say what they do.
const nothing = () => undefined;
const SILENT = {
  announcements: { onDragStart: nothing, onDragOver: nothing, onDragEnd: nothing, onDragCancel: nothing },
  screenReaderInstructions: { draggable: '' },
};

/**
 * The type tells the two kinds of drag apart: a tile carries one in its data, while a block of the
 * mail leaves it undefined. isBelow comes from the first collision and is false when that says
 * nothing.
 */
const stateOf = ({ active, over, collisions }: DragMoveEvent) => ({
  active: { id: active.id, type: active.data.current?.type as KnownBlockType | undefined },
  over: over && { id: over.id, isBelow: collisions?.[0]?.data?.isBelow === true },
  isDragging: true,
});

/** Lets tiles be dragged into the mail, and its blocks to another place or out of it. */
export function EmailBuilderDndProvider({ children }: { children: ReactNode }) {
  const ids = useBlockIds();
  const dispatch = useAppDispatch();
  const [drag, setDrag] = useState<typeof AT_REST>(AT_REST);
  const newBlock = useNewBlock();
  const sensors = useSensors(useSensor(BlockDragSensor, blockDragSensor));
  const collisionDetection = useStickyCollisionDetection();

  // Move events come with nearly every pixel. Returning the earlier object makes React skip the
  // redraw, so readers of the context are drawn again only when the target or its half changes.
  const follow = (event: DragMoveEvent) =>
    setDrag((before) => {
      const next = stateOf(event);
      const isSame = before.over?.id === next.over?.id && before.over?.isBelow === next.over?.isBelow;
      // The isDragging check lets the first move through even when it is over nothing, where both
      // targets are undefined and would count as the same.
      return before.isDragging && isSame ? before : next;
    });

  function drop(event: DragMoveEvent) {
    // Reset before the early returns below, so that a drop outside any target ends the drag as
    // well.
    setDrag(AT_REST);
    const { active, over } = stateOf(event);
    if (!over) return;
    const isRemoval = over.id === DROP_PLACES.REMOVAL;
    if (active.type) {
      // A tile dropped on the removal zone was never in the mail, so there is nothing to remove.
      if (isRemoval) return;
      const block = newBlock(active.type);
      // Added before its settings are opened, because the sidebar finds the block in the store by
      // its id.
      dispatch(blocks.add({ block, index: dropIndex(ids, over) }));
      dispatch(views.navigateToBlockSidebar(block, true));
    } else if (isRemoval) dispatch(blocks.remove(String(active.id)));
    else if (over.id !== active.id) {
      // The moved block is already one of the ids, so the end is the last index and not the
      // length: with four blocks, a drop on the canvas gives 3. Dragging the first of them onto
      // the third gives 2, whichever half of it the cursor is over.
      const destinationIndex = over.id === DROP_PLACES.CANVAS ? ids.length - 1 : ids.indexOf(String(over.id));
      dispatch(blocks.move({ blockId: String(active.id), destinationIndex }));
    }
  }

  return (
    <DragStateContext value={drag}>
      <DndContext
        sensors={sensors}
        collisionDetection={collisionDetection}
        accessibility={SILENT}
        onDragMove={follow}
        onDragEnd={drop}
        onDragCancel={() => setDrag(AT_REST)}
      >
        <SortableContext items={ids} strategy={verticalListSortingStrategy}>
          {children}
        </SortableContext>
        <BlockDragOverlay
          type={drag.active?.type}
          isOver={drag.over !== null && drag.over.id !== DROP_PLACES.REMOVAL}
        />
      </DndContext>
    </DragStateContext>
  );
}
